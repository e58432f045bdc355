import { defineTable } from '#state'

/** Scenes of the idle fights. `insId`: the stage that lies there. `initialPos`: where the heroes first stand, in tiles. */
export interface MapRow {
  id: number
  insId?: number
  resId: string
  music?: string
  initialPos?: { posX: number; posY: number }[]
}
export const { getMap, mapRows } = defineTable<MapRow>()('map')
/** A province on the map of the world, with its counties by number. */
export interface WorldRow {
  id: number
  subId: Record<number, { countyId: number }>
}
export const { getMapWorld, mapWorldRows } = defineTable<WorldRow>()('mapWorld')
