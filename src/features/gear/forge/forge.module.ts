import { mvc } from '#mvc'
import { PC } from '#state'

declare module '#names' {
  interface Views {
    /** The page to begin with. */
    NewForgeView: number | undefined
  }
}
mvc.later(() => import('./forge.views'), PC.FORGE_ID, 'NewForgeView')
