// What the war of the camps brings: field tasks, the season's pass, places, the peddler.
import { PASS } from '#features/commerce/battle-pass/kinds'
import type * as tables from '#features/world/land-war/land-war.tables'
import { ATTACK_ORDER, GOALS, MERIT, MOVE_ORDER, PASS_POINTS, RANKING } from '#features/world/land-war/rules'
import type { Item } from '#state/items'
import { charge, pack } from '../charge'
import { battlePassDraw, tieredPass } from '../commerce/passes'
import { itemNew, money } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { COUNT } from '../task'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

extend(itemNew, { [PASS_POINTS]: money('国战功绩', 'medal', 5, '完成国战目标所得，用于提升国战战令的等级。') })

const DEEDS: Record<number, string> = {
  [COUNT.warFights]: '出战攻城{1}次',
  [COUNT.warAttacks]: '击败{1}名守将',
  [COUNT.warCities]: '攻占{1}座城池',
  [COUNT.warDefences]: '守城击退来犯{1}次',
  [COUNT.warOrders]: '调遣同袍{1}次',
  [COUNT.warIncome]: '领取城池收益{1}次',
}
type Aim = readonly [goal: number, need: number]

const { warFights: FIGHTS, warAttacks: WINS, warCities: CITIES, warDefences: DEFENCES, warOrders: ORDERS, warIncome: INCOME } = COUNT
const STAGES: { aims: readonly Aim[]; prize: Item[] }[] = [
  {
    aims: [
      [FIGHTS, 1],
      [WINS, 1],
      [ORDERS, 1],
      [INCOME, 1],
    ],
    prize: things([SUMMONS, 3], [JADE, 50]),
  },
  {
    aims: [
      [FIGHTS, 8],
      [WINS, 4],
      [CITIES, 1],
      [ORDERS, 3],
    ],
    prize: things([PILL, 20], [JADE, 80]),
  },
  {
    aims: [
      [FIGHTS, 20],
      [WINS, 12],
      [CITIES, 3],
      [INCOME, 4],
    ],
    prize: things([PLAQUE, 2], [JADE, 100]),
  },
  {
    aims: [
      [WINS, 25],
      [CITIES, 6],
      [DEFENCES, 2],
      [ORDERS, 10],
    ],
    prize: things([TALLY, 1], [JADE, 150]),
  },
  {
    aims: [
      [WINS, 50],
      [CITIES, 12],
      [DEFENCES, 5],
      [INCOME, 10],
    ],
    prize: things([PLAQUE, 4], [JADE, 200]),
  },
  {
    aims: [
      [WINS, 100],
      [CITIES, 25],
      [DEFENCES, 10],
      [ORDERS, 25],
    ],
    prize: things([TALLY, 3], [JADE, 300]),
  },
]
/** What a task adds to its merits, in turn. */
const MORE = things([COIN, 30_000], [SCROLL, 10], [BREAKSTONE, 30], [PILL, 3])
export const landWarTask = table<typeof tables.getLandWarTask>()({
  1: {
    taskId: Object.fromEntries(
      STAGES.flatMap(({ aims, prize }, i) =>
        aims.map(([goal, need], k) => [
          10 * (i + 1) + k + 1,
          {
            stage: i + 1,
            goal,
            need,
            taskDesc: DEEDS[goal]!,
            reward: things([MERIT, 20 + 20 * i]).concat({ ...MORE[k]!, num: MORE[k]!.num * (i + 1) }),
            stageReward: k === aims.length - 1 ? prize : [],
          },
        ]),
      ),
    ),
  },
})

/** Goals of a kind, all of which bring as many points for the pass. */
const goals = (points: number, merits: number, ...aims: Aim[]) => ({
  taskId: numbered(
    aims.map(([goal, need]) => ({ goal, need, taskDesc: DEEDS[goal]!, reward: things([PASS_POINTS, points], [MERIT, merits]) })),
  ),
})
export const landWarBPTask = table<typeof tables.getLandWarBPTask>()({
  [GOALS.day]: goals(25, 10, [FIGHTS, 3], [WINS, 2], [ORDERS, 1], [INCOME, 1]),
  [GOALS.week]: goals(80, 30, [FIGHTS, 15], [WINS, 10], [CITIES, 2], [ORDERS, 5], [INCOME, 5]),
  [GOALS.season]: goals(150, 60, [FIGHTS, 50], [WINS, 30], [WINS, 80], [CITIES, 5], [CITIES, 15], [DEFENCES, 3], [ORDERS, 20]),
})

const FIRST = 33_600
const SECOND = 33_601
extend(charge, { [FIRST]: pack('无双战令', 3000), [SECOND]: pack('国士战令', 6800) })
extend(battlePassDraw, {
  [PASS.landWar]: tieredPass({
    charges: [FIRST, SECOND],
    levels: 30,
    each: 90,
    atOnce: [things([JADE, 300], [MERIT, 200]), things([JADE, 680], [PLAQUE, 2], [TALLY, 1])],
    free: things([MERIT, 20], [COIN, 30_000], [SCROLL, 5], [BREAKSTONE, 30], [SUMMONS, 1]),
    better: [
      things([JADE, 30], [MERIT, 30]),
      things([SCROLL, 20], [COIN, 50_000]),
      things([BREAKSTONE, 60], [PILL, 5]),
      things([JADE, 40], [SUMMONS, 1]),
    ],
    best: [
      things([JADE, 60], [MERIT, 50]),
      things([PILL, 10], [SCROLL, 20]),
      things([SUMMONS, 2], [BREAKSTONE, 80]),
      things([JADE, 60], [COIN, 100_000]),
      things([PLAQUE, 1], [JADE, 80]),
    ],
  }),
})

const places = (...bands: [rank: number[], jade: number, merits: number, ...more: [id: number, num: number][]][]) => ({
  subId: numbered(bands.map(([rank, jade, merits, ...more]) => ({ rank, rankingReward: things([JADE, jade], [MERIT, merits], ...more) }))),
})
const players = places(
  [[1, 1], 500, 500, [TALLY, 2], [PLAQUE, 3]],
  [[2, 2], 400, 400, [TALLY, 1], [PLAQUE, 3]],
  [[3, 3], 300, 350, [TALLY, 1], [PLAQUE, 2]],
  [[4, 10], 200, 250, [PLAQUE, 2]],
  [[11, 30], 120, 150, [SUMMONS, 3]],
  [[31, 100], 60, 80, [SUMMONS, 1]],
)
export const landWarRank = table<typeof tables.getLandWarRank>()({
  [RANKING.camps]: places([[1, 1], 400, 400, [PLAQUE, 3]], [[2, 2], 250, 250, [PLAQUE, 2]], [[3, 3], 150, 150, [PLAQUE, 1]]),
  [RANKING.attacks]: players,
  [RANKING.cities]: players,
  [RANKING.defences]: players,
})

/** For merits; the last two numbers: how many cities the buyer's camp must hold, and how often a day he may buy it. */
const good = (id: number, num: number, price: number, need: number, only: number) => ({
  item: things([id, num]),
  consume: things([MERIT, price]),
  need,
  only,
})
export const landWarStore = table<typeof tables.getLandWarStore>()({
  1: good(ATTACK_ORDER, 5, 20, 0, 2),
  2: good(MOVE_ORDER, 5, 20, 0, 2),
  3: good(SCROLL, 20, 30, 0, 5),
  4: good(BREAKSTONE, 50, 25, 0, 5),
  5: good(PILL, 10, 40, 10, 3),
  6: good(SUMMONS, 1, 45, 10, 5),
  7: good(JADE, 50, 60, 16, 2),
  8: good(COIN, 100_000, 30, 0, 5),
  9: good(PLAQUE, 1, 130, 20, 2),
  10: good(TALLY, 1, 150, 28, 1),
  11: good(1006, 10, 30, 0, 3),
  12: good(1026, 5, 60, 16, 2),
})
