/*
 * Runs a weekly treasure hunt in which draws bring items and luck, and luck buys either a pool's
 * best award or a card on a board. A draw first checks pool and wish, then pays by free turn,
 * tokens or jade, then picks the awards and pushes the changed state. Both wish pools share one
 * luck hunt, so what touches it has to be told to both. Weekly counters, the day's draws in jade
 * and the lasting hunt state are kept in separate records.
 */
import {
  ARTIFACTS,
  CALL,
  CARD,
  COUNTS,
  JADE_DRAWS,
  LESS_JADE,
  LUCK,
  LUCK_NEEDED,
  MAY_CALL,
  mixedPrice,
  PRICES,
  WISH_PRICE,
  WISHES,
} from '#features/recruit/treasure-hunt/rules'
import { pricesIn } from '#state/items'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, claim, countUp, type Me, own, pairs, pick, refuse, thisWeek, today } from '../../server/play'
import { world } from '../../server/world'
import { factors, SHOW } from '../../tables/factors'
import { treasureCard, treasureDraw, treasureGift, treasureTask, treasureWish } from '../../tables/recruit/treasureHunt'
import { privilegeOf } from '../commerce/privilege-cards'
import { vipRight } from '../main/idle'
import { mailUntaken, untaken } from '../social/mail'

const DAY = 86_400
/** Between two free draws. */
const WAIT = 2 * DAY
const LUCK_EACH = 20
const numberIn = (factor: number) => Number(factors[factor]!.value)

/** The luck hunt is one, whatever is wished for. */
const kindOf = (pool: number) => (WISHES.some((wish) => wish === pool) ? LUCK : pool)
/** By kind: luck, the second of the next free draw, whether a card would still shorten that wait, and whether five were drawn at once already. */
const hunts = own('treasureHunts', () => ({}) as Record<number, { luck: number; free: number; isLong?: boolean; five: boolean }>)
/**
 * Creates the record on first use and hands out the stored object itself, so callers change the
 * player's state by writing to it.
 */
const huntOf = (me: Me, pool: number) => {
  hunts(me)[kindOf(pool)] ??= { luck: 0, free: 0, five: false }
  return hunts(me)[kindOf(pool)]!
}
const hasCard = (me: Me) => privilegeOf(me, CARD, LESS_JADE) > 0
/**
 * A free draw at t without the card sets t + 2 days and marks it long; once the card is held, that
 * reads as t + 1 day. A draw with the card stores t + 1 day unmarked, so the day isn't taken off
 * twice.
 */
const nextFree = (me: Me, pool: number) => {
  const { free, isLong } = huntOf(me, pool)
  return isLong && hasCard(me) ? free - DAY : free
}
const wish = own('treasureWish', () => ({ kind: 0, id: 0 }))
/** A hunt lasts a week. */
const begin = () => ({ hunts: 0, received: [] as number[], wishes: 0 })
const week = thisWeek('treasureWeek', begin)
mailUntaken<ReturnType<typeof begin>>('treasureWeek', clock.week, '添宝阁', ({ hunts, received }) =>
  untaken(treasureTask, received, ({ times, item }) => times <= hunts && item),
)
const paidInJade = today('treasureJade', () => ({}) as Record<number, number>)
const board = own('treasureBoard', () => ({ open: {} as Record<number, number>, wishId: '' }))
/**
 * The gift table is nested two deep; the packs need it flat, by charge id.
 */
const gifts = packs(
  'treasureGifts',
  Object.fromEntries(
    Object.values(treasureGift)
      .flatMap(({ id }) => Object.values(id))
      .map(({ chargeId, times, item: reward }) => [chargeId, { chargeId, times, reward }]),
  ),
  undefined,
  thisWeek,
)

/**
 * Refuses when no wish has been chosen, so callers can ask for the prize before taking payment.
 */
const wished = (me: Me) => treasureWish[wish(me).kind]?.id[wish(me).id]?.itemShow[0] ?? refuse('unknown')
const textOf = ({ kind, id }: { kind: number; id: number }) => (id ? `${kind}_${id}` : '')
/**
 * The opening day counts as day 1. Rows whose day is still to come are left out, and an empty list
 * means there's no such pool yet.
 */
const poolOf = (pool: number) => {
  const today = clock.day() - clock.day(world.opened) + 1
  return Object.values(treasureDraw).filter(({ drawId, day }) => drawId === pool && today >= day)
}
const infoOf = (me: Me, pool: number) => {
  const { luck, five } = huntOf(me, pool)
  const free = nextFree(me, pool)
  return {
    actId: pool,
    luckyScore: luck,
    nextFreeTimes: free > clock.second() ? free : 0,
    nextActStartTime: clock.weekEnd(),
    luckyTreasureNum: clock.week(),
    checkWishNum: week(me).wishes,
    wishId: textOf(wish(me)),
    minimum: Number(five || pool !== ARTIFACTS),
    ccyNum: paidInJade(me)[kindOf(pool)] ?? 0,
  }
}
/**
 * Luck is shared, so news of one wish pool goes to both; the set keeps a pool from being told
 * twice.
 */
const tell = (me: Me, ...pools: readonly number[]) => {
  const shared = pools.some((pool) => kindOf(pool) === LUCK) ? WISHES : []
  for (const pool of new Set([...pools, ...shared])) me.push('LUCKY_TREASURE_INFO', infoOf(me, pool))
}
const taskInfo = (me: Me) => ({ drawNum: week(me).hunts, received: week(me).received })
const cards = Object.values(treasureCard)
const PLACES = cards.reduce((sum, { num }) => sum + num, 0)
const cardInfo = (me: Me) => {
  // Places count from 1, and key 0 marks a card still face down. Once the wish card is open the
  // board keeps the wish it was won with, whatever is wished for later.
  const { open, wishId } = board(me)
  const luckyTreasureCard = Array.from({ length: PLACES }, (_, i) => ({ key: open[i + 1] ?? 0, value: i + 1 }))
  return { luckyScore: huntOf(me, LUCK).luck, luckyTreasureCard, wishId: wishId || textOf(wish(me)) }
}
/**
 * How many copies of a card are still face down: 7 copies with 2 open leave 5. It serves as the
 * weight when a card is turned and as the test for a reset.
 */
const closed = (me: Me, card: number) => treasureCard[card]!.num - Object.values(board(me).open).filter((one) => one === card).length
const takeLuck = (me: Me, pool: number) => {
  const hunt = huntOf(me, pool)
  if (hunt.luck < numberIn(LUCK_NEEDED)) refuse('items')
  hunt.luck -= numberIn(LUCK_NEEDED)
}

const draw = (me: Me, pool: ReturnType<typeof poolOf>) => {
  // Two steps: a row of the pool by its rate, then one of its awards, or the player's own wish if
  // the row is meant for it.
  const { award, wishTab } = pick(pool, ({ rate }) => rate)
  return wishTab ? wished(me) : pick(award)
}
const payFor = (me: Me, pool: number, count: (typeof COUNTS)[number]) => {
  const hunt = huntOf(me, pool)
  if (count === 1 && nextFree(me, pool) <= clock.second()) {
    // Whether the card is held is noted at the time of the draw, because that decides if the card
    // may still shorten the wait later.
    const isLong = !hasCard(me)
    return void Object.assign(hunt, { free: clock.second() + (isLong ? WAIT : WAIT - DAY), isLong })
  }
  const price = pricesIn(factors[PRICES[pool]![COUNTS.indexOf(count)]!]!.value)
  const cost = mixedPrice(price, me.count(price[0]!.id), privilegeOf(me, CARD, LESS_JADE))
  // As soon as anything but tokens is in the cost, all draws of the round count towards the day's
  // limit. It comes before the payment, so that a round over the limit costs nothing.
  if (cost.some(({ id }) => id !== price[0]!.id)) countUp(paidInJade(me), kindOf(pool), numberIn(JADE_DRAWS), count)
  me.take(cost)
}

export default answers({
  LUCKY_TREASURE_INFO: (me, pool) => (poolOf(pool).length ? infoOf(me, pool) : refuse('unknown')),
  LUCKY_TREASURE_DRAW(me, drawId, type, code) {
    const pool = poolOf(drawId)
    const count = COUNTS[code - 1] ?? refuse('badCount')
    // A wish pool can be drawn from only while the wish belongs to that very pool, though both
    // share their luck.
    if (!pool.length || (kindOf(drawId) === LUCK && wish(me).kind !== drawId)) refuse('unknown')
    const hunt = huntOf(me, drawId)
    // The first row counts as the best one, so the order of the table matters.
    const best = pool.slice(0, 1)
    const rewards = []
    if (type === CALL) {
      if (!vipRight(me, MAY_CALL)) refuse('early')
      takeLuck(me, drawId)
      rewards.push(draw(me, best))
    } else {
      payFor(me, drawId, count)
      // The first round of several artifact draws has its first award from the best row. This must
      // be settled before `five` is set below, or it would never hold.
      const isSure = count > 1 && drawId === ARTIFACTS && !hunt.five
      for (let i = 0; i < count; i++) rewards.push(draw(me, isSure && !i ? best : pool))
      hunt.five ||= count > 1
      hunt.luck += LUCK_EACH * count
      week(me).hunts += count
    }
    tell(me, drawId)
    me.push('LUCKY_TREASURE_TASK_INFO', taskInfo(me))
    if (kindOf(drawId) === LUCK) me.push('LUCKY_TREASURE_CARD_INFO', cardInfo(me))
    return { drawId, type, rewards: me.give(rewards), luckyScore: hunt.luck }
  },
  LUCKY_TREASURE_TASK_INFO: taskInfo,
  LUCKY_TREASURE_TASK_DRAW(me, id) {
    const { times, item } = treasureTask[id] ?? refuse('unknown')
    if (week(me).hunts < times) refuse('early')
    // The claim also refuses a goal that was fetched already, so it has to come before the gift.
    claim(week(me).received, id)
    me.give(item, SHOW.window)
    return { id }
  },
  LUCKY_TREASURE_CARD_INFO: cardInfo,
  LUCKY_TREASURE_CARD_DRAW(me, place) {
    const { open } = board(me)
    if (!(place >= 1 && place <= PLACES && Number.isInteger(place))) refuse('unknown')
    if (open[place]) refuse('taken')
    // The wish is looked up before luck is taken, so a player without one loses nothing.
    const prize = wished(me)
    takeLuck(me, LUCK)
    // Weighted by the copies left, as if drawing from the cards still face down; a card with no
    // copies left weighs nothing.
    const { id, wishTab, item } = pick(cards, (card) => closed(me, card.id))
    open[place] = id
    if (wishTab) board(me).wishId = textOf(wish(me))
    tell(me, ...WISHES)
    return { luckyScore: huntOf(me, LUCK).luck, card: { key: id, value: place }, rewards: me.give(wishTab ? [prize] : item) }
  },
  LUCKY_TREASURE_CARD_RESET(me) {
    // The board can be cleared only when each card that exists just once has been turned.
    if (cards.some(({ id, num }) => num === 1 && closed(me, id))) refuse('board')
    Object.assign(board(me), { open: {}, wishId: '' })
    me.push('LUCKY_TREASURE_CARD_INFO', cardInfo(me))
    return {}
  },
  LUCKY_TREASURE_CHANGE_WISH(me, _pool, kind, id) {
    if (!treasureWish[kind]?.id[id]) refuse('unknown')
    if (textOf({ kind, id }) === textOf(wish(me))) return {}
    // The count is still 0 at the first change, which makes that one free; later changes in the
    // same week cost the price.
    if (week(me).wishes) me.take(pricesIn(factors[WISH_PRICE]!.value))
    if (wish(me).id) week(me).wishes++ // the first one was no change
    Object.assign(wish(me), { kind, id })
    tell(me, ...WISHES)
    me.push('LUCKY_TREASURE_CARD_INFO', cardInfo(me))
    return {}
  },
  LUCKY_TREASURE_CHARGE_INFO: (me) => ({ luckyTreasureNum: clock.week(), charges: pairs(gifts.taken(me)) }),
})
