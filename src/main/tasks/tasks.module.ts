import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, keepFresh, spots } from '#play'
import { DB, PC, tip } from '#state'
import { DAILY, MAIN, type TaskDB, WEEKLY } from './tasks.store'
import { getTaskActiveRId } from './tasks.tables'
import './tasks.messages'

declare module '#names' {
  interface Notices {
    /** The main task is another one. */
    TASK_NEW: []
    /** A task has just been done. */
    Task_Can_Complete: [id: number]
    /** Another stage has been cleared, or a reward for stages claimed. */
    CHALLENGE_REWARD_UPDATE: []
  }
  interface Modules {
    taskModule: TaskModule
  }
  interface Stores {
    taskDB: TaskDB
  }
  interface Views {
    /** The tab to begin with; a text leaves the choice to the panel. */
    TaskMainView: number | string | undefined
  }
}
const db = () => DB.ins.taskDB
mvc.later(() => import('./tasks.views'), 'TaskMainView', PC.TASK)
for (const type of [DAILY, WEEKLY, MAIN]) spots.add(`task/${type}`, { red: () => db().checkPoint(type) })
/** Where the early guide waits, else where something is to be had. */
const open = () => mvc.open('TaskMainView', ModuleMgr.guideModule?.currInfo?.cfg ? db().taskTypes.indexOf(MAIN) : 'any')
spots.add(`icon/${PC.TASK}`, { func: PC.TASK, open, red: () => spots.red('task') })

export class TaskModule extends Module {
  /** Until the list has come anew: the same tasks sent again would be refused. */
  private isClaiming = false
  override init() {
    Net.cmds.on(MsgConst.S_TASK_INFO, (info) => db().setInfo(info))
    Net.cmds.on(MsgConst.S_TASK_COMPLETE_NOTICE, ({ id }) => {
      if (id) mvc.send('Task_Can_Complete', id)
      // Features ask for their tasks then, also where these lists don't count the deed.
      this.getTaskMainInfo(() => mvc.send('TASK_INFO_UPDATE'))
    })
  }
  private readonly lists = keepFresh({ func: PC.MISSION, ask: () => this.getTaskMainInfo(), on: ['CHAPTER_INSID', 'DAILY_RESET'] })
  override takeServer() {
    this.isClaiming = false
    MsgFun.task_TaskInfo()
    this.lists()
  }
  getTaskMainInfo = (done = () => {}) => {
    const take = (lists: Reply<'TASK_MAIN_AND_DAILY_INFO'>) => {
      db().setLists(lists)
      done()
    }
    MsgFun.taskMain_TaskMainAndDailyInfo(take, this, done)
  }

  /** All tasks of a kind that are done, at once. */
  claim(type: number, ids: number[]) {
    if (this.isClaiming) return tip('领取中，请稍后')
    this.isClaiming = true
    const end = () =>
      this.getTaskMainInfo(() => {
        this.isClaiming = false
      })
    MsgFun.taskMain_TaskRewardReceive(ids, end, this, end)
    if (type === DAILY) ModuleMgr.guideModule?.goNextStep('CLICK_TASK_SUB_ONE')
    if (type === MAIN) ModuleMgr.guideModule?.goNextStep('CLICK_MAIN_REWARD1')
  }
  open(type: number, box: number) {
    MsgFun.taskMain_TaskRewardBox(type, box, ({ type, id }) => {
      db().addBox(type, id)
      GlobalFuc.showReward(getTaskActiveRId(type, id)?.award)
    })
  }
}
ModuleMgr.taskModule = new TaskModule()
