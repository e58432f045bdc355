import { mvc } from '#mvc'
import { spots } from '#play'
import { PC } from '#state'

declare module '#names' {
  interface Views {
    PVPMergeView: undefined
  }
}
mvc.later(() => import('./hub.views'), 'PVPMergeView')
spots.add('city/arena', { func: PC.AREA_ID, open: () => mvc.open('PVPMergeView') })
