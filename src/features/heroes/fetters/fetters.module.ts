import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { spots } from '#play'
import { DB, tip } from '#state'
import './fetters.messages'
import { ANY_TWO } from './fetters.store'

declare module '#names' {
  interface Notices {
    /** Shows the levels of a fetter. */
    ROLE_YOKE_OPNE: [id: number]
  }
  interface Modules {
    fettersModule: FettersModule
  }
}
const PAGE = 2
spots.add(`roster/${PAGE}`, {
  page: async () => (await import('./fetters.views')).RoleYokeView,
  shown: () => DB.ins.newRoleDB.yokeCfg.length > 0,
  red: () => DB.ins.newRoleDB.yokeCfg.some(DB.ins.fettersDB.isRed),
})

export class FettersModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_FETTERS_ACT, this.acted, this)
    mvc.on('ROLE_YOKE_OPNE', this.open, this)
    mvc.on('ROLE_MAIN_OPNE', ({ index, id }) => void (index === PAGE && id && this.open(id)))
  }
  /** Heroes may have left since its levels were told. */
  private open(id: number) {
    DB.ins.fettersDB.show(id)
    ModuleMgr.newRoleModule.requestFetter(id)
  }
  requestAct = (id: number, type: number, level: number) => MsgFun.fetters_FettersAct(id, type, level)
  private acted({ id, star, type }: Reply<'FETTERS_ACT'>) {
    const { yokeInfo } = DB.ins.newRoleDB
    const known = yokeInfo.get(id) ?? { tow: 0, four: 0 }
    const kind = type === ANY_TWO ? 'tow' : 'four'
    tip(known[kind] ? '升级成功！' : '激活成功！') // the first level may be a high one
    yokeInfo.set(id, { ...known, [kind]: star })
    mvc.send('ROLE_YOKE_RED')
  }
}
ModuleMgr.fettersModule = new FettersModule()
