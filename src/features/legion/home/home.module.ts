import { Module, ModuleMgr, mvc } from '#mvc'
import { keepFresh, spots } from '#play'
import { DB, MainTab, PC } from '#state'
import { LegionMainDB } from './home.store'

declare module '#names' {
  interface Notices {
    /** Something waits in the legion, or no longer does. */
    LEGION_MAIN_RED: []
  }
  interface Modules {
    legionHomeModule: LegionHomeModule
  }
  interface Stores {
    legionMainDB: LegionMainDB
  }
  interface Views {
    LegionMainView: undefined
    LegionMergeMainView: undefined
  }
}
const views = ['LegionMainView', 'LegionMergeMainView'] as const
mvc.later(() => import('./home.views'), ...views)

const db = new LegionMainDB()
DB.ins.legionMainDB = db
spots.add(`tab/${MainTab.LEGION}`, { func: PC.ARMY_ID, red: db.checkAramyRed })
spots.add(`route/${PC.ARMY_ID}`, { func: PC.ARMY_ID, open: () => mvc.send('CHANGE_MAIN_VIEW', MainTab.LEGION) })
/** The legion's fights lie below it: `legion/511/bandits`, `legion/511/practice`, `legion/511/war`. */
spots.add('legion/511', { open: () => mvc.open('LegionMergeMainView') })

export class LegionHomeModule extends Module {
  /** Whoever has left sees nothing more of the legion. */
  override takeServer = keepFresh({
    func: PC.ARMY_ID,
    owner: () => DB.ins.armyDB.legionId,
    views: [...views, 'armyRanking', 'armyNameSet'],
  })
}
ModuleMgr.legionHomeModule = new LegionHomeModule()
