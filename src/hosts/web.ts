import { ownOrder } from './orders'
import { page } from './page'
import { type ISDK, platform, report } from './sdk'

/** Publishers' pages define functions for what they want to hear of. */
export const WeixinH5SDK: Partial<ISDK> = {
  submitRoleInfo: (kind) => page.collectRole?.(...report(kind), platform().isPlayer === 0 ? 1 : 0),
  reCharge: (row) => page.commitPay?.(...ownOrder(row)),
  checkWord: (text, pass, fail, receiver) => page.msgSecCheck?.(text, pass, fail, receiver),
}
