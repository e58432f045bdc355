import type { getGoldAward } from '#features/events/money-tree/money-tree.store'
import { FREE, MOST, PRICE } from '#features/events/money-tree/rules'
import { PC } from '#state/function-ids'
import { majordomo } from '../commerce/steward'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { COIN, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.LUCKGOLD]: { name: '摇钱树', playerLv: 7 } })
extend(factors, { [FREE]: { value: '3' }, [PRICE]: { value: '20' }, [MOST]: { value: '50' } })
extend(tipsShow, {
  310001: {
    text: '摇动摇钱树可获得铜钱，主公等级越高，所得越多；每次摇动都有机会获得翻倍奖励。<br/>每日有数次免费机会，此后每次消耗玉币。<br/>贵族等级越高，额外加成越多。摇动达到指定次数，可开启宝箱。次数每日重置。',
  },
})
extend(majordomo, {
  10010: {
    systemId: PC.LUCKGOLD,
    name: '摇钱树',
    sid: {
      1: { name: '免费摇动', sce: '今日还可免费摇动{0}次', num: 1 },
      2: { name: '连摇十次', sce: '连摇{0}次，先用免费次数', num: 2 },
    },
  },
})
extend(system, { [PC.LUCKGOLD]: { name: '摇钱树', functionId: PC.LUCKGOLD, linkID: PC.LUCKGOLD, gives: ['goldAward'] } })

const chest = (condition: number, ...reward: [id: number, num: number][]) => ({
  condition,
  reward: reward.map(([id, num]) => ({ id, num })),
})
const chests = [
  chest(3, [COIN, 10_000], [SCROLL, 5]),
  chest(10, [COIN, 50_000], [SUMMONS, 1]),
  chest(20, [COIN, 100_000], [PILL, 5]),
  chest(35, [COIN, 200_000], [PLAQUE, 1]),
  chest(50, [COIN, 400_000], [TALLY, 2]),
]
export const goldAward = table<typeof getGoldAward>()({ 1: { id: numbered(chests) } })
/** What a shake drops: so much, and more for each level of the lord's; each level of nobility adds so many percent. */
export const DROP = { base: 1000, level: 150, vip: 4 }
/** How often it drops more than that, in hundredths. */
export const LUCK: Readonly<Record<number, number>> = { 1: 65, 2: 22, 3: 8, 5: 4, 10: 1 }
