import type { getPracticeF, getPracticeFR } from '#features/legion/practice/practice.tables'
import { CAMPS, GIFTS, isOuter, PRESENTS } from '#features/legion/practice/rules'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { extend, numbered, table } from '../rows'
import { COIN, JADE, SCROLL, SUMMONS, things } from '../things'
import { tipsShow } from '../tipsShow'
import { DRAWING, LAMP, legionPlace, SERVICE } from './legion'

legionPlace(PC.LEGION_PRACTICE, '试炼之地', { gives: ['practiceF', 'practiceFR'] })
extend(tipsShow, {
  90090001: {
    text: '军团成员合力攻打各营，每次出战都为全军团积累攻破进度，战败亦然。<br/>攻破一营后，营中宝箱开启，每人可取其一；外营尽破，内营方现。<br/>出战与扫荡各耗将令一枚，将令每日补足，同袍之间可互赠。<br/>各营全部攻破即为通关，下周将挑战更高难度。每周一按识破值排行发放奖励。',
  },
})
/** Orders that everybody has each day. */
export const ORDERS = 2
/** How many a member may give a day, and how many he may get. */
export const gifts = { given: 3, got: 3 }
extend(factors, { [GIFTS]: { value: String(gifts.given) }, [PRESENTS]: { value: String(gifts.got) } })

const GRADES = [
  { name: '散人', power: 12, maxP: 250 },
  { name: '游侠', power: 22, maxP: 900 },
  { name: '猛士', power: 34, maxP: 1500 },
  { name: '名将', power: 50, maxP: 2500 },
  { name: '天下无敌', power: 70, maxP: 4500 },
]
export const HARDEST = GRADES.length
/** The first difficulty with inner camps. */
const INNER = 3
const LEADERS = { 1: 103, 2: 201, 3: 303, 5: 401, 6: 402 }
export const battleOf = (difficulty: number, camp: number) => 60_000_000 + 10 * difficulty + camp

const campsOf = (grade: number) => CAMPS.filter((camp) => isOuter(camp) || grade >= INNER)
const prizes = (grade: number) => {
  const places: [first: number, last: number, share: number][] = [
    [1, 1, 5],
    [2, 3, 4],
    [4, 10, 3],
    [11, 50, 2],
  ]
  return places.map(([first, last, share]) => ({
    rank: [first, last] as [number, number],
    reward: things([SERVICE, 100 * share * grade], [DRAWING, 2 * share * grade], [JADE, 20 * share]),
  }))
}
export const practiceF = table<typeof getPracticeF>()(
  Object.fromEntries(
    GRADES.map(({ name, power, maxP }, i) => {
      const grade = i + 1
      for (const [n, camp] of campsOf(grade).entries()) hold(battleOf(grade, camp), power + n, LEADERS[camp])
      return [
        grade,
        {
          name,
          award: things([JADE, 100 * grade], [SUMMONS, grade], [LAMP, 2 * grade]),
          rank: prizes(grade),
          camp: Object.fromEntries(campsOf(grade).map((camp) => [camp, { maxP }])),
        },
      ]
    }),
  ),
)
/** What a victory brings. */
export const spoils = (grade: number) => things([SERVICE, 60 + 20 * grade], [DRAWING, 1 + grade], [COIN, 10_000 * grade])

/** What lies in chests, the better the less likely: each place holds the same kind of thing at every difficulty. */
export const CHANCES = { 1: 30, 2: 25, 3: 20, 4: 15, 5: 7, 6: 3 }
export const practiceFR = table<typeof getPracticeFR>()(
  Object.fromEntries(
    GRADES.map((_, i) => {
      const grade = i + 1
      const all = things(
        [COIN, 50_000 * grade],
        [DRAWING, 5 * grade],
        [SERVICE, 200 * grade],
        [SCROLL, 5 * grade],
        [JADE, 100 * grade],
        [SUMMONS, 2 * grade],
      )
      return [grade, { subId: numbered(all.map((item) => ({ reward: [item] }))) }]
    }),
  ),
)
