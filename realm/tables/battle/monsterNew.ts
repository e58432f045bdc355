import type { getMonsterNew } from '#battle/battle.tables'
import { table } from '../rows'

export const monsterNew = table<typeof getMonsterNew>()({} as Record<string, { npcId: number; level: number }>)
/** A monster's number tells who he is and how strong. */
export const monsterOf = (npcId: number, level: number) => {
  const id = npcId * 1000 + level
  monsterNew[id] ??= { id, npcId, level }
  return id
}
