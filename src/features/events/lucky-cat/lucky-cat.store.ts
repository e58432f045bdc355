import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import { getLuckycat, getLuckycatTimes } from './lucky-cat.tables'

/** Draws are earned by recharging, tier by tier; each brings an amount by luck. */
export class LuckyCatDB {
  /** The event's row. */
  id = 0
  info?: Reply<'LUCKY_CAT_GET_INFO'>

  setInfo(info: Reply<'LUCKY_CAT_GET_INFO'>) {
    this.info = info
    mvc.send('LUCKY_CAT_INFO')
  }
  get tiers() {
    return Object.keys(getLuckycat(this.id)?.times ?? {}).length
  }
  /** Of the next draw; once all are made, of the last one. */
  get tier() {
    return Math.min((this.info?.useTimes ?? 0) + 1, this.tiers)
  }
  getInfoValue = () => getLuckycatTimes(this.id, this.tier)
  getLuckyReward = () => getLuckycat(this.id)?.luckyReward[0]
  /** The most that the next draw may bring. */
  getBestReward = () => [...(this.getInfoValue()?.rewardInfo ?? [])].sort((a, b) => b.max - a.max)[0]
  /** Draws earned and not yet made. */
  get left() {
    return this.info ? this.info.addTimes - this.info.useTimes : 0
  }
  /** Yuan until the next draw is earned; 0: all are. */
  getNextNeedMoney() {
    const paid = (this.info?.charge ?? 0) / 100
    const next = Object.values(getLuckycat(this.id)?.times ?? {}).find(({ charge }) => charge > paid)
    return next ? next.charge - paid : 0
  }
  calcDrawRed = () => this.left > 0
}
DB.ins.luckyCatDB = new LuckyCatDB()
