import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, offer, runningEvent } from '#play'
import { set } from '#set'
import { DB, PC, rowsOf, valueAt } from '#state'
import { getCelebration, getCelebrationTask } from './seven-day-tasks.tables'

/** A task's pair in its day's list. */
const READY = 1
const CLAIMED = 2
const PACK = 0
/** A task that can only be done on its own day. */
const THAT_DAY = 1381
/** Of the jump that leads to payments. */
const TO_PAY = 3601
const JADE = 2
/** The group of tasks whose own one isn't among the day's. */
const OTHERS = { id: -1, name: '待定' }
const DAY = 86_400
const BY_DAY = 1
type Info = Reply<'CELEBRATION_INFO'>

/** Seven days, one after the other, with tasks and packs of their own. Each brings points, and points bring prizes. */
export class CelebrationDB {
  /** The event's row. */
  id = 0
  info?: Info
  /** The day that the player looks at; 0: the last one that has come. */
  curSubId = 0

  get tab() {
    return getCelebration(this.id)
  }
  setInfo(info?: Info) {
    this.info = info
    mvc.send('UPDATE_CELEBRATION_INFO')
  }
  drop = () => {
    this.curSubId = 0
  }
  /** The number of the event's first day, and of today: those of the server's calendar, if the event goes by it. */
  private get calendar() {
    const { activityNewDB, serverTimeDB } = DB.ins
    const { openType, openTime = 1 } = runningEvent(PC.CELEBRATION) ?? {}
    if (openType === BY_DAY) return { first: Number(openTime), today: serverTimeDB.getNowDayTime() }
    const begun = activityNewDB.getOpenTime(openType, openTime)
    return { first: 1, today: 1 + Math.floor((serverTimeDB.nowServerSecond - begun) / DAY) }
  }
  getDays() {
    const { first, today } = this.calendar
    const days = rowsOf(this.tab?.subDay).map((row) => {
      const day = first + row.id - 1
      const isOther = (task: number) => !row.tagName.some(({ id }) => id === getCelebrationTask(task)?.belong)
      const tagName = row.contain.some(isOther) ? [...row.tagName, OTHERS] : row.tagName
      return { ...row, tagName, day, isOpen: day <= today, isNext: day === today + 1, isOver: day < today }
    })
    const last = days.findLast(({ isOpen }) => isOpen)?.id
    return days.map((day) => ({ ...day, isShown: day.id === (this.curSubId || last) }))
  }
  getTasks = ({ id: day, tagName, contain, isOpen, isOver }: ReturnType<CelebrationDB['getDays']>[number], tag?: number) => {
    const { info } = this
    if (!isOpen || !info) return []
    const states = info.subData.find(({ subId }) => subId === day)?.subIdInfo
    const rows = contain.flatMap((task) => getCelebrationTask(task) ?? [])
    const groupOf = (belong: number) => (tagName.some(({ id }) => id === belong) ? belong : OTHERS.id)
    const shown = rows.filter(({ belong, jumpId }) => (!tag || groupOf(belong) === tag) && (jumpId !== TO_PAY || DB.ins.showActivity()))
    const tasks = shown.map(({ taskId: id, taskType, desc: des, reward: items, num, buyInfo: [price = 0, limit = 1] = [], jumpId }) => {
      const done = valueAt(info.taskInfo, id)
      const state = valueAt(states, id)
      const take = () => ModuleMgr.celebrationModule.taskComplete(id, taskType, day)
      if (taskType === PACK) {
        const cost = price ? { id: JADE, num: price } : undefined
        const row = offer({ items, left: limit - done, price: cost && [cost], take })
        return { id, des, value: done, target: limit, cost, ...row }
      }
      const isLate = taskType === THAT_DAY && isOver
      const row = goal({
        items,
        value: state === READY ? 1 : 0,
        target: 1,
        claimed: state === CLAIMED,
        claim: take,
        ...(isLate ? { labels: { shut: '已过期' }, tips: { shut: '只可在当日完成' } } : { way: jumpId, from: ['SevenDayTaskMainView'] }),
      })
      return { id, des, value: Math.min(done, num), target: num, ...row }
    })
    return inOrder(tasks.sort((a, b) => a.id - b.id))
  }
  getPoints = () =>
    (this.tab?.pointReward ?? []).map(({ point, id, num }) => ({
      need: point,
      tips: `目标积分达到${point}，可领取奖励`,
      ...goal({
        items: [{ id, num }],
        value: this.info?.score ?? 0,
        target: point,
        claimed: !!this.info?.accScoreInfo.includes(point),
        claim: () => ModuleMgr.celebrationModule.getPointReward(point),
      }),
    }))
  /** Without a day: whether anything at all waits. */
  stateRed = (day?: number) => {
    if (!this.info) return false
    if (!day && anyToTake(this.getPoints())) return true
    return this.getDays().some((one) => (!day || one.id === day) && anyToTake(this.getTasks(one)))
  }

  taskCompBack({ subDayId, taskId, score }: Reply<'CELEBRATION_DRAW_REWARD'>) {
    const task = this.info?.subData.find(({ subId }) => subId === subDayId)?.subIdInfo.find(({ key }) => key === taskId)
    if (task) task.value = CLAIMED
    this.setScore(score)
  }
  taskBuyBack({ taskId, score }: Reply<'CELEBRATION_BUY_GIFT'>) {
    const task = this.info?.taskInfo.find(({ key }) => key === taskId)
    if (task) task.value++
    else this.info?.taskInfo.push({ key: taskId, value: 1 })
    this.setScore(score)
  }
  private setScore(score: number) {
    if (this.info) set(this.info, { score })
    mvc.send('CELEBRATION_TASK_COMPLETE')
  }
  pointRewardBack(point: number) {
    this.info?.accScoreInfo.push(point)
    mvc.send('CELEBRATION_POINT_REWARD')
  }
}
DB.ins.celebrationDB = new CelebrationDB()
