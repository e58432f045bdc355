import type { Reply } from '#net/messages'
import { DB } from '#state'

/** An umbrella that is spun: once a day for nothing, more often for whoever recharges. */
export class LuckWheelDB {
  info?: Reply<'LUCKY_TURNTABLE_NEW_INFO'>
  checkRed = () => (this.info?.times ?? 0) > 0
}
DB.ins.luckWheelDB = new LuckWheelDB()
