import type * as tables from '#features/legion/legion-battle/legion-battle.tables'
import { PERSONAL, TOGETHER } from '#features/legion/legion-battle/rules'
import type { Item } from '#state/items'
import { extend, numbered, table } from '../rows'
import { COIN, JADE, SCROLL, SUMMONS, things } from '../things'
import { tipsShow } from '../tipsShow'
import { DRAWING, LAMP, legionPlace, SERVICE } from './legion'

legionPlace(1010, '军团争霸', { gives: ['legionHegemonyBase', 'legionHegemonyRank', 'legionHegemonyTask', 'legionHegemonyBox'] })
extend(tipsShow, {
  1010001: {
    text: '每周一、三、五午时开战，次日二十二时结算，由服务器为各军团匹配对手。<br/>攻打敌方据点可选三种难度，难度越高，夺得星星与战绩越多；三星尽失的据点化为废墟。<br/>扫荡废墟可提升全军团增益。挑战与扫荡都消耗一次挑战次数。<br/>结算时星数多者为胜，每位成员可开启一个战果宝箱，战绩排行奖励通过邮件发放。<br/>开战前请布置防守阵容。',
  },
})

/** How many hours a war lasts. */
export const HOURS = 34
const war = (weel: number) => ({ startTime: [{ weel, num: 1200 }], fights: 5 })
export const legionHegemony = table<typeof tables.getLegionHegemony>()({ 1: war(1), 2: war(3), 3: war(5) })

/** The defenders of a difficulty have so much more life and strength, in hundredths of a percent. */
export const HARDER: Record<number, number> = { 1: 0, 2: 2500, 3: 6000 }
export const legionHegemonyBase = table()({
  1: { name: '普通', score: 10, rawer: things([SERVICE, 100], [COIN, 10_000]) },
  2: { name: '困难', score: 20, rawer: things([SERVICE, 180], [COIN, 20_000], [DRAWING, 1]) },
  3: { name: '天险', score: 35, rawer: things([SERVICE, 300], [COIN, 30_000], [DRAWING, 3], [SCROLL, 1]) },
})
const MORE_LIFE = 45
const MORE_ATTACK = 46
const LEVELS = 10
export const legionHegemonyBuff = table()(
  Object.fromEntries(
    Array.from({ length: LEVELS }, (_, i) => {
      const lv = i + 1
      return [lv, { lv, need: (lv * (lv + 1)) / 2, add: things([MORE_LIFE, 200 * lv], [MORE_ATTACK, 200 * lv]) }]
    }),
  ),
)
const place = (first: number, last: number, jade: number, service: number) => ({
  rankingRange: [first, last] as [number, number],
  reward: things([JADE, jade], [SERVICE, service], [DRAWING, Math.round(service / 100)]),
})
export const legionHegemonyRank = table()({
  1: place(1, 1, 300, 2000),
  2: place(2, 3, 200, 1500),
  3: place(4, 10, 120, 1000),
  4: place(11, 50, 60, 500),
})
const achievements = (type: number, sce: string, steps: readonly number[], award: (i: number) => Item[]) => ({
  type,
  id: numbered(steps.map((num, i) => ({ need: [{ type, num }], award: award(i + 1), sce }))),
})
export const legionHegemonyTask = table<typeof tables.getLegionHegemonyTask>()({
  [PERSONAL]: achievements(PERSONAL, '攻克敌方据点{0}次', [1, 5, 15, 30, 60, 100, 200], (i) => things([JADE, 30 * i], [SERVICE, 200 * i])),
  [TOGETHER]: achievements(TOGETHER, '所在军团赢得争霸{0}次', [1, 3, 6, 10, 20, 40], (i) => things([JADE, 50 * i], [LAMP, 2 * i])),
})
/** What lies in chests, the better the less likely. */
export const CHANCES = { 1: 30, 2: 25, 3: 20, 4: 15, 5: 7, 6: 3 }
const chest = (size: number) => {
  const all = things(
    [COIN, 60_000 * size],
    [SERVICE, 250 * size],
    [DRAWING, 6 * size],
    [LAMP, 2 * size],
    [JADE, 150 * size],
    [SUMMONS, 2 * size],
  )
  return { id: numbered(all.map((item) => ({ reward: [item] }))) }
}
/** Of a victory and a defeat. */
export const legionHegemonyBox = table<typeof tables.getLegionHegemonyBox>()({ 1: chest(2), 2: chest(1) })
