import type { getLuckyCat } from '#features/events/lucky-cat/lucky-cat.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { table } from '../rows'
import { JADE, PLAQUE } from '../things'

addEvent(PC.LUCKYCAT, {
  name: '招财猫',
  icon: [TOP, 3, 1, ['招财', 'cat-feast']],
  gives: ['luckycat'],
  runs: rounds(7, 14),
  help: {
    214001:
      '活动期间累计充值达到指定金额，即可获得一次招财机会。<br/>每次招财消耗玉币，所得玉币数量由招财猫决定。<br/>完成全部招财，另得幸运大奖。',
  },
})

const tier = (charge: number, cost: number, max: number) => ({ charge, cost: [{ id: JADE, num: cost }], rewardInfo: [{ id: JADE, max }] })
export const luckycat = table<typeof getLuckyCat>()({
  1: {
    times: {
      1: tier(6, 100, 380),
      2: tier(30, 300, 980),
      3: tier(98, 800, 2880),
      4: tier(198, 1500, 5880),
      5: tier(328, 3000, 12_880),
      6: tier(648, 6000, 28_880),
    },
    luckyReward: [{ id: PLAQUE, num: 10 }],
  },
})
