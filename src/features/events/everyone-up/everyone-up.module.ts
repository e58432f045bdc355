/*
 * Connects the level-up event to the server, the main screen's icon and its window. Replies go
 * straight into the store, which sends the notices; claims go out from here and are followed by a
 * fresh request for the state.
 */
import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { keepEvent } from '#play'
import { DB, PC } from '#state'
import './everyone-up.messages'
import type { EveryOneUpDB } from './everyone-up.store'
import './everyone-up.store'

declare module '#names' {
  interface Notices {
    EVERYONEUP_TASK: []
    /** Tasks of this group have come further, or brought stars. */
    EVERYONEUP_STAR: [group: number]
    /** The player has left for where a task is done. */
    EVERYONEUP_JUMP: []
  }
  interface Modules {
    everyOneUpModule: EveryOneUpModule
  }
  interface Stores {
    everyOneUpDB: EveryOneUpDB
  }
  interface Views {
    EveryOneUpView: undefined
  }
}
// The views are imported on demand, which keeps them out of the first load.
mvc.later(() => import('./everyone-up.views'), PC.EVERYONE_UP, 'EveryOneUpView')

const db = DB.ins.everyOneUpDB

export class EveryOneUpModule extends Module {
  override takeServer = keepEvent(PC.EVERYONE_UP, db, {
    at: { [`icon/${PC.EVERYONE_UP}`]: { red: db.everyOneUpRed } },
    // Wrapped in a function because the field `getEveryOneUpInfo` is not yet set when this
    // initializer runs.
    ask: () => this.getEveryOneUpInfo(),
    views: ['EveryOneUpView'],
  })
  override init() {
    // `setInfo` is an ordinary method, so `db` is passed along as its `this`.
    Net.cmds.on(MsgConst.S_EVERY_ONE_UP_INFO, db.setInfo, db)
  }
  getEveryOneUpInfo = () => MsgFun.everyOneUp_EveryOneUpInfo()
  /**
   * Asks for the state again after the claim, since the new stars and marks come with that
   * message.
   */
  getEveryOneUpTaskReward = (task: number) => MsgFun.everyOneUp_EveryOneUpTaskReward(task, this.getEveryOneUpInfo)
  getEveryOneUpBox = (box: number) => MsgFun.everyOneUp_EveryOneUpBox(box, this.getEveryOneUpInfo)
}
ModuleMgr.everyOneUpModule = new EveryOneUpModule()
