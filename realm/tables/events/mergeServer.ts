import type * as Tables from '#features/events/server-merge/server-merge.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { type Goal, mission } from '../goals'
import { extend, table } from '../rows'
import { CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC, things } from '../things'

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
  1: { task: 1, reward: things([CHEST, 2], [PLAQUE, 3], [SUMMONS, 10], [JADE, 500], [COIN, 200_000]) },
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
      day(things([SUMMONS, 3], [COIN, 30_000]), 600, [SUMMONS, 10], [JADE, 60]),
      day(things([TONIC, 5], [JADE, 100]), 600, [TONIC, 20], [JADE, 60]),
      day(things([PILL, 10], [COIN, 50_000]), 1200, [PILL, 60], [JADE, 120]),
      day(things([TALLY, 5], [JADE, 150]), 1200, [TALLY, 15], [JADE, 120]),
      day(things([SCROLL, 20], [COIN, 80_000]), 3000, [PLAQUE, 6], [JADE, 300]),
      day(things([PLAQUE, 2], [JADE, 200]), 3000, [CHEST, 3], [JADE, 300]),
      day(things([CHEST, 2], [JADE, 300]), 6800, [PEACH, 3], [CHEST, 5], [JADE, 680]),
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
      gift('合服贺礼', 0, 1, [SUMMONS, 2], [JADE, 100]),
      gift('招贤礼包', 600, 3, [SUMMONS, 12], [COIN, 50_000], [JADE, 60]),
      gift('练兵礼包', 1200, 3, [TONIC, 15], [PILL, 40], [JADE, 120]),
      gift('突破礼包', 3000, 2, [TALLY, 20], [SCROLL, 30], [JADE, 300]),
      gift('名将礼包', 6800, 2, [PLAQUE, 10], [CHEST, 3], [JADE, 680]),
      gift('盛典礼包', 12_800, 1, [PEACH, 5], [CHEST, 8], [PLAQUE, 15], [JADE, 1280]),
    ),
  },
})

const target = (...award: Award[]) => ({ reward: things(...award) })
export const mergeServerT = table<typeof Tables.getMergeServerT>()({
  1: {
    des: '完成合服任务可获得合服积分，积分达到目标即可领取奖励。全部达成，可得以下珍宝：',
    show: things([PEACH, 2], [CHEST, 6], [PLAQUE, 5], [TALLY, 3], [JADE, 900]),
    point: {
      20: target([SUMMONS, 3], [COIN, 50_000]),
      50: target([TALLY, 3], [JADE, 100]),
      90: target([PLAQUE, 2], [COIN, 100_000]),
      140: target([CHEST, 1], [JADE, 200]),
      200: target([CHEST, 2], [PLAQUE, 3]),
      260: target([PEACH, 2], [CHEST, 3], [JADE, 600]),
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
      task('login', 6, 30, [SUMMONS, 3]),
      task('recruits', 10, 15, [SUMMONS, 2]),
      task('recruits', 40, 30, [SUMMONS, 5]),
      task('recruits', 100, 50, [PLAQUE, 2]),
      task('quickBattles', 5, 15, [TONIC, 3]),
      task('quickBattles', 15, 30, [PILL, 10]),
      task('spent', 500, 15, [COIN, 50_000]),
      task('spent', 2000, 30, [TALLY, 3]),
      task('spent', 5000, 50, [CHEST, 1]),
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
      good(1006, 20, JADE, 80, 10, 85),
      good(1013, 10, COIN, 60_000, 10, 8),
      good(1015, 1, COIN, 50_000, 10),
      good(1010, 1, COIN, 80_000, 5),
    ),
  },
})
