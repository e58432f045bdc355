/*
 * Holds what the server told of the event and turns it, with the table rows, into entries ready
 * for the screens. Changes to info go through setInfo, which sends one notice so that screens can
 * redraw. Everything else is worked out from info on reading: tickets left, captions, gifts, draws
 * and winners. Numbers are compared by the shared rules, so a caption counts the same last digits
 * as matching does.
 */
import { StringUtils } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, offer, yuanOf } from '#play'
import { countUp, DB, rowsOf, valueAt } from '#state'
import { digitsOf, matching } from './rules'
import type { TicketDay, TicketDraw, TicketGift, TicketWinners } from './scratch-cards.layout'
import { getScratchTicket, getScratchTicketGift } from './scratch-cards.tables'

type Info = Reply<'SCRATCH_TICKET_INFO'>
const dayName = (day: number) => `第${StringUtils.numToChn(day)}天`

/** Tickets whose numbers lie under silver. Each night of the event draws what wins. */
export class ScratchTicketDB {
  /** The event's row. */
  id = 0
  /**
   * Missing until the first answer; most readers then see empty lists or zero.
   */
  info?: Info

  /**
   * Fields that are not in the change keep their values.
   */
  setInfo(change: Partial<Info>) {
    this.info = { ...this.info, ...change } as Info
    mvc.send('SCRATCH_TICKET_INFO')
  }
  /** The server may have told of it while it was being scratched. */
  addTicket({ day, number }: Info['tickets'][number]) {
    // Taken out first and put in front again, so a ticket already told of is not listed twice, nor
    // counted twice in what is left for today.
    const others = (this.info?.tickets ?? []).filter((one) => one.day !== day || one.number !== number)
    this.setInfo({ tickets: [{ day, number }, ...others] })
  }
  updateGiftBuyTimes = (id: number) => this.setInfo({ giftBuyTimes: countUp(this.info?.giftBuyTimes, id) })

  get cost() {
    return getScratchTicket(this.id)?.cost ?? []
  }
  private ticketsOf = (day: number) => (this.info?.tickets ?? []).filter((one) => one.day === day)
  /**
   * Empty for a day not drawn yet, which callers read as no result so far.
   */
  private winnersOf = (day: number) => this.info?.draws.find((one) => one.day === day)?.numbers ?? []
  /** Tickets that may still be bought today. */
  get left() {
    const { info } = this
    // Without info it is 0, so nothing can be bought before the server has answered. With 10 a day
    // and 3 bought today, 7 are left.
    return info ? Math.max(0, (getScratchTicket(this.id)?.times ?? 0) - this.ticketsOf(info.day).length) : 0
  }
  getDays = (): TicketDay[] =>
    rowsOf(getScratchTicket(this.id)?.subId).map(({ id: day }) => ({ day, name: dayName(day), isToday: day === this.info?.day }))
  /** What a day has brought, or will. */
  tellDay(day: number) {
    // Without info today is 0, and every day from 1 on reads as not yet begun.
    const { day: today = 0 } = this.info ?? {}
    const winners = this.winnersOf(day)
    if (winners.length) return `${dayName(day)}中奖号码：${winners.map(digitsOf).join('　')}`
    return day > today ? `${dayName(day)}尚未开始` : `今日已购${this.ticketsOf(day).length}张，还可购${this.left}张，今夜开奖`
  }
  getGifts = (): TicketGift[] =>
    rowsOf(getScratchTicketGift(this.id)?.giftId).map(({ id, reward: items, times, chargeId }) =>
      offer({
        items,
        price: chargeId,
        left: times - valueAt(this.info?.giftBuyTimes, id),
        // Only asks; the count rises when the server's reply comes back.
        take: () => ModuleMgr.scratchTicketModule.requestGift(id),
        labels: { take: '¥0', open: `¥${yuanOf(chargeId)}`, done: '已领取' },
        tips: { done: '今日已领取，明日再来' },
      }),
    )
  /** The player's own, the latest first. */
  getTickets = () =>
    (this.info?.tickets ?? []).map(({ day, number }) => {
      const winners = this.winnersOf(day)
      // The best match among the day's numbers. The 0 in front matters when there are none:
      // Math.max of nothing is -Infinity.
      const most = Math.max(0, ...winners.map((one) => matching(number, one)))
      return { number, caption: `${dayName(day)} ${winners.length ? (most ? `末${most}位相同` : '未中奖') : '今夜开奖'}` }
    })
  getDraws = (): TicketDraw[] => this.getDays().map(({ day, name: date }) => ({ date, numbers: this.winnersOf(day) }))
  /**
   * Copied before reversing, as reverse would turn round the store's own list. The latest round
   * comes first.
   */
  getWinners = (): TicketWinners[] =>
    [...(this.info?.draws ?? [])].reverse().map(({ day, players, grand, names }) => ({
      title: `第${StringUtils.numToChn(day)}期中奖名单`,
      about: `第${StringUtils.numToChn(day)}期参与玩家达到${players}人，大奖获得人数为${grand}人`,
      names,
    }))
  /**
   * Waits for info, because the gifts already taken are known only from there.
   */
  checkRed = () => !!this.info && anyToTake(this.getGifts())
}
DB.ins.scratchTicketDB = new ScratchTicketDB()
