/*
 * Exchanges a hero for another from the same row of the switch table, in two steps. The first
 * takes the price and stores the hero's pid with the tid picked for him. The second takes the old
 * hero away and raises the new one to what he had, unless the player cancels. A tid of 0 in the
 * stored state means that nothing waits.
 */
import { PC } from '#state/function-ids'
import { answers, type Me, own, pick, refuse } from '../../server/play'
import { numbersOf } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { fighterSwitch } from '../../tables/heroes/fighterSwitch'
import { KIND } from '../../tables/itemNew'
import { type Hero, heroes, heroOf, keepers, raise, takeAway } from './heroes'

/** Who would become whom. */
const waiting = own('transformation', () => ({ pid: 0, tid: 0 }))
/** Nothing waits any longer for a hero who has left. */
const stateOf = (me: Me) => {
  const state = waiting(me)
  if (!heroes(me).some(({ pid }) => pid === state.pid)) Object.assign(state, { pid: 0, tid: 0 })
  return state
}
/** Whom he can become. */
const othersOf = (me: Me, hero: Hero) => {
  const { talent, initialStar } = fighter[hero.tid]!
  const row = Object.values(fighterSwitch).find((one) => one.talent === talent)
  const isFit = hero.stars === initialStar && numbersOf(30909).includes(hero.stars) && !hero.resonance
  if (!row?.id[hero.tid] || !isFit || keepers.some((keeps) => keeps(me, hero))) refuse('hero')
  return Object.keys(row!.id)
    .map(Number)
    .filter((tid) => tid !== hero.tid)
}

export default answers(PC.TRANSFORMATION, {
  PARTNER_GENERAL_TRANSFORM_INFO(me) {
    const { pid, tid } = stateOf(me)
    return { fighterRefId: tid, usedFighterId: pid }
  },
  PARTNER_GENERAL_TRANSFORM(me, pid) {
    // A waiting result must be confirmed or cancelled before another can be bought.
    if (stateOf(me).tid) refuse('taken')
    const tid = pick(othersOf(me, heroOf(me, pid)))
    const [, id = 0, num = 0] = numbersOf(30904)
    me.take([{ id, num }])
    Object.assign(waiting(me), { pid, tid })
    return { fighterRefId: tid }
  },
  /** He keeps all that he was raised with, his talents only as tiers; what he wore goes back into the bag. */
  PARTNER_GENERAL_TRANSFORM_CONFIRM(me) {
    const { pid, tid } = stateOf(me)
    const old = heroOf(me, pid)
    // Called only for its refusals: the hero may have changed since the price was paid.
    othersOf(me, old)
    // Read before takeAway, since the new hero is raised with these values.
    const { level, breachLevel, mifa, skillRefine, stoneLv, stones, soulBranch, soulLevel, soulStar } = old
    takeAway(me, [pid])
    me.give([{ type: KIND.hero, id: tid, num: 1, extra: old.stars }])
    // Counts on give putting the new hero at the end of the list.
    raise(me, heroes(me).at(-1)!.pid, {
      level,
      breachLevel,
      skillRefine,
      stoneLv,
      soulBranch,
      soulLevel,
      soulStar,
      stones: stones?.map((place) => ({ ...place, value: 0 })),
      mifa: mifa?.map((talent) => ({ ...talent, value: 0 })),
    })
    Object.assign(waiting(me), { pid: 0, tid: 0 })
    return undefined
  },
  PARTNER_GENERAL_TRANSFORM_CANCEL(me) {
    // The price is not given back.
    Object.assign(waiting(me), { pid: 0, tid: 0 })
    return undefined
  },
})
