import { defineTable, type Item } from '#state'

interface SeatRow {
  /** The hall, and its place there. */
  key: readonly [id: number, num: number]
  /** The hero who guards it, and the title of whoever has got furthest. */
  showFighter: number
  dressUpId: number
  battleId: number
  /** What each victory brings. */
  reward: Item[]
}
export const { getWarTemple, warTempleRows } = defineTable<SeatRow>()('warTemple')
/** What a hall asks for: a level, and so many victories in the one before. */
export const { warTempleHallRows } = defineTable<{ name: string; lv: number; wins: number }>()('warTempleHall')
