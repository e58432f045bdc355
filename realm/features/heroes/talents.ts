/*
 * Handles the talents that a hero gets for his stars. A star's place is first opened empty, then
 * filled with a talent from the library of that star, then raised level by level. A reset closes
 * all places and gives back what the levels cost. Every change builds a new list of entries and
 * passes it to settle, which stores it and answers with it.
 */
import { PC } from '#state/function-ids'
import { heaped } from '#state/items'
import { answers, INGOT, type Me, refuse } from '../../server/play'
import { numbersOf, SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { fighterMifa, gainOf } from '../../tables/heroes/fighterMifa'
import { type Hero, heroOf, raise, rowsFrom, strengtheners } from './heroes'

const entries = ({ mifa = [] }: Hero) => mifa.map(({ key = 0, value = 0, valueStr = '' }) => ({ key, value, valueStr }))
/** Those of stars that he has lost sleep. */
strengtheners.push((_, hero) =>
  entries(hero).flatMap(({ key, value, valueStr }) => (value && key <= hero.stars ? gainOf(value, Number(valueStr)) : [])),
)

const libOf = ({ tid, stars }: Hero, star: number) =>
  (stars >= star ? (fighter[tid]!.mifaLib as Record<number, { lib: number[] }>)[star]?.lib : undefined) ?? refuse('unknown')
const own = (me: Me, pid: number) => {
  const hero = heroOf(me, pid)
  return hero.failureTime ? refuse('hero') : hero
}
/** The client hears of the hero before the answer. */
const settle = (me: Me, pid: number, mifa: ReturnType<typeof entries>) => {
  raise(me, pid, { mifa })
  return { pid, data: mifa }
}

export default answers(PC.TALENT_ID, {
  PARTNER_GENERA_MI_FA_ACTIVE(me, pid, star) {
    const hero = own(me, pid)
    // The price of opening comes from the first talent in the library, whichever is chosen later.
    const [first] = libOf(hero, star)
    // Places open from the lowest star up: with libraries for 5, 7 and 9, opening 9 needs both 5
    // and 7.
    const below = Object.keys(fighter[hero.tid]!.mifaLib)
      .map(Number)
      .filter((one) => one < star)
    const has = entries(hero)
    if (has.some(({ key }) => key === star)) refuse('taken')
    if (!below.every((one) => has.some(({ key }) => key === one))) refuse('early')
    me.take(fighterMifa[first!]!.lv[1]!.cost)
    return settle(me, pid, [...has, { key: star, value: 0, valueStr: '' }])
  },
  PARTNER_GENERA_MI_FA_CHECK_ID(me, pid, star, talent) {
    const hero = own(me, pid)
    const has = entries(hero)
    const entry = has.find(({ key }) => key === star) ?? refuse('early')
    if (!libOf(hero, star).includes(talent) || entry.value === talent) refuse('unknown')
    // An empty place starts at level 1, while a change of talent keeps the level: one at 4 is
    // replaced by another at 4.
    const level = Number(entry.valueStr) || 1
    // The first choice is free. A later one costs the reset price of the new talent at the level
    // kept.
    if (entry.value) me.take(fighterMifa[talent]!.lv[level]!.reset)
    return settle(
      me,
      pid,
      has.map((one) => (one === entry ? { key: star, value: talent, valueStr: String(level) } : one)),
    )
  },
  PARTNER_GENERA_MI_FA_LV_UP(me, pid, star) {
    const has = entries(own(me, pid))
    // A place that is open but still empty has value 0 and can't be raised.
    const entry = has.find(({ key, value }) => key === star && value) ?? refuse('unknown')
    const level = Number(entry.valueStr) + 1
    const { cost } = fighterMifa[entry.value]!.lv[level] ?? refuse('full')
    me.take(cost)
    return settle(
      me,
      pid,
      has.map((one) => (one === entry ? { ...one, valueStr: String(level) } : one)),
    )
  },
  PARTNER_GENERA_MI_FA_RESET(me, pid) {
    const has = entries(own(me, pid))
    if (!has.length) refuse('unknown')
    const prices = numbersOf(50001)
    // The price grows along the list with the number of open places and stays at its last entry:
    // with three prices, five places pay the third.
    me.take([{ id: INGOT, num: prices[Math.min(has.length, prices.length) - 1]! }])
    // Counting starts at level 2, so what opening the place cost at level 1 isn't given back. An
    // empty place has no talent row and adds nothing.
    const spent = has.flatMap(({ value, valueStr }) => rowsFrom(fighterMifa[value]?.lv ?? {}, 2, Number(valueStr) + 1))
    me.give(heaped(spent.flatMap(({ cost }) => cost)), SHOW.window)
    return settle(me, pid, [])
  },
})
