import { beforeEach, expect, test, vi } from 'vitest'
import { pass, TimeUtils } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { PointNotes } from '#net/http'
import { spots } from '#play'
import { itemNew } from '#realm/tables/itemNew'
import { parameter } from '#realm/tables/parameter'
import { shown } from '#said'
import { DB, GD, HeroInfo, setTabDatas } from '#state'
import type { BuyWin } from '#windows/buy-win'
import './exchange.module'
import type { QuestionView } from './exchange.views'
import { TAXES } from './rules'

const at = (id: number, beginTime: string, endTime: string) => ({ id, type: 1, beginTime, endTime })
const question = { ask: '?', answers: ['a', 'b'] }
setTabDatas({
  factors: { 601: { value: '10' }, 602: { value: '2' } },
  itemNew,
  parameter,
  tax: { 10: { coin: 100 }, 20: { coin: 200 } },
  questionnaire: {
    1: at(1, '2026-01-01', '2026-02-01'),
    2: at(2, '2026-01-10', '2026-02-01'),
    3: at(3, '2026-01-09', '2026-01-11'),
    4: at(4, '2026-01-09', '2026-02-01'),
  },
  questionnaireList: { 1: { id: { 7: question, 8: question } } },
})
const db = DB.ins.exchangeDB
const clock = (day: number) => {
  TimeUtils._offSetNum = 0
  const nowServerTime = Date.UTC(2026, 0, day)
  Object.assign(DB.ins, { serverTimeDB: { nowServerTime, nowServerSecond: nowServerTime / 1000 } })
}
beforeEach(() => {
  clock(10)
  DB.ins.playerInfo = Object.assign(new HeroInfo(), { level: 10 })
  Object.assign(DB.ins, { settingDB: { questionnaire: [] } })
})

test.each([
  [1, 100],
  [10, 100],
  [11, 200],
  [99, 200],
])('at level %i the land pays %i', (level, coin) => {
  DB.ins.playerInfo.level = level
  expect(db.getCurrTax()?.coin).toBe(coin)
})

test('each purchase of a day costs more; a refused one leaves nothing behind', async () => {
  DB.ins.functionIds = [TAXES]
  DB.ins.ccy = 50
  server.answer = () => ({ times: 1, left: 29 })
  ModuleMgr.exchangeModule.takeServer()
  pass(200)
  expect([db.costID, db.buyGoldCost, db.costOf(3).num]).toEqual([GD.Value_CCY, 12, 12 + 14 + 16])
  spots.open(`route/${TAXES}`)
  const win = await shown<BuyWin>('BuyWin')
  expect(win.most, 'the fourth would be too dear').toBe(3)
  win.choose(3)
  win.ui.okBtn.tap()
  expect([server.asked.at(-1), db.baseNumArr]).toEqual(['exchange_BuyGold 3', [100, 100, 100]])
  server.answer = () => undefined
  ModuleMgr.exchangeModule.buyGold()
  ;(await shown<BuyWin>('BuyWin')).ui.okBtn.tap()
  pass(700)
  expect(db.baseNumArr).toHaveLength(3)
})

test('of the questionnaires that run, the first is asked that the player has not answered; its day ends it', () => {
  const chosen = () => db.initQuestion() && db.currCfg?.id
  expect(chosen(), 'the second begins only now').toBe(1)
  DB.ins.settingDB.questionnaire = [1]
  expect(chosen()).toBe(3)
  expect(spots.row('icon')).toEqual([32])
  mvc.send('DAILY_RESET')
  expect(db.currCfg?.id).toBe(3)
  clock(11)
  mvc.send('DAILY_RESET')
  expect([db.currCfg, spots.row('icon')]).toEqual([undefined, []])
  pass(100)
  expect(db.currCfg, 'the next has begun meanwhile').toMatchObject({ id: 2 })
  DB.ins.settingDB.questionnaire = [1, 2, 4]
  expect(chosen()).toBe(false)
})

test('the last answer sends them all, again if they were refused, and is thanked for once', async () => {
  const told = vi.spyOn(PointNotes, 'questionnaire').mockReturnValue()
  const thanks = vi.spyOn(mvc, 'open')
  server.answer = (_, [type, value]) => ({ type, value, strValue: '' })
  db.initQuestion()
  spots.open('icon/32')
  const { ui } = await shown<QuestionView>('QuestionView')
  ui.answer2.tap()
  pass(700)
  expect(db.currCfg?.id).toBe(1)
  const { answer } = server
  server.answer = () => undefined
  ui.answer2.tap()
  pass(700)
  server.answer = (...asked) => {
    ui.answer2.tap() // fingers are faster than the net
    return answer(...asked)
  }
  ui.answer1.tap()
  pass(700)
  const sent = server.asked.filter((one) => one.startsWith('login_ConstantSetting'))
  expect([told.mock.lastCall, sent]).toEqual([
    [1, '1,0'],
    ['login_ConstantSetting 4 1 ', 'login_ConstantSetting 4 1 '],
  ])
  expect(thanks.mock.lastCall).toMatchObject(['GetRewardView', { rewardList: [{ id: 2, num: 100 }, { id: 1010 }, { id: 1 }] }])
  expect([DB.ins.settingDB.questionnaire, db.currCfg, mvc.getView('QuestionView')?.isOpen]).toEqual([[1], undefined, undefined])
  ModuleMgr.exchangeModule.getBack({ type: 5, value: 9, strValue: '' })
  expect(DB.ins.settingDB.questionnaire, 'it was no questionnaire').toEqual([1])
})
