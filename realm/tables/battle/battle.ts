import type { getBattle } from '#battle/battle.tables'
import { rng } from '../../art/random'
import { fighter } from '../fighter'
import { mainIns } from '../main/mainIns'
import { table } from '../rows'
import { monsterOf } from './monsterNew'
import { armies } from './npcNew'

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
/** Quickly until the end of the fifth chapter; from then on as slowly as heroes, and the last lord stands where those can come to. */
const QUICK = 1.25
const SLOW = 0.55
const SETTLED = 50
const levelAt = (insNum: number) => QUICK * Math.min(insNum, SETTLED) + SLOW * Math.max(0, insNum - SETTLED)
/**
 * From the sixth chapter on they have more than levels and stars, as players do: so much more life, attack and defence, in percent. Each
 * stage asks for a little more power than the one before, whoever stands there: measured by teams that players have.
 */
const ARMS = [
  [12, 15, 27, 31, 29, 44, 49, 46, 63, 47],
  [68, 74, 77, 80, 91, 94, 91, 107, 109, 89],
  [133, 128, 132, 148, 143, 155, 172, 161, 176, 162],
  [179, 177, 182, 197, 195, 202, 216, 218, 221, 213],
  [273, 261, 283, 285, 270, 298, 303, 279, 315, 265],
  [284, 290, 296, 299, 279, 308, 305, 294, 323, 276],
  [336, 324, 329, 352, 343, 338, 363, 341, 339, 296],
  [388, 382, 391, 410, 369, 408, 420, 389, 426, 363],
  [433, 445, 407, 456, 440, 421, 478, 445, 431, 388],
  [421, 416, 439, 411, 407, 444, 411, 414, 451, 366],
].flat()
export const armsOf = (battleId: number) => ARMS[(mainIns[battleId]?.insNum ?? 0) - SETTLED - 1] ?? 0
/** The army of a chapter: a captain leads its soldiers from the third stage on; at the end its lord comes with two of them. Soldiers know no arts, but grow faster. */
const armyAt = ({ chapter, ins, insNum, insType }: (typeof mainIns)[number]) => {
  const { soldiers, captains, lord } = armies[chapter - 1]!
  const leaders = insType === BOSS ? [lord, ...captains.slice(1)] : ins > 2 ? [captains[ins % captains.length]!] : []
  const men = CELLS.map((_, i) => leaders[i] ?? soldiers[(ins + i) % soldiers.length]!)
  const isLater = insNum > SETTLED
  const level = Math.round((insType === BOSS && !isLater ? 0.92 : 1) * levelAt(insNum))
  // The later ones differ by a level each: else all would win their next star at once.
  return CELLS.slice(0, FIRST_ARMIES[insNum - 1]).map((cell, i) => `[${cell},${monsterOf(men[i]!, isLater ? level + i - 2 : level)}]`)
}
export const battle = table<typeof getBattle>()(
  Object.fromEntries(
    Object.values(mainIns).map((row) => [row.insId, { para: 1 + ((row.chapter - 1) % GROUNDS), wave: { 1: { monShow: armyAt(row) } } }]),
  ),
)
