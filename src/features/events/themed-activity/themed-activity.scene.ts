import { pass } from '#base'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { npcNew } from '#realm/tables/battle/npcNew'
import { charge } from '#realm/tables/charge'
import * as feast from '#realm/tables/events/subjectActivity'
import { taskTypeNew } from '#realm/tables/events/taskTypeNew'
import { fighter } from '#realm/tables/fighter'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import '#realm/tables/main/idle'
import '#main/tasks/tasks.store'
import './themed-activity.module'
import * as bags from './bags.views'
import * as boxes from './boxes.views'
import * as market from './market.views'
import * as road from './road.views'
import * as views from './themed-activity.views'

mvc.reg(...[bags, boxes, market, road, views].flatMap((all) => Object.values(all)))
const { subjectActivity, subjectActivityFD, subjectActivityFDLib, subjectActivityBox, subjectActivityBoxLib } = feast
const { subjectActivityAssist, subjectActivityAssistC, subjectActivityTask, subjectActivityGift, subjectActivityLogin } = feast
sampleRows({
  subjectActivity,
  subjectActivityFD,
  subjectActivityFDLib,
  subjectActivityBox,
  subjectActivityBoxLib,
  subjectActivityAssist,
  subjectActivityAssistC,
  subjectActivityTask,
  subjectActivityGift,
  subjectActivityLogin,
  activityControl,
  battle,
  charge,
  fighter,
  functionOpen,
  itemNew,
  monsterNew,
  npcNew,
  taskTypeNew,
})
const BOATS = 1
const SNOW = 2
const now = DB.ins.serverTimeDB.nowServerSecond
const pair = (key: number, value: number) => ({ key, value, valueStr: '' })
const stateOf = (theme: number) => ({
  luckyBagRecord: Array.from({ length: 12 }, (_, i) => `${1 + (i % 4)}_${1 + (i % 8)}_${now - 999 * i}`),
  boxSelectId: 2,
  boxSubRewardTimes: [],
  boxRecord: [] as string[],
  boxLocationValue: [pair(3, 5), pair(8, 1), pair(14, 9), pair(17, 12)],
  assistChapterReward: [5 * theme - 4],
  assistChapterThrough: pair(5 * theme - 2, 1),
  taskSchedule: [pair(1, 1), pair(2, 1), pair(3, 9), pair(11, 5), pair(16, 1234)],
  taskReward: [1],
  buyGiftTimes: [pair(3, 2), pair(5, 1)],
  loginRewards: [1, 2],
})
const db = DB.ins.subjectActDB
db.getLoginDay = () => 3
DB.ins.bagDB.getItemNumById = () => 88
const open = <N extends keyof Views>(theme: number, name: N, param?: Views[N]) => {
  DB.ins.activityNewDB.actInfo.set(PC.SUBJECT_ACT, 1000 * 3160) // the run that is open now, whatever its theme
  DB.ins.functionIds.push(PC.SUBJECT_ACT)
  set(db, { id: theme, info: stateOf(theme) })
  server.answer = (sender) => (sender.startsWith('subjectActivity') ? { ...stateOf(theme) } : {})
  mvc.open(name as 'SubjectActMainView', param as undefined)
  return mvc.getView(name)!
}
const show =
  <N extends keyof Views>(theme: number, name: N, param?: Views[N]) =>
  () =>
    open(theme, name, param).container!
export const ThemeBoats = show(BOATS, 'SubjectActMainView')
export const ThemeSnow = show(SNOW, 'SubjectActMainView')
export const RoadOnWater = show(BOATS, 'SubjectActAssistView')
export const RoadInSnow = show(SNOW, 'SubjectActAssistView')
export const RoadFight = show(BOATS, 'SubjectActAssistFightView', { chapterId: 3, tier: 2 })
export const RoadRewards = show(BOATS, 'SubjectActAssistRewardView')
export const Boxes = show(BOATS, 'SubjectActBoxView')
export const BoxOpens = () => {
  const ui = Boxes()
  pass(200)
  db.know({ boxLocationValue: [...stateOf(BOATS).boxLocationValue, pair(12, 3)] })
  return ui
}
export const BoxPreview = show(BOATS, 'SubjectActBoxPreView')
export const NoBoxRecord = show(BOATS, 'SubjectActBoxRecordView')
export const BagRecord = show(SNOW, 'SubjectActFDRecordView')
export const LuckyBags = show(SNOW, 'SubjectActFDView')
export const BagOpens = () => {
  const { ui } = open(SNOW, 'SubjectActFDView') as bags.SubjectActFDView
  server.answer = () => ({ subId: 3, rewards: [] })
  ui.btnOK.tap()
  return ui
}
export const LoginDays = show(BOATS, 'SubjectActLoginView')
export const LoginDaysSnow = show(SNOW, 'SubjectActLoginView')
export const FeastTasks = show(BOATS, 'SubjectActTaskView')
export const FeastShop = show(SNOW, 'SubjectActShopView')
