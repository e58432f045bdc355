/*
 * Sells packs in three ways: sales tied to events, packs of the day, and packs that change with
 * the week. Event and weekly packs are handed to `packs`, each with its own goods, check and span
 * of time, while packs of the day have a `sold` handler here because they may bring a box as well.
 * Daily counts and free gifts start anew each day, but the progress towards a box stays.
 */
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { packs } from '../../server/packs'
import { answers, claim, countUp, type Me, own, pairs, refuse, thisWeek, today } from '../../server/play'
import { giftLib } from '../../tables/commerce/giftLib'
import { DAILY_FREE, DAILY_PACKS, giftWeek, optionalBox, SALES } from '../../tables/commerce/valuePacks'
import { SHOW } from '../../tables/factors'
import { duringEvent, eventOf } from '../events/activity-control'

const notify = (me: Me) => me.push('SUPER_AFFORDABLE_CHARGE_NOTIFY', {})
type Library = (typeof giftLib)[number]['id']
const goodsOf = (library: Library) =>
  Object.fromEntries(Object.entries(library).map(([id, { item: reward, times, chargeId }]) => [id, { reward, times, chargeId }]))
const sales = Object.entries(SALES).map(([type, { func }]) => {
  const library = giftLib[Number(type)]!.id
  const tell = (me: Me) => {
    eventOf(func) // a payment that comes after the end is made up for
    notify(me)
  }
  return { library, sale: packs(`valuePacks${type}`, goodsOf(library), tell, duringEvent(func)) }
})
/**
 * Lists packs that weren't bought too, with 0. Counts are stored by pack id, while the client is
 * told the charge.
 */
const countsOf = (library: Library, taken: Record<number, number>) =>
  Object.entries(library).map(([id, { chargeId }]) => ({ key: chargeId, value: taken[Number(id)] ?? 0 }))

/** By charge: how many boxes a pack of the day has brought, and how often it was bought since the last. */
const boxes = own('dailyBoxes', () => ({ levels: {} as Record<number, number>, progress: {} as Record<number, number> }))
const free = today('dailyFree', () => [] as number[])
const daily = today('dailyPacks', () => ({}) as Record<number, number>)
/** What a purchase brings besides the pack. */
const boxOf = (me: Me, charge: number) => {
  // A charge without an entry in `optionalBox` brings no box, and its progress isn't touched.
  const { need, lv } = optionalBox[charge] ?? {}
  const { levels, progress } = boxes(me)
  const [now, level] = [progress[charge] ?? 0, levels[charge] ?? 0]
  if (!need || !lv) return []
  // The box comes with the purchase after `need` is full. With a need of 3 the progress goes 1, 2,
  // 3, and the fourth purchase sets it to 0 and brings the box.
  progress[charge] = now < need ? now + 1 : 0
  if (now < need) return []
  // Levels start at 0 and stop at the last one, whose box is then repeated. The reward below uses
  // the level from before this step.
  levels[charge] = Math.min(level + 1, Object.keys(lv).length - 1)
  return lv[level]!.reward
}
sold.push((me, charge) => {
  const pack = Object.values(DAILY_PACKS).find(({ chargeId }) => chargeId === charge)
  if (!pack) return false
  // Counted before `boxOf` runs, so a refusal here leaves the box's progress as it was.
  countUp(daily(me), charge, pack.times)
  me.give([...pack.item, ...boxOf(me, charge)], SHOW.window)
  notify(me)
  return true
})

/**
 * The weeks go round: with 4 entries, week 5 gives 1 + 5 % 4 = 2. The ids in `giftWeek` must
 * therefore run from 1 without gaps.
 */
const week = () => 1 + (clock.week() % Object.keys(giftWeek).length)
const weeks = Object.entries(giftWeek).map(([id, { id: all }]) => {
  const goods = Object.entries(all).map(([pack, { awards: reward, times, chargeID: chargeId }]) => [pack, { reward, times, chargeId }])
  // Packs of all weeks are registered at the start; this check refuses those whose turn it isn't.
  const check = () => void (Number(id) === week() || refuse('over'))
  return packs(`weekPacks${id}`, Object.fromEntries(goods), check, thisWeek)
})

export default answers({
  SUPER_AFFORDABLE_GET_INFO: (me) => ({ chargeTimes: sales.flatMap(({ library, sale }) => countsOf(library, sale.taken(me))) }),
  SUPER_AFFORDABLE_GET_DAILY_INFO: (me) => ({
    benefitsState: Number(free(me).includes(1)),
    extremeState: Number(free(me).includes(2)),
    chargeTimes: pairs(daily(me)),
    bigRewardLevelInfo: pairs(boxes(me).levels),
    bigRewardProgressInfo: pairs(boxes(me).progress),
  }),
  SUPER_AFFORDABLE_GET_DAILY_FREE_GIFT(me, kind) {
    // Kinds count from 1 and the list from 0. An unknown kind is refused before it can be noted as
    // claimed.
    const reward = DAILY_FREE[kind - 1] ?? refuse('unknown')
    claim(free(me), kind)
    me.give(reward, SHOW.window)
    return { type: kind }
  },
  WEEK_GIFT_INFO: (me) => ({ giftWeekId: week(), giftWeek: pairs(weeks[week() - 1]!.taken(me)) }),
})
