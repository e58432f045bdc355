/*
 * Shows a player what each way of raising a hero has brought him, beside the highest figure for
 * that way among the heroes of all players. scoresOf splits one hero into scores, and best joins
 * many such splits by taking the maximum under each name, so its result may mix several heroes.
 */
import { attributesOf, powerOfAttributes } from '../fights/strength'
import { answers } from '../server/play'
import { type Player, world } from '../server/world'
import { fighter } from '../tables/fighter'
import { powerOfArtifacts } from './artifacts'
import { equipOf, wornBy } from './bag'
import { type Hero, heroes, heroOf } from './heroes'
import { powerOfPendants } from './pendants'

/** What a hero is worth in each way to raise him. Legions have nothing to give yet. */
const scoresOf = (me: { player: Player }, hero: Hero) => {
  const { tid, level, stars, breachLevel = 0 } = hero
  const { initialStar } = fighter[tid]!
  const power = (level: number, star = initialStar, breach = 0) => powerOfAttributes(attributesOf({ tid, level, star, breach }))
  // Power is measured in steps that each add one thing: 1000 by level, 1300 with breach and 1800
  // with stars as well give scores of 1000, 300 and 500.
  return {
    levelScore: power(level),
    breakthroughsScore: power(level, initialStar, breachLevel) - power(level),
    starScore: power(level, stars, breachLevel) - power(level, initialStar, breachLevel),
    equipScore: wornBy(me, hero.pid).reduce((sum, piece) => sum + equipOf(piece).fightValue, 0),
    treasureScore: powerOfPendants(me, hero),
    groupMemberScore: 0,
    artifactScore: powerOfArtifacts(me),
    partnerScore: hero.fightValue,
  }
}
type Scores = ReturnType<typeof scoresOf>
const best = (all: Scores[]) =>
  Object.fromEntries(Object.keys(all[0]!).map((name) => [name, Math.max(...all.map((one) => one[name as keyof Scores]))]))

/** Somebody always has a little more, or a lonely player would hear that nothing is left to do. */
const neighbour = (mine: Scores) =>
  Object.fromEntries(Object.entries(mine).map(([name, score]) => [name, Math.round(1.2 * score + 0.1 * mine.partnerScore)])) as Scores

export default answers({
  NEW_STRATEGY_INFO: (me, pid) => {
    const myData = scoresOf(me, heroOf(me, pid))
    const all = Object.values(world.players).flatMap((player) => heroes({ player }).map((hero) => scoresOf({ player }, hero)))
    // The neighbour is made from the player's own scores: 100 beside a partnerScore of 1000
    // becomes 220, and even 0 becomes 100.
    return { myData, maxData: best([neighbour(myData), ...all]) }
  },
})
