import type { getTiringrebatelist } from '#features/commerce/package-hub/total-recharge.store'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { table } from '../rows'
import { CHEST, JADE, PEACH, PLAQUE, SUMMONS, TALLY } from '../things'

addEvent(PC.LIMIT_TOTAL_RECHARGE, {
  name: '累计充值',
  playerLv: 8,
  desc: '活动期间，累计充值达到指定金额，即可领取对应豪礼。',
  runs: rounds(10, 14),
})

const prize = (...all: [id: number, num: number][]) => ({ reward: all.map(([id, num]) => ({ id, num })) })
export const tiringrebatelist = table<typeof getTiringrebatelist>()({
  1: {
    value: {
      6: prize([SUMMONS, 5], [JADE, 60]),
      30: prize([PLAQUE, 2], [TALLY, 3], [JADE, 150]),
      98: prize([CHEST, 1], [TALLY, 5], [JADE, 300]),
      198: prize([CHEST, 2], [PLAQUE, 5], [JADE, 600]),
      328: prize([5002, 1], [PLAQUE, 8], [JADE, 1000]),
      648: prize([PEACH, 2], [CHEST, 5], [PLAQUE, 10], [JADE, 2000]),
    },
  },
})
