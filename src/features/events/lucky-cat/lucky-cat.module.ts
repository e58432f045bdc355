import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepEvent, runningEvent } from '#play'
import { asItems, DB, PC } from '#state'
import './lucky-cat.messages'
import type { LuckyCatDB } from './lucky-cat.store'
import './lucky-cat.store'

declare module '#names' {
  interface Notices {
    LUCKY_CAT_INFO: []
  }
  interface Modules {
    luckyCatModule: LuckyCatModule
  }
  interface Stores {
    luckyCatDB: LuckyCatDB
  }
  interface Views {
    LuckyCatView: undefined
  }
}
mvc.later(() => import('./lucky-cat.views'), PC.LUCKYCAT, 'LuckyCatView')

const db = DB.ins.luckyCatDB

export class LuckyCatModule extends Module {
  /** The open screen rolls its digits before the result. */
  readonly drawn = new Draw<Reply<'LUCKY_CAT_DRAW'>>(({ rewardInfos }) => {
    GlobalFuc.showReward2(asItems(rewardInfos))
    this.luckyCatInfoReq()
  })
  override init() {
    Net.cmds.on(MsgConst.S_LUCKY_CAT_GET_INFO, this.know)
  }
  override takeServer = keepEvent(PC.LUCKYCAT, db, {
    at: { 'icon/2140': { red: db.calcDrawRed } },
    ask: () => this.luckyCatInfoReq(),
    views: ['LuckyCatView'],
  })
  /** Whatever comes after the end tells of nothing. */
  private readonly know = (info: Reply<'LUCKY_CAT_GET_INFO'>) => void (runningEvent(PC.LUCKYCAT) && db.setInfo(info))
  luckyCatInfoReq = () => MsgFun.luckycat_LuckyCatGetInfo(this.know)
  LuckyCatDraw = () => this.drawn.ask(request(MsgFun.luckycat_LuckyCatDraw))
}
ModuleMgr.luckyCatModule = new LuckyCatModule()
