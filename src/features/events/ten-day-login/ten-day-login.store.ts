import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { goal, offer, type Row } from '#play'
import { DB, rowsOf } from '#state'
import { getActivityLogin } from './ten-day-login.tables'

export const FREE = 1
export const PAID = 2
type Line = typeof FREE | typeof PAID
/** By day: claimable or claimed. Days that the player hasn't reached aren't listed. */
const READY = 0
const CLAIMED = 1
/** The gift is over with them, whatever days the table goes on with. */
const DAYS = 7

/** A reward for each day on which the player comes, and another one for whoever buys the second line in time. */
export class TendayDB {
  info?: Reply<'ACTIBITY_LOGIN_INFO'>
  /** The player has seen what the paid line offers: it has no dot any more. */
  flag = false

  setInfo(info?: Reply<'ACTIBITY_LOGIN_INFO'>) {
    this.info = info
    mvc.send('TENDAY_INFO_UPDATE')
  }
  /** The paid line is still to be bought. */
  get isUnclock() {
    return !this.info?.activityIfCharge
  }
  get endTick() {
    return this.info?.endActivityCharge ?? 0
  }
  private get isOffered() {
    return this.endTick > DB.ins.serverTimeDB.nowServerSecond
  }
  private daysOf = (line: number) => (line === FREE ? this.info?.info : this.info?.chargeInfo) ?? []
  private has = (line: number, status: number) => this.daysOf(line).filter(({ key, value }) => key <= DAYS && value === status).length
  private isThrough = (line: number) => this.has(line, CLAIMED) >= DAYS
  /** Whoever has bought the paid line keeps it until its last day is claimed. */
  isOver = () => this.isThrough(FREE) && (this.isUnclock ? !this.isOffered : this.isThrough(PAID))
  checkAllReceived() {
    const days = rowsOf(getActivityLogin(FREE)?.id).length
    return days > 0 && this.daysOf(FREE).filter(({ value }) => value === CLAIMED).length >= days
  }
  checkRed = (line: Line) => {
    if (!this.has(line, READY)) return false
    return line === FREE || !this.isUnclock || (this.isOffered && !this.flag)
  }
  /** On the server's first day the paid line is on sale beside the free one. */
  checkBuyPack = (line: Line) =>
    line === FREE && this.isUnclock && this.isOffered && DB.ins.serverTimeDB.getNowDayTime() === 1 && !this.has(PAID, CLAIMED)
  /** The paid line as a whole. */
  getPack = (items: Row['items'] = []) =>
    offer({ items, price: getActivityLogin(PAID)?.chargeId, refuse: this.isOffered ? undefined : '活动已结束' })

  getDays = (line: Line) =>
    rowsOf(getActivityLogin(line)?.id).map(({ id: day, award: items }) => {
      const state = this.daysOf(line).find(({ key }) => key === day)?.value
      if (line === PAID && this.isUnclock) return this.getPack(items)
      return goal({
        items,
        value: state === undefined ? 0 : 1,
        target: 1,
        claimed: state === CLAIMED,
        claim: () => ModuleMgr.tendayModule.getReward(line, day),
        labels: { shut: '未到时间' },
        tips: { shut: `第${day}天登录即可领取` },
      })
    })
}
DB.ins.tendayDB = new TendayDB()
