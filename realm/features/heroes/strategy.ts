import { AttributeType } from '#state/texts'
import { holdersOf } from '../../fights/rivals'
import { attributesOf, powerOfAttributes } from '../../fights/strength'
import { answers, LEVEL, type Me } from '../../server/play'
import { type Player, world } from '../../server/world'
import { fighter } from '../../tables/fighter'
import { breachAt } from '../../tables/heroes/generals'
import { mainIns } from '../../tables/main/mainIns'
import { powerOfArtifacts } from '../gear/artifacts'
import { equipOf, powerOf, wornBy } from '../gear/bag'
import { powerOfPendants } from '../gear/pendants'
import { studiesOf } from '../legion/technology'
import { stage } from '../main/stages'
import { type Hero, heroes, heroOf } from './heroes'

const levelOf = ({ player }: { player: Player }) => player.values[LEVEL] ?? 1

/** What a hero is worth in each way to raise him. */
const scoresOf = (me: { player: Player }, hero: Hero) => {
  const { tid, level, stars, breachLevel = 0 } = hero
  const { initialStar } = fighter[tid]!
  const power = (level: number, star = initialStar, breach = 0) => powerOfAttributes(attributesOf({ tid, level, star, breach }))
  return {
    levelScore: power(level),
    breakthroughsScore: power(level, initialStar, breachLevel) - power(level),
    starScore: power(level, stars, breachLevel) - power(level, initialStar, breachLevel),
    equipScore: wornBy(me, hero.pid).reduce((sum, piece) => sum + equipOf(piece).fightValue, 0),
    treasureScore: powerOfPendants(me, hero),
    groupMemberScore: powerOf(studiesOf(me, hero)),
    artifactScore: powerOfArtifacts(me),
    partnerScore: hero.fightValue,
  }
}
type Scores = ReturnType<typeof scoresOf>
const best = (all: Scores[]) =>
  Object.fromEntries(Object.keys(all[0]!).map((name) => [name, Math.max(...all.map((one) => one[name as keyof Scores]))]))

/** Pieces that a hero can wear, and what each is worth at a level: rarely better than what the last stages left. */
const PIECES = 4
/** Who keeps up has won another star after so many. */
const LEVELS_A_STAR = 20
/** So far below the foes of the next stage a hero still holds his own. */
const BEHIND = 0.9
/** What keeps up with the foes of the player's next stage, and with whoever is no further than he. */
const asked = (me: Me, hero: Hero): Scores => {
  const { tid, stars } = hero
  const next = holdersOf(mainIns[stage(me).next]?.insId ?? Number(Object.keys(mainIns).at(-1)))
  const level = Math.max(...next.warriors.map((one) => one.level))
  const wanted = { ...hero, level: Math.max(2, Math.round(BEHIND * level)), breachLevel: breachAt(level + 1).breakTime }
  const star = Math.max(stars, fighter[tid]!.initialStar + Math.floor(level / LEVELS_A_STAR))
  const own = scoresOf(me, { ...wanted, stars: star })
  const equipScore = PIECES * powerOf([{ id: AttributeType.ATTACK, num: level }])
  const { levelScore, breakthroughsScore, starScore, treasureScore, artifactScore } = own
  return { ...own, equipScore, partnerScore: levelScore + breakthroughsScore + starScore + treasureScore + equipScore + artifactScore }
}

export default answers({
  NEW_STRATEGY_INFO(me, pid) {
    const hero = heroOf(me, pid)
    const peers = Object.values(world.players).filter((player) => levelOf({ player }) <= levelOf(me))
    const all = peers.flatMap((player) => heroes({ player }).map((one) => scoresOf({ player }, one)))
    return { myData: scoresOf(me, hero), maxData: best([asked(me, hero), ...all]) }
  },
})
