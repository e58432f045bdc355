/*
 * Drives the team copy from outside, with a fake server, hand-filled tables and a player of level
 * 20 whose heroes are set straight into DB.ins. Pushes go in through tell, taps go through the
 * views, and the results are read from the store, the texts told to the player and the log of
 * requests. The store, the log and the texts are shared by the tests and carry over from one to
 * the next, so their order matters. A test that swaps server.answer puts the old one back at its
 * end.
 */
import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { act } from '#kit'
import '#battle/battle.module'
import '#battle/formation/arraying.module'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import '#features/heroes/roster/roster.store'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import type { Reply } from '#net/messages'
import { fighter } from '#realm/tables/fighter'
import { campRanks } from '#realm/tables/pvp/campRanks'
import { said, shown } from '#said'
import { set } from '#set'
import { DB, HeroInfo, setTabDatas } from '#state'
import type { NewTeamArrayingView } from './arraying.view'
import { COPY } from './rules'
import './team-copy.module'
import type { NewTeamRoomView } from './team-copy.views'

/**
 * Far from 5 and 7, which stand for robots here; the views treat the two kinds of players
 * differently.
 */
const OWN = 1_000_001
/** Robots lend these, the player the last three. */
const HEROES: Record<number, number[]> = { 5: [101, 102, 103], 7: [201, 202, 203], [OWN]: [301, 302, 101] }
/**
 * The name holds the word for a level twice, as the views cut it at the second.
 */
const copy = (insId: number, level: number) => ({ insId, level, name: `${level}级副本1级`, showFighter: 101, reward: [], drops: [] })
/**
 * 101 comes twice, lent by robot 5 and owned by the player; fromEntries below keeps one equal row
 * for it.
 */
const tids = Object.values(HEROES).flat()
/**
 * Its heroes fight at 90, 89 and 88, the player's own at 80, 79 and 78, so robots' heroes come
 * first wherever strength decides.
 */
const robot = (id: number) => ({
  name: `机${id}`,
  head: 101,
  level: 3,
  playerfighting: 9,
  monster: HEROES[id]!.map((tid, i) => ({ monsterID: tid, fighting: 90 - i })),
})
setTabDatas({
  fighter,
  campRanks,
  functionOpen: { [COPY]: { name: '试炼副本', playerLv: 1 } },
  multiInsNew: { 1: copy(1, 10), 2: copy(2, 20), 3: copy(3, 30) },
  multiRobot: { 5: robot(5), 7: robot(7) },
  monsterNew: Object.fromEntries(tids.map((tid) => [tid, { npcId: tid, level: 9 }])),
  npcNew: Object.fromEntries(tids.map((tid) => [tid, { model: String(tid), star: 5, name: '', camp: 1 }])),
})
const db = DB.ins.newteamDB
/**
 * The pids 900 to 902 tell his heroes apart from lent ones, which are named by tid; his 101 is
 * 902.
 */
const own = HEROES[OWN]!.map((tid, i) => DB.ins.roleDB.lend({ tid, pid: 900 + i, level: 9, stars: 5, fightValue: 80 - i }))
Object.assign(DB.ins, {
  playerInfo: set(new HeroInfo(), { playerId: OWN, level: 20 }),
  newRoleDB: { getSortCards: () => own, getQuaByStar: () => 1, getNormalQua: () => 1 },
})
DB.ins.functionIds.push(COPY)
/**
 * He stands first, which makes him the leader unless a test orders the players otherwise.
 */
const players = [OWN, 5, 7].map((playerId) => ({ playerId, playerName: '我' }))
const info = { insId: 2, teamId: 4, players, multiInsRewardNum: 3, multiInsFirstPassReward: [1] }
/**
 * Fields that are not named fall back to those of info, so a bare tell() puts the full team 4
 * together again.
 */
const tell = (more: object = {}) => server.push('MULTI_INS_INFO', { ...info, ...more } as Reply<'MULTI_INS_INFO'>)
// A search for partners fills the team at once; other requests get an empty answer.
server.answer = (sender) => (sender.endsWith('Match') ? { players, teamId: 4 } : {})

test('the first copy that is open and not won comes first; without any the last that was won', () => {
  // Before the server has told anything all 10 rewards are left. Level 20 opens the copies of 10
  // and 20, so the highest open one has index 1.
  expect([db.getRewardCount(), db.getSelectIndex(), db.getInsByLv()]).toEqual([10, 0, 1])
  const after = (...multiInsFirstPassReward: number[]) => {
    db.update({ multiInsFirstPassReward })
    return db.getSelectIndex()
  }
  // After 1, copy 2 is next. After 1 and 2, copy 3 still needs level 30, so the last one won
  // stays, at index 1. With all won it is index 2, and after 2 alone copy 1 is still to be won.
  expect([after(1), after(1, 2), after(1, 2, 3), after(2)]).toEqual([1, 1, 2, 0])
  // There is no row 4, and that counts as shut. The method goes to map bare, so it must work
  // without db in front of it.
  expect([1, 2, 3, 4].map(db.checkOpenIns)).toEqual([true, true, false, false])
})

test('two heroes of each at most, none twice; who leaves takes his with him', async () => {
  tell()
  mvc.open('NewTeamRoomView', { type: 1 })
  const room = await shown<NewTeamRoomView>('NewTeamRoomView')
  room.ui.starBtn.tap()
  const { ui } = await shown<NewTeamArrayingView>('NewTeamArrayingView')
  const counts = () => [ui.topView.lab1, ui.topView.lab2, ui.topView.lab3].map(({ text }) => text)
  const offered = () => ui.cellList.dataSource.map(({ info }) => info.vo.tid)
  const pick = (tid: number) => act(ui.cellList, ui.cellList.dataSource.find(({ info }) => info.vo.tid === tid)!.tap!)
  // The strongest fill the five places: 101 and 201 with 90, 102 and 202 with 89, then 301 with
  // 80. The rest are offered by strength: 103 and 203 with 88, 302 with 79, his own 101 with 78.
  expect([counts(), offered()]).toEqual([
    ['1/2', '2/2', '2/2'],
    [103, 203, 302, 101],
  ])

  // Five are up already, so both the single pick and the button are refused, though he has only
  // one hero of his own there.
  pick(302)
  ui.btnOneKeyUp2.tap()
  expect(said.slice(-2)).toEqual(['已上满武将', '最多上阵5个武将'])

  // Robot 7 leaves, and 201 and 202 go from the places as 203 goes from the offer. 101, 102 and
  // 301 stay.
  tell({ players: players.slice(0, 2) })
  pass(200)
  expect([counts(), offered()]).toEqual([
    ['1/2', '2/2', '0/2'],
    [103, 302, 101],
  ])
  // Robot 5 has two up, so 103 is one too many. The player has only one up, but his 101 bears the
  // name of the robot's 101.
  pick(103)
  pick(101)
  expect(said.slice(-2)).toEqual(['每个玩家最多只能上阵两名武将', '不可上阵同名武将'])
  pick(302)
  expect(counts()).toEqual(['2/2', '2/2', '0/2'])

  // Held back so that the window stays shut and its parameter can be read; it is restored before
  // anything else has to open.
  const open = vi.spyOn(mvc, 'open').mockImplementation(() => {})
  ui.boxCampAttr.tap()
  const [, { pids }] = open.mock.calls[0] as unknown as [string, { pids: number[] }]
  open.mockRestore()
  expect(pids.filter(Boolean).sort(), 'others’ heroes may bear the numbers of one’s own').toEqual([900, 901])

  ui.btnFighter.tap()
  // After the number of the copy comes a list such as 1_5_101: place, owner, hero. Own heroes go
  // by pid, lent ones by tid. The slice takes off the place, since only who fights is checked
  // here.
  const [, insId, sent = ''] = server.asked.at(-1)!.match(new RegExp(`^fight_StartBattle ${BattleType.NEWTEAM_COPY} (\\d)\\|(.*)$`)) ?? []
  expect([
    insId,
    sent
      .split(',')
      .map((one) => one.slice(2))
      .sort(),
  ]).toEqual(['2', [`${OWN}_900`, `${OWN}_901`, '5_101', '5_102']])
  expect(!!mvc.getView('NewTeamArrayingView')?.isOpen).toBe(false)
})

test('a server that fills seats only when it is asked is asked while one is free, and nobody who waits is taken into another team', async () => {
  const { answer } = server
  // The server's own view of the team: each search adds one player, and sending away takes the
  // last one off.
  let here = players.slice(0, 1)
  server.answer = (sender) => {
    if (sender.endsWith('Match')) here = players.slice(0, here.length + 1)
    if (sender.endsWith('KickedOutTeam')) here = here.slice(0, -1)
    return { teamId: 4, insId: 2, players: here }
  }
  server.asked.length = 0
  ModuleMgr.newTeamModule.requestMultiInsCreate(2)
  const { ui } = await shown<NewTeamRoomView>('NewTeamRoomView')
  // Takes the requests out of the log, so each look sees only those since the look before.
  const asked = () => server.asked.splice(0).filter((one) => one.includes('Match'))
  const wait = () => {
    pass(30_000)
    return [asked(), db.getPlayerIds().length]
  }
  // The first search goes out with 0 as the founder's room opens, the second with 1 after 5
  // seconds. That fills the third seat, and the rest of the 30 seconds stays silent.
  expect(wait()).toEqual([['multiIns_MultiInsMatch 4 2 0', 'multiIns_MultiInsMatch 4 2 1'], 3])
  act(ui.teamList, (ui.teamList.dataSource[2] as { remove: () => void }).remove)
  expect(wait()).toEqual([['multiIns_MultiInsMatch 4 2 1'], 3])

  // He comes back to his room; and a comrade leaves the asking to him.
  mvc.closeView('NewTeamRoomView')
  tell({ players: players.slice(0, 1) })
  mvc.open('NewTeamRoomView')
  // Opened without a parameter, the room asks at once, and with 1: his team must not be merged
  // into another.
  expect(asked()).toEqual(['multiIns_MultiInsMatch 4 2 1'])
  // Somebody else stands first now, so he asks for nobody though a seat is free.
  tell({ teamId: 5, players: [{ playerId: OWN + 1 }, players[0]] })
  expect(wait()).toEqual([[], 2])
  mvc.closeView('NewTeamRoomView')
  server.answer = answer
})

test('who leaves as the leader is about to send him away leaves nobody else to be sent away', async () => {
  tell()
  mvc.open('NewTeamRoomView')
  const { ui } = await shown<NewTeamRoomView>('NewTeamRoomView')
  const send = () => act(ui.teamList, (ui.teamList.dataSource[1] as { remove: () => void }).remove)
  const sentAway = () => server.asked.filter((one) => one.includes('KickedOutTeam'))
  pass(1000)
  // Robot 5 leaves and 7 moves up into row 1, where the leader's finger already is.
  tell({ players: [players[0], players[2]] })
  pass(200)
  // So soon after the change a tap does nothing; a second later the same row sends 7 away.
  send()
  expect(sentAway()).toEqual([])
  pass(1000)
  send()
  expect(sentAway()).toEqual(['multiIns_MultiInsKickedOutTeam 4 7'])
})

test('after its fight the team parts, and who was sent away is told so', async () => {
  tell()
  // The end of another kind of fight leaves the team alone.
  mvc.send('BATTLE_END', { type: BattleType.ARENA_FIGHT } as never)
  expect(db.checkRoomTeam()).toBe(true)
  mvc.send('BATTLE_END', { type: BattleType.NEWTEAM_COPY } as never)
  expect([server.asked.includes('multiIns_MultiInsBreakTheRanks 4'), db.checkRoomTeam()]).toEqual([true, false])
  await shown('NewTeamView')
  expect([!!mvc.getView('NewTeamRoomView')?.isOpen, mvc.getView('NewTeamView')?.isOpen]).toEqual([false, true])

  tell()
  said.length = 0
  server.push('MULTI_INS_BREAK_THE_RANKS', {})
  expect([said, db.getPlayerIds()]).toEqual([['您已离开队伍'], []])
  // Leaving of one's own will is not told, so the text from the push stays the only one.
  ModuleMgr.newTeamModule.requestMultiInsBreaks(4)
  expect(said).toEqual(['您已离开队伍'])

  // His line was broken for too long.
  tell()
  mvc.open('NewTeamRoomView')
  await shown('NewTeamRoomView')
  tell({ teamId: 0, players: [] })
  expect([said.length, !!mvc.getView('NewTeamRoomView')?.isOpen, mvc.getView('NewTeamView')?.isOpen]).toEqual([2, false, true])

  // So it was while he saw his fight: its result stays until he closes it.
  mvc.closeView('NewTeamView')
  tell()
  mvc.open('NewTeamRoomView')
  await shown('NewTeamRoomView')
  // From here until BATTLE_END the loss of the team neither closes the room nor tells him
  // anything.
  fights.of(BattleType.NEWTEAM_COPY).begins!({} as never)
  tell({ teamId: 0, players: [] })
  expect([said.length, mvc.getView('NewTeamRoomView')?.isOpen]).toEqual([2, true])
  mvc.send('BATTLE_END', { type: BattleType.NEWTEAM_COPY } as never)
  await shown('NewTeamView')
  expect([said.length, !!mvc.getView('NewTeamRoomView')?.isOpen]).toEqual([2, false])

  // He has gone on to something else.
  mvc.closeView('NewTeamView')
  tell()
  // He is told of it, but with the room shut no window is forced on him.
  server.push('MULTI_INS_BREAK_THE_RANKS', {})
  await shown('NewTeamView')
  expect([said.length, !!mvc.getView('NewTeamView')?.isOpen]).toEqual([3, false])
})

test('the camps of those count who belong to the leader, also for a comrade who looks on', () => {
  const LEADER = 1_000_002
  const countedFor = (...lords: number[]) => {
    tell({ players: [...lords, 5].map((playerId) => ({ playerId })) })
    // begins has to run before camps, after the team has been told, as the real fight does it.
    const { begins, camps } = fights.of(BattleType.NEWTEAM_COPY)
    begins!({} as never)
    const heroes = [101, 201, 301].map((refId, i) => ({ refId, position: i + 1 }))
    return camps!({ param: `2|1_5_101,2_${LEADER}_7,3_${OWN}_900` } as never, heroes as never)
  }
  // With the other lord leading, only the hero on place 2 is his, so only 201 gives a camp. When
  // the player leads himself, camps returns nothing at all.
  expect([countedFor(LEADER, OWN), countedFor(OWN, LEADER)]).toEqual([[undefined, fighter[201]!.camp, undefined], undefined])

  const { answer } = server
  // The answer names no players, so only the founding itself can make him the leader. That holds
  // although LEADER stands first in the next push, and it ends once the team is gone.
  server.answer = () => ({ teamId: 4, players: [], insId: 2 })
  ModuleMgr.newTeamModule.requestMultiInsCreate(2)
  server.answer = answer
  expect([countedFor(LEADER, OWN), db.isLeader(OWN)], 'he has founded it').toEqual([undefined, true])
  tell({ teamId: 0, players: [] })
  countedFor(LEADER, OWN)
  expect(db.isLeader(OWN), 'he left it, and was taken in again').toBe(false)
})

test('whose wish to leave was refused is told when he is sent away later', () => {
  const { answer } = server
  tell()
  // No answer stands for a refusal. The wish to leave must not be remembered then, or the later
  // push would pass in silence.
  server.answer = () => undefined
  ModuleMgr.newTeamModule.requestMultiInsBreaks(4)
  server.answer = answer
  said.length = 0
  server.push('MULTI_INS_BREAK_THE_RANKS', {})
  expect(said).toEqual(['您已离开队伍'])
})
