import { ownOrder } from './orders'
import { adapter, page } from './page'
import { type ISDK, platform, report } from './sdk'

/** Publishers' pages define functions for what they want to hear of. */
export const WeixinH5SDK: Partial<ISDK> = {
  submitRoleInfo: (kind) => adapter().collectRole?.(...report(kind), platform().isPlayer === 0 ? 1 : 0),
  async reCharge(row, refused) {
    try {
      await page.commitPay?.(...ownOrder(row))
    } catch (error) {
      console.warn('payment', error)
      refused?.()
    }
  },
  checkWord: (text, pass, fail, receiver) => page.msgSecCheck?.(text, pass, fail, receiver),
}
