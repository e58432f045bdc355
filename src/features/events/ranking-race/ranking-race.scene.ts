/*
 * Sets the ranking race windows up as scenes, with sample tables and a fake server in place of
 * real ones. Each exported function opens one window and returns its container. The tables and the
 * answers are prepared while the module loads; what runs is set again at every call for the
 * windows opened through the shared helper.
 */
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { giftLib } from '#realm/tables/commerce/giftLib'
import { chargeRank, openServerRank, races, sprintRank, sprintRankProphesy } from '#realm/tables/events/races'
import { fighter } from '#realm/tables/fighter'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { heroes, items, player, sampleRows } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import { ActRankType, RankName } from './races'
import './ranking-race.module'
import * as views from './ranking-race.views'

const { RANK_HERALD, RANK_CHARGE_NEW } = ActRankType

mvc.reg(views.ActRankMainView, views.ActRankWin, views.ActRankRewardWin, views.ActRankGiftView, views.ActRankChangeWin)
sampleRows({ activityControl, charge, chargeRank, fighter, functionOpen, giftLib, itemNew, openServerRank, sprintRank, sprintRankProphesy })
const POWER = 5
const FREE = 4
/**
 * Twelve places less the fourth, so that the list also shows a free one. The player holds place 9.
 */
const ranked = Array.from({ length: 12 }, (_, i) => ({
  rank: i + 1,
  playerId: i === 8 ? DB.ins.playerInfo.playerId : 900 + i,
  playerName: player,
  level: 999,
  vip: 0,
  titleWear: 0,
  playerHead: 'liubei',
  head: 'liubei',
  score: 123_456_000_000,
  extend: '1-1',
  loadStage: 6,
})).filter(({ rank }) => rank !== FREE)
server.answer = (sender, [type]) => {
  if (sender.startsWith('sprintrank')) return { type, list: ranked, myScore: 0 }
  // The recharge ranking carries the place in `extend2` and the amount in `rank`, so the sample
  // entries are turned round to match what the store reads.
  const rank = ranked.map((one) => ({ ...one, extend2: one.rank, rank: 123_456, extend: String(heroes[one.rank % heroes.length]!.tid) }))
  // With place 4 left out, index 7 is place 9, the player's own. Equal places before and now keep
  // the change window from opening by itself.
  return { rank, myRank: rank[7], beforeRank: 0, currentRank: 0 }
}
/**
 * Gives the id of the first fitting row, or 0 if there is none.
 */
const run = (func: number) =>
  Object.values(activityControl).find(({ funcId, openTime }) => funcId === func && Number(openTime) > 90)?.id ?? 0
const open = (name: 'ActRankMainView' | 'ActRankWin' | 'ActRankGiftView', param?: number) => () => {
  const funcs = [PC.ACTRANKGIFT, ...races.map(({ kind }) => RankName[kind]!.funId)]
  const { activityNewDB } = DB.ins
  for (const func of funcs) activityNewDB.actInfo.set(func, run(func)) // other scenes count on their own
  // The first pack has been bought once, the other three not at all.
  set(activityNewDB, { actRankGift: [1, 2, 3, 4].map((key) => ({ key, value: Number(key === 1) })) })
  mvc.open(name as 'ActRankMainView', param)
  return mvc.getView(name)!.container!
}
export const RankingRace = open('ActRankMainView', POWER)
export const RankingFirst = open('ActRankMainView', RANK_CHARGE_NEW)
export const RankingHerald = open('ActRankMainView', RANK_HERALD)
export const RankingRewards = open('ActRankWin', POWER)
export const RankingBands = () => {
  // Mixes single places with ranges, and rows of growing length: the first asks for 3 items, the
  // last for 8.
  const list = [[1], [2], [3], [4], [5, 10], [1001, 5000]].map((rank, i) => ({ rank, reward: items.slice(i, i + 3 + i) }))
  mvc.open('ActRankRewardWin', { tip: '活动结束后，根据最终排名，通过邮件发放奖励', list })
  return mvc.getView('ActRankRewardWin')!.container!
}
export const RankingPacks = open('ActRankGiftView')
export const RankingChange = () => {
  mvc.open('ActRankChangeWin', { lastRank: 0, nowRank: 12, reward: items.slice(3, 7) })
  return mvc.getView('ActRankChangeWin')!.container!
}
