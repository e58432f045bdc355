import type { getBattle } from '#battle/battle.tables'
import { rng } from '../art/random'
import { fighter } from './fighter'
import { mainIns } from './mainIns'
import { table } from './rows'

/** A monster's number tells who he is and how strong. */
export const monsterOf = (npc: number, level: number) => npc * 1000 + level
const CELLS = [2, 5, 8, 1, 3]
const heroes = Object.keys(fighter).map(Number)

/** Those who hold a stage: more of them, and stronger, the further the way has led. */
const holders = (stage: number, power: number) => {
  const chance = rng(`stage${stage}`)
  const free = [...heroes]
  const count = Math.min(5, 1 + Math.floor(power / 3))
  return CELLS.slice(0, count).map((cell) => {
    const [npc] = free.splice(Math.floor(chance() * free.length), 1)
    return `[${cell},${monsterOf(npc!, power)}]`
  })
}
export const battle = table<typeof getBattle>()(
  Object.fromEntries(
    Object.values(mainIns).map(({ insId, insNum, chapter }) => [
      insId,
      { para: chapter, wave: { 1: { monShow: holders(insId, insNum) } } },
    ]),
  ),
)
