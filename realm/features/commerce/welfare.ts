/*
 * Hands out the rewards that come back by the day or the month: signing in, month cards, a
 * lifetime card, week cards, life cards and a daily share by rank. What a player holds is kept in
 * state declared with `own`, while `today` and `during(month)` keep what has to start afresh.
 * Payments come in through the `sold` handlers, which return false for a charge that is not
 * theirs, refuse before they change anything and return true once it is booked. Month cards have
 * no such handler: `renew` derives them from the recharged total. A reward request checks that the
 * player is entitled, notes the claim and then gives.
 */
import { heaped } from '#state/items'
import { clock, ZONE } from '../../server/clock'
import { rechargedSince, sold, vipLevel, vipShares } from '../../server/credit'
import { answers, claim, doneOf, during, keepTold, type Me, onChange, own, RECHARGED, refuse, today } from '../../server/play'
import { cardForLife, lifetimeCard, monthlyCard, signIn, WELFARE, weekCards } from '../../tables/commerce/welfare'
import { SHOW } from '../../tables/factors'
import { COUNT } from '../../tables/task'
import { leadOnce } from '../main/guides'

/**
 * The time is moved by the zone's offset so that the UTC getters read the realm's own calendar.
 * Local getters or a timestamp taken from this date would be wrong.
 */
const wall = () => new Date(clock.now() + ZONE)
/**
 * Numbers the months without a gap across years: December 2024 is 12 * 2024 + 11 = 24299 and
 * January 2025 is 24300.
 */
const month = () => 12 * wall().getUTCFullYear() + wall().getUTCMonth()
/** Days of this month, signed in turn; and what today's has brought: once, and once more for a recharge. */
const signed = during(month)('signed', () => ({ days: 0 }))
const signedToday = today('signedToday', () => ({ times: 0 }))
const SIGNS_FROM = 7
leadOnce(WELFARE, (me) => !signed(me).days, SIGNS_FROM)
const paidToday = (me: Me) => rechargedSince(me, clock.startOf(clock.day())) / 100

/** A card runs for so long. */
const TERM = 30 * 86_400
/**
 * The month card that must be running before the lifetime card can be bought or the daily share by
 * rank be taken.
 */
const SUPREME = 2
/**
 * `end` is a second and `since` a day number. `spent` is the recharged total at which the card
 * last started, and `bonus` tells whether this term's extra reward has been given.
 */
const held = () => ({ end: 0, since: 0, spent: 0, bonus: false })
const monthCards = own('monthCards', () => ({}) as Record<number, ReturnType<typeof held>>)
/**
 * Reading a card creates it if need be, with `end` 0, so it counts as not running.
 */
const cardOf = (me: Me, type: number) => {
  monthCards(me)[type] ??= held()
  return monthCards(me)[type]!
}
const recharged = (me: Me) => (me.player.values[RECHARGED] ?? 0) / 100
/**
 * At the second `end` itself the card is already over.
 */
export const runs = (me: Me, type: number) => cardOf(me, type).end > clock.second()
const cardsToday = today('monthCardsToday', () => [] as number[])
/** What is recharged while a card runs counts towards the next. */
const renew = (me: Me) => {
  for (const { id, rmb, firstReward1 } of Object.values(monthlyCard)) {
    const paid = recharged(me)
    // A running card is left alone, so payments pile up until it ends. With a price of 30 and a
    // start at a total of 30, the next start needs a total of 60.
    if (runs(me, id) || paid - cardOf(me, id).spent < rmb) continue
    // `spent` takes the whole total and not just the price, so a surplus buys no further term. The
    // entry is replaced by a new object, so one fetched earlier through `cardOf` is out of date
    // after this.
    monthCards(me)[id] = { end: clock.second() + TERM, since: clock.day(), spent: paid, bonus: false }
    if (firstReward1) me.give(firstReward1, SHOW.window)
  }
}
onChange.push(renew)
const cards = (me: Me) => {
  // Must come before the cards are read, or one that has just been paid for would be told as not
  // running.
  renew(me)
  const all = Object.values(monthlyCard).map(({ id, rmb }) => {
    const { end, spent, bonus } = cardOf(me, id)
    return {
      type: id,
      endTime: end,
      recharge: Math.min(rmb, recharged(me) - spent),
      dailyReward: Number(cardsToday(me).includes(id)),
      firstReward: Number(runs(me, id)),
      intervalReward: Number(bonus && runs(me, id)),
    }
  })
  return { cards: all }
}

/** `since`: the day on which it was bought. */
const forever = own('foreverCard', () => ({ since: 0, bonus: false }))
const foreverToday = today('foreverCardToday', () => [] as number[])
sold.push((me, charge) => {
  const { chargeId, firstReward1 } = lifetimeCard[1]!
  // A foreign charge has to be passed on before either refusal, or buying something else would
  // fail for whoever owns this card.
  if (charge !== chargeId) return false
  if (forever(me).since) refuse('soldOut')
  if (!runs(me, SUPREME)) refuse('early')
  // The day number also serves as the mark that the card is owned: 0 means not bought.
  forever(me).since = clock.day()
  me.give(firstReward1, SHOW.window)
  return true
})

/** A card whose last day has passed is for sale again. `last`: the day of the latest claim. */
const weekly = own('weekCards', () => ({}) as Record<number, { taken: number; last: number }>)
const weeklyOf = (me: Me, type: number) => {
  // A card with 7 of 7 days taken is kept until the day of its last claim is over. On that day a
  // further claim is thus refused as taken and a purchase as sold out; from the next day on the
  // card counts as absent.
  const card = weekly(me)[type]
  return card && (card.taken < weekCards[type as 1]!.days || card.last === clock.day()) ? card : undefined
}
sold.push((me, charge) => {
  // Table keys come back as strings, hence the `Number(type)` below. Without a match both names
  // are undefined.
  const [type, card] = Object.entries(weekCards).find(([, { chargeId }]) => chargeId === charge) ?? []
  if (!card) return false
  if (weeklyOf(me, Number(type))) refuse('soldOut')
  weekly(me)[Number(type)] = { taken: 0, last: 0 }
  me.give(card.atOnce, SHOW.window)
  return true
})

const lives = own('lifeCards', () => ({}) as Record<number, number>)
const livesToday = today('lifeCardsToday', () => [] as number[])
const isLive = (me: Me, id: number) => {
  const { need } = cardForLife[id] ?? refuse('unknown')
  // A card with a `need` is earned by today's activity and lapses with the day. One without it has
  // to be bought and stays.
  return need ? (doneOf.day(me)[COUNT.activity] ?? 0) >= need : !!lives(me)[id]
}
sold.push((me, charge) => {
  // Cards that are not sold have no charge id and must not match.
  const card = Object.values(cardForLife).find(({ chargeId }) => chargeId && chargeId === charge)
  if (!card) return false
  if (lives(me)[card.id]) refuse('soldOut')
  lives(me)[card.id] = 1
  return true
})
/**
 * What the client is told of a card that is live; one that is not is left out of the list.
 */
const WAITS = 1
const TAKEN = 2

/** Today's share of the supreme card, for players of rank: the higher, the more. */
const share = (level: number) => [
  { id: 2, num: 20 + 10 * level },
  { id: 1, num: 10_000 * (1 + level) },
]

export default answers({
  SIGN_IN_INFO: keepTold('SIGN_IN_INFO', (me) => ({
    signed: signed(me).days,
    isToday: Number(signedToday(me).times > 0),
    charge: Number(signedToday(me).times > 1),
    chargeValue: paidToday(me),
  })),
  SIGN_IN_REWARD(me, day) {
    const { times } = signedToday(me)
    // The first claim names the day after the last signed one, the second names the same day
    // again. With 4 days signed, 5 is accepted and raises the count to 5; after a recharge 5 is
    // accepted once more, while 6 is early until tomorrow.
    if (day !== signed(me).days + (times ? 0 : 1)) refuse('early')
    if (times > 1 || (times && !paidToday(me))) refuse('taken')
    // The table counts months from 1, the date from 0.
    const { days } = signIn[wall().getUTCMonth() + 1]!
    if (!times) signed(me).days++
    signedToday(me).times++
    me.give((days[day] ?? days[day - 1])!.award, SHOW.window) // a leap day is like the one before
    return {}
  },
  MONTH_CARD_INFO: keepTold('MONTH_CARD_INFO', cards),
  MONTH_CARD_REWARD(me, type) {
    const { dailyReward, firstReward2 = [] } = monthlyCard[type] ?? refuse('unknown')
    if (!runs(me, type)) refuse('over')
    claim(cardsToday(me), type)
    const card = cardOf(me, type)
    // The extra reward comes once a term, with the first claim made on a later day than the one on
    // which the card started. Renewal clears `bonus`, so the next term brings it again.
    const isNext = !card.bonus && card.since < clock.day()
    card.bonus ||= isNext
    me.give(isNext ? heaped([...dailyReward, ...firstReward2]) : dailyReward, SHOW.window)
    return { type }
  },
  LIFETIME_CARD_INFO: keepTold('LIFETIME_CARD_INFO', (me) => ({
    isBuy: Math.sign(forever(me).since),
    dailyReward: foreverToday(me).length,
    intervalReward: Number(forever(me).bonus),
  })),
  LIFETIME_CARD_REWARD(me) {
    const card = forever(me)
    const { dailyReward, getTime1 } = lifetimeCard[1]!
    if (!card.since) refuse('early')
    // The list holds nothing but this 1, so its length is the 0 or 1 that the info tells as
    // `dailyReward`.
    claim(foreverToday(me), 1)
    // As with the month cards, but this card is not renewed, so its extra reward comes once for
    // good.
    const isNext = !card.bonus && card.since < clock.day()
    card.bonus ||= isNext
    me.give(isNext ? heaped([...dailyReward, ...getTime1]) : dailyReward, SHOW.window)
    return {}
  },
  WEEK_CARD_INFO: keepTold('WEEK_CARD_INFO', (me) => ({
    cards: Object.entries(weekCards).map(([id, { chargeId, atOnce: reward1, daily: reward2, days: day }]) => {
      const type = Number(id)
      // Without a card `last` falls back to 0, which is not today's day number, so nothing shows
      // as taken.
      const { taken = 0, last = 0 } = weeklyOf(me, type) ?? {}
      const isBuy = weeklyOf(me, type) ? 1 : 0
      return { type, isBuy, todayIsGet: Number(last === clock.day()), chargeId, reward1, reward2, day, getDay: taken }
    }),
  })),
  WEEK_CARD_REWARD(me, type) {
    const card = weeklyOf(me, type) ?? refuse('early')
    if (card.last === clock.day()) refuse('taken')
    // `card` is the stored object itself, so this changes the player's state.
    Object.assign(card, { taken: card.taken + 1, last: clock.day() })
    me.give(weekCards[type as 1].daily, SHOW.window)
    return {}
  },
  DAILY_LIFE_CARD_INFO: keepTold('DAILY_LIFE_CARD_INFO', (me) => ({
    cards: Object.values(cardForLife).flatMap(({ id }) =>
      isLive(me, id) ? { key: id, value: livesToday(me).includes(id) ? TAKEN : WAITS } : [],
    ),
  })),
  DAILY_LIFE_CARD_REWARD(me, id) {
    if (!isLive(me, id)) refuse('early')
    claim(livesToday(me), id)
    me.give(cardForLife[id]!.reward, SHOW.window)
    return { id }
  },
  VIP_DAILY_REWARD(me, level) {
    // The level asked for must be exactly the player's own, so a lower one is refused too. Level 3
    // brings 20 + 30 = 50 of item 2 and 10,000 * 4 = 40,000 of item 1.
    if (level !== vipLevel(me) || !runs(me, SUPREME)) refuse('early')
    claim(vipShares(me), level)
    me.give(share(level), SHOW.window)
    return { id: level }
  },
})
