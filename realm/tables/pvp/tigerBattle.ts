/*
 * Registers a weekly battlefield with seven grades in each of three level bands, its prizes by
 * place, a paid privilege and a shop. Building the main table also creates one battle for every
 * pair of band and grade, which others find through `bossAt`. The privilege is spread over three
 * tables, joined by the charge id and the card's key. Unlike the grades, the prizes by place are
 * the same in all bands.
 */
import { CARD, HIGHEST, RIGHT, SHOP } from '#features/pvp/tiger-battlefield/rules'
import type { getTigerBattle, getTigerRank } from '#features/pvp/tiger-battlefield/tiger-battlefield.store'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { charge, pack } from '../charge'
import { privilegeGift, privilegeNew } from '../commerce/privileges'
import { functionOpen } from '../functionOpen'
import { flagPieces } from '../gear/battleFlags'
import { extend, numbered, table } from '../rows'
import { addShop, sale, WEEKLY } from '../shopNew'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 26
extend(functionOpen, { [PC.TIGER_BATTLE]: { name: '虎牢战场', playerLv: LEVEL } })
extend(system, {
  [PC.TIGER_BATTLE]: { name: '虎牢战场', functionId: PC.TIGER_BATTLE, linkID: PC.TIGER_BATTLE, gives: ['tigerBattle', 'tigerRank'] },
})
extend(tipsShow, {
  115001: {
    text: '虎牢关前，七段战场，每周一轮。<br/>挑战本段守将，取伤害最高的两场之和排名；轮末名列前茅者晋升一段，落后者降一段。<br/>段位越高，主公挂机经验收益越多。<br/>每日首战后可领取奖励；解锁战场特权后，再战一场可再领一份。',
  },
})
/**
 * Links the purchase to the gift it unlocks, so both rows must use this same id.
 */
const CHARGE = 11_079
extend(charge, { [CHARGE]: pack('战场特权', 3000) })
extend(privilegeGift, {
  [CARD]: {
    chargeId: CHARGE,
    reward: things([JADE, 300], [SCROLL, 50]),
    describe: '激活战场特权，虎牢战场每日可多领一份挑战奖励',
    day: 1,
    sort: 6,
    look: 'tally-red-月卡',
  },
})
// Stored under the same key as the gift above. The value of 1 matches the one additional reward a
// day that the gift's description promises.
extend(privilegeNew, { [CARD]: { function: [{ type: RIGHT, value: 1 }] } })

const GRADES = ['初阵战场', '先锋战场', '骁骑战场', '虎贲战场', '龙骧战场', '上将战场', '无双战场']
/**
 * Runs parallel to the names above, one boss for each grade, so both lists must keep the same
 * length. A boss may appear twice, as 105 does.
 */
const BOSSES = [105, 205, 304, 204, 303, 105, 403]
/**
 * First and last player level of each band. They join without gaps, so a level from 1 to 999 falls
 * into exactly one.
 */
const FIELDS = [
  [1, 49],
  [50, 99],
  [100, 999],
]
/**
 * Both numbers count from 1: band 2 at grade 3 is battle 740,023. Grades must stay below 10 to
 * keep the bands apart.
 */
export const bossAt = (field: number, grade: number) => 740_000 + 10 * field + grade
export const tigerBattle = table<typeof getTigerBattle>()(
  Object.fromEntries(
    FIELDS.map((level, i) => [
      i + 1,
      {
        level,
        grade: Object.fromEntries(
          GRADES.map((name, n) => {
            const grade = n + 1
            // The power grows by 4 a grade and 40 a band: 24 to 48 in the first, 64 to 88 in the
            // second, 104 to 128 in the third. Even the lowest grade of a band is thus stronger
            // than the highest of the one before.
            hold(bossAt(i + 1, grade), 20 + 40 * i + 4 * grade, BOSSES[n]!, 1)
            return [
              grade,
              {
                name,
                boss: BOSSES[n]!,
                /** Places that rise and fall when the week ends. */
                range1: grade < HIGHEST ? [1, 5] : [0, 0],
                range2: grade > 1 ? [16, 999] : [0, 0],
                reward1: things([JADE, 100 * grade], [PLAQUE, Math.ceil(grade / 2)]),
                reward2: things([COIN, 50_000 * grade], [BREAKSTONE, 50 * grade]),
                reward3: things([4, 500 * n]),
                reward4: things([JADE, 20 + 10 * grade], [SCROLL, 5 * grade]),
              },
            ]
          }),
        ),
      },
    ]),
  ),
)
/**
 * Jade is part of every prize and so has its own parameter; the rest follows as pairs. One number
 * in `rank` is a single place, two are a range.
 */
const place = (rank: number[], jade: number, ...more: [id: number, num: number][]) => ({ rank, reward: things([JADE, jade], ...more) })
const sid = {
  1: place([1], 600, [PLAQUE, 5], [TALLY, 2]),
  2: place([2], 500, [PLAQUE, 4], [TALLY, 1]),
  3: place([3], 400, [PLAQUE, 3], [TALLY, 1]),
  4: place([4, 10], 300, [PLAQUE, 2], [PILL, 30]),
  5: place([11, 20], 200, [SUMMONS, 5], [PILL, 20]),
  6: place([21, 50], 150, [SUMMONS, 3], [SCROLL, 30]),
  7: place([51, 100], 100, [SUMMONS, 2], [SCROLL, 20]),
}
/**
 * Each band receives the very same object, so a change to one in memory would show in all three.
 */
export const tigerRank = table<typeof getTigerRank>()(numbered(FIELDS.map((_) => ({ sid }))))

// Paid in plain jade rather than a coin of its own. Each flag piece becomes a weekly offer, so the
// shelf grows with that list.
addShop(SHOP, {
  name: '沙场军需',
  group: 3,
  playerLv: LEVEL,
  coin: JADE,
  desc: '虎牢关下、国战阵前的军需官，只与上过阵的人做买卖。',
  goods: [
    sale(TALLY, 1, 280, { only: 2, ...WEEKLY }),
    sale(PLAQUE, 1, 270, { only: 3, ...WEEKLY }),
    sale(PILL, 20, 180, { only: 3 }),
    sale(SCROLL, 50, 180, { only: 3 }),
    sale(BREAKSTONE, 200, 110, { only: 5 }),
    sale(SUMMONS, 1, 95, { only: 5 }),
    ...flagPieces.map(({ id }) => sale(id, 5, 120, { only: 2, ...WEEKLY })),
  ],
})
