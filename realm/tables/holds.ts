import { attributesOf, powerOfAttributes } from '../fights/strength'
import { battle, holders } from './battle'
import { monsterNew } from './monsterNew'
import { fightsLike } from './npcNew'
import { extend } from './rows'

const GROUNDS = 8
/** Somebody holds a place of a feature's: adds the fight under its number, and tells the fight value that it asks for. */
export const hold = (battleId: number, power: number, first: number, count?: number) => {
  const monShow = holders(`hold${battleId}`, power, first, count)
  extend(battle, { [battleId]: { para: 1 + (Math.floor(battleId / 10) % GROUNDS), wave: { 1: { monShow } } } })
  return monShow.reduce((sum, text) => {
    const { npcId, level } = monsterNew[text.match(/\d+/g)![1]!]!
    return sum + powerOfAttributes(attributesOf({ tid: fightsLike(npcId).tid, level, star: 1 + Math.floor(level / 10) }))
  }, 0)
}
