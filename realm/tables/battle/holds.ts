import { attributesOf, powerOfAttributes } from '../../fights/strength'
import { starsOfFoe } from '../heroes/generals'
import { extend } from '../rows'
import { battle, CELLS, holders } from './battle'
import { monsterNew, monsterOf } from './monsterNew'
import { armies, fightsLike } from './npcNew'

const GROUNDS = 8
const put = (battleId: number, monShow: string[]) =>
  extend(battle, { [battleId]: { para: 1 + (Math.floor(battleId / 10) % GROUNDS), wave: { 1: { monShow } } } })
/** Somebody holds a place of a feature's: adds the fight under its number, and tells the fight value that it asks for. */
export const hold = (battleId: number, power: number, first: number, count?: number) => {
  const monShow = holders(`hold${battleId}`, power, first, count)
  put(battleId, monShow)
  return monShow.reduce((sum, text) => {
    const { npcId, level } = monsterNew[text.match(/\d+/g)![1]!]!
    return sum + powerOfAttributes(attributesOf({ tid: fightsLike(npcId).tid, level, star: starsOfFoe(level) }))
  }, 0)
}
/** The same with men whom nobody knows by name: a captain of theirs, and his soldiers. */
export const holdWith = (battleId: number, power: number, army: number) => {
  const { soldiers, captains } = armies[army % armies.length]!
  const who = [captains[battleId % captains.length]!, ...Array.from({ length: CELLS.length - 1 }, (_, i) => soldiers[i % soldiers.length]!)]
  put(
    battleId,
    who.map((npc, i) => `[${CELLS[i]},${monsterOf(npc, power)}]`),
  )
}
