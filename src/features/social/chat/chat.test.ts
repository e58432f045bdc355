/*
 * Drives the chat store, the chat module and the chat window together against a fake server. Lines
 * are pushed in as notices, texts are typed and tapped out, and the tests compare what the store
 * holds, what the window shows, what the server was asked and what is noted in `said`. All tests
 * share one store and one running `id`, which must keep growing, since the store drops a line
 * whose id is not above the last one taken. Stored lines outlive a test: `beforeEach` resets the
 * player, the friends, the answers and the sending limits, not the talk.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import '#features/social/friends/friends.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { MsgFun } from '#net/messages'
import { said, shown } from '#said'
import { DB, HeroInfo, host, Session, setTabDatas } from '#state'
import './chat.module'
import type { ChatView } from './chat.views'
import { ChatContentFilter } from './content-filter'
import { faceAt } from './panels'
import { CHANNEL } from './settings'

const OWN = 1_000_001
const FRIEND = 1_000_002
const OTHER = 1_000_003
const CROSS_SERVER = 1081
const { world, legion, private: PRIVATE, system } = CHANNEL
const { chatDB: db } = DB.ins
const platform = { white: 0, channelUID: 'ch' }
Object.assign(Session.getInstance(), { platform, config: { res: '' } })
Object.assign(DB.ins, { playerInfo: new HeroInfo(), serverTimeDB: { nowServerSecond: 1000 } })
// The value '5' is the level that `chatLevel` reads, and the entry 55701 is what a link must find
// before it may jump.
setTabDatas({ parameter: { 0: { sec: { 19: { value: '5' } } } }, system: { 55701: { functionId: 0 } } })
// No list of words is loaded, so `checkChatMsg` lets every text pass unless a test mocks it.
ChatContentFilter.instance.fetch = async () => {}

let id = 0
/**
 * Without a partner the sender is OTHER. `more` is spread last, so a `said` in it replaces the
 * whole record, sender included.
 */
const line = (type: number, context = 'x', partner = 0, more = {}) => {
  const who = { sendPlayerId: partner || OTHER, sendPlayerName: '甲' }
  return { id: ++id, partner, isNew: 1, said: { type, context, time: 1000, ...who }, ...more }
}
const hear = (...chats: object[]) => server.push('CHAT_NOTICE', { chats })
const texts = (list?: { vo: { context: string } }[]) => list?.map(({ vo }) => vo.context)
/**
 * Replaces the whole list and gives notice of it; whoever is left out loses his private lines in
 * the store.
 */
const befriend = (...ids: number[]) => {
  DB.ins.friendDB.initList(
    ids.map((playerId) => ({ playerId, playerName: `f${playerId}` }) as never),
    [],
  )
  mvc.send('FRIEND_LIST')
}
const sent = () => server.asked.filter((one) => /ByChannel|ToPersonal/.test(one))
const open = async (param?: { index?: number; friendId?: number }) => {
  mvc.open('ChatView', param)
  return shown<ChatView>('ChatView')
}
/** Five seconds later, and as if by a finger. */
const say = (view: ChatView, text: string, after = 5) => {
  // Both clocks must move: the gap between messages counts server seconds, the gap between equal
  // texts counts engine milliseconds.
  DB.ins.serverTimeDB = { nowServerSecond: DB.ins.serverTimeDB.nowServerSecond + after } as never
  pass(after * 1000)
  view.ui.inputLabel.type(text)
  view.ui.sendBtn.tap()
}
beforeEach(() => {
  mvc.closeView('ChatView')
  Object.assign(DB.ins.playerInfo, { playerId: OWN, level: 20, vip: 0 })
  befriend(FRIEND, OTHER)
  host.checkWord = undefined
  server.answer = () => ({})
  // Setting the length empties both logs in place, so that everybody who holds them sees them
  // empty.
  server.asked.length = said.length = 0
  // Otherwise a text from the test before could count as repeated, or the first one here as too
  // early; 0 means that nothing was sent yet.
  db.lastChatMap.clear()
  db.lastSendTiem = 0
})

test('each line is kept once and counts once; who is no friend any more leaves nothing unread', () => {
  const first = line(system, '<u>news</u>', 0, { said: { type: system, context: '<u>news</u>', time: 1000 } })
  hear(first, line(legion), line(PRIVATE, 'a', FRIEND), line(PRIVATE, 'b', OTHER), line(PRIVATE, 'mine', OTHER, { isNew: 0 }))
  hear(first)
  // Two friends with one new line each make 2 private ones. 'mine' comes with `isNew` 0, so it is
  // listed but not counted.
  expect([db.unRead, db.privateHaveChat, texts(db.privateMap.get(OTHER))]).toEqual([
    [0, 0, 1, 2, 1],
    { [FRIEND]: 1, [OTHER]: 1 },
    ['b', 'mine'],
  ])
  befriend(FRIEND)
  // OTHER's one unread line is taken off the sum with him: 2 - 1 = 1.
  expect([db.unRead[PRIVATE], db.privateMap.has(OTHER)]).toEqual([1, false])
  // Of 300 lines the last 100 stay, '200' to '299'.
  hear(...Array.from({ length: 300 }, (_, i) => line(world, `${i}`)))
  expect([db.getChatList(world)?.length, texts(db.getChatList(world))?.at(-1)]).toEqual([100, '299'])
  db.dumpClickLink('55701', 0)
  // As a number this is NaN, which finds no entry, so nothing jumps.
  db.dumpClickLink('javascript:alert(1)', 0)
  expect(said).toEqual(['jump 55701'])
})

test('what was news while he was away runs through no strip any more', () => {
  const run = vi.spyOn(ModuleMgr.marqueeModule, 'addItemList')
  const news = (context: string, time: number) => line(system, context, 0, { said: { type: system, context, time } })
  const { nowServerSecond: now } = DB.ins.serverTimeDB
  // Both are new to the store, but one is an hour old and the other five seconds.
  hear(news('昨日', now - 3600), news('方才', now - 5))
  expect(run.mock.calls.map(([{ context }]) => context)).toEqual(['方才'])
})

test.each([
  ['at once, also on a screen that shows him', () => ModuleMgr.friendModule.pullBlack(OTHER)],
  ['also if the answer to that was lost', () => ModuleMgr.friendModule.askFrindInfo()],
])('whoever is kept away falls silent %s', async (_, keepAway) => {
  const [other, own] = [line(PRIVATE, '烦人', OTHER), line(world, '大家好', 0)]
  // `own` got its id before '又来烦人' did, so this telling drops it. Only a store that was emptied in
  // between can take it later, from the server's answer.
  hear(other, line(world, '又来烦人'), own)
  const view = await open({ index: PRIVATE, friendId: OTHER })
  server.answer = (name) =>
    name.startsWith('friend') ? { friendInfos: [other.said], blackInfos: [{ playerId: OTHER }] } : { chats: [own] }
  keepAway()
  expect([texts(db.getChatList(world)), texts(view.ui.chatList.dataSource as never), db.getLatest()?.text]).toEqual([
    ['大家好'],
    [],
    '甲：大家好',
  ])
})

test('who may say what, and when', async () => {
  const view = await open()
  say(view, '你好')
  // Only 4 seconds after the last message, so it is refused before the text is noted as said; one
  // second later the same text may go.
  say(view, '又来了', 4)
  say(view, '又来了', 1)
  // 4 + 1 + 54 = 59 seconds after the first '你好', one too few; the next try comes at 60.
  say(view, '你好', 54)
  say(view, '你好', 1)
  expect([sent(), said]).toEqual([
    ['chat_ChatByChannel 0 你好', 'chat_ChatByChannel 0 又来了', 'chat_ChatByChannel 0 你好'],
    ['需要间隔5秒才能继续发言', '重复内容发送需间隔1分钟'],
  ])
  expect(view.ui.inputLabel.text).toBe('请输入聊天内容')
  said.length = server.asked.length = 0
  view.ui.tab.selectedIndex = CHANNEL.legion
  expect([said, view.ui.tab.selectedIndex]).toEqual([['未加入军团'], world])
  view.ui.tab.selectedIndex = CHANNEL.cross
  // The closed channel is reported before anybody looks whether there is a text at all.
  say(view, '')
  DB.ins.functionIds.push(CROSS_SERVER)
  server.answer = () => undefined
  say(view, '有人吗')
  expect([said.slice(1), view.ui.inputLabel.text], 'a refused text is not lost').toEqual([['暂未开启'], '有人吗'])
  // Without this the same text, said only 5 seconds before, would be refused as repeated.
  ModuleMgr.chatModule.takeServer()
  say(view, '有人吗')
  expect(sent().length, 'what a broken line has lost may be said again').toBe(2)
  DB.ins.playerInfo.level = 4
  say(view, '太早')
  expect([view.ui.inputLabel.text, sent()]).toEqual(['5级开启聊天功能', Array(2).fill('chat_ChatByChannel 1 有人吗')])
})

test('a text that the server has told all, though its answer was lost, doesn’t wait in the input to be said again', async () => {
  const view = await open()
  // The request vanishes, so no answer ever calls back to empty the input.
  vi.spyOn(MsgFun, 'chat_ChatByChannel').mockImplementation(() => {})
  const typedAfter = (...chats: object[]) => {
    say(view, '有人吗')
    server.answer = () => ({ chats })
    ModuleMgr.chatModule.takeServer()
    return view.ui.inputLabel.text
  }
  const own = line(world, '有人吗')
  // `line` names OTHER as the sender; only a line of the player himself proves that his text
  // arrived.
  own.said.sendPlayerId = OWN
  expect([typedAfter(), typedAfter(own)]).toEqual(['有人吗', '请输入聊天内容'])
  // Otherwise sending to a channel would stay mute for the tests that follow.
  vi.restoreAllMocks()
})

test('a private text reaches whom it was typed for, even if the player turns away while the host looks at it', async () => {
  hear(line(PRIVATE, '在吗', OTHER))
  const view = await open({ index: PRIVATE, friendId: OTHER })
  // Opening his talk has read it, and a count of 0 is deleted, hence undefined.
  expect([texts(view.ui.chatList.dataSource as never)?.at(-1), db.privateHaveChat[OTHER]]).toEqual(['在吗', undefined])
  const asked: (() => void)[] = []
  // Keeps the host's consent back until the test gives it.
  host.checkWord = (_text, _kind, ok) => void asked.push(ok)
  say(view, '悄悄话')
  view.ui.tab.selectedIndex = world
  asked.pop()?.()
  expect(sent()).toEqual([`chat_ChatToPersonal ${OTHER} 悄悄话`])
  // The world channel has no partner, so coming back chooses the first friend, FRIEND.
  view.ui.tab.selectedIndex = PRIVATE
  vi.spyOn(ChatContentFilter.instance, 'checkChatMsg').mockReturnValueOnce(false)
  say(view, '加我微信')
  asked.pop()?.()
  expect([sent().length, texts(db.privateMap.get(FRIEND))?.at(-1)]).toEqual([1, '加我微信'])
  // With no friend left there is nobody to send to: the text is dropped and the hint returns.
  befriend()
  say(view, '有人吗')
  expect([sent().length, view.ui.inputLabel.text]).toEqual([1, '请输入聊天内容'])
})

test('whoever has written stands first among the friends, and is talked to', async () => {
  befriend(FRIEND, OTHER)
  hear(line(PRIVATE, '在吗', OTHER))
  const { friendList, chatList } = (await open({ index: PRIVATE })).ui
  // FRIEND was listed first; the unread line lifts OTHER above him, and with nobody asked for, the
  // first one is chosen.
  expect([friendList.dataSource[0]?.playerId, texts(chatList.dataSource as never)]).toEqual([OTHER, ['在吗']])
})

test('what is typed for a friend never goes to anybody else', async () => {
  const view = await open({ index: PRIVATE, friendId: OTHER })
  const { inputLabel, tab, friendList } = view.ui
  inputLabel.type('别告诉别人')
  // The window finds its partner by id, so his new place, 0 instead of 1, doesn't make him
  // somebody else.
  befriend(OTHER, FRIEND)
  expect(inputLabel.text, 'he has only moved in the list').toBe('别告诉别人')
  friendList.selectedIndex = 1
  expect(inputLabel.text).toBe('请输入聊天内容')
  inputLabel.type('别告诉别人')
  tab.selectedIndex = world
  expect(inputLabel.text).toBe('请输入聊天内容')
})

test('a window that is opened once more, from a card that lies over it, takes each face once and turns to that friend', async () => {
  const view = await open()
  await open({ index: PRIVATE, friendId: OTHER })
  // If the second opening had subscribed again, the code would be in the input twice.
  mvc.send('CHAT_FACE', '$00$')
  expect([view.ui.inputLabel.text, view.ui.friendList.selectedIndex]).toEqual(['$00$', 1])
  // With the 4 signs of a code this would make 42, more than the input takes.
  view.ui.inputLabel.type('a'.repeat(38))
  mvc.send('CHAT_FACE', '$00$') // a half face would be left as signs
  expect(view.ui.inputLabel.text).toBe('a'.repeat(38))
  view.ui.friendList.selectedIndex = 0
  // The tab stands on the private channel already; only the wanted friend makes the window turn.
  await open({ index: PRIVATE, friendId: OTHER })
  expect(view.ui.friendList.selectedIndex).toBe(1)
})

test('whoever leaves his legion leaves its talk behind, and what he was typing for it; the next one tells him what was said there', async () => {
  const member = (id?: number) => {
    // A position of 0 counts as being in no legion.
    DB.ins.armyDB = { legionId: id, armyData: { position: id ? 3 : 0 } } as never
    mvc.send('CHAT_RED') // any notice will do
    pass(200)
  }
  member(5)
  hear(line(legion, '今晚开战'))
  const { ui } = await open({ index: legion })
  ui.inputLabel.type('我去守城')
  member()
  expect([db.unRead[legion], db.getChatList(legion)?.length ?? 0]).toEqual([0, 0])
  expect([ui.tab.selectedIndex, ui.inputLabel.text]).toEqual([world, '请输入聊天内容'])
  const before = [line(world), line(legion, '明日再战')]
  server.answer = () => ({ chats: before })
  member(6)
  mvc.send('ARMY_JOIN')
  // Joining has raised `lastId` to the highest id of these lines, so hearing them again neither
  // lists nor counts them.
  hear(...before) // as after a break of the line
  expect([texts(db.getChatList(legion)), db.unRead[legion]]).toEqual([['明日再战'], 0])
})

test('faces by their places', () => {
  const at = (x: number, y: number) => faceAt({ x, y })
  // (400, 180) lies in column ⌊385 / 76⌋ = 5 and row ⌊166 / 79⌋ = 2. At x = 475 the column is 6,
  // the last place, which has no face; the other three lie just outside the grid.
  expect([at(15, 14), at(400, 180), at(475, 180), at(14, 20), at(20, 13), at(547, 20)]).toEqual([
    '$00$',
    '$52$',
    ...Array(4).fill(undefined),
  ])
})
