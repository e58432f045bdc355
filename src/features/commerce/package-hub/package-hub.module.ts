import { mvc } from '#mvc'
import { spots } from '#play'

mvc.later(() => import('./package-hub.views'), 'TimePackageMainView')
/** Features bring their pages: `packages/<type>`. */
spots.add('icon/550', {
  shown: () => spots.row('packages').length > 0,
  red: () => spots.red('packages'),
  open: () => mvc.open('TimePackageMainView'),
})
