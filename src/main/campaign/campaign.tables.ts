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
