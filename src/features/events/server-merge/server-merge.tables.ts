import { defineTable, type Item } from '#state'

/** One row for each merge, here and in the tables beneath. `task`: its group of tasks. */
export const { getMergeServer } = defineTable<{ reward: Item[]; task: number }>()('mergeServer')
/** By day: what it gives, and what is sold on it. */
export const { getMergeServerL } = defineTable<{ day: Record<number, { reward: Item[]; rewardC: Item[]; charge: number }> }>()(
  'mergeServerL',
)
/** `charge` 0: free. */
export const { getMergeServerG } = defineTable<{ gift: Record<number, { name: string; limit: number; charge: number; reward: Item[] }> }>()(
  'mergeServerG',
)
/** What points open. `show`: the best of it. */
export const { getMergeServerT } = defineTable<{ des: string; show: Item[]; point: Record<number, { reward: Item[] }> }>()('mergeServerT')

interface Task {
  num: number
  taskDesc: string
  rewardS: Item[]
  /** The points that it brings. */
  point: number
  jump: number
}
export const { getMergeServerM, getMergeServerMSubId } = defineTable<{ subId: Record<number, Task> }>()('mergeServerM', 'subId')

interface Good {
  reward: Item[]
  limit: number
  /** 8: a fifth off, 85: 15 %; 0: none. */
  discount: number
  cost: Item[]
}
export const { getMergeServerS } = defineTable<{ goodS: Record<number, Good> }>()('mergeServerS')
