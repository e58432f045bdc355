import { defineTable } from '#state/tables'

/** A hero whose pieces can be wished for; `item`: one of them. */
export interface WishRow {
  id: number
  camp: number
  generals: number
  item: number
}
export const { getJuxianPavilion, juxianPavilionRows } = defineTable<WishRow>()('juxianPavilion')
