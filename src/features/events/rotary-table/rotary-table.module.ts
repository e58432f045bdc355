import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepEvent } from '#play'
import { DB, PC } from '#state'
import './rotary-table.messages'
import type { ActRollDB } from './rotary-table.store'
import './rotary-table.store'

declare module '#names' {
  interface Notices {
    /** The numbers of what has just been won. */
    ACT_ROLL_REWARD: [won: number[]]
  }
  interface Modules {
    actRollModule: ActRollModule
  }
  interface Stores {
    actRollDB: ActRollDB
  }
  interface Views {
    ActiveRollView: undefined
  }
}
mvc.later(() => import('./rotary-table.views'), PC.ACTIVE_ROLL, 'ActiveRollView')

const db = DB.ins.actRollDB

export class ActRollModule extends Module {
  /** The open screen sends its light round the ring before the result. */
  readonly drawn = new Draw<Reply<'ACTIVE_ROTARY_TABLE_REWARD'>>((won) => {
    const slots = db.getSlots()
    GlobalFuc.showReward2(won.subId.flatMap((id) => slots.find((slot) => slot.id === id)?.reward ?? []))
    db.actRollRewardBack(won)
    this.getActRollInfo() // points may have come meanwhile
  })
  override takeServer = keepEvent(PC.ACTIVE_ROLL, db, {
    at: { [`icon/${PC.ACTIVE_ROLL}`]: { red: db.checkRed } },
    ask: () => this.getActRollInfo(),
    views: ['ActiveRollView'],
    on: ['TASK_INFO_UPDATE'],
  })
  override init() {
    Net.cmds.on(MsgConst.S_ACTINE_ROTARY_TABLE_INFO, this.actRollBack, this)
  }
  getActRollInfo = () => MsgFun.activeRotaryTable_ActiveRotaryTableInfo()
  /** Also told by itself. A draw on its way changes what there is: what is told meanwhile may hold it already. */
  private actRollBack(info: Reply<'ACTINE_ROTARY_TABLE_INFO'>) {
    if (!this.drawn.isBusy) db.actRollBack(info)
  }
  draw = (times: number) => this.drawn.ask(request(MsgFun.activeRotaryTable_ActiveRotaryTableReward, times))
}
ModuleMgr.actRollModule = new ActRollModule()
