import type { getActivityAdd, getActivityBoss, getActivityRank, getActivityTask } from '#features/world/activity-boss/activity-boss.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { battle } from '../battle/battle'
import { monsterOf } from '../battle/monsterNew'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { extend, table } from '../rows'
import { JADE, PLAQUE } from '../things'

const LVBU = 401
const LEVEL = 90
/** Where he stands. */
export const BATTLE = 860_001
addEvent(PC.ACT_BOSS, {
  name: '讨伐吕布',
  playerLv: 10,
  icon: [TOP, 4, 1, ['讨伐', 'halberd-war']],
  gives: ['activityTask', 'activityRank'],
  runs: rounds(14, 14),
  help: { 860001: '挑战次数不限，以单次最高伤害排名。<br/>伤害达到指定数值，可领取任务奖励。<br/>活动结束后，排名奖励通过邮件发放。' },
})
extend(battle, { [BATTLE]: { para: 1, wave: { 1: { monShow: [`[2,${monsterOf(LVBU, LEVEL)}]`] } } } })

export const activityBoss = table<typeof getActivityBoss>()({
  1: { mainId: 1, name: '飞将吕布', rid: 'lvbu', task: 1, rank: 1, add: 1 },
})
export const activityAdd = table<typeof getActivityAdd>()({
  1: {
    id: { 1: { fighterId: 201 }, 2: { fighterId: 202 }, 3: { fighterId: 203 } },
    addAttr: [
      { id: AttributeType.ATTACK, num: 500 },
      { id: AttributeType.LIFE, num: 5000 },
    ],
  },
})
const task = (need: number, id: number, num: number) => ({ need, award: [{ id, num }], sce: '单次伤害达到{0}' })
export const activityTask = table<typeof getActivityTask>()({
  1: { id: { 1: task(1000, 1012, 5), 2: task(10_000, 1010, 2), 3: task(100_000, 1011, 1), 4: task(1_000_000, 2, 200) } },
})
const place = (first: number, last: number, jade: number) => ({
  rank: [first, last] as [number, number],
  rankingReward: [
    { id: JADE, num: jade },
    { id: PLAQUE, num: Math.ceil(jade / 200) },
  ],
})
export const activityRank = table<typeof getActivityRank>()({
  1: { id: { 1: place(1, 1, 2000), 2: place(2, 2, 1500), 3: place(3, 3, 1000), 4: place(4, 10, 500), 5: place(11, 30, 200) } },
})
