import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, getFighter, goal, inOrder } from '#play'
import { DB, factorNumbers, factorText, PC, Str2Object } from '#state'
import { getHeroAccomplish } from './hero-tasks.tables'

/** Factors: the days on which the tasks are offered, and the hero whom they bring. */
const DAYS = 39100
const HERO = 39101
const DAY = 86_400
const DONE = 1
const CLAIMED = 2
export const TASK = 0
export const FIGHTER = 1

/** Tasks of a server's first days. Whoever has fulfilled them all wins a hero, also when the days are over. */
export class LimitTaskDB {
  startTime = 0
  endTime = 0
  taskInfo: Reply<'HERO_ACCOMPLISH_INFO'>['data'] = []
  /** The hero has been taken. */
  isGetFighter = 0

  setInfo({ data, fightReward }: Reply<'HERO_ACCOMPLISH_INFO'>) {
    this.taskInfo = data
    this.isGetFighter = fightReward
    mvc.send('LIMIT_TASK_INFO')
  }
  setTask({ data, fightReward }: Reply<'HERO_ACCOMPLISH_REWARD'>) {
    this.setInfo({ data: this.taskInfo.map((one) => (one.key === data.key ? data : one)), fightReward })
  }
  /** They count from the server's first second. */
  initTime() {
    const [startDay = 0, endDay = 0] = factorNumbers(DAYS)
    const { serverOpenTime } = DB.ins.serverTimeDB
    this.startTime = serverOpenTime + DAY * (startDay - 1)
    this.endTime = serverOpenTime + DAY * endDay
  }
  private get now() {
    return DB.ins.serverTimeDB.nowServerSecond
  }
  isOpen = () => DB.ins.isOpenFunc(PC.LIMIT_TASK) && this.startTime <= this.now && this.now <= this.endTime
  isEnd = () => this.endTime > 0 && this.now >= this.endTime
  getLastTime = () => this.endTime - this.now

  getTasks = () =>
    inOrder(
      this.taskInfo.flatMap(({ key: id, value, valueStr }) => {
        const row = getHeroAccomplish(id)
        if (!row) return []
        const { des, para: target, reward: items, jumpId } = row
        const state = Number(valueStr)
        const isReady = state === DONE && value >= target
        const claim = () => ModuleMgr.limitTaskModule.sendGetAward(TASK, id)
        const ahead = this.isEnd()
          ? { labels: { shut: '已过期' }, tips: { shut: '活动已结束' } }
          : { way: jumpId, from: ['LimitTaskView'] as const }
        const task = goal({ items, value: Number(isReady), target: 1, claimed: state === CLAIMED, claim, ...ahead })
        return { id, des, value: Math.min(value, target), target, ...task }
      }),
    )
  /** The great prize. */
  getHero() {
    const { id = 0 } = Str2Object.getRewardByStr(factorText(HERO)) ?? {}
    const tasks = this.getTasks()
    const value = tasks.filter(({ state }) => state === 'done').length
    const claim = () => ModuleMgr.limitTaskModule.sendGetAward(FIGHTER, id)
    const row = goal({
      items: [{ id, num: 1 }],
      value,
      target: Math.max(1, tasks.length),
      claimed: !!this.isGetFighter,
      claim,
      labels: { take: '领取名将', shut: '领取名将' },
      tips: { shut: '领取全部任务奖励后，可得此名将' },
    })
    return { ...row, hero: getFighter(id), value, target: tasks.length }
  }
  /** Whether a task's prize waits. */
  checkAllTaskGet = () => anyToTake(this.getTasks())
  /** Whether all are done, claimed or not. */
  isFinishAllTask() {
    const isDone = ({ key, value, valueStr }: (typeof this.taskInfo)[number]) =>
      Number(valueStr) >= DONE && value >= (getHeroAccomplish(key)?.para ?? 0)
    return this.taskInfo.length > 0 && this.taskInfo.every(isDone)
  }
  isGetAllTask = () => this.getTasks().every(({ state }) => state === 'done')
  checkRedpoint = () => anyToTake([...this.getTasks(), this.getHero()])
  /** Once the days are over, only what has been earned is still to be had. */
  isShow = () => {
    if (!this.taskInfo.length) return false
    if (this.isEnd()) return this.checkAllTaskGet() || (this.isGetAllTask() && !this.isGetFighter)
    return this.isOpen() && !(this.isGetFighter && this.isGetAllTask())
  }
}
DB.ins.limitTaskDB = new LimitTaskDB()
