import '#features/commerce/recharge/recharge.module'
import { mvc } from '#mvc'
import { PC } from '#state'

declare module '#names' {
  interface Views {
    JuBaoPengView: undefined
    JuBaoPengSaveView: undefined
  }
}
// Its entrance and its state belong to the recharge module, which fills it and takes out what it has brought.
mvc.later(() => import('./treasure-bowl.views'), PC.JUBAOPENG, 'JuBaoPengView', 'JuBaoPengSaveView')
