/*
 * Drives the friends' module, views and store against a fake server. `answers` holds what the
 * server replies to each request, `load` sets the friends and applicants and fetches them, and the
 * tests then tap buttons and compare `server.asked` and `said`. The store and `answers` are shared
 * by the tests and not reset between them, so each test begins with its own `load`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import '#features/heroes/lord/lord.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { showPlayer, spots } from '#play'
import { hold, said, shown } from '#said'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import './friends.module'
import type { FriendAppPage, FriendListPage } from './friends.pages'
import type { FriendSearchView, FriendView } from './friends.views'
import type { PlayerCardView } from './player-card.view'

const { friendDB: db } = DB.ins
const { friendModule } = ModuleMgr
const OWN = 1_000_001
const NOW = 1_000_000
const section = (value: number) => ({ value: `${value}` })
// Section 1 allows three gifts a day, section 2 five friends, section 8 nine blocked players. The
// numbers in the tests below rest on these.
setTabDatas({ parameter: { 32: { sec: { 1: section(3), 2: section(5), 8: section(9) } } } })
Object.assign(DB.ins, { playerInfo: Object.assign(new HeroInfo(), { playerId: OWN }), serverTimeDB: { nowServerSecond: NOW } })
DB.ins.functionIds.push(PC.FRIEND_ID)
hold({ 17: 30 })

type One = { playerId: number; sendState?: number; receiveState?: number; logoutTime?: number }
const one = (playerId: number, sendState = 0, receiveState = 0): One => ({ playerId, sendState, receiveState, logoutTime: 0 })
const answers: Record<string, object> = {}
// A request without a prepared answer gets an empty object instead of failing.
server.answer = (sender) => answers[sender] ?? {}
/**
 * The answers must be in place before the module asks. Applicants default to an empty list, so
 * that those of an earlier `load` do not stay.
 */
const load = (friendInfos: One[], more: { blackInfos?: One[]; giftNum?: number; applicants?: One[] } = {}) => {
  answers.friend_FriendList = { friendInfos, ...more }
  answers.friend_FriendApplyList = { friendInfos: more.applicants ?? [] }
  friendModule.askFrindInfo()
  // Forgets the requests made by loading, so a test sees just those it causes itself.
  server.asked.length = 0
}
const dots = () => [db.checkFriendRedDot1(), db.checkFriendRedDot2()]
// Closing the view makes the next `open` a real opening, with whatever a former test left on it
// gone through its closing.
beforeEach(() => {
  said.length = 0
  mvc.closeView('FriendView')
})

// The friend in the first case has been given to and has nothing waiting. In the second his gift
// waits and 2 of 3 are taken, so the dot lights; at 3 of 3 it goes out. The blocked one could
// still be given to, yet lights nothing.
test('dots show what can be given, taken and answered; a blocked friend lights none', () => {
  load([one(1, 1, 0)])
  expect(dots()).toEqual([false, false])
  load([one(1, 1, 1)], { giftNum: 2, applicants: [one(9)] })
  expect(dots()).toEqual([true, true])
  load([one(1, 1, 1)], { giftNum: 3 })
  expect(dots(), 'the day’s gifts are all taken, and nobody asks any more').toEqual([false, false])
  load([one(1)], { blackInfos: [one(1)] })
  expect(dots()).toEqual([false, false])
  // `gone && NOW - gone` keeps 0 as 0, which stands for present. For 59 it gives 999941, and the
  // text counts back to 59 seconds; 60 is the first value told in minutes.
  expect([0, 59, 60, 3600, 86_400].map((gone) => db.getOnlineTxt(gone && NOW - gone))).toEqual([
    ...['在 线', '离线59秒', '离线1分钟', '离线1小时', '离线1天'],
  ])
})

/**
 * The page comes into `mc` some time after the view is shown, so this waits for a child there
 * before it reaches for the page.
 */
const openList = async () => {
  mvc.open('FriendView')
  const view = await shown<FriendView>('FriendView')
  await expect.poll(() => !!spots.get('friends/0') && view.ui.mc.children.length).toBeTruthy()
  return (view as unknown as { pages: { now: FriendListPage } }).pages.now
}
test('a list with 200 friends is redrawn as quickly as one with ten', async () => {
  load(Array.from({ length: 200 }, (_, i) => one(100 + i)))
  const page = await openList()
  // Counts the rows worked out, as each needs this text. Fewer than 20 calls for 200 friends means
  // that a redraw does not go through the whole list.
  const asked = vi.spyOn(db, 'getOnlineTxt')
  page.draw()
  expect(asked.mock.calls.length).toBeLessThan(20)
  asked.mockRestore()
})

test('one tap gives to all and takes what waits; each friend can be given to, talked to and removed', async () => {
  // One friend for each result of `giftOf`: 11 gives and takes, 12 only takes, 13 only gives, 14
  // neither.
  load([one(11, 0, 1), one(12, 1, 1), one(13, 0, 2), one(14, 1, 0)])
  const { ui } = await openList()
  server.asked.length = 0
  pass(200)
  const arrows = () => ui.list.cells.map((cell) => (cell as never as { arrowImg: { visible: boolean; skin: string } }).arrowImg)
  expect(arrows().map(({ visible, skin }) => visible && skin.slice(-1))).toEqual(['1', '2', '3', false])
  ui.sendBtn.tap()
  // 11 stands in both requests. 12 is left out of the first, having been given to already, and 13
  // out of the second, his gift being collected.
  expect(server.asked).toEqual(['friend_FriendSendPoint 11,13', 'friend_FriendGetPoint 11,12'])
  // 77 is no friend: his entry must be passed over without harm to the value of 11.
  answers.friend_FriendGetPoint = { playerIds: [11, 77], favorValues: [5, 6], giftNum: 1 }
  friendModule.getGift([11])
  expect(db.getFriendInfo(11)).toMatchObject({ favorValue: 5, receiveState: 2 })
  // One notice brings a newcomer, a change and a loss. 15 goes before 11 and 13, who are equally
  // present; 12 falls to the end because he now has a `logoutTime`; 14 is gone.
  server.push('FRIEND_NOTICE', { friendInfos: [one(15), { ...one(12), favorValue: 8, logoutTime: NOW }], gone: [14] })
  expect([db.friendList.map(({ playerId }) => playerId), db.getFriendInfo(12)?.favorValue]).toEqual([[15, 11, 13, 12], 8])
  // Now each friend has been given to and nothing waits, so the tap only tells so and sends no
  // request.
  load(db.friendList.map(({ playerId }) => one(playerId, 1)))
  pass(500)
  ui.sendBtn.tap()
  expect([said, server.asked]).toEqual([['无可赠送对象'], []])
})

test('with room for three of five, three are accepted; with none, nobody is', async () => {
  // Two friends of at most five leave three places, so the first three of the five applicants are
  // taken.
  load([one(21), one(22)], { applicants: [31, 32, 33, 34, 35].map((id) => one(id)) })
  mvc.open('FriendView', 1)
  const view = await shown<FriendView>('FriendView')
  await expect.poll(() => view.ui.mc.children.length).toBeTruthy()
  const { ui } = (view as unknown as { pages: { now: FriendAppPage } }).pages.now
  server.asked.length = 0
  ui.yesBtn.tap()
  expect(server.asked, 'and who still asks').toEqual(['friend_FriendDoApply 1 31,32,33', 'friend_FriendApplyList'])
  // Five of five leaves no room: accepting ends in a message without a request. Refusing needs no
  // room and still goes out.
  load(
    [21, 22, 23, 24, 25].map((id) => one(id)),
    { applicants: [one(31)] },
  )
  pass(500)
  ui.yesBtn.tap()
  pass(500)
  ui.noBtn.tap()
  expect([said, server.asked]).toEqual([['好友数量已达上线'], ['friend_FriendDoApply 0 31', 'friend_FriendApplyList']])
  load([one(21)])
  pass(200)
  expect([ui.nullBox.visible, ui.noBtn.disabled, ui.yesBtn.disabled], 'nobody asks').toEqual([true, true, true])
})

test('strangers are found, asked once, and known by their cards', async () => {
  load([one(41)])
  // One of each kind: a friend, the player himself, one already asked, and a stranger.
  answers.friend_FriendRecommend = { friendInfos: [one(41), one(OWN), one(43, 1), one(44)] }
  mvc.open('FriendSearchView')
  const { ui } = await shown<FriendSearchView>('FriendSearchView')
  // A row without a note shows its id here, so the stranger can be told from the others.
  const notes = () => ui.list.dataSource.map(({ playerId, note }) => note ?? playerId)
  expect(notes()).toEqual(['您的好友', '您自己', '已申请', 44])
  ui.list.dataSource[3]!.apply()
  expect([server.asked.at(-1), notes().at(-1)]).toEqual(['friend_FriendApply 44', '已申请'])
  // The second answer replaces the found rows, so 44 comes without the note his row got from the
  // tap.
  ui.btnChange.tap()
  expect(notes()[0], 'every second time the last comes first').toBe(44)
  ui.inputLb.type('   ')
  ui.btnSearch.tap()
  expect(said).toEqual(['名字不能为空'])

  // The name carries markup that has to appear as plain text, and the hidden level must read 保密
  // and not V9.
  answers.login_GetPlayerInfo = { playerId: 1_000_044, playerName: '<b>甲</b>', hideVipLevel: 1, vip: 9 }
  showPlayer(1_000_044)
  const card = await shown<PlayerCardView>('PlayerCardView')
  expect([card.ui.nameLb.isHtml, card.ui.vipLb.text, card.ui.btnChat.visible]).toEqual([false, '保密', false])
  answers.friend_FriendBlack = { blackInfos: [one(1_000_044)] }
  card.ui.btnBlack.tap()
  pass(200)
  expect([server.asked.slice(-2), card.ui.btnBlack.label], 'nor does he ask any more').toEqual([
    ['friend_FriendBlack 1 1000044', 'friend_FriendApplyList'],
    '解除拉黑',
  ])
  // He is still blocked at this point, so applying to him has to lift the block as well.
  ModuleMgr.friendModule.apply([1_000_044])
  expect(server.asked, 'as his friend he hears him again').toContain('friend_FriendBlack 0 1000044')
})
