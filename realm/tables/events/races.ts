/*
 * Lays out a calendar of ranking races that repeats every 28 days, with the rewards for places and
 * packs for those who compete. Each race is unfolded into dated runs, which go into
 * activityControl and later into the announcements, so both speak of the same ids. The rewards
 * come from one set of bands, scaled by what the best are expected to reach. The race by
 * RANK_CHARGE_NEW takes its own path, as its table has another shape.
 */
import { ActRankType, RankName } from '#features/events/ranking-race/races'
import type {
  getChargeRank,
  getOpenServerRank,
  getSprintRank,
  sprintRankProphesyRows,
} from '#features/events/ranking-race/ranking-race.tables'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { charge, pack } from '../charge'
import { giftLib } from '../commerce/giftLib'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { CHEST, COIN, JADE, PLAQUE, SUMMONS, TALLY, TONIC } from '../things'

/**
 * This kind is kept out of openServerRank and sprintRank and goes to chargeRank instead.
 */
const { RANK_CHARGE_NEW } = ActRankType

/**
 * Last place with a reward. It closes the last band and is also maxRank, so list and rewards end
 * together.
 */
const PLACES = 30
const GIFTS = 124
/**
 * Days until the same race comes again. In the list below, first + days - 1 stays within it: the
 * last race starts on day 27, lasts 2 days and ends on day 28.
 */
const ROUND = 28
// No runs here, because each race has its own function id and its runs go straight into
// activityControl below.
addEvent(PC.ACTRANK, {
  name: '全服竞赛',
  id: 295,
  icon: [TOP, 2, 1, ['竞赛', 'medal-war']],
  gives: ['openServerRank', 'chargeRank'],
  runs: [],
})

interface Race {
  /**
   * Must be a key of RankName: its entry is read without a check, and a missing one would throw
   * while the tables load.
   */
  kind: number
  /** In a round of four weeks: its first day, and how many it lasts. A fresh realm begins with the third week. */
  first: number
  days: number
  /** What the best reaches, or so; places ask for a share of it. */
  most: number
  desc: string
}
/** What is held, one after the other. */
export const races: readonly Race[] = [
  { kind: 5, first: 15, days: 7, most: 60_000, desc: '活动结束时战力越高，奖励越丰厚' },
  { kind: 1, first: 15, days: 3, most: 300, desc: '活动期间招募武将次数越多，排名越高' },
  { kind: 4, first: 18, days: 3, most: 250, desc: '以等级最高的五名武将总等级排名' },
  { kind: 3, first: 21, days: 3, most: 8000, desc: '神器越强，评分越高' },
  { kind: RANK_CHARGE_NEW, first: 22, days: 7, most: 1000, desc: '活动期间累计充值越多，排名越高' },
  { kind: 12, first: 24, days: 3, most: 120, desc: '以所有坐骑的总等级排名' },
  { kind: 10, first: 24, days: 3, most: 8000, desc: '所有神器的总战力越高，排名越高' },
  { kind: 11, first: 27, days: 2, most: 12, desc: '拥有五星以上武将越多，排名越高' },
  { kind: 15, first: 1, days: 3, most: 60, desc: '以各阵营图腾的总等级排名' },
  { kind: 8, first: 1, days: 3, most: 200, desc: '活动期间高级招募次数越多，排名越高' },
  { kind: 6, first: 4, days: 3, most: 6000, desc: '武将所佩玉佩越强，评分越高' },
  { kind: 9, first: 4, days: 3, most: 500, desc: '活动期间养成玉佩消耗的材料越多，排名越高' },
  { kind: 7, first: 7, days: 3, most: 200, desc: '通关武将列传可获得积分' },
  { kind: 16, first: 7, days: 3, most: 150, desc: '以所有武将的武魂总等级排名' },
  { kind: 17, first: 10, days: 3, most: 150, desc: '与美人的情谊越深，评分越高' },
  { kind: 13, first: 11, days: 3, most: 20, desc: '武将潜能的总星级越高，积分越高' },
  { kind: 2, first: 8, days: 3, most: 1000, desc: '活动期间累计充值越多，排名越高' },
  { kind: 18, first: 13, days: 2, most: 60, desc: '神兽等级越高，评分越高' },
  { kind: 14, first: 13, days: 2, most: 60, desc: '以所有武将的星石总等级排名' },
]
/**
 * Made once and used twice, for activityControl and for the announcements.
 */
const runs = races.flatMap(({ kind, first, days, desc }) => {
  const { funId: funcId, name } = RankName[kind]!
  // Ids leave room for 100 runs of a kind: the first run of kind 5 is 2950500 and the first of
  // kind 6 is 2950600. A hundred and first run would take the id of the next kind.
  return rounds(days, ROUND, 1, first).map((run, i) => ({
    id: 2_950_000 + 100 * kind + i,
    kind,
    row: { ...run, funcId, openType: 1, name, desc, icon: '295', banner: '295' },
  }))
})
// Gives each race's function a name; where two kinds had the same funId, the later name would
// stand.
extend(functionOpen, Object.fromEntries(races.map(({ kind }) => [RankName[kind]!.funId, { name: RankName[kind]!.name }])))
extend(activityControl, Object.fromEntries(runs.map(({ id, row }) => [id, row])))

/** The better the place, the more it takes. */
const bands = (most: number) =>
  [
    { rank: [1, 1], share: 0.5, jade: 2000 },
    { rank: [2, 2], share: 0.4, jade: 1500 },
    { rank: [3, 3], share: 0.3, jade: 1000 },
    { rank: [4, 10], share: 0.12, jade: 600 },
    { rank: [11, 20], share: 0.04, jade: 300 },
    { rank: [21, PLACES], share: 0.01, jade: 150 },
  ].map(({ rank: [first = 0, last = 0], share, jade }) => ({
    first,
    last,
    need: Math.max(1, Math.round(most * share)),
    rankingReward: [
      { id: JADE, num: jade },
      { id: PLAQUE, num: Math.ceil(jade / 200) },
      { id: COIN, num: jade * 100 },
    ],
  }))
const sprints = races.filter(({ kind }) => kind !== RANK_CHARGE_NEW)
/**
 * For kind 11, where most is 12, the needs come out as 6, 5, 4, 1, 1 and 1. The last two shares
 * round to 0, and the floor of 1 keeps anyone without a score from earning a place.
 */
export const openServerRank = table<typeof getOpenServerRank>()(
  Object.fromEntries(
    sprints.map(({ kind, most }) => [
      kind,
      { id: numbered(bands(most).map(({ first, last, ...band }) => ({ rank: [first, last] as [number, number], ...band }))) },
    ]),
  ),
)
export const sprintRank = table<typeof getSprintRank>()(Object.fromEntries(sprints.map(({ kind }) => [kind, { maxRank: PLACES, gift: 1 }])))
/**
 * The same bands, but with each range as an object of min and max inside a list. With most at 1000
 * the needs are 500, 400, 300, 120, 40 and 10.
 */
export const chargeRank = table<typeof getChargeRank>()({
  1: {
    subId: numbered(
      bands(races.find(({ kind }) => kind === RANK_CHARGE_NEW)!.most).map(({ first: min, last: max, ...band }) => ({
        rank: [{ min, max }] as [{ min: number; max: number }],
        ...band,
      })),
    ),
  },
})

/** Two days before it begins, a race is announced. */
const AHEAD = 2
/**
 * A race with openTime 15 is announced from day 13. The row for day 1 has zeros, so there is one
 * even before the first announcement. The numbers follow the order of races and not that of the
 * days.
 */
export const sprintRankProphesy = table<(id: number) => ReturnType<typeof sprintRankProphesyRows>[number]>()(
  numbered([
    { day: 1, subId: { 1: { activityControl: 0, pic: 0 } } },
    ...runs.map(({ id, kind, row }) => ({ day: Number(row.openTime) - AHEAD, subId: { 1: { activityControl: id, pic: kind } } })),
  ]),
)

// Packs for whoever competes, anew every two weeks.
extend(functionOpen, { [PC.ACTRANKGIFT]: { name: '冲榜礼包' } })
// Length and spacing are both 14, so one run follows the other without a pause. These ids start
// 10000 below those of the races and stay clear of them.
extend(
  activityControl,
  Object.fromEntries(
    rounds(14, 14).map((run, i) => [
      2_940_000 + i,
      { ...run, funcId: PC.ACTRANKGIFT, openType: 1, name: '冲榜礼包', icon: '295', banner: '295' },
    ]),
  ),
)
/**
 * Charge id of the first pack; the others follow by position, so a pack put in the middle shifts
 * the ids of all after it.
 */
const FIRST = 1241
/**
 * Prices are in fen, so 600 is 6 yuan, and 0 is the free one.
 */
const packs = [
  {
    name: '冲榜福袋',
    fen: 0,
    times: 1,
    item: [
      [SUMMONS, 1],
      [COIN, 10_000],
    ],
  },
  {
    name: '冲榜礼包·壹',
    fen: 600,
    times: 3,
    item: [
      [SUMMONS, 10],
      [TONIC, 5],
    ],
  },
  {
    name: '冲榜礼包·贰',
    fen: 3000,
    times: 3,
    item: [
      [PLAQUE, 3],
      [TALLY, 5],
      [JADE, 300],
    ],
  },
  {
    name: '冲榜礼包·叁',
    fen: 9800,
    times: 2,
    item: [
      [PLAQUE, 10],
      [CHEST, 2],
      [JADE, 980],
    ],
  },
]
extend(charge, Object.fromEntries(packs.map(({ name, fen }, i) => [FIRST + i, pack(name, fen)])))
// Uses the same FIRST + i as the charges above, which ties each pack to its price. The zeros are
// there for the type checker; every pair above has both numbers.
extend(giftLib, {
  [GIFTS]: {
    id: numbered(
      packs.map(({ name, times, item }, i) => ({
        name,
        times,
        chargeId: FIRST + i,
        item: item.map(([id = 0, num = 0]) => ({ id, num })),
      })),
    ),
  },
})
/** By their number in the library. */
export const racePacks = giftLib[GIFTS]!.id
