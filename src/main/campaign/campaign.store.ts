import { DB, getMainIns, mainInsRows } from '#state'
import { mapRows } from './campaign.tables'

declare module '#names' {
  interface Stores {
    worldMapDB: WorldMapDB
  }
}

/** Where the player is in the story. */
export class WorldMapDB {
  readonly startMainInsId = 30101

  /** The stage to fight next. */
  getCurInsTab = () => {
    const { nextMainInsId = 0 } = DB.ins.taskDB?.taskInfo.data ?? {}
    return getMainIns(nextMainInsId > 0 ? nextMainInsId : this.startMainInsId)
  }
  getMainInsTabList = (chapter: number) => mainInsRows().filter((row) => row.chapter === chapter)
  /** The scene of a stage. */
  getMapTabByMainInsId = (stage: number) => mapRows().findLast(({ insId }) => insId === stage)
}
DB.ins.worldMapDB = new WorldMapDB()
