import { defineTable, type Item } from '#state'

export interface LibraryPack {
  name: string
  item: Item[]
  chargeId: number
  /** How often it can be bought; 0: without end. */
  times: number
  /** The player's level, and the server's day, from which on it is sold. */
  lv?: number
  display?: number
}
/** All packs that are sold for money, by their type. */
export const { getGiftLib } = defineTable<{ id: Record<number, LibraryPack> }>()('giftLib')
