import { ENEMY } from '#battle/battle-type'
import { BattleAttrType, eventsOf } from '#battle/events'
import type { Item } from '#state/items'
import { AttributeType } from '#state/texts'
import type { Outcome, Team, Warrior } from '../../fights/fight'
import { holdersOf, type Rival, raised, ranks, rivals } from '../../fights/rivals'
import { eventOf } from '../events/activity-control'
import { contest } from '../events/contest'

interface Boss {
  /** The kind of battle, and the function whose event brings him. */
  kind: number
  func: number
  /** Where he stands, by the row of the event's own table. */
  battleOf: (mainId: number) => number
  placesOf: (mainId: number) => { rank: readonly [number, number]; rankingReward: Item[] }[]
  /** Who does better against him, and by how much. */
  addOf: (mainId: number) => { id: Record<number, { fighterId: number }>; addAttr: Item[] }
  /** How the record of a fight tells of its damage, if not in its usual place. */
  tell?: (damage: number) => ReturnType<NonNullable<Rival['after']>>
  title: string
}
/** What has been struck off the enemies in this fight, also if it has healed since: the player has seen it all. */
export const done = ({ report }: Outcome) => {
  const lives = new Map(report.fighters.flatMap(({ unitId, hp, battleCamp }) => (battleCamp === ENEMY ? [[unitId, hp]] : [])))
  let sum = 0
  for (const { event } of eventsOf(report)) {
    const life = lives.get(event.unitId)
    if (event.type !== BattleAttrType.HP || life === undefined) continue
    const left = Math.max(0, life + event.value)
    lives.set(event.unitId, left)
    sum += Math.max(0, life - left)
  }
  return sum
}
/** Nobody brings him down: all fight until the rounds end. */
const LIFE = [{ id: AttributeType.LIFE, num: 1e9 }]
const each = (team: Team, raise: (one: Warrior) => Warrior) => ({ ...team, warriors: team.warriors.map(raise) })
export const endless = (battleId: number) => each(holdersOf(battleId), (one) => raised(one, LIFE))
const MOST = 200_000

/** Everybody fights one boss. What counts is the best single fight; its places bring rewards by mail. */
export const bossOf = (name: string, { kind, func, battleOf, placesOf, addOf, tell, title }: Boss) => {
  const damage = contest(name, func, {
    placesOf: (id) => placesOf(id).map(({ rank: [min, max], rankingReward: reward }) => ({ ranking: [{ min, max }], need: 1, reward })),
    most: MOST,
    title,
  })
  rivals[kind] = (me) => {
    const { mainId } = eventOf(func) // nobody fights him once he has gone
    const { id, addAttr } = addOf(mainId)
    const favoured = (one: Warrior) => (Object.values(id).some(({ fighterId }) => fighterId === one.tid) ? raised(one, addAttr) : one)
    const battleId = battleOf(mainId)
    return {
      battleId,
      teams: [endless(battleId)],
      mine: ranks.teamsOf(me, kind).map((team) => each(team, favoured)),
      after(_, outcomes) {
        const now = Math.round(outcomes.reduce((sum, one) => sum + done(one), 0))
        damage.add(me, Math.max(0, now - damage.pointsOf(me)))
        return tell?.(now) ?? { extraInfo: { damage: now } }
      },
    }
  }
  return {
    ...damage,
    list: () => damage.ranking().map(({ reward, ...entry }) => entry),
    topThree: () =>
      damage
        .ranking()
        .slice(0, 3)
        .map(({ rank, playerName: name }) => ({ rank, name })),
  }
}

export default {}
