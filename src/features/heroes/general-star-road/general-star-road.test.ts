/*
 * Drives the road from both ends: LOAD_INFO messages pushed through the fake server fill the
 * store, and taps in the windows send requests back. Three linked stages serve as the table, and
 * their figures derive from the stage number, so that a wrong stage shows at once. The tests share
 * the store, and a spy can outlive the test that set it, which is why the later ones restore all
 * mocks before they open a window. Timed steps move on with pass().
 */
import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { FlyIconUtils } from '#cells/fly-icon'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import './general-star-road.module'
import type { TargetLoadUpView, TargetLoadView, TargetRewardView } from './general-star-road.views'

/**
 * The description repeats the target, so a text of '5' can only come from the first mission of a
 * stage.
 */
const mission = (num: number, param?: number) => ({
  taskTitle: '',
  taskDesc: `${num}`,
  taskReward: [{ id: 1, num: 1 }],
  num,
  param,
  jumpId: 9,
})
/**
 * Stage 2, for example, holds missions 21 and 22 with targets 5 and 10, and gives 20 of attribute
 * 31.
 */
const stage = (id: number, nextId: number) => ({
  id,
  title: [`badge${id}`, `title${id}`],
  titleShow: `icon${id}`,
  nextId,
  attr: [{ id: 31, num: 10 * id }],
  reward: [{ id: 7, num: id }],
  subId: { [10 * id + 1]: mission(5), [10 * id + 2]: mission(10) },
})
setTabDatas({ factors: { 30924: { value: 'nobody,布衣' } }, fighterTargetLoad: { 1: stage(1, 2), 2: stage(2, 3), 3: stage(3, 0) } })
const { targetLoadDB: db } = DB.ins
/**
 * at(2, [5, 6]) puts the player at stage 2 with mission 21 finished and mission 22 at 6 of 10.
 */
const at = (now: number, progress: [number, number], received = [0, 0], stageReward = 0) => ({
  stage: now,
  stageReward,
  missionList: progress.map((value, i) => ({ missionId: 10 * now + i + 1, progress: value, received: received[i] })),
})

test('the title is that of the last stage completed, also for who comes back at the end of the road', () => {
  const titles = [at(1, [0, 0]), at(2, [0, 0]), at(3, [0, 0]), at(3, [5, 10], [1, 1], 1)].map((info) => {
    server.push('LOAD_INFO', info)
    return [db.overId, db.getShowSelfIcon(), db.getShowName(db.overId)]
  })
  expect(titles).toEqual([
    [0, 'nobody', '[布衣]'],
    [1, 'icon1', '[title1]'],
    [2, 'icon2', '[title2]'],
    [3, 'icon3', '[title3]'],
  ])
  // An unknown stage gets the name from factor 30924. Nothing can be claimed here although both
  // missions are received, because stageReward is already 1.
  expect([db.getShowName(99), db.canRise()]).toEqual(['[布衣]', false])
  server.push('LOAD_INFO', { stage: 2, missionList: [] })
  expect(db.getTold(), 'nothing has begun').toEqual({ text: '5', value: 0, target: 5 })
})

test('missions are claimed, then the stage; the next one shows by itself', async () => {
  let now = at(2, [5, 6])
  // The answer is chosen by the end of the request's name. `now` is read at the time of the
  // request, so assigning it later changes what the next load brings.
  server.answer = (sender, [id]) => (sender.endsWith('Reward') ? { missionId: id } : sender.endsWith('Stage') ? { stage: 2 } : now)
  server.push('LOAD_INFO', now)
  expect([db.checkRed(), db.getNext()?.id]).toEqual([true, 21])
  mvc.open('TargetLoadView')
  const { ui } = await shown<TargetLoadView>('TargetLoadView')
  const labels = () => ui.taskList.cells.map(({ getBtn }) => getBtn.label)
  const tap = (i: number) => {
    ui.taskList.cells[i]!.getBtn.tap()
    pass(600)
  }
  expect(labels()).toEqual(['领 取', '前 往'])
  tap(0)
  // Mission 21 moves behind 22 once it is received, so the same first button now leads to the
  // unfinished mission; 6 of 10 leaves no red point.
  expect([server.asked.at(-1), labels(), db.checkRed()]).toEqual(['load_LoadReward 21', ['前 往', '已领取'], false])
  tap(0)
  expect(said.at(-1)).toBe('jump 9')
  ui.stages.cells[2]!.tap()
  pass(200)
  tap(0)
  expect([said.at(-1), ui.getBtn.visible]).toEqual(['暂未开启', false])
  ui.stages.cells[0]!.tap()
  pass(200)
  expect(labels()).toEqual(['已领取', '已领取'])

  // With both missions received the stage itself is due, but its button shows only after stage 2
  // is chosen again.
  server.push('LOAD_INFO', at(2, [5, 10], [1, 1]))
  ui.stages.cells[1]!.tap()
  pass(200)
  expect([ui.getBtn.visible, db.checkRed()]).toEqual([true, true])
  now = at(3, [0, 0])
  // From here on windows are recorded and not opened, so the calls can be compared exactly.
  const open = vi.spyOn(mvc, 'open').mockReturnValue()
  ui.getBtn.tap()
  pass(600)
  expect([ui.nameTxt.text, labels()]).toEqual(['title3', ['前 往', '前 往']])
  expect(open.mock.calls).toEqual([['TargetLoadUpView', 2]])
  server.push('LOAD_INFO', at(3, [5, 10], [1, 1], 1)) // its own answer was lost
  expect(open.mock.calls.slice(1)).toEqual([['TargetLoadUpView', 3]])
})

test('a new title tells what the next one brings, also while its lettering is on its way', async () => {
  // Without this mvc.open would still be the stub from the test before, and no window would come.
  vi.restoreAllMocks()
  mvc.open('TargetLoadUpView', 2)
  const { attrList } = (await shown<TargetLoadUpView>('TargetLoadUpView')).ui
  pass(2000)
  expect(attrList.cells.map(({ nowLb, nextLb }) => [nowLb.text, nextLb.text])).toEqual([['+20', '+30']])
})

test('the rewards of a stage fly to the bag, unless their window has closed before', async () => {
  vi.restoreAllMocks()
  const fly = vi.spyOn(FlyIconUtils, 'flyGoods').mockReturnValue()
  mvc.open('TargetRewardView', 2)
  const view = await shown<TargetRewardView>('TargetRewardView')
  const { from, to, attrBox, rewardBox, rewardList } = view.ui
  expect([from.title.text, to.title.text, rewardList.dataSource]).toEqual(['title2', 'title3', [{ id: 7, num: 2 }]])
  // This window passes no attributes, so the rewards take the place of their box.
  expect([attrBox.visible, rewardBox.y]).toEqual([false, attrBox.y])
  view.celebrate()
  pass(700)
  expect(fly.mock.calls.map(([id]) => id)).toEqual([7])
  mvc.open('TargetRewardView', 3)
  expect(to.visible, 'the last one').toBe(false)
  // Closing before the delay has run must cancel the flight: the count stays at the one call from
  // stage 2.
  view.celebrate()
  view.close()
  pass(700)
  expect(fly).toHaveBeenCalledTimes(1)
})
