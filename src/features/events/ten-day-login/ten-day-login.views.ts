import { ModuleMgr } from '#mvc'
import { DB, PC } from '#state'
import { type LoginLine, loginGift } from '#windows/login-gift'
import { tendayMainViewUI } from './ten-day-login.layout'
import { FREE, PAID } from './ten-day-login.store'

const db = DB.ins.tendayDB
/** The free line. */
const TendayPage1: LoginLine = {
  bg: 'tenday/bg/sign_bg01.png',
  heading: 'tenday_json.title',
  days: () => db.getDays(FREE),
  red: () => db.checkRed(FREE),
  note: () => '每日登录，即可领取当日豪礼',
  more() {
    const pack = db.getPack()
    return db.checkBuyPack(FREE) ? { ...pack, label: `追加 ${pack.label}` } : undefined
  },
}
/** The line for sale. */
const TendayPage2: LoginLine = {
  bg: 'tenday/bg/sign_bg02.png',
  heading: 'tenday_json.title2',
  days: () => db.getDays(PAID),
  red: () => db.checkRed(PAID),
  note: () => (db.isUnclock ? db.endTick : '每日登录，即可领取当日追加豪礼'),
  seen() {
    db.flag = true
  },
}
export class TendayMainView extends loginGift(tendayMainViewUI, [TendayPage1, TendayPage2], 'petal', '关闭登录礼包') {
  static NAME = 'TendayMainView'
  static ID = PC.TEN_DAY
  override onClose() {
    super.onClose()
    ModuleMgr.guideModule?.goNextStep('CLOSE_LOGIN_REWARD')
  }
}
