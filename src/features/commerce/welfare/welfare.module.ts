import { mvc } from '#mvc'
import { spots } from '#play'

mvc.later(() => import('./welfare.views'), 630, 'FuliMainView')
/** Features bring their pages: `welfare/<page>`. */
spots.add('icon/531', {
  shown: () => spots.row('welfare').length > 0,
  red: () => spots.red('welfare'),
  open: () => mvc.open('FuliMainView'),
})
