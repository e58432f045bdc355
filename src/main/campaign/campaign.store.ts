import { DB, getMainIns, mainInsRows } from '#state'
import { getMapWorld, mapRows, mapWorldRows } from './campaign.tables'

declare module '#names' {
  interface Stores {
    worldMapDB: WorldMapDB
  }
}

/** In place of a next stage, once the story has been told. Some servers list it as a row of its own. */
export const THE_END = 99_999
/** Where the player is in the story. */
export class WorldMapDB {
  readonly startMainInsId = 30101
  /** How the provinces lie on the map of the world, for whoever shows one. */
  worldmapConfig?: { worldmap: { proId: number }[] }

  /** The stage to fight next; nothing once the player has won them all. */
  getCurInsTab = () => {
    const { nextMainInsId = 0 } = DB.ins.taskDB?.taskInfo.data ?? {}
    if (nextMainInsId === THE_END) return
    return getMainIns(nextMainInsId > 0 ? nextMainInsId : this.startMainInsId)
  }
  /** Where the player is: at the next stage, or at the last one once he has won them all. */
  getPresentInsTab = () => this.getCurInsTab() ?? getMainIns(DB.ins.taskDB?.chapter ?? 0)
  getMainInsTabList = (chapter: number) => mainInsRows().filter((row) => row.chapter === chapter)
  /** The scene of a stage. */
  getMapTabByMainInsId = (stage: number) => mapRows().findLast(({ insId }) => insId === stage)

  // Where a county lies.
  getMapWorldTabByCountryId = (county: number) => {
    for (const vo of mapWorldRows()) {
      const [subId] = Object.entries(vo.subId).find(([, { countyId }]) => countyId === county) ?? []
      if (subId) return { vo, subId: Number(subId) }
    }
  }
  getWorldMapTabByCityId = (county: number) => this.getMapWorldTabByCountryId(county)?.vo
  getWorldMapTab = (province: number, subId: number | string) => {
    const row = getMapWorld(province)
    return row?.subId[Number(subId)] && row
  }
  getWorldmapConfig = (province: number) => this.worldmapConfig?.worldmap.find(({ proId }) => proId === province)
}
DB.ins.worldMapDB = new WorldMapDB()
