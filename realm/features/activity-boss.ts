/*
 * Runs the fight against the event boss, where the damage done counts instead of a victory. The
 * fight is registered in the table of rivals: it strengthens both sides and, when the rounds are
 * over, turns the outcomes into damage. The contest keeps each player's best damage, and the
 * answers read it for the ranking, the tasks and their rewards. Which boss, bonus and tasks apply
 * follows from the event that runs now.
 */
import { BattleType, ENEMY } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { AttributeType } from '#state/texts'
import type { Outcome, Team, Warrior } from '../fights/fight'
import { holdersOf, ranks, rivals } from '../fights/rivals'
import { attributesOf } from '../fights/strength'
import { answers, claim, type Me, refuse } from '../server/play'
import { activityAdd, activityBoss, activityRank, activityTask, BATTLE } from '../tables/activityBoss'
import { SHOW } from '../tables/factors'
import { duringEvent, eventOf } from './activity-control'
import { contest } from './contest'

const FUNC = PC.ACT_BOSS
const [READY, TAKEN] = [1, 2]
const boss = () => activityBoss[eventOf(FUNC).mainId]!
const taken = duringEvent(FUNC)('actBossTasks', () => [] as number[])
/** The best single fight of each player. */
const damage = contest('actBoss', FUNC, {
  placesOf: (id) =>
    Object.values(activityRank[activityBoss[id]!.rank]!.id).map(({ rank: [min, max], rankingReward: reward }) => ({
      ranking: [{ min, max }],
      need: 1,
      reward,
    })),
  most: 200_000,
  title: '讨伐',
})
const tasksNow = (): Record<number, { need: number; award: Item[] }> => activityTask[boss().task]!.id

/**
 * Life taken from the enemies of one fight. What is left is cut off at zero, so blows beyond death
 * don't count: 1000 life with -50 left gives 1000, not 1050.
 */
const done = ({ report, left }: Outcome) =>
  report.fighters
    .filter(({ battleCamp }) => battleCamp === ENEMY)
    .reduce((sum, { unitId, maxHp }) => sum + maxHp - Math.max(0, left[unitId]!), 0)
/**
 * Works on a copy of the attributes, so the warrior handed in keeps its own and repeated fights
 * don't pile up the bonus.
 */
const raised = (one: Warrior, more: Item[]): Warrior => {
  const attributes = [...(one.attributes ?? attributesOf(one))]
  for (const { id, num } of more) attributes[id] = (attributes[id] ?? 0) + num
  return { ...one, attributes }
}
/** Nobody brings him down: all fight until the rounds end. */
const LIFE = [{ id: AttributeType.LIFE, num: 1e9 }]
/** Some heroes do better against him. */
const favoured = (one: Warrior) => {
  const { id, addAttr } = activityAdd[boss().add]!
  return Object.values(id).some(({ fighterId }) => fighterId === one.tid) ? raised(one, addAttr) : one
}
const strengthened = (team: Team, raise: (one: Warrior) => Warrior) => ({ ...team, warriors: team.warriors.map(raise) })
rivals[BattleType.ACT_BOSS] = (me) => {
  eventOf(FUNC) // nobody fights him once he has gone
  return {
    battleId: BATTLE,
    teams: [strengthened(holdersOf(BATTLE), (one) => raised(one, LIFE))],
    mine: ranks.teamsOf(me, BattleType.ACT_BOSS).map((team) => strengthened(team, favoured)),
    after(_, outcomes) {
      const now = Math.round(outcomes.reduce((sum, one) => sum + done(one), 0))
      // The contest adds points up, so only the gain over the best is added. With a best of 5000,
      // a fight of 7000 adds 2000 and one of 3000 adds nothing.
      damage.add(me, Math.max(0, now - damage.pointsOf(me)))
      return { extraInfo: { damage: now } }
    },
  }
}
/**
 * A reward already taken outranks the damage reached, and 0 means that the damage is still too
 * small.
 */
const stateOf = (me: Me, id: number, need: number) => (taken(me).includes(id) ? TAKEN : damage.pointsOf(me) >= need ? READY : 0)

export default answers({
  ACTIVITY_BOSS_GET_INFO: (me) => ({
    ...{ endTime: eventOf(FUNC).endTime, attrRound: 1, maxDamage: damage.pointsOf(me) },
    topThreeList: damage
      .ranking()
      .slice(0, 3)
      .map(({ rank, playerName: name }) => ({ rank, name })),
  }),
  ACTIVITY_BOSS_GET_RANK_LIST: () => ({ list: damage.ranking().map(({ reward, ...entry }) => entry) }),
  ACTIVITY_BOSS_GET_TASK_LIST: (me) => ({
    historyDamage: damage.pointsOf(me),
    list: Object.entries(tasksNow()).map(([id, { need }]) => ({ key: Number(id), value: stateOf(me, Number(id), need) })),
  }),
  ACTIVITY_BOSS_RECEIVE_TASK_REWARD(me, taskId) {
    const { need, award } = tasksNow()[taskId] ?? refuse('unknown')
    if (damage.pointsOf(me) < need) refuse('early')
    // Claimed before anything is given, so a refusal here leaves the player without the items.
    claim(taken(me), taskId)
    me.give(award, SHOW.window)
    return { taskId }
  },
})
