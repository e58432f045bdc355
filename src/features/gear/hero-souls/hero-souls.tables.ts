import { defineTable, type Item } from '#state'

export interface SoulStar {
  attr: Item[]
  /** Of reaching this star; of 0: of waking the soul. */
  cost: Item[]
  /** How many heroes it can possess at once. */
  limit: number
  /** What it does, at length and in short. */
  des: string
  desS: string
}
export const { getFighterSoul, getFighterSoulStar, fighterSoulRows } = defineTable<{
  id: number
  name: string
  icon: string
  quality: number
  /** From 1, see `SOUL_TYPE`. */
  type: number
  star: Record<number, SoulStar>
}>()('fighterSoul', 'star')
/** What the hall of souls gives every hero, by level. */
export const { getFighterSoulT, fighterSoulTRows } = defineTable<{ lv: number; des: string; attr: Item[]; extraDes: string }>()(
  'fighterSoulT',
)
