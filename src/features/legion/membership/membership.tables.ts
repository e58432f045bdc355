import { defineTable } from '#state/tables'

/** By a legion's level: how many it may have, and what its members must have given for it together. */
export const { getBlocLevel } = defineTable<{ personNum: number; funds: number }>()('blocLevel')
