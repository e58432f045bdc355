import { defineTable, type Item } from '#state'

export interface CopyRow {
  insId: number
  /** Of the player's, from which on it is open. */
  level: number
  name: string
  /** Whom the team fights there. */
  showFighter: number
  /** For the first victory; what each may bring. */
  reward: Item[]
  drops: Item[]
}
export const { getMultiInsNew, multiInsNewRows } = defineTable<CopyRow>()('multiInsNew')
/** Those who fill teams, each with his heroes. */
export const { getMultiRobot } = defineTable<{
  name: string
  head: number
  level: number
  playerfighting: number
  monster: { monsterID: number; fighting: number }[]
}>()('multiRobot')
