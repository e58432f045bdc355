/*
 * Draws souls for a price, with two guarantees, and sells packs and goods beside them. A player
 * must first choose a soul; each draw then moves `progress` towards that soul and `dry` towards a
 * great thing. Both counters and the choice outlast an event, while purchases are counted for each
 * event or each day. The tables are looked up by the running event's `mainId`.
 */
import { CHOICE, DAILY, FOR_THINGS, GREAT, sureAfter } from '#features/recruit/hero-soul-raffle/rules'
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { packs } from '../../server/packs'
import { answers, countUp, type Me, own, pairs, pick, refuse, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { itemNew } from '../../tables/itemNew'
import { fighterSoulGift, fighterSoulRaffle, leftOver, price, soulGoods, weightOf } from '../../tables/recruit/fighterSoulRaffle'
import { duringEvent, eventOf } from '../events/activity-control'

const FUNC = PC.FIGHTER_SOUL_RAFFLE
const mainId = () => eventOf(FUNC).mainId
const tab = () => fighterSoulRaffle[mainId()]!
/** Packs and goods are there anew with each event. */
const thisEvent = duringEvent(FUNC)
/** Draws count on from one event to the next. `dry`: those since the last great thing. */
const raffle = own('soulRaffle', () => ({ progress: 0, selfChosenSubId: 0, dry: 0 }))

const none = (): Record<number, number> => ({})
const bought = thisEvent('soulShop', none)
const boughtToday = today('soulShopToday', none)
/**
 * Packs of all events are put into one table by id; the request for a pack looks it up in the
 * running event's own list.
 */
const all = Object.fromEntries(
  Object.values(fighterSoulGift).flatMap(({ giftId }) =>
    Object.entries(giftId).map(([id, one]) => [id, { ...one, isDaily: one.type2 === DAILY }]),
  ),
)
const gifts = packs('soulGifts', all, undefined, thisEvent)

const isGreat = ({ itemId: [first] }: { itemId: { id: number }[] }) => itemNew[first!.id]!.itemQuality >= GREAT
/**
 * Both counters go up before they are compared, so the current draw counts: with `times` at 20,
 * the twentieth draw without a great thing is picked from great ones alone. The chosen soul goes
 * before that rule when both fall due.
 */
const draw = (me: Me) => {
  const mine = raffle(me)
  const { subId, guaranteedTimes } = tab()
  const { times } = guaranteedTimes.find(({ quality }) => quality === GREAT)!
  const chosen = subId[mine.selfChosenSubId]!
  mine.progress++
  mine.dry++
  const isSure = mine.progress >= sureAfter(chosen)
  const pool = rowsOf(subId)
  const one = isSure ? chosen : pick(mine.dry >= times ? pool.filter(isGreat) : pool, weightOf)
  // Only the guarantee resets progress. A chosen soul that comes by luck leaves it as it is,
  // whereas any great thing, lucky or sure, resets `dry`.
  if (isSure) mine.progress = 0
  if (isGreat(one)) mine.dry = 0
  return one.itemId[0]!
}
const counted = (me: Me) => pairs({ [GREAT]: raffle(me).dry })

export default answers(PC.FIGHTER_SOUL_RAFFLE, {
  FIGHTER_SOUL_RAFFLE_INFO(me) {
    const { progress, selfChosenSubId } = raffle(me)
    return {
      progress,
      selfChosenSubId,
      guaranteedTimes: counted(me),
      giftInfos: pairs(gifts.taken(me)),
      shopInfos: pairs({ ...bought(me), ...boughtToday(me) }),
    }
  },
  FIGHTER_SOUL_RAFFLE(me, count) {
    if (count !== 1 && count !== 10) refuse('badCount')
    // The choice outlasts the event but the table doesn't, so the chosen id is looked up anew.
    // This must come before the price is taken, as `draw` relies on the row being there.
    if (!tab().subId[raffle(me).selfChosenSubId]) refuse('unknown')
    me.take([price], count)
    // The extra thing comes as one entry at the end, its number multiplied by the count, so the
    // draws keep their positions.
    const rewards = me.give([...Array.from({ length: count }, () => draw(me)), { ...leftOver, num: leftOver.num * count }])
    return { progress: raffle(me).progress, guaranteedTimes: counted(me), rewards }
  },
  FIGHTER_SOUL_RAFFLE_CHOSEN_SUB_ID(me, subId) {
    if (tab().subId[subId]?.type !== CHOICE) refuse('unknown')
    raffle(me).selfChosenSubId = subId
    return { selfChosenSubId: subId }
  },
  FIGHTER_SOUL_RAFFLE_GIFT(me, id) {
    const { type1, currency } = fighterSoulGift[mainId()]!.giftId[id] ?? refuse('unknown')
    // Only packs sold for things are paid here; `gifts` then counts the purchase.
    if (type1 === FOR_THINGS) me.take(currency)
    gifts.take(me, id)
    return { giftInfos: pairs(gifts.taken(me)) }
  },
  FIGHTER_SOUL_SHOP_BUY(me, id, count) {
    const { item, cost, limitType, sellTimes } = soulGoods[id] ?? refuse('unknown')
    mainId() // nothing is sold once the event is over
    // The limit's kind decides which counter is used, so one of the goods is counted either by the
    // day or by the event.
    const counts = (limitType === DAILY ? boughtToday : bought)(me)
    me.take(cost, count)
    // A limitType of 0 means no limit, yet the purchase is still counted because the answer reads
    // the counter.
    countUp(counts, id, limitType ? sellTimes : Number.MAX_SAFE_INTEGER, count)
    me.give(
      item.map((one) => ({ ...one, num: one.num * count })),
      SHOW.window,
    )
    return { shopInfo: { key: id, value: counts[id]! } }
  },
})
