import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { set } from '#set'
import { DB } from '#state'
import type { Gift } from './weekend-reward.layout'
import { weekendAwardRows } from './weekend-reward.tables'

/** By the status that the server tells; it lists no gift whose day is still to come. */
const STATES = ['take', 'done', 'late'] as const
type State = (typeof STATES)[number] | 'later'
const DAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/** A gift for each of a few days of the week, to be had on that day alone. */
export class WeekendRewardDB {
  msg?: Reply<'WEEKEND_INFO'>

  setInfo(msg?: Reply<'WEEKEND_INFO'>) {
    this.msg = msg
    mvc.send('WEEKEND_REWARD_INFO')
  }
  responseReward({ id, keyValue: { value, valueStr } }: Reply<'WEEKEND_REWARD'>) {
    const gift = this.msg?.keyValue.find(({ key }) => key === id)
    if (gift) set(gift, { value, valueStr })
    mvc.send('WEEKEND_REWARD_INFO')
  }
  /** The days that have one, Sunday as 0. */
  getTimes = () => weekendAwardRows().map(({ time }) => time % 7)
  /** Whether today has one. */
  isOpen = () => this.getTimes().includes(DB.ins.serverTimeDB.getNowDay())
  private stateOf(id: number): State {
    const status = this.msg?.keyValue.find(({ key }) => key === id)?.value
    return STATES[status ?? -1] ?? 'later'
  }
  canReceiveReward = (id: number) => this.stateOf(id) === 'take'
  isReceived = (id: number) => this.stateOf(id) === 'done'
  isOverdue = (id: number) => this.stateOf(id) === 'late'
  /** Its day is still to come. */
  isCanNotReceive = (id: number) => !!this.msg && this.stateOf(id) === 'later'
  getShowTabList = () =>
    weekendAwardRows().map(
      ({ id, time, award, icon }): Gift => ({
        day: DAYS[time % 7]!,
        items: award,
        icon,
        state: this.stateOf(id),
        tap: () => ModuleMgr.weekendRewardModule.requestReward(id),
      }),
    )
  checkRed = () => this.getShowTabList().some(({ state }) => state === 'take')
}
DB.ins.weekendRewardDB = new WeekendRewardDB()
