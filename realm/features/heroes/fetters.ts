/*
 * Raises fetters, groups of heroes who strengthen one another once enough of them have the stars.
 * A fetter has two separate levels, one for any two heroes and one for all, and the strengthener
 * turns both into shares for its members.
 */
import { answers, own, refuse } from '../../server/play'
import { together } from '../../tables/heroes/together'
import { heroes, raise, sharesOf, starsOf, strengtheners } from './heroes'

const ANY_TWO = 1
/** Levels by fetter: for any two of its heroes, and for all. */
const reached = own('fetters', () => ({}) as Record<number, { tow: number; four: number }>)
const levelsOf = (me: Parameters<typeof reached>[0], id: number) => {
  reached(me)[id] ??= { tow: 0, four: 0 }
  return reached(me)[id]!
}

strengtheners.push((me, hero) =>
  Object.values(together)
    .filter(({ fightid }) => fightid.includes(hero.tid))
    .flatMap(({ id, level }) => {
      // Reads without creating a record, unlike levelsOf.
      const { tow, four } = reached(me)[id] ?? { tow: 0, four: 0 }
      const all = [...(level[tow]?.award ?? []), ...(level[four]?.awardy ?? [])]
      return sharesOf(
        hero,
        all.map(({ attrId, tant }) => ({ id: attrId, para: tant })),
      )
    }),
)

export default answers({
  FETTERS_INFO: (me, id) => ({ id, ...(together[id] ? levelsOf(me, id) : refuse('unknown')) }),
  FETTERS_ACT(me, id, type, star) {
    const { fightid, level } = together[id] ?? refuse('unknown')
    // With stars 5, 5, 3 and 2, star 4 counts two heroes: enough for any two, not for all.
    const enough = fightid.filter((tid) => starsOf(me, tid) >= star).length
    const levels = levelsOf(me, id)
    const kind = type === ANY_TWO ? 'tow' : 'four'
    if (!level[star] || star <= levels[kind] || enough < (type === ANY_TWO ? 2 : fightid.length)) refuse('hero')
    levels[kind] = star
    // The change is empty because the gain lies outside the hero's record; heroes beyond this
    // fetter gain nothing from it.
    for (const { pid, tid } of heroes(me)) if (fightid.includes(tid)) raise(me, pid, {})
    return { id, star, type }
  },
})
