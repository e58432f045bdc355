/*
 * Walks through the level-up event once: a finished task is claimed, a chest is tapped too early,
 * then opened with enough stars. The steps build on one another, and pushed messages play the
 * server's changes of state.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import '#main/tasks/tasks.store'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { noteOpenings, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './everyone-up.module'
import type { EveryOneUpView } from './everyone-up.views'

/**
 * Three of something are wanted; with `need` at 0, `num` is the target.
 */
const task = (star: number) => ({ des: '', taskType: 7, num: 3, need: 0, star, award: [{ id: 5, num: 1 }] })
setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  everyoneUp: { 1: { name: '等级', TaskId: { 1: task(2), 2: task(3) } }, 2: { name: '武将', TaskId: { 3: task(1) } } },
  everyoneUpBox: {
    1: {
      box: {
        1: { need: 5, boxIcon: ['box1', 'box1open'], award: [{ id: 5, num: 1 }] },
        2: { need: 9, boxIcon: ['box2', 'box2open'], award: [] },
      },
    },
  },
})
/**
 * Progress 9 against a target of 3: done, but not yet claimed.
 */
const done = { id: 1, progress: 9, state: 0 }
const info = (star: number, boxs: number[] = []) => ({
  tasks: [
    { type: 1, tasks: [done] },
    { type: 2, tasks: [{ id: 3, progress: 1, state: 0 }] },
  ],
  star,
  boxs,
})
// Keeps answering with 4 stars, one short of the first chest, even after later pushes.
server.answer = (sender) => (sender.endsWith('Info') ? info(4) : {})

test('tasks bring stars, and stars open chests', async () => {
  DB.ins.functionIds = [PC.EVERYONE_UP]
  // Names run 7, whose `mainId` 1 leads to the first row of chests.
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: PC.EVERYONE_UP, value: 7 }] })
  ModuleMgr.everyOneUpModule.takeServer()
  spots.open(`icon/${PC.EVERYONE_UP}`)
  const { ui, chests } = await shown<EveryOneUpView>('EveryOneUpView')
  // Only the first group has something to take, and its progress is capped at the target.
  expect([ui.btnTab.cells.map(({ red }) => red.visible), ui.list.cells[0]!.rateLb.text, chests.length]).toEqual([[true, false], '3/3', 2])
  expect(DB.ins.everyOneUpDB.getTasks()[1]!.rows[0]!.label, 'its table names no place where it is done').toBe('未达成')
  // For the same task the first call gives the progress, the second whether it has been claimed.
  expect([0, 1].map((asksClaim) => DB.ins.activityNewDB.checkEveryOneUpTask(1, 1, asksClaim))).toEqual([9, false])
  ui.list.cells[0]!.getBtn.tap()
  noteOpenings()
  // With 4 of 5 stars the tap shows the chest's contents and sends no claim.
  chests[0]!.tap() // a star is missing
  expect([server.asked.slice(-2), said.at(-1)]).toEqual([
    ['everyOneUp_EveryOneUpTaskReward 1', 'everyOneUp_EveryOneUpInfo'], // not every server tells of it by itself
    'GetRewardView1',
  ])
  server.push('EVERY_ONE_UP_INFO', info(5))
  pass(700)
  // Five stars light the red dot, but the chest stays closed until it is claimed.
  expect([chests[0]!.redImg.visible, chests[0]!.imgIcon.skin]).toEqual([true, 'everyOneUp_json.box1'])
  chests[0]!.tap()
  // Comes after the tap, since the claim's own follow-up request is answered with 4 stars and no
  // opened chest.
  server.push('EVERY_ONE_UP_INFO', info(5, [1]))
  pass(200)
  expect([server.asked.at(-2), chests[0]!.redImg.visible, chests[0]!.imgIcon.skin]).toEqual([
    'everyOneUp_EveryOneUpBox 1',
    false,
    'everyOneUp_json.box1open',
  ])
})
