/*
 * Sets up sample tables and a fake server, and exports functions that open the task panels and
 * return their containers. Sample rows and server lists share their ids, so the store can join
 * them as it does in play. State is put in place before a panel opens, so its first draw has
 * something to show.
 */
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { items, sampleRows } from '#samples'
import { DB } from '#state'
import { VOUCHERS } from '#state/vouchers'
import './stage-rewards.module'
import * as stages from './stage-rewards.views'
import './daily.module'
import * as missed from './missed.views'
import './tasks.module'
import { TaskMainView as View } from './tasks.views'

// The modules register these views for later import; registering the classes here lets getView
// find them right after open.
mvc.reg(View, ...Object.values(stages), ...Object.values(missed))
const kinds = [1, 2, 3]
const task = (type: number, i: number) => ({
  type,
  name: i % 3 ? '参与三次军团试炼' : '在竞技场中挑战其他主公九十九次',
  award: items.slice(i * 2, i * 2 + 2 + (i % 3)),
  activity: type < 3 ? 20 : 0,
  num: 9999,
  taskType: 108,
  jumpId: 1,
})
const ids = Array.from({ length: 9 }, (_, i) => i)
/**
 * Ids are the kind times 1000 plus an index: 1000 to 1008 daily, 2000 to 2008 weekly, 3000 to 3008
 * main.
 */
const rows = kinds.flatMap((type) => ids.map((i) => [type * 1000 + i, task(type, i)] as const))
sampleRows({
  factors: { 12800: { value: '10' } },
  functionOpen: { 128: { name: '奖励找回' } },
  task: Object.fromEntries([...rows, ...ids.map((i) => [5000 + i, { ...task(5, i), name: `通关${i + 1}个主线关卡`, num: i + 1 }])]),
  taskTypeNew: { 108: { count: 0 } },
  taskActiveR: Object.fromEntries(
    [1, 2].map((type) => [
      type,
      {
        id: Object.fromEntries(
          [20, 40, 60, 80, 100].map((need, i) => [
            i + 1,
            { need, award: [...items.slice(i, i + 3), ...(i > 2 ? [{ id: VOUCHERS[0], num: i }] : [])] },
          ]),
        ),
      },
    ]),
  ),
})
/**
 * Index 1 reaches the target of 9999 and can be claimed, index 5 reaches it and is claimed
 * already, the rest fall short; index 8 has 8888.
 */
const listOf = (type: number) =>
  ids.map((i) => ({ key: type * 1000 + i, value: i % 4 === 1 ? 9999 : i * 1111, valueStr: i === 5 ? '1' : '' }))
/**
 * With 70 points the daily chests at 20, 40 and 60 are reached and the first is taken, which
 * leaves two to claim.
 */
const lists = {
  dailyTaskList: listOf(1),
  weekTaskList: listOf(2),
  mainTaskList: listOf(3),
  dailyReward: [1],
  dailyPoint: 70,
  weekReward: [],
  weekPoint: 30,
}
const yesterday = { list: [1000, 1001, 1002, 1004].map((key, i) => ({ key, value: 1 + (i % 3) })) }
server.answer = (sender) => (sender.startsWith('task_Find') ? yesterday : lists)

const show = (tab: number) => () => {
  DB.ins.taskDB.setLists(lists)
  mvc.open('TaskMainView', tab)
  return mvc.getView('TaskMainView')!.container!
}
export const MissedRewards = () => {
  mvc.open('FindRewardView')
  return mvc.getView('FindRewardView')!.container!
}
export const TaskDaily = () => {
  ModuleMgr.dailyModule.askFindInfo()
  return show(0)()
}
export const TaskStory = show(2)

const showStages = (name: 'ChallangeProcessView' | 'ChallengePrimeView') => () => {
  const { taskDB } = DB.ins
  // Reward 5000 is claimed and two stages are cleared, so 5001 can be taken and 5002 is still out
  // of reach.
  taskDB.passRewardInfo = [5000]
  taskDB.taskInfo.insNum = 2
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const StageRewards = showStages('ChallangeProcessView')
export const FirstStageRewards = showStages('ChallengePrimeView')
