import { defineTable, type Item } from '#state'

interface Boss {
  mainId: number
  name: string
  /** His picture. */
  rid: string
  /** Rows of the tables beneath. */
  task: number
  rank: number
  add: number
}
export const { getActivityBoss } = defineTable<Boss>()('activityBoss')
/** Heroes who do better against him, and by how much. */
export interface BossAdd {
  id: Record<number, { fighterId: number }>
  addAttr: Item[]
}
export const { getActivityAdd } = defineTable<BossAdd>()('activityAdd')
/** `rank`: the first place and the last one. */
export const { getActivityRank } = defineTable<{ id: Record<number, { rank: [number, number]; rankingReward: Item[] }> }>()('activityRank')
/** `sce` says what is to be done; {0} stands for the damage. */
export const { getActivityTask } = defineTable<{ id: Record<number, { need: number; award: Item[]; sce: string }> }>()('activityTask')
