/*
 * Trains the potential of a hero: values rise to the limits of his star, a full star opens the
 * next, and stars open places for skills. Requests go through `stateOf`, which checks the hero and
 * hands out a copy of his data, and end in `settle`, which stores the new data on him. What
 * training costs is noted apart in `spent`, so that a reset can give a share of it back.
 */
import { FIELDS, isFull, isTrained, type Potential, trainedOf } from '#features/heroes/potential/rules'
import { heaped, type Item } from '#state/items'
import { answers, type Me, own, refuse } from '../../server/play'
import { factors, numbersOf } from '../../tables/factors'
import { gainOfSkill, potential } from '../../tables/heroes/potential'
import { type Hero, heroOf, keepers, raise, strengtheners } from './heroes'

const FUNC = 520

/**
 * Fills in whatever the hero lacks and copies the rest, skills included, so handlers may change
 * the result without touching the hero before `settle`.
 */
const dataOf = ({ potentialData: data = {} }: Hero): Potential => ({
  id: 0,
  star: 0,
  hp: 0,
  atk: 0,
  def: 0,
  ...data,
  skills: (data.skills ?? []).map(({ key = 0, value = 0, valueStr = '' }) => ({ key, value, valueStr })),
})
const attributes = Object.keys(FIELDS).map(Number)
// Adds up what was trained, what the star gives and the chosen skills; an empty place has value 0
// and gives nothing.
strengtheners.push((_, hero) => {
  const data = dataOf(hero)
  return [
    ...attributes.map((id) => ({ id, num: trainedOf(data, id) })),
    ...(potential[data.id]?.star[data.star]?.attr ?? []),
    ...data.skills.flatMap(({ value }) => (value > 0 ? gainOfSkill(value, data.star) : [])),
  ]
})
keepers.push((_, hero) => isTrained(dataOf(hero)))

/** What each hero's potential has cost, by hero and item. */
const spent = own('potential', () => ({}) as Record<number, Record<number, number>>)
/**
 * Every cost of training must go through here: what is only taken is missing from the refund.
 */
const spend = (me: Me, pid: number, cost: Item[]) => {
  me.take(cost)
  spent(me)[pid] ??= {}
  const known = spent(me)[pid]!
  for (const { id, num } of cost) known[id] = (known[id] ?? 0) + num
}
/**
 * Each item is rounded down by itself: at a share of 8000 in 10,000, 7 pills give 5 back.
 */
const refund = (me: Me, pid: number) => {
  const back = Object.entries(spent(me)[pid] ?? {}).map(([id, num]) => ({
    id: Number(id),
    num: Math.floor((num * Number(factors[22005]!.value)) / 10_000),
  }))
  return heaped(back) // a share of one thing may be none
}
const stateOf = (me: Me, pid: number) => {
  const hero = heroOf(me, pid)
  const data = dataOf(hero)
  const row = potential[data.id]?.star[data.star]
  if (!row || hero.failureTime || hero.stars < Number(factors[22003]!.value)) refuse('hero')
  return { data, row: row! }
}
const settle = (me: Me, pid: number, data: Potential) => {
  raise(me, pid, { potentialData: data })
  return { data }
}
/**
 * Places count from 1: three holes have the keys 1, 2 and 3.
 */
const emptied = (holes: number) => Array.from({ length: holes }, (_, i) => ({ key: i + 1, value: 0, valueStr: '' }))
const LEAST = 5
const MOST = 20

export default answers(FUNC, {
  POTENTIAL_UP(me, pid) {
    const { data, row } = stateOf(me, pid)
    if (isFull(data, row)) refuse('full')
    spend(me, pid, row.costL)
    const addValue = row.max.flatMap(({ id, num }) => {
      // Draws 5 to 20, both included, but never past the limit: at 57 of 60 it adds 3. What is
      // already full adds 0 and is left out of the answer.
      const value = Math.min(num - trainedOf(data, id), LEAST + Math.floor(Math.random() * (MOST - LEAST + 1)))
      data[FIELDS[id]!] += value
      return value ? { key: id, value, valueStr: '' } : []
    })
    return { ...settle(me, pid, data), addValue }
  },
  POTENTIAL_STAR_UP(me, pid) {
    const { data, row } = stateOf(me, pid)
    const next = potential[data.id]!.star[data.star + 1]
    if (!next || !isFull(data, row)) refuse('early')
    spend(me, pid, row.costS)
    // Chosen skills keep their places, and holes new with this star start empty.
    const skills = emptied(next!.hole).map((place) => data.skills.find(({ key }) => key === place.key) ?? place)
    return settle(me, pid, { ...data, star: data.star + 1, skills })
  },
  POTENTIAL_CHECK_SKILLS(me, pid, ids) {
    const { data, row } = stateOf(me, pid)
    if (ids.length > row.hole || new Set(ids).size < ids.length || ids.some((id) => !row.skill.includes(id))) refuse('unknown')
    // The list replaces the whole choice in its order: 1 and 4 in three holes give 1, 4 and 0, and
    // an empty list clears all.
    return settle(me, pid, { ...data, skills: emptied(row.hole).map((place, i) => ({ ...place, value: ids[i] ?? 0 })) })
  },
  POTENTIAL_RESET(me, pid) {
    const { data } = stateOf(me, pid)
    if (!isTrained(data)) refuse('unknown')
    const [, id = 0, num = 0] = numbersOf(22006)
    // Taken directly and not through `spend`, so the price of a reset is never part of a refund.
    me.take([{ id, num }])
    // Must come before the record is deleted, because the refund is worked out from it.
    me.give(refund(me, pid))
    delete spent(me)[pid]
    return { pid, ...settle(me, pid, { id: data.id, star: 0, hp: 0, atk: 0, def: 0, skills: [] }) }
  },
  POTENTIAL_RESET_SHOW: (me, pid) => ({ rewards: refund(me, pid).map(({ id, num }) => ({ type: 2, id, num, extra: 0 })) }),
})
