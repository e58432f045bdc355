import { defineTable, type Item } from '#state'

/** A layer of the lair. `icon`: the hero who holds it. */
interface Layer {
  id: number
  icon: number
  /** What each challenge brings, and what more there is for whoever brings him down. */
  award: Item[]
  prize: Item[]
}
export const { getSendarmed, sendarmedRows } = defineTable<Layer>()('sendarmed')
