import { defineTable, type Item } from '#state'

export const { weekendAwardRows } = defineTable<{
  id: number
  /** 1 is Monday. */
  time: number
  award: Item[]
}>()('weekendAward')
