import { defineTable } from '#state'

/** Scenes of the idle fight. `insId`: the stage with which one begins. */
export const { mapRows } = defineTable<{ id: number; insId?: number; resId: string }>()('map')
/** The counties of each province. */
export const { getMapWorld, mapWorldRows } = defineTable<{ id: number; subId: Record<number, { countyId: number }> }>()('mapWorld')
