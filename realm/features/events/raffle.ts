/*
 * Runs the raffle of the current event: draws paid with tickets or jade, a pot shared by all
 * players, login rewards, daily packs and weekly cards. What a player did is kept for the event,
 * his jade draws for the day, and the pot and the public records for everybody. Sales come in
 * through the list of sale handlers; what is unclaimed at the end goes out by mail.
 */
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { packs } from '../../server/packs'
import { answers, claim, type Me, ours, pairs, pick, type Reward, refuse, today } from '../../server/play'
import { strangers } from '../../server/strangers'
import { DAYS, POT, raffle, raffleGift, raffleLib, raffleLonon, raffleWeeklyCard } from '../../tables/events/raffle'
import { SHOW } from '../../tables/factors'
import { untaken } from '../social/mail'
import { duringEvent, eventOf, mailLeft } from './activity-control'

const FUNC = PC.LUCK_REWARD
/** So many draws a day are to be had for jade. */
const FOR_JADE = 50
const tab = () => raffle[eventOf(FUNC).mainId]!
const thisEvent = duringEvent(FUNC)
interface Record {
  playerName: string
  type: number
  reward: Reward[]
}
/**
 * A function, so that each new record gets arrays and objects of its own.
 */
const begin = () => ({
  /** On which he came, by the server's count. */
  days: [] as number[],
  claimed: [] as number[],
  records: [] as Record[],
  /** How many days' shares of each card were taken. */
  weeks: {} as { [card: number]: number },
})
const mine = thisEvent('raffle', begin)
const jadeDraws = today('raffleJade', () => ({ times: 0 }))
const daily = Object.fromEntries(rowsOf(raffleGift[1]!.subId).map((one) => [one.id, { ...one, isDaily: true }]))
const tellSale = (me: Me) => me.pushAfter('RAFFLE_WEEK_CHARGE_MSG', {})
const gifts = packs('raffleGifts', daily, tellSale)

/** What the pot begins with, what each draw adds, and the share of who wins it. Strangers add one jade in so many seconds. */
const FIRST = 20_000
const EACH = 10
const SHARE = 0.1
const PACE = 12
const DAY = 86_400
/** How long the event still runs. */
const left = () => eventOf(FUNC).endTime - clock.second()
const pots = ours('rafflePot', () => ({ event: 0, added: 0 }))
const pot = () => {
  const { activityId } = eventOf(FUNC)
  // A new event has another id, which sets the draws' part of the pot back to nothing.
  if (pots().event !== activityId) Object.assign(pots(), { event: activityId, added: 0 })
  // One day after the start 86,400 / 12 = 7,200 have come from time alone, so the pot stands at
  // 27,200 before any draws.
  return FIRST + pots().added + Math.floor((DAYS * DAY - left()) / PACE)
}
/**
 * Counts from 1. Without the -1 the very first second, with DAYS full days left, would give day 0.
 */
const dayOf = () => DAYS - Math.floor((left() - 1) / DAY)

const KEPT = 30
const slots = rowsOf(raffleLib[1]!.subId)
/** Strangers were there before the first player. */
const everybody = ours('raffleRecords', () =>
  strangers.slice(0, 12).map(({ playerName }, i): Record => {
    // Goes round the slots but passes over the one at index 0.
    const { reward, tag } = slots[1 + (i % (slots.length - 1))]!
    return { playerName, type: tag, reward }
  }),
)
const note = (records: Record[], more: readonly Record[]) => {
  records.push(...more)
  // Drops the oldest: 35 records lose 5. With fewer than KEPT the count is negative, and splice
  // then removes nothing.
  records.splice(0, records.length - KEPT)
}

const WEEKS = raffleWeeklyCard[1]!
const CARDS = rowsOf(WEEKS.type)
// Login rewards count up to the number of days he came. A card of 7 days with 3 shares taken adds
// 4; one never bought falls back to its own length, so 0 are added.
mailLeft<ReturnType<typeof begin>>(FUNC, 'raffle', ({ days, claimed, weeks }, row) => [
  ...untaken(raffleLonon[raffle[row]!.lononId!]!.day, claimed, ({ reward }, day) => day <= days.length && reward),
  ...CARDS.flatMap(({ id, day, reward2 }) => Array.from({ length: day - (weeks[id] ?? day) }, () => reward2).flat()),
])
sold.push((me, charge) => {
  // The bundle's charge matches every card, a single charge just its own.
  const bought = CARDS.filter(({ chargeId }) => charge === chargeId || charge === WEEKS.bind)
  // False tells that this charge belongs to something else.
  if (!bought.length) return false
  const { weeks } = mine(me)
  eventOf(FUNC) // a card for an event that is over would be worth nothing
  if (bought.some(({ id }) => weeks[id] !== undefined)) refuse('soldOut')
  // 0 means bought with nothing taken yet; a missing entry means not bought. The checks here and
  // at the reward rest on that difference.
  for (const { id } of bought) weeks[id] = 0
  me.give(
    bought.flatMap(({ reward1 }) => reward1),
    SHOW.window,
  )
  tellSale(me)
  return true
})

export default answers(PC.LUCK_REWARD, {
  RAFFLE_GET_INFO(me) {
    const { activityId, endTime } = eventOf(FUNC)
    const { days, claimed, records, weeks } = mine(me)
    // A day counts once, and it counts when this request is made; the login rewards go by the
    // length of this list.
    if (!days.includes(clock.day())) days.push(clock.day())
    return {
      activityId,
      endTime,
      giftBuyTimes: pairs(gifts.taken(me)),
      remainTimes: FOR_JADE - jadeDraws(me).times,
      loginDay: days.length,
      loginRewards: claimed,
      openActivityDay: dayOf(),
      weekRewardDay: pairs(weeks),
      records,
      serverRecords: everybody(),
      jackpot: pot(),
    }
  },
  RAFFLE_GET_JACKPOT: () => ({ jackpot: pot() }),
  RAFFLE_RAFFLE(me, count) {
    if (count !== 1 && count !== 10) refuse('badCount')
    const { cost1, cost2 } = tab()
    // Tickets pay for the whole count or not at all: nine tickets and a wish for ten cost jade and
    // leave the tickets alone.
    if (me.count(cost2[0]!.id) >= count) me.take(cost2, count)
    else {
      if (jadeDraws(me).times + count > FOR_JADE) refuse('soldOut')
      // Counted before the jade is taken. The test expects a draw refused for want of jade to
      // leave this count as it was.
      jadeDraws(me).times += count
      me.take([cost1[count === 1 ? 0 : 1]!])
    }
    const won = Array.from({ length: count }, () => {
      const { id, tag, reward } = pick(slots, ({ prob }) => prob)
      pots().added += EACH
      if (id !== POT) return { id, tag, reward: reward[0]! }
      // The draw's own 10 are in the pot already. A pot of 30,000 pays 3,000, and later draws of
      // the same ten share what is left. The sum added may fall below zero, as the payment also
      // comes out of the first 20,000.
      const num = Math.floor(SHARE * pot())
      pots().added -= num
      return { id, tag, reward: { ...reward[0]!, num } }
    })
    // The answer is matched to the draws by index, so the order of the prizes must stay that of
    // the draws.
    const given = me.give(won.map(({ reward }) => reward))
    const records = won.map(({ tag }, i) => ({ playerName: me.player.name, type: tag, reward: [given[i]!] }))
    note(mine(me).records, records)
    note(everybody(), records)
    return { remainTimes: FOR_JADE - jadeDraws(me).times, rewards: given.map((one, i) => ({ ...one, extra: won[i]!.id })) }
  },
  RAFFLE_RECEIVE_LOGIN_REWARD(me, loginDays) {
    const { days, claimed } = mine(me)
    const { day } = raffleLonon[tab().lononId!]!
    const rewards = loginDays.flatMap((one) => {
      if (!day[one] || one > days.length) refuse('early')
      // Claimed one by one, so a day named twice in one request is refused the second time.
      // Nothing is given until all days have passed.
      claim(claimed, one)
      return day[one]!.reward
    })
    return { loginDays: [...loginDays], rewards: me.give(rewards) }
  },
  RAFFLE_RECEIVE_DAILY_REWARD(me, giftId) {
    eventOf(FUNC) // nothing is given once it is over
    return { giftId, rewards: gifts.take(me, giftId, 0) }
  },
  RAFFLE_WEEK_CARD_REWARD(me, type) {
    const { weeks } = mine(me)
    const taken = weeks[type] ?? refuse('unknown')
    // One share a call, up to the days gone by or the card's length. A missed day is not lost: on
    // day 3 with 1 taken, two more calls succeed.
    if (taken >= Math.min(dayOf(), WEEKS.type[type]!.day)) refuse('early')
    weeks[type] = taken + 1
    me.give(WEEKS.type[type]!.reward2, SHOW.window)
    return { type }
  },
})
