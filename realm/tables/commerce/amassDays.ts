import type { getSerialCharge } from '#main/tasks/daily.store'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { functionIcon, icon, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { BREAKSTONE, CHEST, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'

extend(functionOpen, { [PC.AMASSDAY]: { name: '连购豪礼', playerLv: 9 } })
extend(functionIcon, { [PC.AMASSDAY]: icon(PC.AMASSDAY, TOP, 5, 0, ['连购', 'chest-wealth']) })

const FIRST = 11330
const SECOND = 11331
const THIRD = 11332
extend(charge, { [FIRST]: pack('连购豪礼·壹', 600), [SECOND]: pack('连购豪礼·贰', 3000), [THIRD]: pack('连购豪礼·叁', 6800) })

const DAYS = '一二三四五六七'
/** Each day brings jade, more from day to day, and something else. */
const packs = (type: number, charge: number, ...things: [id: number, num: number][]) => ({
  type,
  needDay: Object.fromEntries(
    things.map(([id, num], i) => {
      const Reward = [
        { id: JADE, num: Math.round(type * (10 + 2 * i)) },
        { id, num },
      ]
      return [i + 1, { title: `第${DAYS[i]}天`, charge, Reward }]
    }),
  ),
})
export const serialCharge = table<typeof getSerialCharge>()({
  1: packs(6, FIRST, [SUMMONS, 1], [SCROLL, 10], [PILL, 3], [SUMMONS, 2], [BREAKSTONE, 100], [PILL, 5], [PLAQUE, 2]),
  2: packs(30, SECOND, [SUMMONS, 3], [PILL, 10], [PLAQUE, 1], [BREAKSTONE, 300], [TALLY, 2], [PLAQUE, 2], [CHEST, 2]),
  3: packs(68, THIRD, [PLAQUE, 2], [TALLY, 2], [PLAQUE, 3], [CHEST, 1], [TALLY, 4], [PLAQUE, 5], [PEACH, 2]),
})
