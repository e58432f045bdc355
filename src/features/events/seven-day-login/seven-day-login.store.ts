import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { offer, shortOf } from '#play'
import { set } from '#set'
import { DB, rowsOf } from '#state'
import { getActivityLoginZero, getActivityLoginZeroId } from './seven-day-login.tables'

export const FREE = 1
export const PAID = 2
/** By day. Days that the player hasn't reached aren't listed. */
const READY = 0
const TAKEN = 1
const DAY = 86_400_000
/** The client's own setting that holds when the event has begun. */
const START = 4

/** Packs that cost nothing in the end: what they are bought with comes back the next day. Beside them others are sold for money. */
export class ActivityLoginZeroDB {
  readonly TOTAL_DAY = 7
  msg?: Reply<'ACTIVITY_LOGIN_ZERO_INFO'>
  /** The player has seen what is for sale: it has no dot any more. */
  flag = false

  responseZeroInfo(msg: Reply<'ACTIVITY_LOGIN_ZERO_INFO'>) {
    this.msg = msg
    const { settingModule } = ModuleMgr
    if (this.isRunning && !settingModule.getValue(START))
      settingModule.saveClient(START, DB.ins.serverTimeDB.getZeroTime() - DAY * msg.info.length)
    mvc.send('ACTIVITY_LOGIN_ZERO_INFO')
  }
  responseZeroReward({ info: day }: Reply<'ACTIVITY_LOGIN_ZERO_REWARD'>) {
    if (!this.msg) return
    const known = this.msg.info.find(({ key }) => key === day.key)
    if (known) set(known, day)
    else this.msg.info.push(day)
    mvc.send('ACTIVITY_LOGIN_ZERO_INFO')
  }
  private get isRunning() {
    return !!this.msg?.info.length && !!this.msg.chargeInfo.length && !DB.ins.isTrial()
  }
  private statusOf = (line: number, day: number) =>
    (line === FREE ? this.msg?.info : this.msg?.chargeInfo)?.find(({ key }) => key === day)?.value
  private canPay = (line: number, day: number) => line === PAID || !shortOf(getActivityLoginZeroId(line, day)?.cost ?? [])
  checkReceived = (line: number, day: number) => this.statusOf(line, day) === TAKEN
  /** Whatever it costs. */
  checkCanOpen = (line: number, day: number) => this.statusOf(line, day) === READY
  checkCanReceive = (line: number, day: number) => this.checkCanOpen(line, day) && this.canPay(line, day)
  checkCanReceiveAll = (line: number) => rowsOf(getActivityLoginZero(line)?.id).some(({ id }) => this.checkCanReceive(line, id))
  checkRed = (line: number) => (line === FREE || !this.flag) && this.checkCanReceiveAll(line)
  /** The first day that wasn't taken, from 0; the last one once all were. */
  getCurIndex(days: readonly { value: number }[]) {
    const first = days.findIndex(({ value }) => value !== TAKEN)
    return Math.min(first < 0 ? days.length : first, this.TOTAL_DAY - 1)
  }
  checkFreeGift = () => {
    const days = rowsOf(getActivityLoginZero(FREE)?.id)
    return days.length > 0 && days.every(({ id }) => this.checkReceived(FREE, id))
  }
  /** Milliseconds. */
  getLastTime = () => this.TOTAL_DAY * DAY - (DB.ins.serverTimeDB.nowServerTime - Number(ModuleMgr.settingModule.getValue(START)))
  /** It stays until its last pack is taken, and for seven days at least. */
  isShown = () => this.isRunning && !(this.checkFreeGift() && this.getLastTime() <= 0)

  getDays = (line: number) =>
    rowsOf(getActivityLoginZero(line)?.id).map(({ id: day, award: items, cost, chargeId }) => {
      const isReached = this.statusOf(line, day) !== undefined
      const row = offer({
        items,
        price: cost ?? chargeId,
        left: this.checkReceived(line, day) ? 0 : 1,
        refuse: isReached ? undefined : `第${day}天登录即可购买`,
        take: () => ModuleMgr.activityLoginZeroModule.requestZeroReward(day),
        labels: { done: cost ? '已领取' : '已购买' },
        tips: { done: '已领取该奖励' },
      })
      const isFree = line === FREE && this.checkCanReceive(line, day) // its price comes back
      return { ...row, cost: cost?.[0], state: isFree ? ('take' as const) : row.state }
    })
}
DB.ins.activityLoginZeroDB = new ActivityLoginZeroDB()
