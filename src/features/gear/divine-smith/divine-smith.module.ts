import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, lastPassed, oneByOne, spots } from '#play'
import { DB, PC } from '#state'
import type { BlacksmithDB } from './divine-smith.store'
import './divine-smith.messages'
import './divine-smith.store'

declare module '#names' {
  interface Notices {
    /** Anything has changed. */
    BLACKSMITH_MAIN_INFO: []
    /** A master, one of his skins or an activated attribute has. */
    BLACKSMITH_ONE_INFO: []
    /** Who is blessed has. */
    BLACKSMITH_FIGHTER: []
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
spots.add(`smith/${MASTERS}`, {
  page: async () => (await import('./divine-smith.views')).BlacksmithTab1,
  red: () => db.checkBlessLevelUpRed() || db.checkBlessSkinActRed(),
})
spots.add(`smith/${BLESSING}`, {
  page: async () => (await import('./divine-smith.views')).BlacksmithTab2,
  red: () => db.checkBlessHolesRed() || db.checkBlessFighterRed(),
})
spots.add('fief/301001', { func: PC.BLACKSMITH, red: db.checkBlessRed })
/** What happens to a place for a blessed hero. */
export const EMPTY = 1
export const PUT = 2

export class BlacksmithModule extends Module {
  /** The server also tells of its own accord: a blessed hero leaves, a skin runs out. */
  override init() {
    const { cmds } = Net
    cmds.on(MsgConst.S_BLACKSMITH_INFO, db.update, db)
    cmds.on(MsgConst.S_BLACKSMITH_ACT_BLESS, db.updateholes)
    cmds.on(MsgConst.S_BLACKSMITH_BLESS_FIGHTER, db.updateBlessDatas)
    cmds.on(MsgConst.S_BLACKSMITH_EXP_UP, db.updateBlacksmith)
    cmds.on(MsgConst.S_BLACKSMITH_CHECK_SKIN, db.updateBlacksmithWear)
    cmds.on(MsgConst.S_BLACKSMITH_UN_LOCK_SKIN, db.updateBlacksmithLock)
  }
  reqMainInfo = () => MsgFun.blacksmith_BlacksmithInfo()
  override takeServer = keepFresh({
    func: PC.BLACKSMITH,
    ask: this.reqMainInfo,
    due: () => lastPassed(db.masters.flatMap(({ skins }) => skins.map(({ value }) => value))),
  })
  /** One at a time: a second tap would pay again. */
  private readonly step = oneByOne()
  reqExpUp = (id: number, done?: () => void) =>
    this.step<Parameters<typeof db.updateBlacksmith>[0]>(request(MsgFun.blacksmith_BlacksmithExpUp, id), (reply) => {
      db.updateBlacksmith(reply) // the next step reckons with it
      done?.()
    })
  reqUnLockSkin = (id: number, skin: number) => this.step(request(MsgFun.blacksmith_BlacksmithUnLockSkin, id, skin))
  reqCheckSkin = (id: number, skin: number) => this.step(request(MsgFun.blacksmith_BlacksmithCheckSkin, id, skin))
  reqActiveBless = (index: number) => this.step(request(MsgFun.blacksmith_BlacksmithActiveBless, index))
  reqBlessFighter = (kind: typeof EMPTY | typeof PUT, pid: number, slot: number) =>
    this.step(request(MsgFun.blacksmith_BlacksmithBlessFighter, kind, pid, slot))
}
ModuleMgr.blacksmithModule = new BlacksmithModule()
