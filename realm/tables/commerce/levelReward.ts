import type { levelRewardRows } from '#features/commerce/level-gifts/level-gifts.store'
import { activityControl } from '../activityControl'
import { rounds } from '../event'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { CHEST, COIN, HERO_EXP, JADE, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'

export const LEVEL_GIFTS = 551
const NAME = '等级礼包'
extend(functionOpen, { [LEVEL_GIFTS]: { name: NAME, playerLv: 5 } })
const row = { funcId: LEVEL_GIFTS, openType: 1, name: NAME, icon: '551', banner: '551' }
const desc = '活动期间，玩家可领取已达档次奖励，奖励限时限量，先到先得'
extend(activityControl, Object.fromEntries(rounds(14, 28, 1, 15).map((run, i) => [1000 * LEVEL_GIFTS + i, { ...row, desc, ...run }])))

const gift = (lv: number, quantity: number, ...reward: [id: number, num: number][]) => ({
  lv,
  quantity,
  reward: reward.map(([id, num]) => ({ id, num })),
})
const gifts = [
  gift(10, 500, [COIN, 20_000], [SUMMONS, 2]),
  gift(15, 400, [HERO_EXP, 10_000], [SCROLL, 10], [JADE, 50]),
  gift(20, 300, [SUMMONS, 5], [TALLY, 1], [JADE, 80]),
  gift(25, 200, [PLAQUE, 1], [TALLY, 2], [JADE, 100]),
  gift(30, 100, [PLAQUE, 3], [TALLY, 3], [JADE, 150]),
  gift(40, 50, [PLAQUE, 5], [CHEST, 1], [JADE, 300]),
  gift(50, 20, [TALLY, 10], [CHEST, 2], [JADE, 500]),
  gift(60, 10, [TALLY, 20], [CHEST, 5], [JADE, 1000]),
]
export const levelReward = table<(id: number) => ReturnType<typeof levelRewardRows>[number]>()(numbered(gifts))
