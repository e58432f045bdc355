import { DB, getMainIns, mainInsRows } from '#state'
import { mapRows, mapWorldRows } from './campaign.tables'

declare module '#names' {
  interface Stores {
    worldMapDB: WorldMapDB
  }
}

/** Where the player is in the story, and which places belong to it. */
export class WorldMapDB {
  readonly startMainInsId = 30101
  /** Where the provinces lie. The scene brings it. */
  worldmapConfig?: { worldmap: { proId: number }[] }

  /** The stage to fight next. */
  getCurInsTab = () => {
    const { nextMainInsId = 0 } = DB.ins.taskDB?.taskInfo.data ?? {}
    return getMainIns(nextMainInsId > 0 ? nextMainInsId : this.startMainInsId)
  }
  getMainInsTabList = (chapter: number) => mainInsRows().filter((row) => row.chapter === chapter)
  /** The scene of a stage. */
  getMapTabByMainInsId = (stage: number) => mapRows().findLast(({ insId }) => insId === stage)
  getMapWorldTabByCountryId(county: number) {
    for (const vo of mapWorldRows())
      for (const [subId, { countyId }] of Object.entries(vo.subId)) if (countyId === county) return { vo, subId: Number(subId) }
    return undefined
  }
}
DB.ins.worldMapDB = new WorldMapDB()
