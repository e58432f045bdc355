import { StringUtils } from '#base'
import type { Chest } from '#cells/goals.layout'
import { THE_END } from '#main/campaign/campaign.store'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, isSold, type Row } from '#play'
import { DB, getMainIns, mainInsRows, PC } from '#state'
import { progress } from '#state/progress'
import { VOUCHERS } from '#state/vouchers'
import { getTask, getTaskActiveR, getTaskTypeNew, type TaskRow, taskRows } from './tasks.tables'

type Info = Reply<'TASK_INFO'>
type Lists = Reply<'TASK_MAIN_AND_DAILY_INFO'>
type Alone = Reply<'TASK_DAILY_INFO'>
type Progress = Lists['mainTaskList'][number]
export const DAILY = 1
export const WEEKLY = 2
export const MAIN = 3
const STAGES = 5

export interface TaskLine extends Row {
  id: number
  name: string
  activity: number
  value: number
  target: number
}

export type StageReward = Omit<TaskLine, 'activity'>

/** The main task, which leads through the game, and the lists from which the player chooses. */
export class TaskDB {
  /** `data`: what the server said last. `step`: of the guide. `insNum`: main stages cleared. */
  readonly taskInfo = { taskId: 0, step: 0, insNum: 0, data: undefined as Info | undefined }
  /** No guide shows while it is set. */
  canJumpNewGuide = false
  /** The last stage cleared before the present one. */
  oldChapter?: number
  readonly taskTypes = [DAILY, WEEKLY, MAIN]
  /** What the server lists, by function. */
  taskMainInfo?: Record<number, Progress[]>
  /** Claimed rewards for stages cleared; nothing until they are known. */
  passRewardInfo?: number[]
  private lists?: Lists

  setInfo(data: Info) {
    const { taskInfo } = this
    const before = taskInfo.data
    const { id, guideId } = data
    // Some servers name the end in place of the last stage.
    const chapter = data.chapter === THE_END ? (mainInsRows().findLast(({ insId }) => insId < THE_END)?.insId ?? 0) : data.chapter
    const nextMainInsId = chapter > 0 && data.nextMainInsId <= 0 ? THE_END : data.nextMainInsId
    if (before && before.chapter !== chapter) this.oldChapter = before.chapter
    const isNew = before?.id !== id
    Object.assign(taskInfo, {
      taskId: id,
      step: guideId,
      insNum: getMainIns(chapter)?.insNum ?? 0,
      data: { ...data, chapter, nextMainInsId },
    })
    if (before?.chapter !== chapter) for (const notice of ['CHAPTER_INSID', 'CHALLENGE_REWARD_UPDATE'] as const) mvc.send(notice)
    mvc.send('TASK_INFO_UPDATE')
    if (isNew) mvc.send('TASK_NEW')
  }
  setLists(lists: Lists) {
    const isNew = JSON.stringify(lists) !== JSON.stringify(this.lists)
    this.lists = { ...lists }
    this.taskMainInfo = { [PC.MISSION]: [...lists.dailyTaskList, ...lists.weekTaskList, ...lists.mainTaskList] }
    if (isNew) mvc.send('TASK_INFO_UPDATE') // other features ask for their tasks then, but not whenever somebody looks at these
  }
  /** The day's or the week's tasks alone; the others stay as they are. */
  setList(type: number, { list, point, rewards }: Alone) {
    const none = { dailyTaskList: [], dailyReward: [], dailyPoint: 0, weekTaskList: [], weekReward: [], weekPoint: 0, mainTaskList: [] }
    const now =
      type === DAILY
        ? { dailyTaskList: list, dailyReward: rewards, dailyPoint: point }
        : { weekTaskList: list, weekReward: rewards, weekPoint: point }
    this.setLists({ ...(this.lists ?? none), ...now })
  }

  // The story.
  get chapter() {
    return this.taskInfo.data?.chapter ?? 0
  }
  /** The last stage of each chapter. */
  get chapterHashMap() {
    return new Map(mainInsRows().map((row) => [row.chapter, row]))
  }
  /** Rewards for stages cleared. */
  get mainTask() {
    return taskRows().filter(({ type }) => type === STAGES)
  }

  getStageRewards = (): StageReward[] =>
    this.mainTask.map(({ id, name, num, award, jumpId }) => {
      const value = this.taskInfo.insNum
      const claimed = !!this.passRewardInfo?.includes(id)
      const claim = () => {
        ModuleMgr.mainMenuModule.getPassReward([id])
        ModuleMgr.guideModule?.goNextStep('CLICK_GAMEOVER_ITEM1')
        if (num === 1) mvc.getView('ChallangeProcessView')?.close()
      }
      const from = ['ChallangeProcessView', 'ChallengePrimeView'] as const
      return { id, name, value, target: num, ...goal({ items: award, value, target: num, claimed, claim, way: jumpId, from }) }
    })

  // Tasks by kind.
  getTaskSocre = (type: number) => (type === DAILY ? this.lists?.dailyPoint : type === WEEKLY ? this.lists?.weekPoint : 0) ?? 0
  getTaskRewardList = (type: number) => (type === DAILY ? this.lists?.dailyReward : type === WEEKLY ? this.lists?.weekReward : []) ?? []
  /** How far a task has come. Of some the target is a place in a ranking: 3 is better than 10, and 0 is none. */
  getTaskState(taskType: number, value: number, num: number, need = 0) {
    const cfg = getTaskTypeNew(taskType)
    const target = need || num
    const isPlace = cfg?.count === 1
    const isDone = isPlace ? value > 0 && value <= target : value >= target
    const shown = isPlace ? { value: Number(isDone), target: 1 } : { value, target }
    return { cfg, str: StringUtils.formate(cfg?.requirement, null, num, target), isDone, ...shown }
  }
  private isListed = ({ level = 0, days = 0 }: TaskRow) => level <= DB.ins.playerInfo.level && days <= DB.ins.serverTimeDB.getNowDayTime()
  /** What can be claimed first, then what is to be done, what is over last; each in the server's order. */
  getTaskList = (type: number): TaskLine[] => {
    const listed = (this.taskMainInfo?.[PC.MISSION] ?? []).flatMap((one) => {
      const row = getTask(one.key)
      if (row?.type !== type || !this.isListed(row)) return []
      const state = this.getTaskState(row.taskType, one.value, row.num, row.need)
      return { one, row, state, claimed: Number(one.valueStr) > 0 }
    })
    const done = listed.filter(({ state, claimed }) => state.isDone && !claimed).map(({ one }) => one.key)
    const rows = listed.map(({ one, row, state, claimed }) => {
      const { value, target, isDone } = state
      const { name, award, activity = 0, jumpId } = row
      const claim = () => ModuleMgr.taskModule.claim(type, done)
      const labels = { take: done.length > 1 ? '一键领取' : '领 取' }
      return {
        id: one.key,
        name,
        activity,
        ...goal({ items: award, value: Number(isDone), target: 1, claimed, claim, way: jumpId, from: ['TaskMainView'], labels }),
        value,
        target,
      }
    })
    return inOrder(rows)
  }
  /** The next thing to do in the story; nothing once all of it is done. */
  get nextMain() {
    return this.getTaskList(MAIN).find(({ state }) => state !== 'done')
  }
  /** The chests that activity points open. */
  getChests = (type: number): Chest[] => {
    const [score, taken] = [this.getTaskSocre(type), this.getTaskRewardList(type)]
    return Object.entries(getTaskActiveR(type)?.id ?? {}).map(([box, { need, award }]) => ({
      need,
      ribbon: isSold() && award.some(({ id }) => VOUCHERS.some((voucher) => voucher === id)) ? '送代金券' : '',
      tips: `活跃值达到${need}后，可领取奖励(<font color='${score >= need ? '#116a00' : '#d4383b'}'>${score}</font>/${need})`,
      ...goal({
        items: award,
        value: score,
        target: need,
        claimed: taken.includes(Number(box)),
        claim: () => ModuleMgr.taskModule.open(type, Number(box)),
      }),
    }))
  }
  checkPoint = (type: number) => anyToTake(this.getTaskList(type)) || anyToTake(this.getChests(type))
  /** The tab to begin with: the first that has something; the last, if all have. */
  get firstToTake() {
    const red = this.taskTypes.map(this.checkPoint)
    return red.every(Boolean) ? red.length - 1 : Math.max(0, red.indexOf(true))
  }
  addBox(type: number, box: number) {
    const taken = this.getTaskRewardList(type)
    if (!taken.includes(box)) taken.push(box)
    mvc.send('TASK_INFO_UPDATE')
  }
}

const db = new TaskDB()
DB.ins.taskDB = db
Object.assign(progress, {
  chapter: () => db.taskInfo.data?.chapter,
  nextStage: () => db.taskInfo.data?.nextMainInsId,
  task: () => db.taskInfo.taskId,
  claimedPreviews: () => db.taskInfo.data?.previewReward,
} satisfies typeof progress)
