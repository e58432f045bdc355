import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { interactLot, interactPrize, interactQues } from '#realm/tables/events/interact'
import { itemNew } from '#realm/tables/itemNew'
import { said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import { INTERACT } from './mini-events.module'
import type { InteractMainView } from './mini-events.views'

const clock = { nowServerSecond: 10_000 }
Object.assign(DB.ins, { serverTimeDB: clock })
setTabDatas({ interactLot, interactPrize, interactQues, itemNew } as never)
const event = (actId: number, type: number, since: number, more = {}) => ({
  actId,
  type,
  starTime: clock.nowServerSecond - since,
  id: 1,
  step: 0,
  values: [] as number[],
  ...more,
})
const info = () => server.asked.filter((one) => one === 'smallGame_smallGameInfo').length

test('whoever leaves is asked about once, and the others stay', async () => {
  DB.ins.functionIds = [INTERACT]
  const [question, lots] = [event(1, 0, 800), event(2, 1, 600, { id: 0, values: [3] })]
  server.answer = () => ({})
  ModuleMgr.interactModule.takeServer()
  expect(spots.row('icon')).toEqual([])
  server.push('SMALL_GAME_INFO', { answerGameDatas: [question, event(3, 0, 900)], augruGameDatas: [lots] })
  expect([spots.row('icon'), DB.ins.interactDB.getEvents().length]).toEqual([[810], 2])

  spots.open('icon/810')
  const view = await shown<InteractMainView>('InteractMainView')
  expect([view.ui.typeList.cells.map(({ timeLb }) => timeLb.text), view.ui.quesBox.visible]).toEqual([['00:01:40', '00:05:00'], true])
  const late = { answerGameDatas: [question], augruGameDatas: [lots] } // the server's clock is a little behind
  const next = { type: 1, actId: 1, answerGameData: { ...question, id: 2, step: 1, values: [1] } }
  server.answer = (sender) => (sender.endsWith('Info') ? late : next)
  server.asked.length = 0
  for (let taps = 0; taps < 2; taps++) {
    view.ui.answers.cells[2]!.tap()
    pass(50) // the next question has come up under his finger
  }
  expect([server.asked, said.at(-1), view.ui.rightLb.text]).toEqual([
    ['smallGame_AnswerGameOper 1 1 2'],
    '对答如流，先生颔首称善！',
    '已答对1题',
  ])

  server.asked.length = 0
  clock.nowServerSecond += 101
  pass(5000)
  expect([info(), view.ui.augruBox.visible]).toEqual([1, true])

  server.answer = () => ({ type: 1, actId: 2, augruGameDatas: { ...lots, id: 1, values: [2] } })
  view.ui.drawBtn.tap()
  view.ui.plateImg.tap()
  pass(300)
  expect([server.asked.length, view.ui.lotLb.text]).toEqual([2, '……'])
  pass(1200)
  expect([view.ui.lotLb.text, view.ui.leftLb.text]).toEqual(['上上签', '还可摇签2次'])

  server.asked.length = 0
  view.ui.drawBtn.tap()
  view.ui.takeBtn.tap() // the lot that he sees has gone back
  expect(server.asked).toEqual(['smallGame_AugruGameOper 2 1'])
  pass(1500)
  server.answer = () => ({ type: 0, actId: 2 })
  view.ui.takeBtn.tap()
  pass(200)
  expect([mvc.getView('InteractMainView')?.openFlag ?? false, spots.row('icon')]).toEqual([false, []])
})
