import { defineTable, type Item } from '#state'

/** One row for each run. */
interface CelebrationRow {
  /** Of the place behind its screen. */
  banner: string
  /** By day: the groups of its tasks, and the tasks themselves. */
  subDay: Record<number, { tagName: { id: number; name: string }[]; contain: number[] }>
  /** What points bring; the last one is the great prize. */
  pointReward: (Item & { point: number })[]
}
interface TaskRow {
  taskId: number
  /** 0: a pack for sale. */
  taskType: number
  /** The group that lists it. */
  belong: number
  desc: string
  reward: Item[]
  /** So often it must be done. */
  num: number
  /** Of a pack: its price in jade, and how often it can be bought. */
  buyInfo?: number[]
  jumpId: number
}
export const { getCelebration } = defineTable<CelebrationRow>()('celebration')
export const { getCelebrationTask } = defineTable<TaskRow>()('celebrationTask')
