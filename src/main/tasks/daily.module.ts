/*
 * Fetches daily tasks, weekly tasks, missed rewards and day-by-day offers, puts each reply into
 * `DB.ins.taskDB` or the shared `db`, and then sends a notice. A claim that succeeds asks for its
 * list again, so the state comes from the server rather than being worked out here. Loading the
 * code also registers the store, the window for missed rewards and two spots.
 */
import { CookieUtils } from '#media'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { advertiseLast, keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import { DailyDB } from './daily.store'
import './tasks.messages'
import { DAILY, WEEKLY } from './tasks.store'

declare module '#names' {
  interface Notices {
    DAILY_INFO: [info: Reply<'TASK_DAILY_INFO'>]
    DAILY_REWARD: [reply: Reply<'TASK_DAILY_REWARD'>]
    UPDATE_WEEKTASK_INFO: []
    WEEK_TASK_REWARD: [reply: Reply<'TASK_WEEKLY_REWARD'>]
    TASK_FIND: [list: Reply<'FIND_REWARD_INFO'>['list']]
    AMASSDAY_INFO_UPDATE: []
  }
  interface Modules {
    dailyModule: DailyModule
  }
  interface Stores {
    dailyDB: DailyDB
  }
  interface Views {
    FindRewardView: undefined
  }
}
const DAILY_TASKS = 22
const FIND = 128
const WEEKLY_TASKS = 417
const DAY = 86_400_000
const db = new DailyDB()
DB.ins.dailyDB = db
mvc.later(() => import('./missed.views'), 'FindRewardView')
// Shown and red depend on the same list, so the entry goes away once nothing is missed.
spots.add('task/1/find', { func: FIND, shown: () => db.findRed, red: () => db.findRed, open: () => mvc.open('FindRewardView') })
/** For tables that list no icon for all tasks. */
spots.add('icon/145', {
  open: () => spots.open(`icon/${PC.TASK}`),
  red: () => (DB.ins.isOpenFunc(DAILY_TASKS) && db.checkRedPointDaily()) || spots.red('task/1/find') || db.checkRedPointWeekTask(),
})

/** Offers that run for some days, and rewards that were missed. */
export class DailyModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_SERIAL_CHARGE_INFO, (info) => {
      db.amassInfo.set(info.type, info)
      // Each type is answered separately. The flag falls with the first offer not yet bought
      // today, so one window opens however many replies follow; an offer already bought leaves the
      // flag up for the next reply.
      if (db.isTodayFirst && !info.todayBuy) {
        db.isTodayFirst = false
        advertiseLast(PC.AMASSDAY, () => mvc.open('AmassDayView'))
      }
      mvc.send('AMASSDAY_INFO_UPDATE')
    })
    mvc.on('View_onOpen', ({ target }) => void (target.name === 'mainMenuView' && this.greet()))
  }
  override takeServer = keepFresh(
    { func: DAILY_TASKS, ask: () => this.askDailyInfo() },
    { func: FIND, ask: () => this.askFindInfo() },
    { func: WEEKLY_TASKS, ask: () => this.askWeekTaskInfo() },
    { func: PC.AMASSDAY, ask: () => mvc.getView('AmassDayView')?.isOpen && this.askAmassDays() }, // midnight brings the next pack
  )
  askDailyInfo = () =>
    MsgFun.task_TaskDailyInfo((info) => {
      // Stored before the notice goes out, so a listener that reads the store finds the new list.
      DB.ins.taskDB.setList(DAILY, info)
      mvc.send('DAILY_INFO', info)
    })
  /** Opens a chest of the day's tasks. */
  getDailyReward = (type: number, box: number) =>
    MsgFun.task_TaskDailyReward(type, box, (reply) => {
      mvc.send('DAILY_REWARD', reply)
      this.askDailyInfo()
    })
  askWeekTaskInfo = () =>
    MsgFun.task_TaskWeeklyInfo((info) => {
      DB.ins.taskDB.setList(WEEKLY, info)
      mvc.send('UPDATE_WEEKTASK_INFO')
    })
  getWeekTaskReward = (type: number, box: number) =>
    MsgFun.task_TaskWeeklyReward(type, box, (reply) => {
      mvc.send('WEEK_TASK_REWARD', reply)
      this.askWeekTaskInfo()
    })
  askFindInfo = () =>
    MsgFun.task_FindRewardInfo(({ list }) => {
      db.missed = list
      mvc.send('TASK_FIND', list)
    })
  /** Of a task, in part or whole, for so many days. */
  getFindReward(task: number, way: number, times: number) {
    const take = () => {
      // Drops the task at once, without waiting for the fresh list: with keys 3 and 5 missed,
      // taking 3 leaves 5, and `findRed` stays true.
      db.missed = db.missed.filter(({ key }) => key !== task)
      mvc.send('TASK_FIND', db.missed)
      this.askFindInfo()
    }
    MsgFun.task_FindRewardGet(task, way, times, take, this, this.askFindInfo)
  }

  getAmassDayInfo(type: number) {
    if (DB.ins.isOpenFunc(PC.AMASSDAY)) MsgFun.serialCharge_SerialChargeInfo(type)
  }
  requestAmassdayMsg() {
    if (!DB.ins.isOpenFunc(PC.AMASSDAY)) return
    // Must be set before asking, since the reply handler reads it. `askAmassDays` alone doesn't
    // raise it, so a mere refresh doesn't call for the window.
    db.isTodayFirst = true
    this.askAmassDays()
  }
  askAmassDays() {
    for (const type of db.amassType) this.getAmassDayInfo(type)
  }
  /** Once a day, when the player comes to the main screen. */
  private greet() {
    const { playerInfo, serverTimeDB } = DB.ins
    // The player's id is part of the name, so two roles on one device are greeted separately. The
    // day is made a string for the strict comparison below.
    const [name, day] = [`amass${playerInfo.playerId}`, String(serverTimeDB.getNowDayTime())]
    if (!DB.ins.showActivity() || !DB.ins.isOpenFunc(PC.AMASSDAY) || CookieUtils.getCookie(name) === day) return
    // Written only after all checks have passed: if the offers open later in the day, the greeting
    // is still due.
    CookieUtils.SetCookie(name, day, DAY)
    this.requestAmassdayMsg()
  }
}
ModuleMgr.dailyModule = new DailyModule()
