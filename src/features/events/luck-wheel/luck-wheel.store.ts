import type { Reply } from '#net/messages'
import { DB } from '#state'
import { getLuckyTurntableN } from './luck-wheel.tables'

/** An umbrella that is spun: once a day for nothing, more often for whoever recharges. */
export class LuckWheelDB {
  info?: Reply<'LUCKY_TURNTABLE_NEW_INFO'>
  /** The place where the last roll ended, and its prize. */
  luckWheelRewardId = 0
  get luckWheelRewards() {
    return getLuckyTurntableN(this.luckWheelRewardId)?.reward
  }
  checkRed = () => (this.info?.times ?? 0) > 0
  /** Who has won what, the latest first. */
  getRecords = () =>
    (this.info?.records ?? [])
      .map(({ value, valueStr: playerName }) => ({ playerName, type: 0, reward: getLuckyTurntableN(value)?.reward ?? [] }))
      .reverse()
}
DB.ins.luckWheelDB = new LuckWheelDB()
