import { mvc } from '#mvc'
import { spots } from '#play'
import { DB, PC } from '#state'
import { openBouts } from './bouts'

declare module '#names' {
  interface Views {
    PVPMergeView: undefined
  }
}
mvc.later(() => import('./hub.views'), 'PVPMergeView')
spots.add('city/arena', {
  /** Any contest opens the house. */
  get func() {
    const [first = 1] = openBouts()
    return DB.ins.isOpenFunc(PC.AREA_ID) ? PC.AREA_ID : spots.get(`city/arena/${first}`)?.func
  },
  open: () => mvc.open('PVPMergeView'),
})
