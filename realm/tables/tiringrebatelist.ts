import type { getTiringrebatelist } from '#features/commerce/package-hub/total-recharge.store'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from './event'
import { table } from './rows'
import { JADE } from './things'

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
      6: prize([1010, 5], [JADE, 60]),
      30: prize([1011, 2], [1015, 3], [JADE, 150]),
      98: prize([1003, 1], [1015, 5], [JADE, 300]),
      198: prize([1003, 2], [1011, 5], [JADE, 600]),
      328: prize([5002, 1], [1011, 8], [JADE, 1000]),
      648: prize([1014, 2], [1003, 5], [1011, 10], [JADE, 2000]),
    },
  },
})
