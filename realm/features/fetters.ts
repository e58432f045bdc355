/*
 * Strengthens heroes who are listed together, by a share of their own attributes. Each such group
 * has two levels, one for any two of its heroes and one for all, which the player raises by
 * request once enough of them have the stars. The stored levels are read by a hook whenever a
 * hero's strength is worked out.
 */
import { attributesOf } from '../fights/strength'
import { answers, type Me, own, refuse } from '../server/play'
import { together } from '../tables/together'
import { heroes, raise, strengtheners } from './heroes'

const [ANY_TWO, WHOLE] = [1, 10_000]
/** Levels by fetter: for any two of its heroes, and for all. */
const reached = own('fetters', () => ({}) as Record<number, { tow: number; four: number }>)
const levelsOf = (me: Parameters<typeof reached>[0], id: number) => {
  reached(me)[id] ??= { tow: 0, four: 0 }
  return reached(me)[id]!
}

strengtheners.push((me, { tid, level, stars: star, breachLevel: breach }) => {
  const own = attributesOf({ tid, level, star, breach })
  return Object.values(together)
    .filter(({ fightid }) => fightid.includes(tid))
    .flatMap(({ id, level }) => {
      // Read without creating a record, since this also runs for groups he never touched.
      const { tow, four } = reached(me)[id] ?? { tow: 0, four: 0 }
      return [...(level[tow]?.award ?? []), ...(level[four]?.awardy ?? [])]
    })
    .map(({ attrId, tant }) => ({ id: attrId, num: Math.floor(((own[attrId] ?? 0) * tant) / WHOLE) }))
})
/**
 * The best copy counts if he has several of a hero, and 0 if he has none.
 */
const bestOf = (me: Me, tid: number) => Math.max(0, ...heroes(me).flatMap((hero) => (hero.tid === tid ? hero.stars : [])))

export default answers({
  FETTERS_INFO: (me, id) => ({ id, ...(together[id] ? levelsOf(me, id) : refuse('unknown')) }),
  FETTERS_ACT(me, id, type, star) {
    const { fightid, level } = together[id] ?? refuse('unknown')
    const enough = fightid.filter((tid) => bestOf(me, tid) >= star).length
    const levels = levelsOf(me, id)
    const kind = type === ANY_TWO ? 'tow' : 'four'
    // A level can be skipped but never repeated or lowered: from 1 he may go straight to 3.
    if (!level[star] || star <= levels[kind] || enough < (type === ANY_TWO ? 2 : fightid.length)) refuse('hero')
    levels[kind] = star
    // Only after the new level is stored, so that the heroes' strength is worked out with it.
    for (const { pid, tid } of heroes(me)) if (fightid.includes(tid)) raise(me, pid, {})
    return { id, star, type }
  },
})
