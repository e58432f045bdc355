import '#features/recruit/recruit/recruit.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, keepFresh, spots } from '#play'
import { DB } from '#state'
import './ten-draw.messages'
import './ten-draw.store'

declare module '#names' {
  interface Notices {
    TENREPEAT_INFO: []
  }
  interface Modules {
    tenRepeatModule: TenRepeatModule
  }
}
export const TEN_DRAW = 530
const db = DB.ins.tenRepeatDB
mvc.later(() => import('./ten-draw.views'), 'TenRepeatView')
spots.add(`icon/${TEN_DRAW}`, {
  func: TEN_DRAW,
  shown: () => !db.checkFinish(),
  red: db.showRed,
  open: () => mvc.open('TenRepeatView'),
})

export class TenRepeatModule extends Module {
  private readonly drawn = new Draw<Reply<'METHODOF_TRIADS_RECRUIT'>>(({ data }) => {
    const ids = data.fighterIds.map(({ key }) => key)
    db.showRecruitView(data.id, ids, false)
    this.getInfo()
  })
  override takeServer = keepFresh({ func: TEN_DRAW, ask: () => this.getInfo() })
  getInfo = () =>
    MsgFun.methodofTriads_MethodofTriadsInfo(({ dataList }) => {
      db.dataList = dataList
      db.renewPreview()
      if (db.checkFinish()) mvc.closeView('TenRepeatView')
      mvc.send('TENREPEAT_INFO')
    })
  requestTenRepeatRecruit = (id: number) => this.drawn.ask(request(MsgFun.methodofTriads_MethodofTriadsRecruit, id))
  requestTenRepeatReward = (id: number) =>
    MsgFun.methodofTriads_MethodofTriadsReceive(id, ({ data }) => {
      db.showGetFighterView(data.fighterIds.map(({ key }) => key))
      this.getInfo()
    })
}
ModuleMgr.tenRepeatModule = new TenRepeatModule()
