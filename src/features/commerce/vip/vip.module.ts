import { App } from '#base'
import { PlatformMgr } from '#hosts/platform-mgr'
import { platform, SubmitType } from '#hosts/sdk'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { celebrate, isSold, keepFresh, spots } from '#play'
import { set } from '#set'
import { DB, PC } from '#state'
import './vip.messages'
import './vip.store'

declare module '#names' {
  interface Notices {
    /** The VIP state is as told. */
    RECHARGE_INFO_UPDATE: []
    VIP_RED_DOT_UPDATE: []
  }
  interface Modules {
    vipModule: VipModule
  }
  interface Views {
    VipLevelUpView: { oldLevel: number; newLevel: number }
    VipServiceView: undefined
  }
}
mvc.later(() => import('./level-up.views'), 'VipLevelUpView')
mvc.later(() => import('./service.views'), 'VipServiceView')

const db = DB.ins.vipDB
const MOMENT = 500
/** The tabs of the window of all that is paid for. */
export const SALES = { packs: 0, vip: 1, cards: 2, youth: 3, daily: 4, destiny: 5 }
const VIP = `recharge/${SALES.vip}`
spots.add('top/vip', { open: () => ModuleMgr.vipModule.askVipView(SALES.vip), red: () => spots.red(VIP) })
spots.add(VIP, {
  shown: isSold,
  page: async () => (await import('./vip.page')).NewVipMainView,
  red: () => DB.ins.isOpenFunc(PC.VIP) && db.checkAllVipRed(),
})

export class VipModule extends Module {
  private isFirst = true
  /** The level from which he rose, until that has been celebrated. */
  private risenFrom?: number
  override init() {
    Net.cmds.on(MsgConst.S_VIP_INFO, this.onVipInfo, this)
  }
  override takeServer = keepFresh({ func: PC.VIP, ask: () => this.getVipInfo(), on: ['ROLE_LEVEL_CHANGE'] })
  getVipInfo = () => void (DB.ins.isOpenFunc(PC.VIP) && MsgFun.login_VipInfo())
  private onVipInfo({ vip, exp, list, daily }: Reply<'VIP_INFO'>) {
    const { playerInfo } = DB.ins
    const oldLevel = playerInfo.vip
    playerInfo.vip = vip // before anybody hears of it: a payment brings its rights at once
    set(db, { vipexp: exp, isGetVip: list, isGetMonth: daily })
    if (vip > oldLevel) {
      this.risenFrom ??= oldLevel
      this.tellRise()
      PlatformMgr.ins.submitRoleInfo(SubmitType.vipChange)
    }
    this.tell()
    if (this.isFirst) App.timer.doOnce(MOMENT, () => platform().getIs_switch()) // where nothing was sold so far, a VIP level may change that
    this.isFirst = false
  }
  /** What was bought shows first. */
  private tellRise = () => void App.timer.doOnce(MOMENT, () => celebrate(this.rise))
  private rise = () => {
    if (this.risenFrom === undefined) return
    if (mvc.getView('GetRewardView')?.isOpen || mvc.isOpening()) return this.tellRise()
    mvc.open('VipLevelUpView', { oldLevel: this.risenFrom, newLevel: DB.ins.playerInfo.vip })
    this.risenFrom = undefined
  }
  private tell() {
    mvc.send('RECHARGE_INFO_UPDATE')
    mvc.send('VIP_RED_DOT_UPDATE')
  }
  buyVipGift = (level: number) =>
    MsgFun.login_VipReward(level, ({ id }) => {
      db.isGetVip = [...(db.isGetVip ?? []), id]
      this.tell()
    })
  /** Today's share of the supreme month card. */
  getSupermeMonthCard = (level: number) =>
    MsgFun.login_VipDailyReward(level, ({ id }) => {
      db.isGetMonth = [...db.isGetMonth, id]
      this.tell()
    })
  /** Opens what is sold at one of its tabs, `SALES`. */
  askVipView = (tab = SALES.packs) => void (DB.ins.showActivity() && mvc.open('NewRechargeMainView', tab))
}
ModuleMgr.vipModule = new VipModule()
