/*
 * Tests the trial from its tables up to the open board, against a fake server and a clock moved on
 * by hand with `pass`. The three tests cover levels of damage, tasks and packs, and the board with
 * its light. They share one `db`, so info is put back and fetched again before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { set } from '#set'
import { DB, PC, setTabDatas } from '#state'
import './new-hero.module'
import type { NewFighterActServerView } from './new-hero.views'

const SEED = 8
const HERO = 501
const DAY = 86_400
const thing = (id: number) => ({ reward: [{ id, num: 1 }] })
// The rows lead to each other: event 11 names trial 1 by `fighterBattle`, and the ids in that row
// name the rest. Three places (1, 2 and the hero's 10) with two prices are enough to reach the
// price that repeats.
setTabDatas({
  activityControl: { 7: { mainId: 11, funcId: PC.NEWFIGHTER_ACT } },
  fighterActivity: { 11: { activityName: '', fighterBattle: 1 } },
  newFighterActivity: {
    1: { presentId: 1, dailyRewardId: 1, taskId: 1, giftId: 1, rankId: 1, presentCost: [0, 2].map((num) => ({ id: SEED, num })) },
  },
  newFighterActivityPresent: { 1: { pic: '', subId: { 1: thing(5), 2: thing(6), 10: thing(HERO) } } },
  newFighterActivityReward: {
    1: { harm: { 100: { harmLv: 1, reward: [] }, 500: { harmLv: 2, reward: [] }, 900: { harmLv: 3, reward: [] } } },
  },
  newFighterActivityGift: { 1: { subId: { 1: { name: '', chargeId: 50, ...thing(5) } } } },
  newFighterActivityTask: { 1: { subId: { 1: { sce: '招募{1}次', num: 3, ...thing(5) }, 2: { sce: '登录{1}天', num: 1, ...thing(5) } } } },
  charge: { 50: { rmb: 600 } },
})
const now = 10 * DAY
Object.assign(DB.ins, { activityConfigDB: { getSerialId: () => 7 }, serverTimeDB: { nowServerSecond: now } })
const info = { activityId: 7, endTime: now + 3 * DAY, buyGift: [] as number[], present: [] as number[], maxDamege: 500 }
const tasks = [
  { taskId: 1, status: 0, nowNum: 3 },
  { taskId: 2, status: 1, nowNum: 1 },
]
let won = 2
// Answers by how the sender's name ends. A draw wins whatever `won` holds at that moment; other
// requests get back the task id they sent.
server.answer = (sender, [, id]) => {
  if (sender.endsWith('GetInfo')) return info
  if (sender.endsWith('TaskList')) return { task: tasks }
  return sender.endsWith('Draw') ? { id: won, rewards: [{ type: 2, id: 6, num: 1, extra: 0 }] } : { taskId: id }
}
const db = DB.ins.newFighterActDB
DB.ins.functionIds.push(PC.NEWFIGHTER_ACT)
// `info` is changed in place because the server hands out this same object; `takeServer` comes
// after that, so the store starts from the restored values.
beforeEach(() => {
  said.length = server.asked.length = 0
  set(info, { present: [], buyGift: [], endTime: now + 3 * DAY })
  ModuleMgr.newFighterActModule.takeServer()
  pass(200)
})

// Columns: damage, level, where the bar ends, next level. A need counts as reached when it is met
// exactly, so 100 gives level 1. Past the last level the bar ends at that level's own 900 and
// there is no next.
test.each([
  [99, 0, 100, 1],
  [100, 1, 500, 2],
  [899, 2, 900, 3],
  [950, 3, 900, undefined],
])('a damage of %i reaches level %s', (damage, level, at, next) => {
  expect(db.reachedBy(damage)).toEqual({ level, at, next })
  const fight = { param: `73,${damage}` } as BattleCacheData
  expect(fights.of(BattleType.NEWFIGHTER_BAttle).news?.(fight).lines).toContain(`伤害等级：${level}`)
})

test('tasks pay once; a pack is sold once, and no longer on the last day', () => {
  expect([db.taskInfo.map(({ des, state }) => `${des} ${state}`), spots.red('icon/1120')]).toEqual([['招募3次 take', '登录1天 done'], true])
  db.taskInfo[0]!.tap()
  expect([db.checkTaskRed(), db.giftInfo[0]!.state]).toEqual([false, 'open'])
  // A bought pack has none left, which makes its state `done`.
  db.setInfo({ ...info, buyGift: [1] })
  expect(db.giftInfo[0]!.state).toBe('done')
  // With the end exactly one day off, `now >= endTime - DAY` holds by equality, so the tap is
  // refused already at this second.
  db.setInfo({ ...info, endTime: now + DAY })
  db.giftInfo[0]!.tap()
  expect(said.at(-1)).toBe('活动已结束')
})

test('the board: the first opening is free, a light goes before what is won, and a closed window loses nothing', async () => {
  hold({ [SEED]: 2 })
  const draws = () => server.asked.filter((one) => one.includes('Draw')).length
  mvc.open('NewFighterActServerView', db)
  const { ui } = await shown<NewFighterActServerView>('NewFighterActServerView')
  expect([ui.btn.label, ui.lbBox.visible, ui.red.visible]).toEqual(['免 费', false, true])
  ui.btn.tap()
  pass(600)
  // A second tap while the light still wanders must not ask the server again, hence one draw. The
  // prize isn't marked as taken yet either.
  ui.btn.tap()
  expect([draws(), ui.lightImg.visible, db.serverInfo[1]!.isGet]).toEqual([1, true, false])
  // Place 2 is now open, so one is taken and the price moves to index 1, which is 2 seeds.
  pass(5000)
  expect([ui.lightImg.visible, db.serverInfo[1]!.isGet, ui.needNum.text]).toEqual([false, true, '2'])

  won = 1
  ui.btn.tap()
  pass(300)
  // Closing in the middle of the run must still book the prize: places 1 and 2 count as open, the
  // hero's doesn't.
  mvc.closeView('NewFighterActServerView')
  expect([draws(), db.serverInfo.map(({ isGet }) => isGet)]).toEqual([2, [true, true, false]])
  // The third opening still costs 2, the last price, so one seed is too few for the red dot.
  hold({ [SEED]: 1 })
  expect(db.checkRed()).toBe(false)
})
