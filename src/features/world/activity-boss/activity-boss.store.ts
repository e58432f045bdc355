import { StringUtils } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder } from '#play'
import { DB, type Item, rowsOf, valueAt } from '#state'
import { type BossAdd, getActivityAdd, getActivityBoss, getActivityRank, getActivityTask } from './activity-boss.tables'

const READY = 1
const TAKEN = 2
const short = (damage: number) => StringUtils.numberToShortString(damage)

/** Who does better against a boss, the best first, and by how much. */
export interface Favoured {
  heroes: number[]
  addAttr: Item[]
}
export const favouredBy = ({ id, addAttr }: BossAdd = { id: {}, addAttr: [] }): Favoured => ({
  heroes: Object.values(id)
    .map(({ fighterId }) => fighterId)
    .sort((a, b) => b - a),
  addAttr,
})
/** While the fight goes on. */
export const toldOf = (damage: number) => `本次伤害：${short(damage)}`
/** What a fight's result tells, `most` being the best so far: unknown once the event is over. */
export const damageNews = (damage: number, most?: number) => {
  const told = `本次伤害：${damage}`
  if (most === undefined) return { lines: [told] }
  return { lines: [told, `本期最高伤害：${Math.max(damage, most)}`], isRecord: damage > most }
}

/** Everybody fights one boss; the best single fight counts. */
export class ActBossDB {
  /** The boss who is here. */
  id = 0
  info?: Reply<'ACTIVITY_BOSS_GET_INFO'>
  taskInfo?: Reply<'ACTIVITY_BOSS_GET_TASK_LIST'>

  drop = () => {
    this.taskInfo = undefined
  }
  get funCfg() {
    return getActivityBoss(this.id)
  }
  /** He is still here. */
  actBossOpen = () => (this.info?.endTime ?? 0) > DB.ins.serverTimeDB.nowServerSecond
  get maxDamage() {
    return this.info?.maxDamage ?? 0
  }
  setInfo(info: Reply<'ACTIVITY_BOSS_GET_INFO'>) {
    this.info = info
    mvc.send('ACTBOSS_INFO')
  }
  setTasks(info: Reply<'ACTIVITY_BOSS_GET_TASK_LIST'>) {
    this.taskInfo = info
    mvc.send('ACTBOSS_TASK')
  }
  take(task: number) {
    const { taskInfo } = this
    if (taskInfo) this.setTasks({ ...taskInfo, list: taskInfo.list.map((one) => (one.key === task ? { key: task, value: TAKEN } : one)) })
  }

  get favoured() {
    return favouredBy(getActivityAdd(this.funCfg?.add ?? 0))
  }
  getTaskList = () => {
    const tasks = rowsOf(getActivityTask(this.funCfg?.task ?? 0)?.id).map(({ id, need, award, sce }) => {
      const state = valueAt(this.taskInfo?.list, id)
      const claim = () => ModuleMgr.actBossModule.getActBossTaskReward(id)
      const row = goal({ items: award, value: state, target: READY, claimed: state === TAKEN, claim, tips: { shut: '任务未达成' } })
      return { des: sce.replace('{0}', short(need)), value: this.maxDamage, target: need, ...row }
    })
    return inOrder(tasks)
  }
  getPlaces = () => rowsOf(getActivityRank(this.funCfg?.rank ?? 0)?.id)
  getRewards = () => this.getPlaces().map(({ rank, rankingReward: reward }) => ({ rank, reward }))
  actBossTaskRed = () => anyToTake(this.getTaskList())
}
