import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, spots } from '#play'
import { DB, tip } from '#state'
import './technology.messages'
import { LegiontechDB } from './technology.store'
import { getLegionTecSubId } from './technology.tables'

declare module '#names' {
  interface Notices {
    LEGIONTECH_UPDATE_INFO: []
  }
  interface Modules {
    legiontechModule: LegiontechModule
  }
  interface Stores {
    legionTechDB: LegiontechDB
  }
  interface Views {
    LegionTechView: undefined
    /** A kind of heroes. */
    LegiontechResetView: number
  }
}
const TECHNOLOGY = 510
const views = ['LegionTechView', 'LegiontechResetView'] as const
mvc.later(() => import('./technology.views'), ...views)

const db = new LegiontechDB()
DB.ins.legionTechDB = db
const open = () => {
  const level = getLegionTecSubId(1, 1)?.level ?? 1
  if (ModuleMgr.noticeModule.checkArmyLevelCond(level)) mvc.open('LegionTechView')
  else tip(`军团${level}级开启`)
}
spots.add('legion/510', { func: TECHNOLOGY, open: forMembers(open), red: db.checkAllRedPoint })

export class LegiontechModule extends Module {
  override takeServer = keepFresh({
    func: TECHNOLOGY,
    owner: () => DB.ins.armyDB.legionId,
    ask: () => this.requestLegionTechInfo(),
    drop: () => db.init(),
    views,
  })
  private keep({ tab }: Reply<'GROUP_LIGHT_TECHNOLOGY'>) {
    db.techData = { ...db.techData, [tab.charater]: tab.attrList }
    mvc.send('LEGIONTECH_UPDATE_INFO')
  }
  requestLegionTechInfo = () =>
    MsgFun.group_GroupGetTechnologyInfo(({ list }) => {
      db.translateServerData(list)
      mvc.send('LEGIONTECH_UPDATE_INFO')
    })
  requestLightLegionTech = (profession: number) => MsgFun.group_GroupLightTechnology(profession, this.keep, this)
  requestResetLegionTech = (profession: number) =>
    MsgFun.group_GroupResetTechnology(profession, (reply) => {
      this.keep(reply)
      tip('重置科技成功')
    })
}
ModuleMgr.legiontechModule = new LegiontechModule()
