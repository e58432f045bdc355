import type { getSpeed } from '#features/commerce/level-race/level-race.store'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { rounds } from '../event'
import { functionOpen } from '../functionOpen'
import { mainIns } from '../main/mainIns'
import { extend, numbered, table } from '../rows'
import { HERO_EXP, JADE, PLAQUE } from '../things'

const NAME = '关卡竞速'
extend(functionOpen, { [PC.LEVEL_SPEED]: { name: NAME, playerLv: 6 } })
const row = { funcId: PC.LEVEL_SPEED, openType: 1, name: NAME, icon: '550', banner: '550' }
const desc = '活动结束时，按通关进度发放排名奖励！'
extend(activityControl, Object.fromEntries(rounds(7, 28, 1, 15).map((run, i) => [1000 * PC.LEVEL_SPEED + i, { ...row, desc, ...run }])))

export const stages = Object.keys(mainIns).map(Number)
const band = (first: number, last: number, cleared: number, jade: number) => ({
  rank: [first, last] as [number, number],
  condition: stages[cleared - 1]!,
  rankingReward: [
    { id: JADE, num: jade },
    { id: PLAQUE, num: Math.ceil(jade / 200) },
    { id: HERO_EXP, num: 50 * jade },
  ],
})
const bands = [
  band(1, 1, 30, 1500),
  band(2, 2, 25, 1000),
  band(3, 3, 20, 800),
  band(4, 10, 15, 500),
  band(11, 20, 10, 300),
  band(21, 50, 5, 150),
]
export const speed = table<typeof getSpeed>()({ 1: { id: numbered(bands) } })
