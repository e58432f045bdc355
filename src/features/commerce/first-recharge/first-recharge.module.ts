import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { advertise, isSold, keepFresh, spots } from '#play'
import { DB, factorText, PC } from '#state'
import './first-recharge.messages'
import './first-recharge.store'

declare module '#names' {
  interface Notices {
    FIRSTREACHARGE_UPDATE: []
    FIRSTPAY_UPDATE: []
  }
  interface Modules {
    firstRechargeModule: FirstRechargeModule
  }
  interface Views {
    FirstTopUpView: undefined
    FirstPayView: boolean | undefined
  }
}
mvc.later(() => import('./first-recharge.views'), PC.FIRSTCHARG_ID, PC.FIRST_PAY, 'FirstTopUpView', 'FirstPayView')
const db = DB.ins.firstRechargeDB
spots.add('icon/534', {
  func: PC.FIRSTCHARG_ID,
  shown: () => isSold() && !!db.info && db.getNum !== db.maxReward,
  red: db.showRed,
})
spots.add('icon/630', { func: PC.FIRST_PAY, shown: db.checkIsShowIcon, red: db.showPayRed })
/** The stage of the story after which the chain of gifts shows itself, once. */
const SHOWN_AFTER = 2731

export class FirstRechargeModule extends Module {
  private isDone = false
  private isDue = false
  override init() {
    Net.cmds.on(MsgConst.S_FIRST_TOP_UP_NEW_INFO, this.payInfoBack, this)
    mvc.on('BATTLE_END', () => this.exitBattle())
  }
  override takeServer = keepFresh(
    { func: PC.FIRSTCHARG_ID, owner: isSold, ask: () => this.getInfo(), on: ['RECHARGE'] },
    { func: PC.FIRST_PAY, ask: () => this.getPayInfo(), on: ['RECHARGE'] },
  )
  getInfo = () =>
    MsgFun.newFirstCharge_NewFirstChargeInfo((info) => {
      db.info = info
      mvc.send('FIRSTREACHARGE_UPDATE')
    })
  getReward = (tier: number, day: number) =>
    MsgFun.newFirstCharge_NewFirstChargeReceive(tier, day, ({ receiveList }) => {
      if (db.info) db.info.receiveList = receiveList
      mvc.send('FIRSTREACHARGE_UPDATE')
    })
  getPayInfo = () => MsgFun.charge_FirstTopUpNewInfo()
  private payInfoBack({ values }: Reply<'FIRST_TOP_UP_NEW_INFO'>) {
    db.payInfo = { ...db.payInfo, ...Object.fromEntries(values.map((gift) => [gift.key, gift])) } // a server may tell only what has changed
    if (!db.checkIsShowIcon()) mvc.closeView('FirstPayView')
    mvc.send('FIRSTPAY_UPDATE')
  }
  private exitBattle() {
    const due = Number(factorText(SHOWN_AFTER))
    const now = DB.ins.taskDB.taskInfo.data?.chapter ?? 0
    if (!this.isDone && due && now >= due) {
      const isHere = DB.ins.isOpenFunc(PC.FIRST_PAY) && isSold() && db.checkIsShowIcon()
      this.isDone = now > due || isHere
      this.isDue = now === due && isHere
    }
    if (!this.isDue || DB.ins.isNextChapter) return // it would lie in the way of the next fight
    this.isDue = false
    advertise(PC.FIRST_PAY, () => {
      if (db.checkIsShowIcon() && !mvc.getView('FirstPayView')?.isOpen) mvc.open('FirstPayView', true)
    })
  }
}
ModuleMgr.firstRechargeModule = new FirstRechargeModule()
