import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, offer, yuanOf } from '#play'
import { DB, factorText, valueAt } from '#state'
import { firstTopupNewRows, firstTopupRows, getFirstTopup } from './first-recharge.tables'

declare module '#names' {
  interface Stores {
    firstRechargeDB: FirstRechargeDB
  }
}
const DAY = 86_400
/** The gift whose buyer may skip fights of the story. */
const SKIP_PACK = 30_101

/** What the first payments bring: something each day once so much was recharged, and a chain of gifts. */
export class FirstRechargeDB {
  /** `rmbTime`: when each tier was reached; `receiveList`: by tier, a day that was claimed. */
  info?: Reply<'NEW_FIRST_CHARGE_INFO'>
  /** Gifts of the chain; above 0: bought. Nothing until the server has told. */
  payInfo?: Record<string, { key: number; value: number }>

  get getNum() {
    return this.info?.receiveList.length ?? 0
  }
  get maxReward() {
    return firstTopupRows().reduce((sum, { time }) => sum + Object.keys(time).length, 0)
  }
  /** A day begins at midnight UTC, the first one at once. */
  private isDue(tier: number, day: number) {
    const reached = valueAt(this.info?.rmbTime, tier)
    return reached > 0 && DB.ins.serverTimeDB.nowServerSecond > Math.floor(reached / DAY) * DAY + (day - 1) * DAY
  }
  getDays = (tier: number) =>
    Object.entries(getFirstTopup(tier)?.time ?? {}).map(([key, items]) => {
      const day = Number(key)
      const isReached = valueAt(this.info?.rmbTime, tier) > 0
      const { need } = getFirstTopup(tier) ?? {}
      const row = goal({
        items,
        value: this.isDue(tier, day) ? 1 : 0,
        target: 1,
        claimed: !!this.info?.receiveList.some((one) => one.key === tier && one.value === day),
        claim: () => ModuleMgr.firstRechargeModule.getReward(tier, day),
        labels: { shut: isReached ? '尚未到期' : '未达成' },
        tips: { shut: isReached ? `第${day}天可领取` : need ? `累计充值${need}元可领取` : undefined },
      })
      return { day, ...row }
    })
  /** Without a day, whether any of the tier's waits. */
  checkRed = (tier: number, day = 0) => anyToTake(this.getDays(tier).filter((one) => !day || one.day === day))
  showRed = () => DB.ins.showActivity() && firstTopupRows().some(({ id }) => this.checkRed(id))

  private isBought = (id: number) => !!this.payInfo?.[id]?.value
  /** The chain's first gift that wasn't bought. */
  get payCurId() {
    return firstTopupNewRows().find(({ id }) => !this.isBought(id))?.id
  }
  getGifts = () =>
    firstTopupNewRows().map(({ id, name, chargeId, reward }, i, all) => {
      const price = `¥${yuanOf(chargeId)}`
      const row = offer({
        items: reward,
        price: chargeId,
        left: this.isBought(id) ? 0 : 1,
        refuse: id === this.payCurId ? undefined : `购买${all[i - 1]?.name}后解锁`,
        labels: { open: price, shut: price, done: '已购买' },
        tips: { done: '已购买' },
      })
      return { name, reached: this.isBought(id) || id === this.payCurId, ...row }
    })
  get jumpBattleRechargeKey() {
    return Number(factorText(SKIP_PACK))
  }
  /** Something of the chain is left to buy. */
  checkPayRed = () => this.payCurId !== undefined
  checkIsShowIcon = () => !!this.payInfo && this.checkPayRed()
  showPayRed = () => DB.ins.showActivity() && this.checkIsShowIcon()
  /** Whether payments no longer matter to the chain: they always do. */
  checkAct = () => false
}
DB.ins.firstRechargeDB = new FirstRechargeDB()
