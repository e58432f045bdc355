import { defineTable, type Item } from '#state'

export interface DayGift {
  /** The server's day from which on it is sold. */
  time: number
  /** The day from which on it is sold for less, and the charge that it has then. */
  limit: [day: number, chargeId: number]
  chargeId: number
  reward: Item[]
  /** What stands for it, and its colour: "gift-red". */
  icon1: string
}
/** Gifts for one day after the other. `condition` of type 1: for owners of a hero with so many stars or more. `banner`: its scene. */
export const { giftCultivateRows, getGiftCultivate, getGiftCultivateGift } = defineTable<{
  id: number
  name: string
  banner: string
  condition: { type: number; num: number }[]
  gift: Record<number, DayGift>
}>()('giftCultivate', 'gift')
