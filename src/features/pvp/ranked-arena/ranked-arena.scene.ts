/*
 * Opens the arena's windows on sample rows and made-up answers, so that their states can be seen
 * without a real server. show puts the same objects into the store and into the fake server's
 * answers, so a request made by an opening window brings back what is already there. tab goes on
 * from there and turns to one of the four pages.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { itemNew } from '#realm/tables/itemNew'
import { arena, arenaActive } from '#realm/tables/pvp/arena'
import { arenaRobot } from '#realm/tables/pvp/arenaRobot'
import { heroes, items, player, sampleRows, standIn } from '#samples'
import { DB, PC } from '#state'
import './ranked-arena.module'
import * as views from './ranked-arena.views'

mvc.reg(...Object.values(views))
sampleRows({ arena, arenaActive, arenaRobot, itemNew, roleInfo })
const db = DB.ins.newArenaDB
const END = 7 * 86_400 - 61
/**
 * What more holds wins over what rank gives: entry(99, { rank: 40 }) stands at place 40 but keeps
 * playerId 1000099 and the power worked out for 99.
 */
const entry = (rank: number, more = {}) => ({
  playerId: 1_000_000 + rank,
  robotId: 0,
  type: 0,
  playerName: player,
  vip: 12,
  rank,
  score: 99_999,
  likeNum: 9999,
  level: 99,
  fightValue: 99_999_990_000 / rank,
  head: heroes[rank % heroes.length]!.head,
  extend: `1-${1 + (rank % 2)}`,
  loadStage: 3,
  titleWear: 0,
  wearHeadFrame: 0,
  lastFightTime: 0,
  ...more,
})
const ROBOT = { type: 1, robotId: 7, playerId: 0 }
const rankingDatas = Array.from({ length: 100 }, (_, i) => entry(i + 1, i === 2 ? ROBOT : {}))
const lineups = [1, 2].map((rank) => ({
  playerId: 1_000_000 + rank,
  heroes: heroes.slice(3 * rank, 3 * rank + 3).map(({ tid, stars, camp }) => ({ tid, stars, camp, wearSkin: 0 })),
}))
/**
 * Powers are measured against the 1e8 that show gives the player, so his share runs from 1 / 1.5,
 * about 0.67, down to 1 / 4.5, about 0.22.
 */
const matchs = [0.5, 0.9, 1, 1.4, 3.5].map((more, i) => entry(40 + i, { fightValue: 1e8 * more, ...(i === 1 && ROBOT) }))
const reports = [128, -96, -12, 0, 30].map((scoreUpdate, i) => ({
  time: 86_400 * (9 - i),
  win: Number(scoreUpdate >= 0),
  type: [1, 2, 3, 4, 1][i]!,
  opponentPlayerId: 1_000_009 + i,
  opponentPlayerName: player,
  head: heroes[i + 1]!.head,
  scoreUpdate,
  pkgId: i + 1,
}))
const NONE = {}
/** `of`: the player's own place; without any he has just come. */
const show =
  <N extends keyof Views & `NewArena${string}`>(name: N, param?: Views[N], of?: object) =>
  () => {
    Object.assign(DB.ins.playerInfo, { fightValue: 1e8, head: 'liubei' })
    standIn('serverTimeDB', { getTimeSampByWeek: () => -3600 })
    if (!DB.ins.functionIds.includes(PC.AREA_ID)) DB.ins.functionIds.push(PC.AREA_ID)
    const own = { player: entry(99, of), rankingDatas, remainLikeTimes: 2, likeState: 2, lineups }
    const info = { weekFightNum: 14, todayFightNum: of ? 5 : 0, activeReward: [1], seasonEndTime: END }
    // A sender that fits none of the endings gets info. The reports are empty for NONE alone,
    // compared by identity; another empty object would still bring all five.
    server.answer = (sender) =>
      sender.endsWith('Ranking') || sender.endsWith('RankingInfo')
        ? own
        : sender.endsWith('RecordInfo')
          ? { rankingDatas: of === NONE ? [] : reports }
          : sender.endsWith('MatchInfo')
            ? { matchs }
            : info
    // setInfo and setRanking both announce a change, so the place left by an earlier scene goes
    // first; until setRanking runs, getMyRank gives 0.
    db.player = undefined
    db.setInfo(info)
    db.setRanking(own as never)
    db.matchInfo = matchs as never
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const NewArenaMainView = show('NewArenaMainView')
/**
 * The page is chosen after opening, because the window's onOpen goes back to the first one.
 */
const tab = (index: number, of?: object) => () => {
  const ui = show('NewArenaContentView', undefined, of)()
  ;(mvc.getView('NewArenaContentView') as views.NewArenaContentView).ui.tabBtn.selectedIndex = index
  return ui
}
export const NewArenaChallengeView = tab(0)
export const NewArenaChallengeTickets = tab(0, { rank: 40 })
export const NewArenaRankView = tab(1)
export const NewArenaRankBeyond = tab(1, { rank: 101 })
export const NewArenaDailyReward = tab(2, { rank: 2 })
export const NewArenaRankReward = tab(3, { rank: 101 })
export const NewArenaReportView = show('NewArenaReportView')
export const NewArenaReportNone = show('NewArenaReportView', undefined, NONE)
export const NewArenaChangeWin = show('NewArenaChangeWin', {
  lastRank: 21,
  nowRank: 20,
  reward: items.slice(0, 3),
  note: '奖励每日通过邮件发送',
})
