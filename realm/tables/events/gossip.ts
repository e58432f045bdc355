import type { getGossip } from '#features/events/divination/divination.tables'
import { FOR_JADE } from '#features/events/divination/rules'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SILK, SUMMONS, TALLY, TONIC, things } from '../things'

const POINT = 23
const SINAN = 1192
extend(itemNew, { [SINAN]: item('司南', 'bagua', 6, '磁石琢成的勺，静则指南。可用于八卦推演一次。') })
addEvent(PC.GOSSIP, {
  id: 620,
  name: '八卦推演',
  playerLv: 10,
  icon: [TOP, 4, 1, ['推演', 'bagua-people']],
  gives: ['gossip'],
  runs: rounds(7, 14, 1, 4),
  help: {
    62001:
      '先选择心愿大奖，再进行推演；大奖可随时更换。<br/>每次推演消耗一枚司南，司南不足时可用玉币代替，所得之外另得罗盘。<br/>当日推演达到指定次数，可开启宝箱；推演次数与宝箱每日重置。<br/>罗盘可兑换珍宝。推演所得积分决定排名，活动结束后排名奖励通过邮件发放。',
  },
})
const FIRST = 62_001
const SECOND = 62_002
const THIRD = 62_003
extend(charge, { [FIRST]: pack('推演礼包·壹', 600), [SECOND]: pack('推演礼包·贰', 3000), [THIRD]: pack('推演礼包·叁', 9800) })

/** Around the rim lies what is common, in the middle what is rare. */
const PRIZES: [id: number, num: number, chance: number][] = [
  [COIN, 20_000, 130],
  [TONIC, 2, 120],
  [SCROLL, 5, 110],
  [SUMMONS, 1, 60],
  [COIN, 50_000, 70],
  [PILL, 2, 110],
  [SILK, 2, 90],
  [TALLY, 1, 25],
  [TONIC, 5, 70],
  [SCROLL, 10, 70],
  [PLAQUE, 1, 15],
  [PILL, 5, 60],
  [CHEST, 1, 10],
  [TALLY, 3, 42],
  [PEACH, 1, 8],
]
const gift = (giftName: string, times: number, type: number, chargeId: number, ...reward: [number, number][]) => ({
  giftName,
  times,
  type,
  chargeId,
  reward: things(...reward),
})
const good = (times: number, ...reward: [number, number][]) => ({ times, reward: things(...reward) })
const tier = (min: number, max: number, need: number, ...reward: [number, number][]) => ({
  ranking: [{ min, max }],
  need,
  reward: things(...reward),
})
export const gossip = table<typeof getGossip>()({
  1: {
    cost1: things([SINAN, 1], [JADE, 180]),
    cost10: things([SINAN, 10], [JADE, 1800]),
    bonus: things([POINT, 10]),
    rewards: numbered(PRIZES.map(([id, num, chance]) => ({ item: [{ id, num }], chance }))),
    maxReward: { item: things([401, 1], [201, 1], [302, 1], [102, 1], [402, 1]), chance: 10 },
    reward: [
      { times: 5, reward: things([SINAN, 1], [COIN, 20_000]) },
      { times: 10, reward: things([SINAN, 1], [SUMMONS, 1]) },
      { times: 30, reward: things([SINAN, 2], [TALLY, 1]) },
      { times: 60, reward: things([SINAN, 4], [PLAQUE, 1]) },
      { times: 100, reward: things([SINAN, 6], [CHEST, 1]) },
    ],
    gifts: {
      1: gift('问卜之礼', 1, 0, 0, [SINAN, 2], [COIN, 10_000]),
      2: gift('司南三枚', 5, FOR_JADE, 450, [SINAN, 3]),
      3: gift('推演礼包·壹', 3, 2, FIRST, [SINAN, 5], [JADE, 60]),
      4: gift('推演礼包·贰', 3, 2, SECOND, [SINAN, 25], [JADE, 300], [SUMMONS, 3]),
      5: gift('推演礼包·叁', 5, 2, THIRD, [SINAN, 85], [JADE, 980], [TALLY, 5]),
    },
    goods: {
      1800: good(1, [PEACH, 1]),
      1200: good(2, [CHEST, 1]),
      400: good(5, [PLAQUE, 1]),
      200: good(10, [TALLY, 1]),
      150: good(5, [SINAN, 1]),
      100: good(20, [SUMMONS, 1]),
      40: good(30, [PILL, 2]),
      30: good(30, [SCROLL, 3]),
    },
    ranks: [
      tier(1, 1, 2000, [PEACH, 3], [CHEST, 5], [JADE, 1500]),
      tier(2, 2, 1500, [PEACH, 2], [CHEST, 4], [JADE, 1200]),
      tier(3, 3, 1000, [PEACH, 1], [CHEST, 3], [JADE, 1000]),
      tier(4, 10, 600, [CHEST, 2], [PLAQUE, 4], [JADE, 600]),
      tier(11, 20, 300, [CHEST, 1], [PLAQUE, 3], [JADE, 400]),
      tier(21, 50, 100, [PLAQUE, 2], [TALLY, 3], [JADE, 200]),
      tier(51, 100, 10, [PLAQUE, 1], [TALLY, 1], [JADE, 100]),
    ],
  },
})
