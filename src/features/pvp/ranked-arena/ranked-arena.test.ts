/*
 * Checks the arena's opening hours, then plays through free fights, tickets, likes, changes of
 * place and the end of a season against a fake server. The server answers from info, own and
 * robot, so a test changes one of these and asks again to see the store and the windows follow.
 * These objects and the store are shared and not reset: the tests build on what earlier ones left
 * and have to run in this order.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import '#battle/battle.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { set } from '#set'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import './ranked-arena.module'
import type { NewArenaChallengeViewUI } from './ranked-arena.layout'
import type { NewArenaContentView } from './ranked-arena.views'
import { isWithin } from './rules'

const DAY = 86_400
const HOUR = 3600
const at = (weel: number, num: number) => ({ weel, num })
// The numbers are days since Monday began. From Friday 20:00 to Tuesday 20:00 the span is 345600
// seconds across the turn of the week; Monday 0:00 comes 187200 seconds after the start, so it is
// open.
test.each([
  ['from Friday to Tuesday', at(5, 2000), at(2, 2000), [5, 0, 1 + 19 / 24, 4 + 21 / 24], [2, 3, 4 + 19 / 24]],
  ['but for one hour', at(1, 500), at(1, 400), [0, 1, 6, 5.1 / 24], [4 / 24, 4.5 / 24, 5 / 24]],
  ['all week', at(1, 0), at(7, 2359), [1 / DAY, 6.99], [0, 7 - 60 / DAY, 7 - 1 / DAY]],
])('the arena is open %s; at its first and its last second it is closed', (_, start, end, open, closed) => {
  // Rounding gives whole seconds, so that 4 / 24 of a day is exactly 14400. At a bound, a tiny
  // float error could tip the strict comparison.
  const isOpen = (days: number) => isWithin(Math.round(days * DAY), start, end)
  expect([open.map(isOpen), closed.map(isOpen)]).toEqual([open.map(() => true), closed.map(() => false)])
})

const TICKET = 9
/**
 * The daily reward's num repeats max, so an expected reward tells which class of places was found.
 */
const row = (min: number, max: number) => ({ ranking: [{ min, max }], dailyReward: [{ id: 5, num: max }], breakReward: [] })
// The classes cover places 1 and 2 to 10, so place 11 belongs to none and brings nothing. One free
// fight a day and a chest at two fights a week let a single change of info cross both limits.
setTabDatas({
  functionOpen: { [PC.AREA_ID]: { name: '竞技场', playerLv: 1 } },
  itemNew: { [TICKET]: { name: '战帖', icon: 'duel', buyPrice_cli: ['[1,2,40]'] } },
  arena: {
    1: {
      startTime: [at(1, 0)],
      endTime: [at(7, 2359)],
      freeArena: 1,
      consume: [{ id: TICKET, num: 1 }],
      consumePice: [{ id: 2 }],
      flunk: 11,
      rank: { 1: row(1, 1), 2: row(2, 10) },
    },
  },
  vipAccess: { 0: { accessTimesDes: [{ type: 10, value: 3 }] } },
  arenaActive: { 1: { id: 1, target: 2, Reward: [{ id: 5, num: 1 }] } },
})
const db = DB.ins.newArenaDB
const info = { seasonStartTime: 0, seasonEndTime: 5 * DAY, todayFightNum: 0, weekFightNum: 0, activeReward: [] as number[] }
const own = { playerId: 12, playerName: '我', rank: 11, score: 1000, type: 0 }
const robot = { robotId: 3, type: 1, playerName: '甲', rank: 1, score: 1100 }
Object.assign(DB.ins, {
  serverTimeDB: { nowServerSecond: DAY + HOUR, getTimeSampByWeek: () => 0, getNowDayTime: () => 9 },
  playerInfo: set(new HeroInfo(), { playerId: 12, level: 9 }),
})
DB.ins.functionIds.push(PC.AREA_ID)
// The answers refer to the shared objects, so a later change to own.rank is in the next one. A
// like gets back the place it was sent with.
server.answer = (sender, [, , place]) => {
  if (sender.endsWith('RankingInfo')) return { player: own, rankingDatas: [robot, own] }
  if (sender.endsWith('MatchInfo')) return { matchs: [robot] }
  if (sender.endsWith('Like')) return { mainType: 1, sort: 5, rank: place, likeState: 1, remainLikeTimes: 2 }
  // The robot comes back with the player's own playerId, 12. Searching by that number would
  // replace the wrong entry; keyOf must take robotId 3, because type isn't 0.
  if (sender.endsWith('LikeFighter')) return { playerData: { ...robot, playerId: 12, likeNum: 9 } }
  if (sender.endsWith('PlayerInfo')) return info
  return {}
}

test('a free fight, then a ticket for each; a chest waits once the week has enough of them', async () => {
  hold({ [TICKET]: 0 })
  ModuleMgr.newArenaModule.takeServer()
  // The red point comes from the unused free fight, 0 of 1. Place 11 lies in no class, hence no
  // daily reward.
  expect([spots.red('city/arena/1'), db.getMyRank(), db.getDailyReward()]).toEqual([true, 11, []])

  mvc.open('NewArenaContentView')
  await shown('NewArenaContentView')
  const card = () => {
    const { ui } = mvc.getView('NewArenaContentView') as NewArenaContentView
    return (ui.contentBox.childAt(0) as InstanceType<typeof NewArenaChallengeViewUI>).list.cells[0]!
  }
  card().btnView2.tap()
  // The rival goes out as "id_type": robot 3 of type 1 becomes 3_1, which readRival takes apart
  // again.
  expect([server.asked.at(-1), db.targetInfo?.playerName], 'nothing asked after it may tell who wins').toEqual([
    `fight_StartBattle ${BattleType.ARENA_FIGHT} 3_1`,
    '甲',
  ])

  // The free fight is gone now, but two fights reach the chest's target of 2, so the red point
  // stays on for another reason.
  Object.assign(info, { todayFightNum: 1, weekFightNum: 2 })
  ModuleMgr.newArenaModule.askAll()
  mvc.open('NewArenaContentView')
  pass(200)
  expect([card().btnView2.visible, spots.red('city/arena/1')]).toEqual([false, true])
  // With no ticket in the bag, the tap must end in a message; the unchanged count shows that the
  // server wasn't asked.
  const before = server.asked.length
  card().opBtn.tap()
  expect([said.at(-1), server.asked.length]).toEqual(['战帖不足', before])
  info.activeReward = [1]
  ModuleMgr.newArenaModule.requestArenaInfo()
  expect(spots.red('city/arena/1')).toBe(false)
})

test('tickets are sold as long as the VIP level allows more of them, and always where levels set no limit', async () => {
  // Item 2 is what consumePice names for buying tickets. There is plenty of it, so the test turns
  // on the number of purchases alone.
  hold({ 2: 1000 })
  server.push('DI_ARENA_BOUGHT', { times: 2 })
  ModuleMgr.newArenaModule.buyTickets()
  await shown('NewArenaBuyView')
  mvc.closeView('NewArenaBuyView')
  server.push('DI_ARENA_BOUGHT', { times: 3 })
  ModuleMgr.newArenaModule.buyTickets()
  expect(said.at(-1)).toBe('今日购买次数已用完，提高VIP等级可购买更多')
  // Without VIP rows toBuy is undefined, which means no limit, unlike 0, which means nothing left.
  setTabDatas({ vipAccess: {} })
  ModuleMgr.newArenaModule.buyTickets()
  await shown('NewArenaBuyView')
  expect(mvc.getView('NewArenaBuyView')?.isOpen).toBe(true)
  mvc.closeView('NewArenaBuyView')
})

test('a like stays given, a better class of places is told of, and whoever looks at the arena sees what an attack has cost him', async () => {
  ModuleMgr.newArenaModule.like(1)
  expect([db.likeState, db.rankingDatas![0]!.likeNum]).toEqual([1, 1])
  // Place 8 falls into the second class, 2 to 10, whose daily reward is 10 of item 5.
  own.rank = 8
  ModuleMgr.newArenaModule.requestArenaRankInfo()
  expect([db.getDailyReward(), db.getArenaRankId()]).toEqual([[{ id: 5, num: 10 }], 2])
  mvc.open('NewArenaMainView')
  await shown('NewArenaMainView')
  own.rank = 9
  server.push('DI_ARENA_ATTACKED', {})
  expect(db.getMyRank()).toBe(9)
  own.rank = 10
  // During a battle the push leaves the place at 9, though the server already has 10; leaving the
  // scene catches up.
  DB.ins.isInBattleScene = true // he sees an old fight again
  server.push('DI_ARENA_ATTACKED', {})
  expect(db.getMyRank()).toBe(9)
  DB.ins.isInBattleScene = false
  mvc.send('BATTLE_EXIT_SCENE', false)
  expect(db.getMyRank()).toBe(10)
})

test('a like for anybody of the ranking changes his entry; a robot is found by its own number', () => {
  ModuleMgr.newArenaModule.requestArenaRankInfo()
  ModuleMgr.newArenaModule.requestArenaLike(3, 1)
  expect([db.rankingDatas!.map(({ likeNum }) => likeNum), db.arenaInfo.todayLikeNum]).toEqual([[9, 0], [3]])
})

test('whoever looks for a rival as the season ends finds the window closed, and hasn’t risen because the next one begins', async () => {
  mvc.open('NewArenaContentView')
  await shown('NewArenaContentView')
  own.rank = 9
  ModuleMgr.newArenaModule.askAll()
  const during = DB.ins.serverTimeDB
  // Thirty seconds before the week ends is thirty seconds after the closing time, Sunday 23:59.
  DB.ins.serverTimeDB = { ...during, nowServerSecond: 7 * DAY - 30 } as typeof during
  mvc.send('UPDATE_NEWARENA_INFO')
  pass(200)
  expect([mvc.getView('NewArenaContentView')?.isOpen ?? false, said.at(-1), db.getMyRank()]).toEqual([false, '赛季已结束', 9])
  // Five seconds into the next week isWithin counts from Monday again and finds the arena open.
  // Going from 9 to 1 now comes from a new start, so no window may praise it.
  DB.ins.serverTimeDB = { ...during, nowServerSecond: 7 * DAY + 5 } as typeof during
  own.rank = 1
  mvc.send('UPDATE_NEWARENA_INFO')
  pass(200)
  const hasRisen = () => mvc.getView('NewArenaChangeWin')?.isOpen ?? false
  expect([db.getMyRank(), hasRisen()]).toEqual([1, false])
  mvc.open('NewArenaMainView')
  await shown('NewArenaMainView')
  own.rank = 9
  ModuleMgr.newArenaModule.askAll()
  // The new start time alone marks another season here, as the clock stays where it was.
  Object.assign(info, { seasonStartTime: 7 * DAY }) // another one within the week
  own.rank = 1
  ModuleMgr.newArenaModule.askAll()
  pass(200)
  expect([db.getMyRank(), hasRisen()]).toEqual([1, false])
})
