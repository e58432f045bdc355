import { defineTable, type Item, JsonTabs, rowsOf } from '#state'

/** A task, before the book is open and after it. */
interface TaskRow {
  id: number
  taskTitle?: string
  taskDesc: string
  num: number
  /** Shown as the target in place of `num`. */
  param?: number
  reward: Item[]
  jumpId: number
}
export const { getThreeKUnlock, threeKUnlockRows } = defineTable<TaskRow>()('threeKUnlock')
/** `next`: the following one; 0 at the end of the day's chain. */
export const { getThreeKTask, threeKTaskRows } = defineTable<TaskRow & { next: number }>()('threeKTask')
export interface LevelRow {
  id: number
  /** Of the next level, and the seconds that it takes. */
  cost: Item[]
  time: number
  /** By quality, how many of ten thousand pieces have it. */
  rates: Record<number, number>
}
export const { getThreeKLv } = defineTable<LevelRow>()('threeKLv')
/** How a piece looks: 1 a figure, 3 a film, else an icon. */
export interface LookRow {
  name: string
  type1: number
  res: string
  icon: string
}
/** By quality; `qualityS` is the grade that it shows. */
interface QualityRow {
  name: string
  qualityS: number
  id: Record<number, LookRow>
}
export const { getThreeKEquip, getThreeKEquipId } = defineTable<QualityRow>()('threeKEquip', 'id')
/** All qualities, by `id`: several may show the same grade. */
export const qualities = () => rowsOf(JsonTabs.getTabDatas('threeKEquip') as Record<number, Omit<QualityRow, 'id'>> | undefined)
/** By piece and quality: in which style it lets all the others stand, as "style_…". */
export const { getThreeKShow, getThreeKShowQuality } = defineTable<{ quality: Record<number, { show: string }> }>()('threeKShow', 'quality')
