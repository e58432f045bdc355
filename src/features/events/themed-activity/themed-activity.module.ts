import '#battle/battle.store'
import '#features/events/activity-control/activity-control.module'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepEvent, prepareFight, runningEvent, spots } from '#play'
import { DB, PC } from '#state'
import './themed-activity.messages'
import { SubjectActDB } from './themed-activity.store'
import * as tables from './themed-activity.tables'

declare module '#names' {
  interface Notices {
    SUBJECT_ACT_INFO: []
  }
  interface Modules {
    subjectActModule: SubjectActModule
  }
  interface Stores {
    subjectActDB: SubjectActDB
  }
  interface Views extends Record<(typeof pages)[number] | (typeof windows)[number], undefined> {
    /** The stage that comes next. */
    SubjectActAssistFightView: { chapterId: number; tier: number }
  }
}
const pages = [
  'SubjectActMainView',
  'SubjectActFDView',
  'SubjectActBoxView',
  'SubjectActAssistView',
  'SubjectActTaskView',
  'SubjectActShopView',
  'SubjectActLoginView',
] as const
const windows = ['SubjectActAssistRewardView', 'SubjectActBoxPreView', 'SubjectActBoxRecordView', 'SubjectActFDRecordView'] as const
mvc.later(() => import('./themed-activity.views'), PC.SUBJECT_ACT, 'SubjectActMainView', 'SubjectActLoginView')
mvc.later(() => import('./market.views'), 'SubjectActTaskView', 'SubjectActShopView')
mvc.later(() => import('./road.views'), 'SubjectActAssistView', 'SubjectActAssistFightView', 'SubjectActAssistRewardView')
mvc.later(() => import('./boxes.views'), 'SubjectActBoxView', 'SubjectActBoxPreView', 'SubjectActBoxRecordView')
mvc.later(() => import('./bags.views'), 'SubjectActFDView', 'SubjectActFDRecordView')

const db = new SubjectActDB()
DB.ins.subjectActDB = db
fights.add(BattleType.SUBJECTACT, {
  title: '助战推关',
  func: PC.SUBJECT_ACT,
  home: () => mvc.open('SubjectActAssistView'),
})

/** The tabs of a feast, by their numbers in its row. */
const tab = (n: 1 | 2 | 3 | 4 | 5 | 6, view: (typeof pages)[number], red: () => boolean) => ({
  [`feast/${n}`]: { shown: () => !!db.getCurTab()?.[`subId${n}`], red, open: () => mvc.open(view) },
})

/** A server may tell the player's new state before each answer, or only when asked. */
export class SubjectActModule extends Module {
  /** A lucky bag, until it has been shown what was in it. */
  readonly opened = new Draw<Reply<'SUBJECT_ACTIVITY_BAG_OPEN'>>(({ rewards }) => {
    GlobalFuc.showReward(rewards)
    this.requestInfo()
  })
  override init() {
    Net.cmds.on(MsgConst.S_SUBJECT_ACTIVITY_INFO, this.update)
  }
  override takeServer = keepEvent(PC.SUBJECT_ACT, db, {
    at: {
      'icon/3160': { red: () => spots.red('feast'), end: () => DB.ins.activityNewDB.endOf(PC.SUBJECT_ACT) },
      ...tab(1, 'SubjectActFDView', db.checkFDRed),
      ...tab(2, 'SubjectActBoxView', db.checkBoxRed),
      ...tab(3, 'SubjectActAssistView', () => db.checkChapterRewardAll() || db.checkChapterRed()),
      ...tab(4, 'SubjectActTaskView', db.checkTaskRewardAll),
      ...tab(5, 'SubjectActShopView', db.checkFreeGift),
      ...tab(6, 'SubjectActLoginView', db.checkLoginRewardAll),
    },
    ask: () => {
      db.updateOnceRed(false)
      this.requestInfo()
    },
    views: [...pages, ...windows, 'SubjectActAssistFightView'],
    fights: [BattleType.SUBJECTACT],
    on: ['TASK_INFO_UPDATE'],
  })
  /** Whatever comes after the end tells of nothing. */
  private readonly update = (info: Reply<'SUBJECT_ACTIVITY_INFO'>) => void (runningEvent(PC.SUBJECT_ACT) && db.know(info))
  requestInfo = () => MsgFun.subjectActivity_SubjectActivityInfo(this.update)

  requestFDReward(kind: number) {
    this.opened.ask(request(MsgFun.subjectActivity_SubjectActivityBagOpen, kind))
  }
  requestBoxSelect = (select: number) => MsgFun.subjectActivity_SubjectActivityBoxSelect(select, this.requestInfo)
  requestBoxOpen = (times: number, location: number) =>
    MsgFun.subjectActivity_SubjectActivityBoxOpen(times, location, (boxes) => db.know(boxes))
  requestReceiveChpaterReward = (chapterId: number) => MsgFun.subjectActivity_SubjectActivityChapterReward(chapterId, this.requestInfo)
  requestLoginReward = (day: number) => MsgFun.subjectActivity_SubjectActivityLoginReward(day, this.requestInfo)
  requestGiftBuy = (id: number) => MsgFun.subjectActivity_SubjectActivityGiftBuy(id, this.requestInfo)
  requestReceiveTaskReward = (id: number) => MsgFun.subjectActivity_SubjectActivityTaskReward(id, this.requestInfo)
  /** The server knows against whom: the stage that comes next. */
  toFight = () => prepareFight(BattleType.SUBJECTACT, '')
}
ModuleMgr.subjectActModule = new SubjectActModule()

/** What an entrance is called. */
export const nameOfTab = (n: number) => {
  const { subId1 = 0, subId2 = 0, subId3 = 0, subId4 = 0, subId5 = 0, subId6 = 0 } = db.getCurTab() ?? {}
  const rows = [
    ...[tables.getSubjectActivityFD(subId1), tables.getSubjectActivityBox(subId2), tables.getSubjectActivityAssist(subId3)],
    ...[tables.getSubjectActivityTask(subId4), tables.getSubjectActivityGift(subId5), tables.getSubjectActivityLogin(subId6)],
  ]
  return rows[n - 1]?.name ?? ''
}
