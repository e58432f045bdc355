/*
 * Keeps how many legion technologies a player has lit for each kind of heroes, and turns that into
 * attributes for heroes of that kind. They are lit in a fixed order, so one count is enough:
 * `steps` and `tabOf` derive fields and rounds from it. Lighting and resetting change the count
 * and then call `everybodyGains`, because what `studiesOf` returns has changed.
 */
import { heaped, type Item } from '#state/items'
import { answers, exhausted, own, pairs, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { legionTec } from '../../tables/legion/legionTechnology'
import { COUNT } from '../../tables/task'
import { everybodyGains, strengtheners } from '../heroes/heroes'
import { levelOf, placeOf } from './legions'

const FUNC = 510

/** How many technologies each kind of heroes has lit. They go in their order, round by round. */
const lit = own('legionTechnology', () => ({}) as Record<number, number>)
/**
 * Takes the number of fields from the first round and uses it for all rounds.
 */
const fieldsOf = (profession: number) => (legionTec[profession] ?? refuse('unknown')).subId[1]!.attr.length
/** Each technology that has been lit, with its round. */
const steps = (profession: number, count = 0) => {
  const fields = fieldsOf(profession)
  // With 4 fields, the tenth technology (i = 9) is field 1 of round 3. Fields count from 0, rounds
  // from 1.
  return Array.from({ length: count }, (_, i) => ({ field: i % fields, row: legionTec[profession]!.subId[1 + Math.floor(i / fields)]! }))
}
/**
 * Gives the rounds lit in each field: 10 lit over 4 fields make 3, 3, 2, 2.
 */
const tabOf = (charater: number, count = 0) => {
  const fields = fieldsOf(charater)
  return {
    charater,
    attrList: pairs(Object.fromEntries(Array.from({ length: fields }, (_, i) => [i + 1, Math.max(0, Math.ceil((count - i) / fields))]))),
  }
}

const countOf = (profession: number) => fieldsOf(profession) * Object.keys(legionTec[profession]!.subId).length
exhausted.push((me) => {
  const all = Object.keys(legionTec).map(Number)
  return all.every((profession) => (lit(me)[profession] ?? 0) >= countOf(profession)) ? { [COUNT.studies]: 1 } : {}
})

/** What technology adds to a hero. */
export const studiesOf = (me: { player: Player }, { tid }: { tid: number }) => {
  const { fightType } = fighter[tid]!
  return heaped(steps(fightType, lit(me)[fightType]).map(({ field, row }) => row.attr[field]!))
}
strengtheners.push(studiesOf)

export default answers(FUNC, {
  GROUP_GET_TECHNOLOGY_INFO(me) {
    placeOf(me)
    return { list: Object.keys(legionTec).map((profession) => tabOf(Number(profession), lit(me)[Number(profession)])) }
  },
  GROUP_LIGHT_TECHNOLOGY(me, profession) {
    const { legion } = placeOf(me)
    const count = lit(me)[profession] ?? 0
    // Past the last round there is no row, which is how a full profession is noticed.
    const { level, consume } = legionTec[profession]?.subId[1 + Math.floor(count / fieldsOf(profession))] ?? refuse('full')
    if (levelOf(legion) < level) refuse('early')
    me.take(consume)
    lit(me)[profession] = count + 1
    me.did(COUNT.studies)
    everybodyGains(me)
    return { tab: tabOf(profession, count + 1) }
  },
  /** All of what counts comes back, and half of the rest. */
  GROUP_RESET_TECHNOLOGY(me, profession) {
    placeOf(me)
    const all = steps(profession, lit(me)[profession])
    // The last entry with field 0 opened the round reached so far, and its row sets the price.
    // With nothing lit there is none, and the reset is refused.
    me.take((all.findLast(({ field }) => !field) ?? refuse('early')).row.reset)
    const spent = all.flatMap(({ row }): Item[] => row.consume.map(({ id, num }, i) => ({ id, num: i ? num / 2 : num })))
    // Rounded down after heaping, not before: three halves of 5 come to 7.5 and give 7, where
    // rounding each would give 6.
    me.give(
      heaped(spent).map(({ id, num }) => ({ id, num: Math.floor(num) })),
      SHOW.window,
    )
    lit(me)[profession] = 0
    everybodyGains(me)
    return { tab: tabOf(profession) }
  },
})
