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
/** Beyond the fifth chapter heroes take days for what took them minutes: so do their foes. */
const [STEEP, RISE] = [50, 1]
const levelAt = (insNum: number) => 1.25 * Math.min(insNum, STEEP) + RISE * Math.max(0, insNum - STEEP)
/** The army of a chapter: a captain leads its soldiers from the third stage on; at the end its lord comes with two of them. Soldiers know no arts, but grow faster. */
const armyAt = ({ chapter, ins, insNum, insType }: (typeof mainIns)[number]) => {
  const { soldiers, captains, lord } = armies[chapter - 1]!
  const leaders = insType === BOSS ? [lord, ...captains.slice(1)] : ins > 2 ? [captains[ins % captains.length]!] : []
  const men = CELLS.map((_, i) => leaders[i] ?? soldiers[(ins + i) % soldiers.length]!)
  const level = Math.round((insType === BOSS ? 0.92 : 1) * levelAt(insNum))
  return CELLS.slice(0, FIRST_ARMIES[insNum - 1]).map((cell, i) => `[${cell},${monsterOf(men[i]!, level)}]`)
}
export const battle = table<typeof getBattle>()(
  Object.fromEntries(
    Object.values(mainIns).map((row) => [row.insId, { para: 1 + ((row.chapter - 1) % GROUNDS), wave: { 1: { monShow: armyAt(row) } } }]),
  ),
)
