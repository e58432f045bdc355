import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, GlobalFuc, keepEvent } from '#play'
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
  override takeServer = keepEvent(PC.LUCKYCAT, db, {
    at: { 'icon/2140': { red: db.calcDrawRed } },
    ask: () => this.luckyCatInfoReq(),
    views: ['LuckyCatView'],
  })
  luckyCatInfoReq = () => MsgFun.luckycat_LuckyCatGetInfo((info) => db.setInfo(info))
  LuckyCatDraw = () => this.drawn.ask(() => MsgFun.luckycat_LuckyCatDraw(this.drawn.reply, undefined, this.drawn.refused))
}
ModuleMgr.luckyCatModule = new LuckyCatModule()
