/*
 * Sets up a land war season for tests, with sample tables, builders for players, cities and
 * reports, and a canned answer for each request. `ready` hands these answers to the fake server
 * and sends the first requests, which fills the store; `show` does the same and then opens a
 * window. Tests load `tables` and register their window themselves beforehand.
 */
import { ModuleMgr, mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import '#realm/tables/main/idle'
import { attrName } from '#realm/tables/attrName'
import { charge } from '#realm/tables/charge'
import { battlePassDraw } from '#realm/tables/commerce/passes'
import { itemNew } from '#realm/tables/itemNew'
import { landWarCity, landWarCityPath, landWarSeason } from '#realm/tables/world/landWar'
import * as merits from '#realm/tables/world/landWarMerits'
import { heroes, player } from '#samples'
import { DB } from '#state'
import './land-war.module'
import '#features/commerce/battle-pass/battle-pass.module'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { REPORT } from './rules'

export const tables = { attrName, charge, itemNew, battlePassDraw, landWarCity, landWarCityPath, landWarSeason, ...merits }
const DAY = 86_400
const now = () => DB.ins.serverTimeDB.nowServerSecond
export const LUOYANG = 4
const camps = ['S1285 龙战于野', 'S1286 卧龙出山', 'S1287 江东虎踞']

/**
 * `i` must be below the number of sample heroes, as it picks the head. Strength falls as `i`
 * grows; index 3, 7 and so on are garrisoned in LUOYANG, the others in city 1, and those from 5 on
 * are still on their way.
 */
const lord = (i: number) => ({
  serverId: 1285,
  playerName: player,
  playerId: 900_000_001 + i,
  head: heroes[i]!.head,
  sex: 1,
  level: 999,
  titleWear: 0,
  totalFightValue: 12_865_000_000 / (i + 1),
  wearHeadFrame: 0,
  garrison: i % 4 === 3 ? LUOYANG : 1,
  dispatchEndTime: i > 4 ? now() + 1799 : 0,
  fighterData: heroes.slice(i, i + 5).map(({ tid: tableId, stars: star, level }) => ({ tableId, star, level })),
})
/**
 * The shop's city goes to camp 1, the player's own in BaseInfo. Times here are in milliseconds
 * although DAY is in seconds: 5300 * 86,400 is 457,920,000 ms, or 5.3 days ago.
 */
const stateOf = ({ id, alliance, garrison }: (typeof landWarCity)[string]) => ({
  id,
  alliance: id === landWarSeason[1]!.shopCityId ? 1 : alliance,
  garrison,
  players: [] as ReturnType<typeof lord>[],
  occupyTime: DB.ins.serverTimeDB.nowServerTime - 5300 * DAY,
  warEndTime: id === LUOYANG ? DB.ins.serverTimeDB.nowServerTime + 299_000 : 0,
})
const pair = (key: number, value: number, valueStr = '') => ({ key, value, valueStr })
const report = (type: number, isWin: number, i: number) => ({
  time: now() - 4000 * i,
  type,
  isWin,
  playerName: player,
  camp: 1,
  cityId: LUOYANG,
  otherName: player,
  otherCamp: 2 + (i % 2),
})
/**
 * The index alternates the outcome, so attack and defence each appear once won and once lost.
 * Built on import, unlike the answers in `told`, so the times count from then.
 */
const logs = [REPORT.fall, REPORT.attack, REPORT.defence, REPORT.order, REPORT.attack, REPORT.defence].map((type, i) =>
  report(type, i % 2, i),
)
/**
 * Wraps around the sample heroes, so that a ranking can be longer than their number; the camp
 * names take turns by threes.
 */
const face = (i: number) => ({
  ...lord(i % heroes.length),
  loadStage: 0,
  vip: 12,
  fashionId: 1,
  extend: `1-1-${camps[i % 3]}`,
  extend1: '',
})
/**
 * The first task is just fulfilled and each later one lacks as many as its index, never below 0:
 * needs of 5 give 5, 4, 3, 2. The fourth is marked as claimed.
 */
const tasks = (kind: keyof typeof merits.landWarBPTask) =>
  Object.values(merits.landWarBPTask[kind]!.taskId).map(({ need }, i) => pair(i + 1, Math.max(0, i ? need - i : need), i === 3 ? '1' : '0'))
/**
 * Keyed by the request's name without its prefix. Each entry is a function, so times and states
 * are worked out afresh for every request.
 */
const told: Record<string, () => object> = {
  BaseInfo: () => ({
    activityTableId: 1,
    mid: 7,
    starTime: now() - 6 * DAY,
    endTime: now() + 6 * DAY,
    attackReward: 20,
    movementReward: 17,
    cellBaseData: Object.values(landWarCity).map(stateOf),
    myGarrisonCellId: 1,
    myAlliance: 1,
    serverAlliance: camps.map((name, i) => pair(i + 1, 0, name)),
    serverAccumulatedScore: camps.map((_, i) => pair(i + 1, 128_650 - 9870 * i)),
  }),
  // The overrides follow the spread and so win: this fight has 1799 seconds left instead of 299,
  // and seven players are in the city.
  CityInfo: () => ({
    city: {
      ...stateOf(landWarCity[LUOYANG]!),
      warEndTime: DB.ins.serverTimeDB.nowServerTime + 1_799_000,
      players: [0, 1, 2, 3, 4, 5, 6].map(lord),
    },
  }),
  DisplayerList: () => ({ players: [0, 1, 2, 3, 4, 5, 6].map(lord) }),
  LogList: () => ({ myLogs: logs, logs: logs.slice(0, 1) }),
  // Camps come as pairs of camp and score. For players `rank` falls from 999 as the count they are
  // ranked by, while `extend2` names the place from 1.
  RankInfo: () => ({
    rank1: camps.map((_, i) => pair(i + 1, 1_286_500 - 98_700 * i)),
    rankData: Array.from({ length: 20 }, (_, i) => ({ ...face(i), rank: 999 - i, extend2: i + 1 })),
  }),
  TaskInfo: () => ({
    taskStageId: 3,
    stages: [1, 2],
    tasks: [pair(31, 20, '1'), pair(32, 12, '0'), pair(33, 1, '0'), pair(34, 4, '0')],
  }),
  BPTaskInfo: () => ({ taskInfo_1: tasks('1'), taskInfo_2: tasks('2'), taskInfo_3: tasks('3') }),
  ShopInfo: () => ({ goods: [1, 3, 5, 7, 8, 9, 10, 11].map((id) => ({ id, num: id === 7 ? 2 : 0 })) }),
}
const passInfo = () => ({
  data: {
    type: PASS.landWar,
    round: 1,
    point: 420,
    endTime: now() + 6 * DAY,
    isBuyList: [33_600],
    rewardKeyList: [
      { key: 2, list: [1, 2] },
      { key: 3, list: [1] },
    ],
  },
})
/** A season in its midst, as the server tells it. */
export const ready = () => {
  // 'landwar_LandWarRankInfo' is cut to 'RankInfo' and looked up in `told`; a request without an
  // entry gets an empty object, so nothing goes unanswered.
  server.answer = (sender) => (sender.startsWith('battlePass') ? passInfo() : (told[sender.replace('landwar_LandWar', '')]?.() ?? {}))
  const { landWarModule: war } = ModuleMgr
  war.sendMainInfo()
  war.sendTaskInfo()
  war.sendBPTaskInfo()
}
export const show = <N extends keyof Views & `LandWar${string}`>(name: N, param?: Views[N]) => {
  ready()
  // The casts only settle the types, as `open` can't match a generic name with its parameter; the
  // real name and parameter are what is passed.
  mvc.open(name as 'LandWarRankMainView', param as undefined)
  return mvc.getView(name)!
}
