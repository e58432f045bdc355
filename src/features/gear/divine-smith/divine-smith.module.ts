import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC } from '#state'
import type { BlacksmithDB, Master } from './divine-smith.store'
import './divine-smith.messages'
import './divine-smith.store'

declare module '#names' {
  interface Notices {
    BLACKSMITH_MAIN_INFO: []
  }
  interface Modules {
    blacksmithModule: BlacksmithModule
  }
  interface Stores {
    blacksmithDB: BlacksmithDB
  }
  interface Views {
    BlacksmithMainView: undefined
    /** Of a master. */
    BlacksmithSkinView: number
    BlacksmithHolesView: undefined
    /** For a place. */
    BlacksmithHolesSelectWin: number
  }
}
const views = ['BlacksmithMainView', 'BlacksmithSkinView', 'BlacksmithHolesView', 'BlacksmithHolesSelectWin'] as const
mvc.later(() => import('./divine-smith.views'), PC.BLACKSMITH, ...views)
const db = DB.ins.blacksmithDB
const MASTERS = 0
const BLESSING = 1
spots.add(`smith/${MASTERS}`, { page: async () => (await import('./divine-smith.views')).MastersPage, red: db.mastersRed })
spots.add(`smith/${BLESSING}`, { page: async () => (await import('./divine-smith.views')).BlessingPage, red: db.blessRed })
spots.add('fief/301001', { func: PC.BLACKSMITH, red: () => spots.red('smith') })
const EMPTY = 1
const PUT = 2

export class BlacksmithModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_BLACKSMITH_INFO, db.take, db) // also of its own accord: a blessed hero leaves, a skin runs out
  }
  override takeServer = keepFresh({ func: PC.BLACKSMITH, ask: () => MsgFun.blacksmith_BlacksmithInfo() })
  /** One at a time: a second tap would pay again. */
  private readonly step = oneByOne()
  private readonly take = (reply: Parameters<typeof db.take>[0]) => db.take(reply)
  private readonly takeMaster = ({ blacksmithData }: { blacksmithData: Master }) => db.takeMaster(blacksmithData)
  reqExpUp = (id: number, done?: () => void) =>
    this.step(
      (back, refused) => MsgFun.blacksmith_BlacksmithExpUp(id, back, this, refused),
      (reply: { blacksmithData: Master }) => {
        this.takeMaster(reply)
        done?.()
      },
    )
  reqUnLockSkin = (id: number, skin: number) =>
    this.step((back, refused) => MsgFun.blacksmith_BlacksmithUnLockSkin(id, skin, back, this, refused), this.takeMaster)
  reqCheckSkin = (id: number, skin: number) =>
    this.step((back, refused) => MsgFun.blacksmith_BlacksmithCheckSkin(id, skin, back, this, refused), this.takeMaster)
  reqActiveBless = (point: number) =>
    this.step((back, refused) => MsgFun.blacksmith_BlacksmithActiveBless(point, back, this, refused), this.take)
  /** Nobody: empties the place. */
  reqBlessFighter = (pid: number, slot: number) =>
    this.step(
      (back, refused) => MsgFun.blacksmith_BlacksmithBlessFighter(pid ? PUT : EMPTY, pid, slot, back, this, refused),
      (reply: Reply<'BLACKSMITH_BLESS_FIGHTER'>) => {
        mvc.closeView('BlacksmithHolesSelectWin')
        db.take(reply)
      },
    )
}
ModuleMgr.blacksmithModule = new BlacksmithModule()
