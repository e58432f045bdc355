import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { isSold, keepFresh, spots } from '#play'
import { DB } from '#state'
import './daily-packs.messages'
import './prefer.store'

declare module '#names' {
  interface Notices {
    DAILY_PREFER_INFO: []
  }
  interface Modules {
    dailyPreferModule: DailyPreferModule
  }
  interface Views {
    DailyPreferView: undefined
  }
}
const FUNC = 640
mvc.later(() => import('./prefer.views'), 720, 'DailyPreferView')
const db = DB.ins.dailyPreferDB
spots.add('icon/640', { func: FUNC, shown: () => isSold() && !!db.msg, red: db.checkRed, open: () => mvc.open('DailyPreferView') })

export class DailyPreferModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_DAILY_PREFERENTIA_CHARGE_NOTIFY, () => this.requestInfo())
  }
  override takeServer = keepFresh({ func: FUNC, owner: isSold, ask: () => this.requestInfo(), on: ['RECHARGE'] })
  requestInfo = () =>
    MsgFun.dailypreferentia_DailyPreferentiaGetInfo((info) => {
      db.msg = info
      mvc.send('DAILY_PREFER_INFO')
    })
  requestReward = (id: number) =>
    MsgFun.dailypreferentia_DailyPreferentiaReceiveReward(id, () => {
      if (!db.msg?.receivedGifts.includes(id)) db.msg?.receivedGifts.push(id)
      mvc.send('DAILY_PREFER_INFO')
    })
}
ModuleMgr.dailyPreferModule = new DailyPreferModule()
