/*
 * Runs the event boss, whom players fight for damage. `bossOf` provides the fight, the points and
 * the ranking from the tables chosen here, and this code adds tasks that pay once the damage is
 * high enough. Which rows apply depends on the event that is running, so they are looked up anew
 * each time. What was reached but not taken goes out by mail after the event.
 */
import { BattleType } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { answers, claim, type Me, opens, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { activityAdd, activityBoss, activityRank, activityTask, BATTLE } from '../../tables/world/activityBoss'
import { duringEvent, eventOf, mailLeft } from '../events/activity-control'
import { bossOf } from '../pve/boss-fight'
import { untaken } from '../social/mail'

const FUNC = PC.ACT_BOSS
const READY = 1
const TAKEN = 2
const boss = () => activityBoss[eventOf(FUNC).mainId]!
/**
 * The name 'actBossTasks' has to be the same in `mailLeft` below, which reads this list once the
 * event is over.
 */
const taken = duringEvent(FUNC)('actBossTasks', () => [] as number[])
const damage = bossOf('actBoss', {
  kind: BattleType.ACT_BOSS,
  func: FUNC,
  title: '讨伐',
  battleOf: () => BATTLE,
  // `id` is a row of `activityBoss`, which points on to its own ranking.
  placesOf: (id) => Object.values(activityRank[activityBoss[id]!.rank]!.id),
  addOf: (id) => activityAdd[activityBoss[id]!.add]!,
})
type Tasks = Record<number, { need: number; award: Item[] }>
const tasksNow = (): Tasks => activityTask[boss().task]!.id
// Works from the `row` and `run` it is handed instead of `boss()`, since by then the current event
// may be another one.
mailLeft(FUNC, 'actBossTasks', (before: number[], row, { player, run }) => {
  const tasks: Tasks = activityTask[activityBoss[row]!.task]!.id
  const most = damage.pointsOf({ player }, run)
  // Tasks beyond the player's best damage yield false in place of an award.
  return untaken(tasks, before, ({ need, award }) => need <= most && award)
})
/**
 * Taken is asked first, as a taken task is also a reached one. With a need of 100, 150 damage
 * gives `READY` and 80 gives 0.
 */
const stateOf = (me: Me, id: number, need: number) => (taken(me).includes(id) ? TAKEN : damage.pointsOf(me) >= need ? READY : 0)

opens(PC.ACT_BOSS, BattleType.ACT_BOSS)
export default answers(PC.ACT_BOSS, {
  ACTIVITY_BOSS_GET_INFO: (me) => ({
    endTime: eventOf(FUNC).endTime,
    attrRound: 1,
    maxDamage: damage.pointsOf(me),
    topThreeList: damage.topThree(),
  }),
  ACTIVITY_BOSS_GET_RANK_LIST: () => ({ list: damage.list() }),
  ACTIVITY_BOSS_GET_TASK_LIST: (me) => ({
    historyDamage: damage.pointsOf(me),
    list: Object.entries(tasksNow()).map(([id, { need }]) => ({ key: Number(id), value: stateOf(me, Number(id), need) })),
  }),
  ACTIVITY_BOSS_RECEIVE_TASK_REWARD(me, taskId) {
    const { need, award } = tasksNow()[taskId] ?? refuse('unknown')
    // Must come before `claim`, which marks the task as taken.
    if (damage.pointsOf(me) < need) refuse('early')
    claim(taken(me), taskId)
    me.give(award, SHOW.window)
    return { taskId }
  },
})
