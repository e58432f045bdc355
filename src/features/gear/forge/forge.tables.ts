import { defineTable, type Item } from '#state'

/** By ten times the grade of a piece: what each level of refining takes. */
export const { getEquipRefineLv, getEquipRefineLvLv } = defineTable<{ lv: Record<number, { cost: Item[] }> }>()('equipRefineLv', 'lv')
