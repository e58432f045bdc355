/*
 * Measures a mission's goal by looking up the matching counter and running it on the player's
 * state as it stands now. Nothing is stored, so a figure such as the highest hero level falls
 * again when that hero leaves.
 */
import { doneOf, LEVEL, type Me } from '../server/play'
import type { Goal } from '../tables/goals'
import { COUNT } from '../tables/task'
import { heroes } from './heroes'
import { clearedOf } from './stages'

/**
 * The leading 0 keeps a player without heroes at 0, since Math.max of nothing is -Infinity.
 */
const most = (me: Me, of: 'level' | 'stars') => Math.max(0, ...heroes(me).map((hero) => hero[of]))
const counts: Record<Goal, (me: Me) => number> = {
  stages: clearedOf,
  level: (me) => me.player.values[LEVEL] ?? 1,
  heroes: (me) => heroes(me).length,
  heroLevel: (me) => most(me, 'level'),
  heroStars: (me) => most(me, 'stars'),
  recruits: (me) => doneOf.ever(me)[COUNT.recruits] ?? 0,
  quickBattles: (me) => doneOf.ever(me)[COUNT.quickBattles] ?? 0,
  spent: (me) => doneOf.ever(me)[COUNT.spent] ?? 0,
  login: (me) => doneOf.ever(me)[COUNT.login] ?? 0,
}
/** How far a player has come with a mission, up to its end. */
export const progressOf = (me: Me, { goal, num }: { goal: Goal; num: number }) => Math.min(num, counts[goal](me))
export default {}
