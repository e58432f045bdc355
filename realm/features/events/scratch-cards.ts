/*
 * Sells numbered tickets that pay at once for each digit 8 and again when the day's draw is
 * settled. Winning numbers are not stored but worked out from a kept secret and the draw's number,
 * so the board and the settling agree. At the day's end each player's tickets are compared,
 * winners get a letter, and their names are kept for the board.
 */
import { digitsOf, matching } from '#features/events/scratch-cards/rules'
import { PC } from '#state/function-ids'
import { heaped } from '#state/items'
import { rng } from '../../art/random'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, atEndOf, keptOf, type Me, ours, pairs, refuse } from '../../server/play'
import { strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { DAYS, EIGHT, GRAND, scratchTicket, scratchTicketGift, WON } from '../../tables/events/scratchTicket'
import { JADE } from '../../tables/things'
import { post } from '../social/mail'
import { duringEvent, eventOf, isRunning } from './activity-control'

const DAY = 86_400
/**
 * The longest match that the prize table knows; longer ones are cut down to it.
 */
const MOST = Math.max(...Object.keys(WON).map(Number))
const event = () => eventOf(PC.SCRATCH)
/**
 * The -1 makes the first second day 1 rather than day 0.
 */
const today = () => DAYS - Math.floor((event().endTime - clock.second() - 1) / DAY)
/** A day of one run; 0: none runs. */
const drawOf = (day: number) => 10 * event().activityId + day
/**
 * Run 12 on day 3 gives 123, which is taken apart again at the settling. That holds as long as a
 * run has fewer than ten days.
 */
const now = () => (isRunning(PC.SCRATCH) ? drawOf(today()) : 0)

const thisEvent = duringEvent(PC.SCRATCH)
const first = () => ({ tickets: [] as { day: number; number: number }[] })
const mine = thisEvent('scratchTickets', first)
const [{ giftId: rows }] = Object.values(scratchTicketGift) as [(typeof scratchTicketGift)[number]]
const daily = Object.fromEntries(Object.entries(rows).map(([id, gift]) => [id, { ...gift, isDaily: true }]))
const gifts = packs('scratchGifts', daily, undefined, thisEvent)

/** Nobody can reckon the numbers before they are drawn. */
const secret = ours('scratchSecret', () => ({ of: Math.random() }))
/**
 * Gives 0 to 99,999,999, so a number may have fewer than eight digits until it is written out.
 */
const number = (next: () => number) => Math.floor(next() * 10 ** 8)
const winnersOf = (draw: number) => {
  // The same secret and draw always give the same pair. If the secret changed, past draws would
  // show other numbers than those paid for.
  const next = rng(`scratch ${secret().of} ${draw}`)
  return [number(next), number(next)]
}
/** Players who have won, by draw. */
const heroes = ours('scratchWinners', () => ({}) as Record<number, { names: string[]; grand: number }>)
const told = (day: number) => {
  const draw = drawOf(day)
  // Seeded by the draw, so the invented names and counts are the same at each look. The calls
  // share one sequence: changing their order or number would change what is shown for past days.
  const next = rng(`scratchers ${draw}`)
  const { names = [], grand = 0 } = heroes()[draw] ?? {}
  const others = strangers.filter(() => next() < 0.2).map(({ playerName }) => playerName)
  const players = 300 + Math.floor(next() * 200)
  return { day, numbers: winnersOf(draw), players, grand: grand + Number(next() < 0.3), names: [...names, ...others].join('　') }
}

atEndOf('scratchDraw', now, (me, draw) => {
  if (!draw) return
  const [run, day, winners] = [Math.floor(draw / 10), draw % 10, winnersOf(draw)]
  const won: { name: string; most: number }[] = []
  for (const player of Object.values(world.players)) {
    // Reads the run that the draw belongs to, which need not be the current one. A player without
    // tickets gives an empty list and is passed over below.
    const { tickets: all = [] } = keptOf<ReturnType<typeof first>>(player, 'scratchTickets', run) ?? {}
    const tickets = all.filter((one) => one.day === day)
    // For each ticket the better of the two winning numbers counts: matches of 1 and 3 digits give
    // 3, or MOST if that is less.
    const digits = tickets.map((one) => Math.min(MOST, Math.max(...winners.map((winner) => matching(one.number, winner)))))
    const items = heaped(digits.flatMap((count) => WON[count] ?? []))
    if (!items.length) continue
    won.push({ name: player.name, most: Math.max(...digits) })
    // The letter counts tickets with at least one matching digit, as filter drops the zeros.
    const text = `昨夜开出的中奖号码为${winners.map(digitsOf).join('、')}，主公有${digits.filter(Boolean).length}张奖券中奖！`
    post(me.to(player.id), '刮刮乐中奖;开奖官', text, ...items)
  }
  // Without an entry the board falls back to no names and a count of 0.
  if (won.length) heroes()[draw] = { names: won.map(({ name }) => name), grand: won.filter(({ most }) => most >= GRAND).length }
})

export default answers(PC.SCRATCH, {
  SCRATCH_TICKET_INFO(me) {
    const day = today()
    // Today's numbers are left out, and on day 1 the list is empty.
    const draws = Array.from({ length: day - 1 }, (_, i) => told(i + 1))
    return { day, tickets: mine(me).tickets, giftBuyTimes: pairs(gifts.taken(me)), draws }
  },
  SCRATCH_TICKET_BUY(me: Me) {
    const { cost, times } = scratchTicket[event().mainId]!
    const { tickets } = mine(me)
    const day = today()
    // The list holds the tickets of the whole run, so those of today are picked out for the daily
    // limit.
    if (tickets.filter((one) => one.day === day).length >= times) refuse('soldOut')
    me.take(cost)
    const ticket = { day, number: number(Math.random) }
    tickets.unshift(ticket)
    const eights = [...digitsOf(ticket.number)].filter((digit) => digit === '8').length
    const rewards = eights ? [{ id: JADE, num: EIGHT * eights }] : []
    me.give(rewards)
    return { ticket, rewards: rewards.map(({ id, num }) => ({ key: id, value: num })) }
  },
  SCRATCH_TICKET_GIFT(me, giftId) {
    // Called for its refusal when no event runs; the result is not needed.
    event()
    gifts.take(me, giftId)
    return { giftId }
  },
})
