import '#main/tasks/daily.module'
import { mvc } from '#mvc'
import { isSold, spots } from '#play'
import { PC } from '#state'

declare module '#names' {
  interface Views {
    AmassDayView: undefined
  }
}
mvc.later(() => import('./amass-days.views'), 'AmassDayView', PC.AMASSDAY)
spots.add(`icon/${PC.AMASSDAY}`, { func: PC.AMASSDAY, shown: isSold, open: () => mvc.open('AmassDayView') })
