import type { getBattle } from '#battle/battle.tables'
import { rng } from '../art/random'
import { fighter } from './fighter'
import { mainIns } from './mainIns'
import { monsterOf } from './monsterNew'
import { table } from './rows'

const CELLS = [2, 5, 8, 1, 3]
const heroes = Object.keys(fighter).map(Number)

/** Those who hold a stage: more of them, and stronger, the further the way has led. `first`: who leads them. */
export const holders = (seed: string, power: number, first?: number) => {
  const chance = rng(seed)
  const free = heroes.filter((tid) => tid !== first)
  const count = Math.min(5, 1 + Math.floor(power / 3))
  return CELLS.slice(0, count).map((cell, i) => {
    const npc = (i === 0 && first) || free.splice(Math.floor(chance() * free.length), 1)[0]!
    return `[${cell},${monsterOf(npc, power)}]`
  })
}
export const battle = table<typeof getBattle>()(
  Object.fromEntries(
    Object.values(mainIns).map(({ insId, insNum, chapter }) => [
      insId,
      { para: chapter, wave: { 1: { monShow: holders(`stage${insId}`, insNum) } } },
    ]),
  ),
)
