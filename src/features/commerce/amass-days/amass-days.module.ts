import '#main/tasks/daily.module'
import { mvc } from '#mvc'
import { spots } from '#play'
import { DB, PC } from '#state'

declare module '#names' {
  interface Views {
    AmassDayView: undefined
  }
}
mvc.later(() => import('./amass-days.views'), 'AmassDayView', PC.AMASSDAY)
spots.add(`icon/${PC.AMASSDAY}`, { func: PC.AMASSDAY, shown: () => DB.ins.showActivity(), open: () => mvc.open('AmassDayView') })
