import { defineTable, type Item } from '#state'

export const { weekendAwardRows } = defineTable<{
  id: number
  /** 1 is Monday. */
  time: number
  /** The picture of the whole gift; else its first thing shows. */
  icon?: string
  award: Item[]
}>()('weekendAward')
