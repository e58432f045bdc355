import type { Reply } from '#net/messages'
import { DB, factorText, GD, type Item, PC, Str2Object } from '#state'
import { getActivityControl, getTemplateActivity } from '#state/events.tables'

/** By what is earned, the VIP right that adds to it. */
const VIP_BONUS: Readonly<Record<number, number>> = {
  [GD.Value_coin]: 6,
  [GD.Value_EXP]: 20,
  [GD.Value_GeneralExp]: 5,
  [GD.Value_BreakStone]: 7,
}
const VIP_TIME = 1
/** The privilege card for quick battles, and what it gives of them. */
const CARD = 4
const CARD_FREE = 3
const CARD_BUY = 4
const FREE = 30906
const BUY = 30907
const PRICES = 30908
const WEALTH_FREE = 41006
/** An event of this type adds free quick battles. */
const GIVES_BATTLES = 2
const WHOLE = 10_000
/** From so many seconds on income can be claimed. */
const LEAST = 60
/** After so many its chest calls the player. A dot that came back each minute would soon be overlooked. */
const WORTH = 30 * 60

/** What a stage lets the idle heroes earn a minute: of rare things only a part. */
export const earningsOf = (stage?: { showT: string }): Item[] => Str2Object.getRewardArr(stage?.showT, /\d+(\.\d+)?/g)

/** What the heroes earn while nobody looks, and the battles that bring hours of it at once. */
export class IncomeDB {
  /** The server second from which on income adds up. */
  private since = 0
  /** What has added up, as the server counted it last. */
  rewards: Item[] = []
  /** Quick battles of today; nothing until the server has told. */
  quickFightTimes?: Reply<'RAPID_COMBAT_INFO'>
  /** The free quick battles have just run out: time to tell who has more of them. */
  isShow = false

  setIncome({ time, rewards }: Reply<'INCOME_INFO'>) {
    this.since = DB.ins.serverTimeDB.nowServerSecond - time
    this.rewards = rewards
  }
  /** Seconds for which income has added up. Timers sleep in hidden tabs, the server's clock doesn't. */
  get lineOffTime() {
    return this.since ? Math.max(0, Math.min(this.getMaxTime(), DB.ins.serverTimeDB.nowServerSecond - this.since)) : 0
  }
  getMaxTime = () => DB.ins.vipRight(VIP_TIME)
  get isFull() {
    return this.since > 0 && this.lineOffTime >= this.getMaxTime()
  }
  canClaim = () => this.lineOffTime >= LEAST
  isWorthClaiming = () => this.isFull || this.lineOffTime >= WORTH

  /** In ten thousandths. */
  getBonus = (id: number) => {
    const { vipRight, mainPassTrialDB, fighterAttachDB, tigerBattleDB, newrechargeDB, blacksmithDB } = DB.ins
    const vip = VIP_BONUS[id] ? vipRight.call(DB.ins, VIP_BONUS[id]) : 0
    const more = [
      newrechargeDB?.getDestinyValue(VIP_BONUS[id] ?? 0),
      mainPassTrialDB?.getHookbuff(id),
      fighterAttachDB?.getJbAdd(id),
      blacksmithDB?.calcAddValue(id, WHOLE),
      id === GD.Value_EXP ? tigerBattleDB?.getHookBuffExp() : 0,
    ]
    return more.reduce<number>((sum, one) => sum + (one ?? 0), vip)
  }
  /** With its bonus. Of rare things a minute brings only a part: there hundredths count. */
  getIncomeValue = ({ id, num }: Item) => {
    const more = VIP_BONUS[id] ? (num * this.getBonus(id)) / WHOLE : 0
    return num < 1 ? Math.round(100 * (num + more)) / 100 : num + Math.floor(more)
  }

  // Quick battles.
  get isFree() {
    return this.quickFightTimes?.free ?? 0
  }
  get haveUseTime() {
    return this.quickFightTimes?.bought ?? 0
  }
  /** What the privilege card gives, or would give. */
  get card() {
    const { newrechargeDB } = DB.ins
    const [free, buy] = [CARD_FREE, CARD_BUY].map((type) => newrechargeDB?.getPrivilegeTabValue(type) ?? 0) as [number, number]
    return { isActive: !!newrechargeDB?.getPrivilegeValue(CARD, CARD_FREE), free, buy }
  }
  private get isWealthy() {
    const { activityConfigDB } = DB.ins
    const event = DB.ins.isOpenFunc(PC.WEALTHY_ACT2) && activityConfigDB?.getSerialId(PC.WEALTHY_ACT2)
    return !!event && getTemplateActivity(getActivityControl(event)?.mainId ?? 0)?.type === GIVES_BATTLES
  }
  getFreeTime = () => {
    const own = DB.ins.newrechargeDB?.getPrivilegeValue(CARD, CARD_FREE) || Number(factorText(FREE))
    return own + (this.isWealthy ? Number(factorText(WEALTH_FREE)) : 0)
  }
  getBuyTime = () => DB.ins.newrechargeDB?.getPrivilegeValue(CARD, CARD_BUY) || Number(factorText(BUY))
  get freeLeft() {
    return this.getFreeTime() - this.isFree
  }
  get buyLeft() {
    return this.getBuyTime() - this.haveUseTime
  }
  countQuickFight() {
    const { isFree: free, haveUseTime: bought } = this
    this.quickFightTimes = this.freeLeft > 0 ? { free: free + 1, bought } : { free, bought: bought + 1 }
  }
  /** Of the one after so many, else of the next one. */
  getBuyPrice = (count = 0) => {
    const prices = factorText(PRICES)
      .split(',')
      .map((pair) => pair.split(':').map(Number))
    return prices.find(([nth]) => nth === (count || this.haveUseTime) + 1)?.[1] ?? 0
  }
}
