/*
 * Raises a hero's skills kind by kind, keeping an order and a level within it for each kind in his
 * skillRefine list. Both requests read the present state through stateOf, which refuses a hero who
 * may not be raised, then take the price and write the entry back through settle. The levels of an
 * order must be finished before the next order opens. What the entries have won is added to his
 * strength by the strengthener registered here.
 */
import type { ClassRow, Slot } from '#features/heroes/quenching/quenching.tables'
import { stepsOf, wonBy } from '#features/heroes/quenching/steps'
import { PC } from '#state/function-ids'
import { answers, type Me, refuse } from '../../server/play'
import { factors } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { fighterRefine } from '../../tables/heroes/fighterRefine'
import { type Hero, heroOf, raise, spendFor, strengtheners } from './heroes'

const SPIRIT = 7
const classOf = (order: number): ClassRow | undefined => fighterRefine[order]
const entries = ({ skillRefine = [] }: Hero) =>
  skillRefine.map(({ key = 0, value = 1, valueStr = '' }) => ({ key, value, lv: Number(valueStr) }))
strengtheners.push((_, hero) => entries(hero).flatMap(({ key, value, lv }) => wonBy(classOf, value, lv, key as Slot)))

/** How far a kind of his skills is, if he may be raised in it. */
const stateOf = (me: Me, pid: number, type: number) => {
  const hero = heroOf(me, pid)
  // The text holds the least level, the least stars, then a least level for each kind. From
  // "60;5;70;80" kind 2 needs level 80, the higher of 60 and 80.
  const [level = 0, stars = 0, ...levels] = factors[32601]!.value.split(';').map(Number)
  const { camp, ...row } = fighter[hero.tid]!
  if (hero.failureTime || camp === SPIRIT || !row[`skill${type as 1}`]?.length) refuse('hero')
  if (hero.level < Math.max(level, levels[type - 1] ?? 0) || hero.stars < stars) refuse('level')
  const { value: order, lv } = entries(hero).find(({ key }) => key === type) ?? { value: 1, lv: 0 }
  const own = classOf(order)!
  return { hero, order, lv, row: own, step: stepsOf(own)[lv] }
}
const settle = (me: Me, hero: Hero, key: number, value: number, lv: number) =>
  raise(me, hero.pid, {
    skillRefine: [...(hero.skillRefine ?? []).filter((one) => one.key !== key), { key, value, valueStr: String(lv) }],
  })

export default answers(PC.QUENCHINGID, {
  REFINE_STEP(me, pid, type) {
    // No step at this level means that the order is finished, and the default refuses before
    // anything is paid.
    const { hero, order, lv, step = refuse('full') } = stateOf(me, pid, type)
    me.take(step[`cost${type as Slot}`]!)
    settle(me, hero, type, order, lv + 1)
    return undefined
  },
  REFINE_UP(me, pid, type, ...given) {
    const { hero, order, row, step } = stateOf(me, pid, type)
    // A step still left, or an order without a price for the next, stops the rise. A finished
    // order 1 becomes order 2 at level 0.
    if (step || !row.lvCost.length) refuse('early')
    me.take(row.lvCost)
    spendFor(me, row, hero, given)
    settle(me, hero, type, order + 1, 0)
    const [ownPid, campCost, otherCost] = given.map((pids) => [...pids])
    return { pid, type, ownPid, campCost, otherCost }
  },
})
