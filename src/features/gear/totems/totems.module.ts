import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, tip } from '#state'
import type { HeroPickWin } from '#windows/hero-pick'
import '#features/heroes/roster/cultivation.module'
import './totems.messages'
import { TotemRedPoint } from './totems.store'

declare module '#names' {
  interface Notices {
    UPDATE_TOTEAMS_INFO: []
    /** The player has chosen whom to give for a stage. */
    UPDATE_TOTEMS_MAIN: []
  }
  interface Modules {
    totemsModule: TotemsModule
  }
  interface Views {
    TotemsSelectView: HeroPickWin['param']
  }
}
const FUNC = 418
mvc.later(() => import('./totems.views'), 'TotemsSelectView')
spots.add('roster/4', {
  func: FUNC,
  page: async () => (await import('./totems.views')).TotemsView,
  red: () => DB.ins.totemsDB.camps.some(TotemRedPoint.checkCamp),
})

export class TotemsModule extends Module {
  requestTotemsInfos = () =>
    MsgFun.totems_TotemFuncInfo(({ infos }) => {
      DB.ins.totemsDB.addTotemInfo(infos)
      mvc.send('UPDATE_TOTEAMS_INFO')
    })
  override takeServer = keepFresh({ func: FUNC, ask: this.requestTotemsInfos })

  private readonly step = oneByOne()
  requestTotemsLv = (camp: number, done?: () => void) =>
    this.step(request(MsgFun.totems_TotemsUp, camp), ({ camp, level, num }) => {
      const { totemsDB, newRoleDB } = DB.ins
      const hasRisen = totemsDB.getTotemInfo(camp).level !== level
      tip(hasRisen ? `${newRoleDB.nameDic[camp]}图腾等级提升为${level}` : `升级进度 +${totemsDB.getTotemsLvTab(camp)?.targe}`)
      totemsDB.change(camp, { level, levelNum: num })
      mvc.send('UPDATE_TOTEAMS_INFO')
      done?.()
    })
  requestTotemsBreak = (camp: number, pids: number[]) =>
    this.step(request(MsgFun.totems_TotemBreak, camp, pids), ({ camp, breakThrough, pids }) => {
      DB.ins.totemsDB.change(camp, { breakThrough })
      ModuleMgr.newRoleModule.spend(pids)
      tip('进阶成功')
      mvc.send('UPDATE_TOTEAMS_INFO')
    })
}
ModuleMgr.totemsModule = new TotemsModule()
