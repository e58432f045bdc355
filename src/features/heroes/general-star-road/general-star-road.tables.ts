import { defineTable, type Item } from '#state'

export interface MissionRow {
  taskTitle: string
  taskDesc: string
  taskReward: Item[]
  num: number
  /** Shown as the target in place of `num`, where what is counted isn't what players read. */
  param?: number
  /** Where it is done. */
  jumpId: number
}
export interface StageRow {
  id: number
  /** The badge and the title that it gives. */
  title: string[]
  /** The same badge, small, for the top bar. */
  titleShow: string
  attr: Item[]
  subId: Record<number, MissionRow>
  /** 0: it is the last one. */
  nextId: number
  reward: Item[]
}
export const { getFighterTargetLoad, fighterTargetLoadRows } = defineTable<StageRow>()('fighterTargetLoad')
