/*
 * Names the feature that gives draws daily for a hundred days and lists the wishes, keyed by
 * numbers that stay within those days.
 */
import type { getThousandCarnival } from '#features/recruit/thousand-wish/thousand-wish.store'
import { PC } from '#state/function-ids'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { CHEST, JADE, PEACH, PLAQUE, SUMMONS } from '../things'

extend(functionOpen, { [PC.THOUSAND_WISH]: { name: '千抽许愿' } })

const common = [
  { id: SUMMONS, num: 2 },
  { id: JADE, num: 50 },
]
/**
 * Mind the order: count is the size of the prize, num a separate figure of the row. wish(PLAQUE,
 * 10, 5) offers 10 PLAQUE with num 5. The second reward is one list shared by all rows.
 */
const wish = (id: number, count: number, num: number) => ({ wishReward1: [{ id, num: count }], wishReward2: common, num })
/** Ten draws a day for a hundred days. */
export const thousandCarnival = table<typeof getThousandCarnival>()({
  1: {
    days: 100,
    reward: [{ id: SUMMONS, num: 10 }],
    wishTimes: {
      3: wish(PLAQUE, 10, 5),
      7: wish(PEACH, 3, 3),
      14: wish(CHEST, 10, 3),
      18: wish(PEACH, 5, 3),
      25: wish(PLAQUE, 50, 3),
      40: wish(CHEST, 30, 2),
      60: wish(PEACH, 20, 1),
      100: wish(PLAQUE, 200, 1),
    },
  },
})
