/*
 * Opens the tournament's screens on sample data, with a fake server behind them. The exported
 * scenes are functions: nothing happens until one is called, and then it fills the shared DB,
 * replaces `server.answer`, opens a view and returns its container. What a view draws at once
 * comes from the DB or its parameter, and what it asks for later comes from `server.answer`. As
 * the DB, the sample rows and the fake server are shared, a scene writes its player, caption
 * price, answers and stage anew at each call.
 */
import '#features/pvp/ranked-arena/ranked-arena.module'
import { NewArenaMainView } from '#features/pvp/ranked-arena/ranked-arena.views'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { itemNew } from '#realm/tables/itemNew'
import { arenaHegemony } from '#realm/tables/pvp/arenaHegemony'
import { campRanks } from '#realm/tables/pvp/campRanks'
import { heroes, player, sampleRows } from '#samples'
import { DB, PC } from '#state'
import { CAPTION, LAST_FOUR, PHASE, QUIZ_COIN } from './rules'
import './tournament.module'
import * as views from './tournament.views'

mvc.reg(NewArenaMainView, ...Object.values(views))
sampleRows({ arenaHegemony, campRanks, itemNew, roleInfo })
const db = DB.ins.hegemonyDB
const OWN = 1_000_001
const FIRST = 900_000_001
const END = 86_399
/**
 * A match without sides, which `checkIsInBattleFoMe` takes for having no fight this round.
 */
const NONE = { competitors: [] }

/**
 * The remainder lets an index beyond the number of sample heroes, as in the 128 rows of the
 * ranking, still find a head.
 */
const one = (i: number) => ({ playerId: FIRST + i, playerName: player, head: heroes[i % heroes.length]!.head, headFrame: 0, isRobot: 0 })
const CELLS = [2, 5, 8, 1, 3]
/**
 * Player i brings heroes 5i to 5i + 4, so 0 to 4 for the first and 5 to 9 for the second, and the
 * n-th of them stands at `CELLS[n]`. The fight value is divided by i + 1: 128,650,000, then
 * 64,325,000.
 */
const fighting = (i: number, playerId = FIRST + i) => ({
  ...one(i),
  playerId,
  level: 999,
  fightValue: 128_650_000 / (i + 1),
  formation: i + 1,
  heroes: heroes.slice(5 * i, 5 * i + 5).map(({ tid, stars }, n) => ({ fighterId: tid, level: 999, star: stars, position: CELLS[n] })),
})
/** Eight players and how far they have come; 0: not fought yet. */
const group = (groupIndex: number, winners: number[], pairs: [number, number][]) => ({
  groupIndex,
  competitors: Array.from({ length: 8 }, (_, i) => one(i)),
  matchInfoList: pairs.map(([left, right], i) => ({
    matchId: winners[i] === undefined ? 0 : i + 1,
    leftId: FIRST + left,
    rightId: right < 0 ? 0 : FIRST + right,
    winnerId: winners[i] === undefined ? 0 : FIRST + winners[i],
  })),
})
/**
 * Indexes into the eight competitors of a group; `group` adds `FIRST` to turn them into ids.
 */
const FIRST_ROUND: [number, number][] = [
  [0, 1],
  [2, 3],
  [4, 5],
  [6, 7],
]
/**
 * Winners are matched to pairs by position. Group 1 has five winners for six pairs, so its last
 * match, 4 against 7, gets matchId 0 and winnerId 0. The -1 among the last four becomes rightId 0,
 * a side nobody has reached yet.
 */
const groups = [
  group(1, [0, 3, 4, 7, 0], [...FIRST_ROUND, [0, 3], [4, 7]]),
  group(
    LAST_FOUR,
    [0, 3, 3],
    [
      [0, 1],
      [2, 3],
      [0, 3],
      [3, -1],
    ],
  ),
]
const sides = [fighting(0, OWN), fighting(1)]
/**
 * Rows alternate: an even i is lost by the left side, with score 0 and -110 coins, an odd one is
 * won by it, with 100 and +99,999.
 */
const past = ([matchStage, round]: [number, number], i: number) => ({
  matchStage,
  round,
  matchId: i + 1,
  winnerId: i % 2 ? FIRST : FIRST + 1,
  score: i % 2 ? 100 : 0,
  winNum: i % 2 ? 99_999 : -110,
  competitors: [one(0), one(1)],
})
const list = (
  [
    [5, 0],
    [4, 0],
    [1, 7],
    [1, 6],
  ] as [number, number][]
).map(past)
const topThreeList = [0, 1, 2].map((i) => ({ rank: i + 1, ...one(i), likeNum: 9999, isLike: 0, extend: `1-${1 + (i % 2)}` }))
/**
 * Season 2 with state 1 is a tournament under way. `likeTargets` holds the second of the top
 * three, so both liked and unliked players appear.
 */
const running = {
  state: 1,
  id: 2,
  matchStage: 1,
  round: 7,
  topThreeList,
  myRank: 128,
  historyRank: 33,
  starTime: END,
  remainNum: 3,
  likeTargets: [FIRST + 1],
}

interface Told {
  info?: object
  phase?: number
  match?: object
  list?: object[]
  /** Of a caption. */
  price?: string
}
const show =
  <N extends keyof Views>(
    name: N,
    param?: Views[N],
    { info = running, phase = PHASE.battle, match = { competitors: sides }, ...more }: Told = {},
  ) =>
  () => {
    Object.assign(DB.ins.playerInfo, { playerId: OWN, head: 'liubei', name: player })
    DB.ins.functionIds.push(PC.AREA_ID, PC.HEGEMONY_ID)
    // Only the battle phase has a match id and a winner; in other phases the reply lacks both.
    const decided = phase === PHASE.battle ? { matchId: 1, winnerId: OWN } : {}
    sampleRows({ factors: { [CAPTION]: { value: more.price ?? '' } } })
    // Requests are told apart by the end of their name. Whatever matches none of the endings gets
    // the match itself, where `match` is spread last and so overrides the fields before it.
    server.answer = (sender) => {
      if (sender.endsWith('GetInfo')) return info
      if (sender.endsWith('StageInfo')) return { matchStage: 1, round: 7, timeStage: phase, time: END }
      if (sender.endsWith('GroupInfo')) return { dataList: groups }
      if (sender.endsWith('RankInfo')) {
        const rankList = Array.from({ length: 128 }, (_, i) => ({
          ...one(i),
          rank: i + 1,
          fightValue: 99_999_990_000 / (i + 1),
          score: 570,
          likeNum: 9999,
        }))
        // The fifth row is replaced by a bare rank, to show a place that nobody holds; the list
        // keeps its 128 rows.
        return {
          rankList: [...rankList.slice(0, 4), { rank: 5 }, ...rankList.slice(5)],
          myRank: { rank: 128, score: 570, fightValue: 128_650_000 },
        }
      }
      if (sender.endsWith('RecordInfo') || sender.endsWith('BetInfo')) return { list: more.list ?? list }
      return { ...decided, totals: [3200, 1910], betList: [{ key: OWN, value: 110 }], ...match }
    }
    // Set before the view opens, so that its first drawing already finds the season, the stage and
    // the phase.
    db.set({ warArenaInfo: info as typeof db.warArenaInfo, arenaStageInfo: { matchStage: 1, round: 7, timeStage: phase, time: END } })
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
/**
 * State 0 makes `checkHegemongTime` false, so the main screen shows the season as ended.
 */
const before = { info: { ...running, state: 0, id: 1 }, match: NONE }
export const HegemonyMainView = show('NewArenaMainView', 1)
export const HegemonyMyBattleView = show('HegemonyContentView', 0)
export const HegemonyMyBattleNone = show('HegemonyContentView', 0, { match: NONE })
export const HegemonyMyQuizView = show('HegemonyContentView', 1, { phase: PHASE.bet })
export const HegemonyNoneView = show('HegemonyContentView', 1, before)
export const HegemonyTop32View = show('HegemonyContentView', 2)
const content = () => (mvc.getView('HegemonyContentView') as views.HegemonyContentView).ui
/**
 * The last four have no tab of their own: the tree page is opened first, then its own button is
 * tapped. `content` finds the view only once it is open.
 */
export const HegemonyTop4View = () => {
  const ui = HegemonyTop32View()
  const page = content().contentBox.childAt(0) as unknown as { labBox1: { tap(): void } }
  page.labBox1.tap()
  return ui
}
export const HegemonyRankView = show('HegemonyContentView', 3)
export const HegemonyRewardView = show('HegemonyRewardView')
export const HegemonyBattleRecordView = show('HegemonyBattleRecordView')
export const HegemonyMyRecordView = show('HegemonyMyRecordView')
export const HegemonyMyRecordNone = show('HegemonyMyRecordView', undefined, { list: [] })
export const HegemonyMyQuizResult = show('HegemonyMyQuizResult', { num: 99_999, round: 1 })
export const HegemonyBattleResultView = show('HegemonyBattleResultView', { topThreeList, time: END } as never)
/**
 * `HegemonyContentView` offers captions only while their price is above 0, so the scenes about
 * them have to bring one.
 */
const captions = { price: `[2,${QUIZ_COIN},99]` }
export const HegemonyBarrage = show('HegemonyContentView', 2, captions)
export const HegemonyBarrageTipsView = show('HegemonyBarrageTipsView', undefined, captions)
