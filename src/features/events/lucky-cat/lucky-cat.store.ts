import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import { getLuckyCat, getLuckyCatTimes, luckycatRows } from './lucky-cat.tables'

/** Draws are earned by recharging, tier by tier; each brings an amount by luck. */
export class LuckyCatDB {
  info?: Reply<'LUCKY_CAT_GET_INFO'>

  setInfo(info: Reply<'LUCKY_CAT_GET_INFO'>) {
    this.info = info
    mvc.send('LUCKY_CAT_INFO')
  }
  getTabList = () => luckycatRows()
  /** The event's row. */
  getId = () => this.info?.id ?? 0
  getUseTimes = () => this.info?.useTimes ?? 0
  /** How many draws were earned. */
  getAddTimes = () => this.info?.addTimes ?? 0
  /** In fen. */
  getCharge = () => this.info?.charge ?? 0
  getrecordList = () => this.info?.records ?? []
  getInfo = () => getLuckyCat(this.getId())
  /** How many tiers there are. */
  getInfoTimes = () => Object.keys(this.getInfo()?.times ?? {}).length
  /** Of the next draw; once all are made, of the last one. */
  get tier() {
    return Math.min(this.getUseTimes() + 1, this.getInfoTimes())
  }
  getInfoValue = () => getLuckyCatTimes(this.getId(), this.tier)
  getLuckyReward = () => this.getInfo()?.luckyReward[0]
  /** The most that the next draw may bring. */
  getBestReward = () => [...(this.getInfoValue()?.rewardInfo ?? [])].sort((a, b) => b.max - a.max)[0]
  /** Draws earned and not yet made. */
  get left() {
    return this.getAddTimes() - this.getUseTimes()
  }
  /** Yuan until the next draw is earned; 0: all are. */
  getNextNeedMoney() {
    const paid = this.getCharge()
    const next = Object.values(this.getInfo()?.times ?? {}).find(({ charge }) => charge * 100 > paid)
    return next ? (next.charge * 100 - paid) / 100 : 0
  }
  /** The seconds that are left of it. */
  getRemainder = () => Math.max(0, (this.info?.endTime ?? 0) - DB.ins.serverTimeDB.nowServerSecond)
  /** An amount as its five wheels show it. */
  addZero = (amount: number) => String(amount).padStart(5, '0')
  calcDrawRed = () => this.left > 0
}
DB.ins.luckyCatDB = new LuckyCatDB()
