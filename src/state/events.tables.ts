import type { Item } from './items'
import { defineTable } from './tables'

/** When an event runs, and which row of its own table holds. */
export interface ActivityRow {
  funcId: number
  mainId: number
  /** Things that it lets the player find on stages. */
  subId?: number[]
  /** 1: days since the server opened, 2: dates, 3: days, on merged servers only; else always. */
  openType?: number
  openTime?: string | number
  closeTime?: string | number
  name?: string
  desc?: string
  icon?: string | number
  banner?: string | number
  /** The picture that announces it. */
  ad?: string | number
}
export const { getActivityControl, activityControlRows } = defineTable<ActivityRow>()('activityControl')

/** Acts in which players gather points. `type` 2 adds free quick battles while it runs, 3 makes dispatches cheaper. */
export const { getTemplateActivity } = defineTable<{
  type: number
  sId: Record<number, { title: string; points: number; reward: Item[]; jump: number }>
  /** What the places of its ranking bring in the end. */
  places: { rank: [first: number, last: number]; need: number; reward: Item[] }[]
}>()('templateActivity')
