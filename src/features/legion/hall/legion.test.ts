/*
 * Plays a membership through a fake server and checks which windows open, close and send what.
 * Setup runs once: the database, the clock, the office held and the scripted answers are shared,
 * and only the logs of messages and requests are emptied between tests. The order therefore
 * matters, as several tests start from the office or the answers that an earlier one left behind.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import '#features/legion/home/home.module'
import '#features/legion/membership/membership.module'
import type { ArmyList } from '#features/legion/membership/membership.views'
import { OFFICE, PAGE } from '#features/legion/membership/settings'
import '#main/screen/hubs.store'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { said, shown } from '#said'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import './hall.module'
import { type LegionHallView, onlineText } from './hall.views'
import type { LegionHallApply, LegionHallSetting } from './office.views'

const OWN = 1_000_001
const OTHER = 1_000_002
const NOW = 1_000_000
const DAY = 86_400
// The price text is read by vip level: level 2 still pays the 500 that starts at 1, and level 3
// pays 300. The last test checks both.
setTabDatas({
  parameter: { 11: { sec: { 1: { value: '1:500;3:300' }, 2: { value: '5' }, 18: { value: '77' } } } },
  blocLevel: { 1: { personNum: 20 } },
})
const player = Object.assign(new HeroInfo(), { playerId: OWN, level: 30 })
const clock = { nowServerSecond: NOW }
Object.assign(DB.ins, { playerInfo: player, serverTimeDB: clock })
DB.ins.functionIds.push(PC.ARMY_ID, 509)
const { armyDB, legionMainDB } = DB.ins
const { armyModule, legionMainModule, legionHomeModule, legionHallModule } = ModuleMgr
let position = OFFICE.none
/**
 * Reads `position` when called, so a pushed update and a later answer to `group_GroupInfo` agree
 * on the office. Without an office the data is empty.
 */
const place = () => ({ position, data: position ? { id: 5, groupName: '甲营', level: 1, size: 3, notice: '子时<丑时' } : {} })
const answers: Record<string, (...args: number[]) => object | undefined> = { group_GroupInfo: place }
// A request without a script is answered with an empty object, which counts as success. A script
// that returns `undefined` plays a refusal.
server.answer = (sender, args) => (answers[sender] ? answers[sender](...(args as number[])) : {})
const become = (office: number) => {
  position = office
  server.push('GROUP_INFO', place())
}
/**
 * A window whose code has never loaded has no view, and counts as closed.
 */
const isOpen = (...names: ('armyList' | 'LegionMainView' | 'LegionHallView')[]) => names.map((name) => !!mvc.getView(name)?.isOpen)
for (const module of [armyModule, legionMainModule, legionHomeModule, legionHallModule]) module.takeServer()
beforeEach(() => {
  // Setting the length empties the imported arrays in place, so the code that writes to them keeps
  // the same arrays.
  said.length = server.asked.length = 0
})

test('an announcement whose code is on its way opens nowhere once its reader has left the camp', async () => {
  become(OFFICE.member)
  // Marks today's announcement as read, so that this first visit doesn't bring it up.
  legionMainDB.setNoticePush(true)
  mvc.open('LegionMainView')
  await shown('LegionMainView')
  mvc.closeView('LegionMainView')
  // A new day makes the announcement due again. The camp is then opened and closed in one go,
  // before the window's code can arrive.
  clock.nowServerSecond += DAY // he has stayed in the game over midnight
  mvc.open('LegionMainView')
  mvc.closeView('LegionMainView')
  // Waits for the very code that was on its way, so a late opening would have happened by the time
  // of the check. `isFirst` stays true because the window marks the notice as read only when it is
  // built.
  await import('./office.views')
  await pass(500)
  expect([!!mvc.getView('LegionHallChangeNotice')?.isOpen, legionMainDB.isFirst], 'he reads it when he is back').toEqual([false, true])
  // Read again, so that the camp opens without the announcement in the tests that follow.
  legionMainDB.setNoticePush(true)
})

test('the screens follow the membership: what only members see closes with it', async () => {
  become(OFFICE.none)
  await shown('armyList')
  expect([isOpen('armyList'), armyDB.legionId], 'news alone open nothing').toEqual([[false], undefined])
  legionMainModule.askLegionInfo()
  await shown('armyList')
  become(OFFICE.vice)
  await shown('LegionMainView')
  expect(isOpen('armyList', 'LegionMainView')).toEqual([false, true])
  spots.open('legion/509')
  const hall = await shown<LegionHallView>('LegionHallView')
  // Six tools are the four of an office plus the list and the exit. Renaming is missing, as he is
  // only a vice.
  expect([hall.ui.nameLb.text, hall.ui.tools.dataSource.length]).toEqual(['甲营', 6])
  expect(hall.ui.noticeLb.text, 'whoever writes it writes no markup').toBe('子时&#60;丑时')
  mvc.open('LegionHallSend')
  await shown('LegionHallSend')
  const sends = () => !!mvc.getView('LegionHallSend')?.isOpen
  // Taken before the demotion, to prove that the window was open at all. Otherwise the later
  // `false` would say nothing.
  const before = sends()
  become(OFFICE.member)
  pass(200)
  expect([before, sends(), isOpen('LegionHallView'), said.at(-1)], 'what takes an office closes with it').toEqual([
    true,
    false,
    [true],
    '主公已卸下军团职务',
  ])
  become(OFFICE.none)
  await shown('armyList')
  pass(200)
  expect(isOpen('armyList', 'LegionMainView', 'LegionHallView')).toEqual([true, false, false])
})

// Relies on the test before it, which ends with the player outside the legion.
test('a way into the legion leads outsiders to those they could join', () => {
  const turned = vi.fn()
  mvc.on('CHANGE_MAIN_VIEW', turned)
  spots.open('legion/509')
  expect([said, turned.mock.calls[0]]).toEqual([['请先加入军团'], [4]])
})

test('the list asks for a page when the last one is seen, and not past the end', async () => {
  // Only the first legion asks for level 31, one more than the player's 30, so the tap on it
  // brings a message and no request.
  const legions = Array.from({ length: 12 }, (_, i) => ({ id: i + 1, rank: i + 1, groupName: `${i}`, level: 1, needLevel: i ? 0 : 31 }))
  // Pages count from 0. The three expected requests are pages 0 to 2, which together hold all
  // twelve legions.
  answers.group_GroupList = (page) => ({ page, datas: legions.slice(PAGE * page, PAGE * (page + 1)) })
  answers.group_GroupApply = (id) => ({ ids: [id || 2] })
  mvc.closeView('armyList')
  mvc.open('armyList')
  const { ui } = await shown<ArmyList>('armyList')
  pass(500)
  const ranks = () => ui.list.dataSource.map(({ rank }) => rank)
  ui.list.vMoveToIndex(9)
  pass(500)
  expect([ranks(), server.asked]).toEqual([legions.map(({ rank }) => rank), [0, 1, 2].map((page) => `group_GroupList ${page}`)])
  server.asked.length = 0
  ui.list.dataSource[0]!.tap()
  ui.list.dataSource[1]!.tap()
  pass(200)
  expect([said, server.asked, ui.list.dataSource[1]!.isApplyed]).toEqual([['该军团需要玩家达到31级'], ['group_GroupApply 2'], true])
  // Comes only 200 ms after the first tap and is ignored. After 500 ms more, the same row takes
  // the application back.
  ui.list.dataSource[1]!.tap()
  pass(500)
  expect(server.asked, 'whoever has tapped twice has still applied').toHaveLength(1)
  ui.list.dataSource[1]!.tap()
  expect(server.asked.at(-1)).toBe('group_GroupCancelApply 2')
  mvc.closeView('armyList')
  expect(armyDB.page).toBe(0)
})

test('officers see who asks; answers leave the list at once, and come back if the server refuses', async () => {
  // The script below reads this variable on each request, so assigning it changes what the server
  // says next.
  let waiting = [{ playerId: 1 }, { playerId: 2 }]
  answers.group_GroupApplyList = () => ({ datas: waiting })
  become(OFFICE.member)
  server.push('GROUP_APPLY_NOTICE', {})
  expect([server.asked, spots.red('legion/509')]).toEqual([[], false])
  become(OFFICE.leader)
  server.push('GROUP_APPLY_NOTICE', {})
  expect([spots.red('legion/509'), spots.red('tab/4')]).toEqual([true, true])
  pass(200)
  mvc.open('LegionHallApply')
  const { ui } = await shown<LegionHallApply>('LegionHallApply')
  // With the refusal both applicants must be back in the list, although answering takes them out
  // at once.
  answers.group_GroupApplyAnswer = () => undefined
  ui.btnAgreeAll.tap()
  expect(armyDB.applyList, 'refused: they are still there').toHaveLength(2)
  answers.group_GroupApplyAnswer = () => {
    waiting = []
    return {}
  }
  // Lets enough time go by for a second tap on the same button to count.
  pass(500)
  ui.btnAgreeAll.tap()
  pass(200)
  expect([ui.btnAgreeAll.disabled, spots.red('legion/509')]).toEqual([true, false])
})

test('a second tap on an applicant doesn’t answer the one who comes up in his place', async () => {
  answers.group_GroupApplyList = () => ({ datas: [{ playerId: 1 }, { playerId: 2 }] })
  answers.group_GroupApplyAnswer = () => undefined
  become(OFFICE.leader)
  mvc.open('LegionHallApply')
  const { ui } = await shown<LegionHallApply>('LegionHallApply')
  server.push('GROUP_APPLY_NOTICE', {})
  pass(500)
  // From now on the server knows only player 2, who moves up into the first row.
  answers.group_GroupApplyList = () => ({ datas: [{ playerId: 2 }] })
  // Looks up row 0 anew each time, like a finger that stays on one spot while the rows move
  // beneath it. It returns how many answers have been sent so far.
  const agree = () => {
    ui.list.dataSource[0]!.agree()
    pass(200)
    return server.asked.filter((sent) => sent.startsWith('group_GroupApplyAnswer')).length
  }
  server.asked.length = 0
  // The first tap sends an answer. The second, 200 ms later, sends none, so the count stays at 1
  // until a longer pause.
  expect([agree(), agree()]).toEqual([1, 1])
  pass(500)
  expect(agree()).toBe(2)
})

test('the levels asked of recruits go round; the wish is sent as shown', async () => {
  // Needs the `armyData` that the earlier tests left in place. An `autoJoin` of 1 opens as "check
  // needed", so one flip sends 0, together with the untouched level 70.
  Object.assign(armyDB.armyData!, { autoJoin: 1, needLevel: 70 })
  mvc.open('LegionHallSetting')
  const { ui } = await shown<LegionHallSetting>('LegionHallSetting')
  const seen = [ui.levelLeft, ui.levelRight, ui.levelRight, ui.levelRight, ui.levelLeft, ui.levelLeft].map((arrow) => {
    pass(500)
    arrow.tap()
    return ui.levelLb.text
  })
  expect(seen).toEqual(['60级', '70级', '没有等级限制', '20级', '没有等级限制', '70级'])
  ui.checkLeft.tap()
  ui.btnOK.tap()
  expect(server.asked).toEqual(['group_GroupRecruitSet 0 70'])
})

test('the announcement shows once a day to each player of a device', () => {
  clock.nowServerSecond += DAY
  // Calling `setNoticePush` without an argument works out `isFirst` for the current player, and
  // passing `true` marks it as read. OTHER still sees it after OWN has read it, so the mark is
  // kept per player.
  const isFirst = (playerId: number) => {
    player.playerId = playerId
    legionMainDB.setNoticePush()
    const { isFirst } = legionMainDB
    if (isFirst) legionMainDB.setNoticePush(true)
    return isFirst
  }
  expect([isFirst(OWN), isFirst(OWN), isFirst(OTHER), isFirst(OTHER), isFirst(OWN)]).toEqual([true, false, true, false, false])
  clock.nowServerSecond += DAY
  expect([isFirst(OTHER), isFirst(OWN), isFirst(OWN)]).toEqual([true, true, false])
})

test('prices and absences', () => {
  // `Object.assign` returns the player, which is truthy, so the expression goes on to yield the
  // price at the new vip level.
  const price = (vip: number) => Object.assign(player, { vip }) && armyDB.price
  expect([price(2), price(3)]).toEqual([500, 300])
  // A 0 is passed through as 0 and means online. The others become a moment in the past, so 59
  // turns into 999941. The tags are stripped to compare the words alone.
  const gone = [0, 59, 3599, 86_399, 86_400].map((seconds) => onlineText(seconds && NOW - seconds, NOW).replace(/<[^>]*>/g, ''))
  expect(gone).toEqual(['在线', '离线59秒', '离线59分钟', '离线23小时', '离线1天'])
})
