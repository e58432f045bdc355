import type * as Tables from '#features/events/server-merge/server-merge.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from './charge'
import { addEvent, rounds } from './event'
import { TOP } from './functionIcon'
import { type Goal, mission } from './goals'
import { extend, table } from './rows'
import { COIN, JADE, things } from './things'

/** How long two servers celebrate that they have become one. */
export const DAYS = 7
addEvent(PC.MERGESERVER, {
  name: '合服盛典',
  id: 2220,
  playerLv: 18,
  icon: [TOP, 6, 1, ['合服', 'gate-feast']],
  runs: rounds(DAYS, 28, 1, 15),
  gives: ['mergeServer', 'mergeServerL', 'mergeServerG', 'mergeServerM', 'mergeServerS'],
  help: {
    222001:
      '合服期间，每位主公可领取一份合服奖励。<br/>每日登录可领取签到豪礼。<br/>完成合服任务获得合服积分，积分达到目标即可领取奖励。<br/>活动结束后，未领取的奖励不再保留。',
  },
})

type Award = readonly [id: number, num: number]
const numbered = <R>(...rows: readonly R[]): Record<number, R> => Object.fromEntries(rows.map((row, i) => [i + 1, row]))

export const mergeServer = table<typeof Tables.getMergeServer>()({
  1: { task: 1, reward: things([1003, 2], [1011, 3], [1010, 10], [JADE, 500], [COIN, 200_000]) },
})

let sold = 22_200
/** Puts a pack on sale and returns its number. */
const sell = (name: string, fen: number) => {
  sold++
  extend(charge, { [sold]: pack(name, fen) })
  return sold
}
const day = (reward: ReturnType<typeof things>, fen: number, ...offer: Award[]) => ({
  reward,
  rewardC: things(...offer),
  charge: sell('合服签到特惠', fen),
})
export const mergeServerL = table<typeof Tables.getMergeServerL>()({
  1: {
    day: numbered(
      day(things([1010, 3], [COIN, 30_000]), 600, [1010, 10], [JADE, 60]),
      day(things([1006, 5], [JADE, 100]), 600, [1006, 20], [JADE, 60]),
      day(things([1013, 10], [COIN, 50_000]), 1200, [1013, 60], [JADE, 120]),
      day(things([1015, 5], [JADE, 150]), 1200, [1015, 15], [JADE, 120]),
      day(things([1012, 20], [COIN, 80_000]), 3000, [1011, 6], [JADE, 300]),
      day(things([1011, 2], [JADE, 200]), 3000, [1003, 3], [JADE, 300]),
      day(things([1003, 2], [JADE, 300]), 6800, [1014, 3], [1003, 5], [JADE, 680]),
    ),
  },
})

const gift = (name: string, fen: number, limit: number, ...award: Award[]) => ({
  name,
  limit,
  charge: fen && sell(`合服${name}`, fen),
  reward: things(...award),
})
export const mergeServerG = table<typeof Tables.getMergeServerG>()({
  1: {
    gift: numbered(
      gift('合服贺礼', 0, 1, [1010, 2], [JADE, 100]),
      gift('招贤礼包', 600, 3, [1010, 12], [COIN, 50_000], [JADE, 60]),
      gift('练兵礼包', 1200, 3, [1006, 15], [1013, 40], [JADE, 120]),
      gift('突破礼包', 3000, 2, [1015, 20], [1012, 30], [JADE, 300]),
      gift('名将礼包', 6800, 2, [1011, 10], [1003, 3], [JADE, 680]),
      gift('盛典礼包', 12_800, 1, [1014, 5], [1003, 8], [1011, 15], [JADE, 1280]),
    ),
  },
})

const target = (...award: Award[]) => ({ reward: things(...award) })
export const mergeServerT = table<typeof Tables.getMergeServerT>()({
  1: {
    des: '完成合服任务可获得合服积分，积分达到目标即可领取奖励。全部达成，可得以下珍宝：',
    show: things([1014, 2], [1003, 6], [1011, 5], [1015, 3], [JADE, 900]),
    point: {
      20: target([1010, 3], [COIN, 50_000]),
      50: target([1015, 3], [JADE, 100]),
      90: target([1011, 2], [COIN, 100_000]),
      140: target([1003, 1], [JADE, 200]),
      200: target([1003, 2], [1011, 3]),
      260: target([1014, 2], [1003, 3], [JADE, 600]),
    },
  },
})

const task = (goal: Goal, num: number, point: number, ...award: Award[]) => {
  const { taskDesc, reward: rewardS, jumpId: jump } = mission(goal, num, ...award)
  return { goal, num, point, taskDesc, rewardS, jump }
}
export const mergeServerM = table<typeof Tables.getMergeServerM, 'goal'>()({
  1: {
    subId: numbered(
      task('login', 1, 5, [COIN, 10_000]),
      task('login', 3, 15, [JADE, 50]),
      task('login', 6, 30, [1010, 3]),
      task('recruits', 10, 15, [1010, 2]),
      task('recruits', 40, 30, [1010, 5]),
      task('recruits', 100, 50, [1011, 2]),
      task('quickBattles', 5, 15, [1006, 3]),
      task('quickBattles', 15, 30, [1013, 10]),
      task('spent', 500, 15, [COIN, 50_000]),
      task('spent', 2000, 30, [1015, 3]),
      task('spent', 5000, 50, [1003, 1]),
    ),
  },
})

const good = (id: number, num: number, coin: number, price: number, limit: number, discount = 0) => ({
  reward: things([id, num]),
  cost: things([coin, price]),
  limit,
  discount,
})
export const mergeServerS = table<typeof Tables.getMergeServerS>()({
  1: {
    goodS: numbered(
      good(1003, 1, JADE, 320, 3, 8),
      good(1011, 1, JADE, 170, 5, 85),
      good(1010, 5, JADE, 350, 5, 7),
      good(1015, 5, JADE, 200, 5, 8),
      good(1012, 10, JADE, 120, 5),
      good(1006, 5, JADE, 80, 10, 85),
      good(1013, 10, COIN, 60_000, 10, 8),
      good(1015, 1, COIN, 50_000, 10),
      good(1010, 1, COIN, 80_000, 5),
    ),
  },
})
