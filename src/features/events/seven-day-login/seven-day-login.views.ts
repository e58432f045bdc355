import { DB, PC } from '#state'
import { type LoginLine, loginGift } from '#windows/login-gift'
import { ActivityLoginZeroViewUI } from './seven-day-login.layout'
import { FREE, PAID } from './seven-day-login.store'

const db = DB.ins.activityLoginZeroDB
/** The free line. */
const ActivityLoginZeroPage: LoginLine = {
  bg: 'activityLoginZero/bg/bg.png',
  heading: 'activityLoginZero_json.banner',
  days: () => db.getDays(FREE),
  red: () => db.checkRed(FREE),
  note: () => '次日通过邮件返还购买消耗玉币',
}
/** The line for sale. */
const ActivityLoginZeroPage2: LoginLine = {
  bg: 'activityLoginZero/bg/bg2.png',
  heading: 'activityLoginZero_json.banner2',
  days: () => db.getDays(PAID),
  red: () => db.checkRed(PAID),
  ready: () => db.checkCanReceiveAll(PAID),
  /** Whoever still has a free pack to take can go on buying when the seven days are over. */
  note() {
    const left = Math.round(db.getLastTime() / 1000)
    return left > 0 ? DB.ins.serverTimeDB.nowServerSecond + left : '每日登录，即可购买当日礼包'
  },
  seen() {
    db.flag = true
  },
}
export class ActivityLoginZeroView extends loginGift(ActivityLoginZeroViewUI, [ActivityLoginZeroPage, ActivityLoginZeroPage2], 'leaf') {
  static NAME = 'ActivityLoginZeroView'
  static ID = PC.ACTIVITY_LOGIN_ZERO_ID
}
