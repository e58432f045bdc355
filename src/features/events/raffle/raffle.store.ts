import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, offer, type Row, yuanOf } from '#play'
import { countUp, DB, GD, type Item, rowsOf, valueAt } from '#state'
import { getRaffle, getRaffleGift, getRaffleLib, getRaffleLonon, getRaffleWeeklyCard } from './raffle.tables'

declare module '#names' {
  interface Notices extends Record<RaffleNotice, []> {}
}
type RaffleNotice =
  | 'LUCKREWARD_DRAW_UPDATE'
  | 'LUCKREWARD_AWDPOOL_UPDATE'
  | 'LUCKREWARD_ONLINE_UPDATE'
  | 'LUCKREWARD_EVERYDAY_UPDATE'
  | 'LUCKREWARD_WEEK_UPDATE'
type Info = Reply<'RAFFLE_GET_INFO'>
/** What has come, and the slot in which it lay as `extra`. */
type Won = Reply<'RAFFLE_RAFFLE'>['rewards']
const DAYS = 7
const ONCE = 1
/** Of a draw, what it costs, or why there is none. */
interface Price {
  cost: Item
  isEnough: boolean
  refusal?: string
}

/** A street of lanterns: eight prizes around a drum, gifts for each day, and cards for the week. */
export class LuckRewardDB {
  /** The event's row. */
  id = 0
  info?: Info

  get tab() {
    return getRaffle(this.id)
  }
  /** Takes what is new, and tells which page it is about. */
  setInfo(change: Partial<Info>, notice: RaffleNotice = 'LUCKREWARD_DRAW_UPDATE') {
    this.info = { ...this.info, ...change } as Info
    mvc.send(notice)
  }
  getSlots = () => rowsOf(getRaffleLib(this.tab?.id ?? 0)?.subId)
  /** Where the light rests: at the rarest of what has come. */
  slotOf(won: Won) {
    const slots = this.getSlots().filter(({ id }) => won.some(({ extra }) => extra === id))
    return [...slots].sort((a, b) => a.prob - b.prob)[0]?.id ?? 1
  }

  get ticket() {
    return this.tab?.cost2[0]?.id ?? 0
  }
  /** Tickets first; jade only so many times a day. */
  getPrice(count: 1 | 10): Price {
    const { bagDB } = DB.ins
    const { remainTimes = 0 } = this.info ?? {}
    const ticket = { cost: { id: this.ticket, num: count }, isEnough: bagDB.getItemNumById(this.ticket) >= count }
    if (ticket.isEnough) return ticket
    if (!remainTimes) return { ...ticket, refusal: '夺宝劵不足' }
    const num = this.tab?.cost1[count === ONCE ? 0 : 1]?.num ?? 0
    const isEnough = bagDB.getItemNumById(GD.Value_CCY) >= num
    return { cost: { id: GD.Value_CCY, num }, isEnough, refusal: isEnough ? (remainTimes < count ? '次数不足' : undefined) : '玉币不足' }
  }

  /** What each login day brings. */
  get onLineInfo() {
    const { loginDay = 0, loginRewards = [] } = this.info ?? {}
    return rowsOf(getRaffleLonon(this.tab?.lononId ?? 0)?.day).map(({ id, reward }) => ({
      day: id,
      item: reward[0]!,
      ...goal({
        items: reward,
        value: loginDay,
        target: id,
        claimed: loginRewards.includes(id),
        claim: () => ModuleMgr.luckRewardModule.onLineReward([id]),
      }),
    }))
  }
  /** All login days whose gift waits. */
  getDue = () => this.onLineInfo.flatMap(({ day, state }) => (state === 'take' ? day : []))
  /** What is given and sold each day. */
  get everyInfo() {
    return rowsOf(getRaffleGift(this.tab?.giftId ?? 0)?.subId).map(({ id, name, look, times, chargeId, reward }) => {
      const had = valueAt(this.info?.giftBuyTimes, id)
      return {
        name,
        look,
        limit: `限购${times}次(${had}/${times})`,
        ...offer({
          items: reward,
          left: times - had,
          price: chargeId,
          take: () => ModuleMgr.luckRewardModule.freeGift(id),
          labels: { take: '免费', open: `￥${yuanOf(chargeId)}`, done: '已购完' },
        }),
      }
    })
  }

  /** How many days' shares of a bought card were taken; nothing: it isn't bought. */
  private takenOf = (type: number) => this.info?.weekRewardDay.find(({ key }) => key === type)?.value
  getWeeks = () =>
    rowsOf(getRaffleWeeklyCard(this.tab?.weeklyCardId ?? 0)?.type).map((card) => ({
      ...card,
      taken: this.takenOf(card.id),
      ...this.weekRow(card),
    }))
  private weekRow({ id: type, chargeId, day, reward2: items }: { id: number; chargeId: number; day: number; reward2: Item[] }): Row {
    const taken = this.takenOf(type)
    const { bind = 0 } = getRaffleWeeklyCard(this.tab?.weeklyCardId ?? 0) ?? {}
    if (taken === undefined) return offer({ items, price: chargeId, overlaps: [bind], labels: { open: `¥${yuanOf(chargeId)}购买` } })
    const target = taken + 1
    return goal({
      items,
      value: Math.min(this.info?.openActivityDay ?? 0, day, DAYS),
      target,
      claimed: taken >= day,
      claim: () => ModuleMgr.luckRewardModule.getWeekReward(type),
      labels: { shut: '明日再来' },
    })
  }
  /** Sells both cards to whoever has none. */
  getBoth = () => {
    const { bind = 0, type } = getRaffleWeeklyCard(this.tab?.weeklyCardId ?? 0) ?? {}
    const isOffered = bind > 0 && !this.info?.weekRewardDay.length
    const overlaps = rowsOf(type).map(({ chargeId }) => chargeId)
    return isOffered ? offer({ items: [], price: bind, overlaps, labels: { open: `¥${yuanOf(bind)}全部购买` } }) : undefined
  }

  countGift = (id: number) => this.setInfo({ giftBuyTimes: countUp(this.info?.giftBuyTimes, id) }, 'LUCKREWARD_EVERYDAY_UPDATE')
  countWeek = (type: number) => this.setInfo({ weekRewardDay: countUp(this.info?.weekRewardDay, type) }, 'LUCKREWARD_WEEK_UPDATE')
  countDays = (days: readonly number[]) =>
    this.setInfo({ loginRewards: [...new Set([...(this.info?.loginRewards ?? []), ...days])] }, 'LUCKREWARD_ONLINE_UPDATE')

  drawRed = () => DB.ins.bagDB.getItemNumById(this.ticket) > 0
  onLineRed = () => this.getDue().length > 0
  freeGiftRed = () => anyToTake(this.everyInfo)
  weekRed = () => anyToTake(this.getWeeks())
}
DB.ins.luckRewardDB = new LuckRewardDB()
