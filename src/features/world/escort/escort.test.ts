/*
 * Drives the cart module, store and views against a fake server. Tests push news, tap buttons and
 * let time pass, then read what was said, asked or stored. The clock, the card and the store are
 * shared by all tests and aren't set back between them, so a test begins where the one before left
 * off, and their order matters.
 */
import { expect, test, vi } from 'vitest'
import { pass, TimeUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import '#battle/battle.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { CoreNotice, Net } from '#net/socket'
import { factors } from '#realm/tables/factors'
import { escort } from '#realm/tables/world/escort'
import { confirm, hold, said, shown } from '#said'
import { set } from '#set'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import './escort.module'
import type { EscortMainView } from './escort.views'
import type { EscortAssistanceView } from './helpers.views'
import type { EscortReportView } from './reports.views'
import { incomeOf } from './rules'

const JADE = 2
const ME = 12
const HOUR = 3_600_000
const NOW = 9e11
setTabDatas({
  escort,
  factors,
  functionOpen: { [PC.ESCORT]: { name: '护送粮草', playerLv: 1 } },
  itemNew: { [JADE]: { name: '玉币', icon: 'jade' } },
})
const card = { held: 0 }
/**
 * Time and hour are separate: moving one leaves the other as it was.
 */
const clock = { now: NOW, hour: 9 }
// The time is read through getters, so a change to clock counts at once. The card's tab value of 3
// makes raises from qualities 1 and 2 free while card.held is above zero. Of all lineups only that
// of the main story has a hero.
Object.assign(DB.ins, {
  serverTimeDB: {
    getNowBeiJingTime: () => ({ getHours: () => clock.hour }),
    getNowDayTime: () => 1,
    get nowServerTime() {
      return clock.now
    },
    get nowServerSecond() {
      return clock.now / 1000
    },
  },
  playerInfo: set(new HeroInfo(), { playerId: ME, level: 30, fightValue: 10_000 }),
  newrechargeDB: { getPrivilegeValue: () => card.held, getPrivilegeTabValue: () => 3 },
  armyDB: { hasAramy: () => true },
  arrayingDB: { getParamData: (kind: number) => ({ fighterNum: Number(kind === BattleType.MAIN_INS_FIGHT) }) },
})
DB.ins.functionIds.push(PC.ESCORT)
const cart = (cartId: number, playerId: number, hours: number) => ({
  cartId,
  playerId,
  playerName: '甲',
  assist: 0,
  fightValue: 1,
  teamInfo: [],
  head: '',
  quality: 1,
  incomeBuff: 0,
  robberyPlayerIds: [],
  endTime: NOW + hours * HOUR,
})
const info = { remainTimes: 1, remainRobberyTimes: 1, nowQuality: 1, unlockQuality: 1, nextRefRobberyTime: 0, battlerecords: [] }
/**
 * They arrive after 3, 1 and 2 hours. Sorted and cut to two, carts 2 and 3 stay and cart 1 drops
 * out.
 */
const own = [cart(1, ME, 3), cart(2, ME, 1), cart(3, ME, 2)]
const prey = [4, 5, 6, 7].map((id) => cart(id, id, id))
/**
 * Against the player's 10,000 the first is exactly 30% stronger and the second one point beyond,
 * which tries both sides of the limit.
 */
const helpers = [13_000, 13_001].map((score, i) => ({
  playerId: 20 + i,
  playerName: '乙',
  head: '',
  score,
  assistCount: 1,
  fighter: [],
  assistTime: 0,
}))
// Whatever isn't a listed request, a raise for instance, is answered with quality 2; hence the
// name in the last message of the raising test.
server.answer = (sender) => {
  if (sender.endsWith('MainInfo')) return info
  if (sender.endsWith('OwnCartList')) return { carts: own }
  if (sender.endsWith('PreyList')) return { carts: prey }
  return sender.endsWith('HelperList') ? { helpers } : { quality: 2 }
}
const db = DB.ins.escortDB
const asked = (sender: string) => server.asked.filter((one) => one.startsWith(`escort_Escort${sender}`))

test('a bonus is cut to whole things, and robbers take their share once', () => {
  const row = { reward1: [{ id: 1, num: 15 }], reward2: [{ id: 1, num: 4 }] }
  // Ten percent on 15 gives 16.5, cut to 16; a robbed cart loses 4 of these and brings 12.
  expect([incomeOf(row, 10, false), incomeOf(row, 10, true)]).toEqual([[{ id: 1, num: 16 }], [{ id: 1, num: 12 }]])
})

test('better carts: one step after the other, at the price of the hour; with the card some cost nothing', async () => {
  hold({ [JADE]: 20 })
  mvc.open('EscortMainView')
  const { ui } = await shown<EscortMainView>('EscortMainView')
  pass(200)
  expect(db.getShowCarInfo().map(({ cartId }) => cartId)).toEqual([2, 3, 4, 5, 6])
  // Index 2 is quality 3. Only 1 is unlocked, so quality 2 has to come first.
  ui.tab.selectedIndex = 2
  ui.btnUnlock.tap()
  expect(said.at(-1)).toBe('需要先解锁铜皮粮车')
  ui.tab.selectedIndex = 0
  ui.btn_raise.tap()
  expect([said.at(-1), asked('Raise')]).toEqual(['玉币不足', []])
  hold({ [JADE]: 100 })
  pass(1000)
  ui.btn_raise.tap()
  expect(said.at(-1)).toBe('是否消耗30玉币升级铜皮粮车？')
  // The hour changes while the question is open, and the price falls from 30 to 24. The answer was
  // given to the old price, so it must lead to a new question and no request.
  clock.hour = 18
  confirm()
  expect([said.at(-1), asked('Raise')]).toEqual(['是否消耗24玉币升级铜皮粮车？', []])
  // Now the quality itself has moved on, so the next question is about quality 3 at its own price.
  server.push('ESCORT_MAIN', { ...info, nowQuality: 2 }) // of an earlier tap
  confirm()
  expect([said.at(-1), asked('Raise')]).toEqual(['是否消耗40玉币升级白银粮车？', []])
  ui.tab.selectedIndex = 1
  pass(1000)
  ui.btnUnlock.tap()
  // The cart is unlocked before the answer comes. Nothing is left to buy, so neither a request nor
  // another question follows, and the last words stay.
  server.push('ESCORT_MAIN', { ...info, unlockQuality: 2 })
  confirm()
  expect([said.at(-1), asked('Unlock')]).toEqual(['是否消耗24玉币解锁铜皮粮车？', []])
  // With the card the cost is 0: the raise goes out without a question, though the player holds no
  // jade.
  card.held = 1
  hold({ [JADE]: 0 })
  pass(1000)
  ui.btn_raise.tap()
  expect([said.at(-1), asked('Raise').length]).toEqual(['已升级为铜皮粮车', 1])
})

test('whoever is much stronger can’t be asked for help', async () => {
  mvc.open('EscortAssistanceView')
  const { ui } = await shown<EscortAssistanceView>('EscortAssistanceView')
  pass(200)
  for (const row of ui.list.cells) row.btnInvite.tap()
  expect([asked('Invite'), said.at(-1)]).toEqual([['escort_EscortInvite 20'], '不能高于玩家战力的30%'])
})

// The states are those after the change; before it the second comrade was still thinking. A 0 or a
// missing entry means he won't come, -1 that he agreed.
test.each([
  ['says no', [0, 0], true],
  ['has left the game', [0], true],
  ['says yes', [0, -1], false],
  ['still thinks', [0, 9e12], false],
])('a comrade who is asked %s', (_, states, isTold) => {
  const tell = (times: number[]) =>
    server.push('ESCORT_HELPERS', { helpers: times.map((assistTime, i) => ({ ...helpers[i], playerName: `n${i}`, assistTime })) })
  tell([0, 9e12])
  // Forgets what the first list may have caused, so that only the change is judged.
  said.length = 0
  tell(states)
  expect(said).toEqual(isTold ? ['n1未能前来助战'] : [])
})

test('the last invitation of a comrade counts, until it is answered or over', () => {
  const member = { playerId: 5, playerName: '丙', head: '' }
  const invited = (hours: number, valueStr: string) =>
    db.updateInvitedList({ inviteList: [{ key: 5, value: NOW + hours * HOUR, valueStr }], quality: 3, member })
  invited(1, '4')
  // The same comrade again: this replaces his first invitation. The empty text yields 0, so the
  // quality falls back to 3.
  invited(2, '')
  expect(db.waiting).toMatchObject([{ playerId: 5, quality: 3, startTime: NOW + 2 * HOUR - 120_000 }])
  ModuleMgr.escortModule.answerNext()
  // Now is exactly the end of the invitation, and waiting wants an end later than now, so it is
  // over.
  clock.now += 2 * HOUR
  expect([db.waiting, ModuleMgr.escortModule.answerNext()]).toEqual([[], false])
  ModuleMgr.escortModule.sendRob(2)
  expect(server.asked).toContain(`fight_StartBattle ${BattleType.ESCORT} 2`)
})

test('whoever agrees to help hears of it when no answer comes: the line is mended', () => {
  const { open } = Net
  // A line that opens as usual but swallows what is sent, so no reply can ever come.
  Net.open = () => ({ ...open(''), send() {} })
  Net.connect('')
  const closed = vi.fn()
  Net.cmds.on(CoreNotice.SOCEKT_CLOSE, closed)
  ModuleMgr.escortModule.sendReplyAssist(5, true)
  for (let second = 0; second < 15; second++) Net.watch()
  expect(closed).toHaveBeenCalledTimes(1)
  // Gives later tests a line that sends again.
  Net.open = open
  Net.connect('')
})

test('who robs a cart while the player reads his reports is among them at once', async () => {
  mvc.open('EscortReportView', [])
  const { ui } = await shown<EscortReportView>('EscortReportView')
  const report = { battleType: 0, win: 0, reward: [], playerId: 5, playerName: '丙', head: '', time: NOW }
  // The view was opened with an empty list, so the row can only come from this news.
  server.push('ESCORT_MAIN', { ...info, battlerecords: [report] })
  pass(200)
  expect([ui.list.cells.map(({ time }) => time.text), ui.noneBox.visible]).toEqual([[TimeUtils.getServerTimeYmd7(NOW).slice(5, 16)], false])
})

test('who sits in the camp hears of an invitation there, but not under what lies over it', () => {
  mvc.closeView('EscortMainView')
  vi.spyOn(mvc, 'hasViewByLayer').mockReturnValue(false)
  set(ModuleMgr, { guideModule: { isQuiet: false } as never })
  set(DB.ins, { otherDB: { viewNum: 2, cityOpen: false } as never })
  const { getView } = mvc
  vi.spyOn(mvc, 'getView').mockImplementation((key) => (key === 'LegionMainView' ? ({ isOpen: true } as never) : getView(key)))
  const open = vi.spyOn(mvc, 'open').mockReturnValue(undefined as never)
  const member = { playerId: 6, playerName: '丁', head: '' }
  // Counted from clock.now, since an earlier test moved the clock two hours on and NOW + HOUR
  // would already be past.
  server.push('ESCORT_INVITED', { inviteList: [{ key: 6, value: clock.now + HOUR, valueStr: '2' }], quality: 2, member })
  pass(3000)
  expect(open).not.toHaveBeenCalled()
  // The invitation was held back, not dropped: once one view is left it is shown without being
  // pushed again.
  DB.ins.otherDB.viewNum = 1
  pass(3000)
  expect(open.mock.calls).toEqual([['EscortAlertView', { member, data: { quality: 2 } }]])
})
