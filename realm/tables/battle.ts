import type { getBattle } from '#battle/battle.tables'
import { rng } from '../art/random'
import { fighter } from './fighter'
import { mainIns } from './mainIns'
import { monsterOf } from './monsterNew'
import { armies } from './npcNew'
import { table } from './rows'

export const CELLS = [2, 5, 8, 1, 3]
const BOSS = 2
const GROUNDS = 8
const heroes = Object.keys(fighter).map(Number)

const countAt = (power: number) => Math.min(CELLS.length, 1 + Math.floor(power / 3))
/** Some heroes: more of them, and stronger, the further the way has led. `first`: who leads them. */
export const holders = (seed: string, power: number, first?: number, count = countAt(power)) => {
  const chance = rng(seed)
  const free = heroes.filter((tid) => tid !== first)
  return CELLS.slice(0, count).map((cell, i) => {
    const npc = (i === 0 && first) || free.splice(Math.floor(chance() * free.length), 1)[0]!
    return `[${cell},${monsterOf(npc, power)}]`
  })
}
/** How many stand in the stages of the first chapter, where a lord without a full lineup fights. */
const FIRST_ARMIES = [1, 2, 3, 3, 4, 4]
/** How fast their levels rise until the end of the fifth chapter. */
const [STEEP, QUICK_FOES] = [50, 1.25]
/** From the sixth chapter on heroes take days for what took them minutes. Each stage asks for a little more than the one before, whoever stands there: what they are able to differs, so their levels do. */
const LEVELS = [
  [67, 66, 67, 68, 63, 69, 70, 67, 71, 68],
  [70, 75, 76, 74, 79, 77, 77, 80, 79, 77],
  [79, 76, 76, 81, 79, 78, 85, 81, 81, 83],
  [84, 80, 81, 87, 87, 85, 88, 89, 88, 90],
  [95, 93, 99, 98, 98, 100, 100, 99, 104, 103],
  [108, 106, 109, 110, 104, 110, 112, 107, 115, 111],
  [112, 111, 111, 118, 118, 113, 123, 120, 118, 120],
  [135, 130, 140, 143, 126, 146, 146, 128, 153, 140],
  [136, 142, 133, 151, 151, 138, 158, 158, 145, 131],
  [169, 169, 173, 167, 164, 179, 173, 168, 189, 160],
].flat()
/** The army of a chapter: a captain leads its soldiers from the third stage on; at the end its lord comes with two of them. Soldiers know no arts, but grow faster. */
const armyAt = ({ chapter, ins, insNum, insType }: (typeof mainIns)[number]) => {
  const { soldiers, captains, lord } = armies[chapter - 1]!
  const leaders = insType === BOSS ? [lord, ...captains.slice(1)] : ins > 2 ? [captains[ins % captains.length]!] : []
  const men = CELLS.map((_, i) => leaders[i] ?? soldiers[(ins + i) % soldiers.length]!)
  const later = LEVELS[insNum - STEEP - 1]
  const level = later ?? Math.round((insType === BOSS ? 0.92 : 1) * QUICK_FOES * insNum)
  // The later ones differ by a level each: else all would win their next star at once.
  return CELLS.slice(0, FIRST_ARMIES[insNum - 1]).map((cell, i) => `[${cell},${monsterOf(men[i]!, later ? later + i - 2 : level)}]`)
}
export const battle = table<typeof getBattle>()(
  Object.fromEntries(
    Object.values(mainIns).map((row) => [row.insId, { para: 1 + ((row.chapter - 1) % GROUNDS), wave: { 1: { monShow: armyAt(row) } } }]),
  ),
)
