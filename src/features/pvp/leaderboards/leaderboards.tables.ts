import { defineTable, type Item } from '#state'

export interface RankSort {
  /** Whom it ranks, where it ranks one: a hero's number. */
  sId: number
  /** The kind of its targets; 0: it has none. */
  reward: number
  /** "kind:name"; kind 2 ranks heroes. */
  icon: string
  maxRank: number
  /** Not 0: its first three can be liked. */
  praise: number
}
/** Boards by kind; each has a number of its own there. */
export const { getRank, getRankSort, rankRows } = defineTable<{ id: number; sort: Record<number, RankSort> }>()('rank', 'sort')
interface Targets {
  taskId: Record<number, { sce: string; num: number; rankingReward: Item[] }>
}
/** By kind. `sce` says what is to be reached, {0} being the number. */
export const { getRankReward, getRankRewardTaskId } = defineTable<Targets>()('rankReward', 'taskId')
