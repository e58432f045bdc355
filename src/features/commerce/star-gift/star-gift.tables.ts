import { defineTable, type Item } from '#state'

export interface StarGiftRow {
  fighterId: number
  /** 0: he can't be chosen. */
  openGate: number
  star: number
  free: Item
  gift: Item[]
  chargeId: number
  /** How often the pack is sold. */
  limit: number
}
/** One row for each run: what the stars of every hero bring who is offered. `funcId`: the function by which it runs. */
export const { getStarGift } = defineTable<{ funcId: number; id: Record<number, StarGiftRow> }>()('starGift')
