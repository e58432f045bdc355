/*
 * Studies, raises and removes tactics in the numbered places of a hero. An entry maps a place to a
 * skill id, and each grade has an id of its own, so raising swaps the id for the next one. Changes
 * are paid first and then written by put, and a hero with a tactic counts as kept.
 */
import { isOpen, RESET } from '#features/heroes/tactics/slots'
import { PC } from '#state/function-ids'
import { valueAt } from '#state/pairs'
import { answers, type Me, refuse } from '../../server/play'
import { treasureSkill } from '../../tables/gear/treasureSkill'
import { type Hero, heroOf, keepers, raise } from './heroes'

/**
 * An entry with value 0 is an empty place and is dropped.
 */
const studied = ({ treasureSkills = [] }: Hero) =>
  treasureSkills.flatMap(({ key = 0, value = 0 }) => (value ? { key, value, valueStr: '' } : []))
keepers.push((_, hero) => studied(hero).length > 0)

const heroAt = (me: Me, pid: number) => {
  const hero = heroOf(me, pid)
  return hero.failureTime ? refuse('hero') : hero
}
/** The client hears of the hero before the answer. */
const put = (me: Me, hero: Hero, key: number, value: number) =>
  raise(me, hero.pid, {
    treasureSkills: [...studied(hero).filter((one) => one.key !== key), ...(value ? [{ key, value, valueStr: '' }] : [])],
  })
const rowAt = (hero: Hero, location: number) => treasureSkill[valueAt(studied(hero), location)] ?? refuse('unknown')

export default answers(PC.ZHANFA, {
  PARTNER_GENERAL_SKILL_UN_LOCK(me, pid, location, skillId) {
    const hero = heroAt(me, pid)
    const { type, costL, linkId } = treasureSkill[skillId] ?? refuse('unknown')
    const has = studied(hero)
    if (!isOpen(location, hero)) refuse('level')
    // Only rows of type 1 with a price can be studied, and linkId keeps out a tactic related to
    // one he has in another place.
    if (type !== 1 || !costL || has.some(({ key, value }) => key === location || linkId.includes(value))) refuse('taken')
    me.take(costL!)
    put(me, hero, location, skillId)
    return { pid, location, skillId }
  },
  PARTNER_GENERAL_SKILL_LV_UP(me, pid, location) {
    const hero = heroAt(me, pid)
    const { next, costU = [] } = rowAt(hero, location)
    if (!next) refuse('full')
    me.take(costU)
    put(me, hero, location, next!)
    return { pid }
  },
  PARTNER_GENERAL_SKILL_REMOVE(me, pid, location, type) {
    const hero = heroAt(me, pid)
    const { costR = [], returnR = [], costF = [], returnF = [] } = rowAt(hero, location)
    // Each type but RESET takes the second pair of cost and return.
    const [cost, back] = type === RESET ? [costR, returnR] : [costF, returnF]
    // Only the first entry of the cost is charged, while everything in the return list is given.
    me.take(cost.slice(0, 1))
    me.give(back)
    // Value 0 makes put leave the place out, so it can be studied anew.
    put(me, hero, location, 0)
    return { pid, location, type }
  },
})
