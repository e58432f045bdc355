import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { funAnswersLib, funAnswersTask } from '#realm/tables/events/funAnswers'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { itemNew } from '#realm/tables/itemNew'
import { confirm, said, shown } from '#said'
import { set } from '#set'
import { DB, PC, setTabDatas } from '#state'
import { HeroInfo } from '#state/player'
import './live-quiz.module'
import { COMPLETE, CORRECT, FOUND, OPEN, OVER, SETTLED } from './live-quiz.store'
import type { FunAnswerResultView, FunAnswerView } from './live-quiz.views'
import { STAGE } from './stage'

const ME = 7
DB.ins.playerInfo = set(new HeroInfo(), { playerId: ME, sex: 1, equipId: 1 })
setTabDatas({ factors, fighter, funAnswersLib, funAnswersTask, itemNew, roleInfo } as never)
let offered = 0
server.answer = (sender, [answer]) => (sender.endsWith('GetInfo') ? { id: offered, rewardIds: [], answersNum: 4 } : { answer, id: answer })
const db = DB.ins.funAnswerDB

/** The first ones say "correct". */
const players = (correct: number, others: number, wrong = -1) =>
  Array.from({ length: correct + others }, (_, i) => {
    const answer = Number(i < correct)
    return { playerId: ME + i, answer, quit: Number(answer === wrong), fashionInfo: '1-1' }
  })
const tell = (status: number, topicNum: number, player: ReturnType<typeof players>) =>
  server.push('FUN_ANSWER_STATUS_MSG', { status, topicNum, topicId: status > COMPLETE ? 3 : 0, player })
const begin = async () => {
  mvc.open('FunAnswerView')
  const view = await shown<FunAnswerView>('FunAnswerView')
  pass(600)
  view.ui.btnStart.tap()
  await shown('FunAnswerStartView')
  tell(FOUND, 0, players(3, 0))
  return view
}
const placesOf = ({ ui }: FunAnswerView) => ui.roleBox.children.map(({ x, y }) => [x, y])

beforeEach(() => {
  offered = 1
  DB.ins.functionIds = [PC.FUN_ANSWER]
  ModuleMgr.funAnswerModule.takeServer()
})

test('the icon and the stage are there as long as a quiz is offered', async () => {
  mvc.open('FunAnswerView')
  const view = await shown<FunAnswerView>('FunAnswerView')
  expect([spots.row('icon'), spots.red('icon/2240'), view.isOpen]).toEqual([[2240], true, true])
  offered = 0
  mvc.send('ACTIVE_INFO')
  pass(200)
  expect([spots.row('icon'), view.isOpen, said]).toEqual([[], false, ['活动已结束']])
})

test('who stands on the wrong half when time is up falls, and is told how far he came', async () => {
  const view = await begin()
  tell(FOUND, 0, players(20, 0)) // more than a half has places
  expect(placesOf(view)).toHaveLength(20)
  tell(COMPLETE, 0, players(6, 6))
  expect(
    placesOf(view)
      .slice(0, 6)
      .map(([x]) => x),
  ).toEqual([244, 244, 244, 244, 244, 104])
  server.asked.length = 0
  view.ui.btnF.tap() // no question is open yet
  tell(OPEN, 0, players(6, 6))
  pass(600)
  expect([server.asked, !!mvc.getView('FunAnswerStartView')?.openFlag, view.ui.txtNum.text]).toEqual([[], false, '第1题'])
  view.ui.btnF.tap()
  pass(600)
  view.ui.btnR.tap() // he is still on his way
  expect(server.asked).toEqual(['funAnsewer_FunAnswerSelect 0'])
  pass(9000)
  view.ui.btnR.tap() // too late
  expect(server.asked).toHaveLength(1)
  tell(22, 0, players(6, 6)) // whatever that says
  pass(100)
  expect(view.ui.startBox.visible).toBe(false)

  tell(SETTLED, 0, players(6, 6, CORRECT))
  tell(OVER, 1, players(0, 6)) // he is falling
  pass(2400)
  expect(mvc.getView('FunAnswerResultView')?.openFlag).toBeFalsy()
  pass(400)
  const { ui } = await shown<FunAnswerResultView>('FunAnswerResultView')
  expect([ui.txtRNum.text, ui.txtFNum.text, db.statusMsg, db.infoMsg?.answersNum]).toEqual(['答对题数：0', '淘汰人数：6', undefined, 4])
  tell(OPEN, 1, players(6, 0)) // what comes after it is none of his
  expect(db.statusMsg).toBeUndefined()
  mvc.closeView('FunAnswerResultView')
  mvc.closeView('FunAnswerView')
})

test('the end of a match, a way out of it, and a server that falls silent', async () => {
  const view = await begin()
  tell(OPEN, 9, players(3, 0))
  tell(SETTLED, 9, players(3, 0))
  pass(1700)
  expect([view.ui.imgStageL.y, view.ui.imgStageR.y > STAGE], 'the wrong half falls, though it is empty').toEqual([STAGE, true])
  tell(OVER, 10, players(3, 0))
  const { ui } = await shown<FunAnswerResultView>('FunAnswerResultView')
  expect([ui.txtFNum.text, db.infoMsg?.answersNum]).toEqual(['淘汰人数：9', 10])
  mvc.closeView('FunAnswerResultView')

  pass(600)
  view.ui.btnStart.tap()
  pass(60_000) // others may be long in coming
  expect(db.statusMsg).toBeDefined()
  tell(COMPLETE, 0, players(6, 6))
  tell(22, 0, players(6, 6))
  pass(30_000)
  expect([said.at(-1), db.statusMsg]).toEqual(['比赛已中断', undefined])

  view.ui.btnStart.tap()
  tell(OPEN, 0, players(6, 6))
  pass(600)
  view.ui.closeBtn.tap()
  expect(view.openFlag).toBe(true)
  confirm()
  expect([view.openFlag, server.asked.at(-2), db.statusMsg]).toEqual([false, 'funAnsewer_FunAnswerQuit', undefined])
})
