import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, offer, type Row } from '#play'
import { DB, defineTable, getFunctionOpen, type Item, PC, valueAt } from '#state'

interface Look {
  bg: string
  title: string
}
interface FunctionRow extends Look {
  funcId: number
  /** What the function brings, and what is given once it has opened. */
  produce: Item[]
  reward: Item[]
  jumpId: number
  /** The group under which it stays listed once its reward is claimed; 0: it doesn't. */
  show: number
  /** In place of the things, once the reward is claimed. */
  detail?: string
  /** The condition beside level and day, and what is said of the open function. */
  des?: string
  des2: string
  btn?: string
}
interface GiftRow extends Look {
  funcId: number
  chargeId: number
  giftId: number
  jumpId: number
  des?: string
  limit: number
  rewardG: Item[]
}
interface DayRow {
  days: readonly [first: number, last: number]
  /** So many gifts are listed at most. */
  num: number
  /** Of the free one. */
  reward: Item[]
  subId: Record<number, GiftRow>
}
const { journeyTRows } = defineTable<FunctionRow>()('journeyT')
const { journeyGRows } = defineTable<DayRow>()('journeyG')

export const LOCKED = 1
export const OPENED = 2
export const GIFTS = 3
const MOST_LOCKED = 5
const OTHERS = 2
/** Functions that sell the gifts; each keeps its own counts. */
const SELLERS = { daily: 537, packs: 545, ranks: PC.ACTRANKGIFT, week: 211 }

/** One line of the journey. */
export interface JourneyVO extends Row, Look {
  funId: number
  desc: string
  group: number
  /** What its things are: a reward, or what it goes on to bring. */
  kind?: string
  detail?: string
  /** What it takes to open it, as against what the player has. */
  need?: { level: number; day: number }
}

const REWARD = '奖励'
const GAIN = '产出'
/** The player's way through the functions of the game, and the gifts of the day. */
export class JourneyDB {
  /** Nothing until the server has told. */
  info?: Reply<'JOURNEY_GET_INFO'>

  get freeIsGet() {
    return this.info?.freeGiftState === 1
  }
  private leave = (jumpId: number) => ModuleMgr.noticeModule.jumpView(jumpId, 'JourneyMainView')
  private list = (isOpen: boolean) => (this.info ? journeyTRows().filter(({ funcId }) => DB.ins.isOpenFunc(funcId) === isOpen) : [])
  /** The next functions to open. */
  get journeyInfo1(): JourneyVO[] {
    const rows = this.list(false).slice(0, MOST_LOCKED)
    return rows.map(({ funcId, bg, title, produce, des }) => {
      const { playerLv = 0, times = 0 } = getFunctionOpen(funcId) ?? {}
      const parts = [`需玩家${playerLv ? `${playerLv}级` : ''}`, times ? `开服${times}天` : '', des ?? ''].filter(Boolean)
      const desc = `${parts.join('，')}开启`
      const look = { funId: funcId, bg, title, desc, group: 0, kind: GAIN, need: { level: playerLv, day: times } }
      return { ...look, items: produce, state: 'shut', label: '', tap: () => {} }
    })
  }
  /** Those that are open, first the ones whose reward waits. */
  get journeyInfo2(): JourneyVO[] {
    const rows = this.list(true).flatMap((row) => {
      const { funcId, bg, title, produce, reward, show, jumpId, des2, btn, detail } = row
      const claimed = !!this.info?.receivedFuncIds.includes(funcId)
      if (claimed && !show) return []
      const look = { funId: funcId, bg, title, desc: des2, group: show || OTHERS }
      const claim = () => ModuleMgr.journeyModule.getReward(funcId)
      if (!claimed) return { ...look, kind: REWARD, ...goal({ items: reward, value: 1, target: 1, claimed, claim }) }
      const tap = () => void (jumpId && this.leave(jumpId))
      return {
        ...look,
        kind: detail ? '' : GAIN,
        detail,
        items: detail ? [] : produce,
        state: 'open' as const,
        label: jumpId ? btn || '前 往' : '',
        tap,
      }
    })
    return [...rows.filter(({ state }) => state === 'take'), ...rows.filter(({ state }) => state !== 'take')]
  }
  /** What is offered today; what is sold out makes room for the others. */
  get journeyInfo3(): JourneyVO[] {
    const day = DB.ins.serverTimeDB.getNowDayTime()
    const today = journeyGRows().find(({ days: [first, last] }) => first <= day && day <= last)
    const rows = Object.entries(today?.subId ?? {}).map(([, gift]) => gift)
    if (!this.info || !today || !rows[0]) return []
    const sold = rows.filter(({ funcId }) => DB.ins.showActivity() && (!funcId || DB.ins.isOpenFunc(funcId)))
    const all = [this.freeGift(rows[0], today.reward), ...sold.map((gift) => this.setTodayVO(gift))]
    let over = all.length - today.num
    return all.filter(({ state }, i) => !i || state !== 'done' || over-- <= 0).slice(0, today.num)
  }
  /** Sellers call it when their counts have changed. */
  getTodayRecommendList() {
    mvc.send('JOURNEY_INFO_UPDATE')
  }
  private freeGift({ bg, title, funcId }: GiftRow, items: Item[]): JourneyVO {
    const left = this.freeIsGet ? 0 : 1
    const take = () => ModuleMgr.journeyModule.getFreeReward()
    const row = offer({ items, left, take, labels: { take: '免 费', done: '已购完' } })
    return { bg, title, funId: funcId, group: 0, desc: `限购次数：(${1 - left}/1)`, ...row }
  }
  private setTodayVO(gift: GiftRow): JourneyVO {
    const { bg, title, funcId, chargeId, jumpId, des, limit, rewardG } = gift
    const bought = this.getBuyTimes(gift)
    const look = { bg, title, funId: funcId, group: 0, desc: des || `限购次数：(${bought}/${limit})` }
    if (jumpId && !(limit && bought >= limit))
      return { ...look, items: rewardG, state: 'open', label: '前 往', tap: () => this.leave(jumpId) }
    return { ...look, ...offer({ items: rewardG, left: limit - bought, price: chargeId, labels: { done: '已购完' } }) }
  }
  private getBuyTimes({ funcId, chargeId, giftId }: GiftRow) {
    const { superAffordableDB, activityNewDB, weekGiftDB } = DB.ins
    if (funcId === SELLERS.daily) return valueAt(superAffordableDB?.dailyInfo?.chargeTimes, chargeId)
    if (funcId === SELLERS.packs) return valueAt(superAffordableDB?.info?.chargeTimes, chargeId)
    if (funcId === SELLERS.ranks) return valueAt(activityNewDB?.actRankGift, giftId)
    return funcId === SELLERS.week ? valueAt(weekGiftDB?.info?.giftWeek, giftId) : 0
  }
  private get isOpen() {
    return DB.ins.isOpenFunc(PC.JOURNEY)
  }
  freeGiftRed = () => this.isOpen && !this.freeIsGet && this.journeyInfo3.length > 0
  /** Of one group, or of all. */
  zhengTuRed = (group = 0) => this.isOpen && anyToTake(this.journeyInfo2.filter((row) => !group || row.group === group))
}
