/*
 * Lends the player a hero for a number of days, at the level and breachLevel of his highest hero,
 * and refuses while an earlier loan of the same hero still runs.
 */
import { clock } from '../../server/clock'
import { answers, refuse } from '../../server/play'
import { fighterTry } from '../../tables/heroes/fighterTry'
import { admit, heroes } from './heroes'

const DAY = 86_400

export default answers({
  /** He comes as strong as the player's own best: nobody can raise him. */
  FIGHTER_TRY(me, tid) {
    const { time, star } = fighterTry[tid] ?? refuse('unknown')
    if (heroes(me).some((hero) => hero.tid === tid && (hero.failureTime ?? 0) > clock.second())) refuse('hero')
    // Without a start value, reduce needs at least one hero.
    const { level, breachLevel } = heroes(me).reduce((best, hero) => (hero.level > best.level ? hero : best))
    admit(me, tid, 1, star, { level, breachLevel, failureTime: clock.second() + time * DAY })
    return undefined
  },
})
