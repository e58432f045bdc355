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
  /** What stands for it, and its colour. */
  look?: string
  /** What its buyer saves, in percent. */
  fanli?: number
  /** Its place in the list; left out: that of its row. */
  order?: number
}
/** All packs that are sold for money, by their type. */
export const { getGiftLib, getGiftLibId } = defineTable<{ id: Record<number, LibraryPack> }>()('giftLib', 'id')

/** The packs of a week. */
export const { getGiftWeek } = defineTable<{
  id: Record<number, { name: string; look: string; awards: Item[]; chargeID: number; times: number; days: number; order: number }>
}>()('giftWeek')
/** What a pack of the day brings besides, once it has been bought often enough; by its charge and how often that was so. */
export const { getOptionalBox, getOptionalBoxLv } = defineTable<{ need: number; lv: Record<number, { reward: Item[] }> }>()(
  'optionalBox',
  'lv',
)
