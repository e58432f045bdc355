/*
 * Sets up the opponents for fights with friends and for the tower, and answers requests for
 * fights, replays and the strength of a stage's holders. The two rivals entries only describe a
 * fight by its teams and what follows it. The showcase fight is put together here and run
 * directly, without touching the player.
 */
import { BattleType } from '#battle/battle-type'
import { fight, powerOf } from '../fights/fight'
import { holdersOf, ranks, replay, rivals, startFight } from '../fights/rivals'
import { answers, refuse } from '../server/play'
import { strangerOf } from '../server/strangers'
import { world } from '../server/world'
import { battle } from '../tables/battle'
import { fighter } from '../tables/fighter'

rivals[BattleType.FRIEND_FIGHT] = (_, friend) => {
  const stranger = strangerOf(Number(friend))
  if (stranger) return { teams: [stranger.team] }
  const player = world.players[Number(friend)] ?? refuse('unknown')
  return { teams: ranks.teamsOf({ player }, BattleType.MAIN_INS_FIGHT), defender: player.id }
}
/** Two teams each; a star for the victory, one for each team that lost nobody. */
const stages = Object.keys(battle).map(Number)
rivals[BattleType.NINTH_TOWER] = (_, param) => {
  const [chapter = 1, tier = 1] = param.split('_').map(Number)
  // Ten tiers to a chapter and two battles to a tier: "2_3" gives 2 * (10 + 2) = 24, so the
  // battles at 24 and 25. Tiers beyond the end get the last pair, and text that is no number gets
  // the first.
  const from = Math.min(stages.length - 2, 2 * ((chapter - 1) * 10 + tier - 1)) || 0
  const [battleId = 0, second = 0] = stages.slice(Math.max(0, from))
  return {
    battleId,
    teams: [holdersOf(battleId), holdersOf(second)],
    after: (won, outcomes) => {
      // Units with ids above 100 are left out of the count; one fallen unit among the others costs
      // the star.
      const whole = outcomes.map(({ left }) => Object.entries(left).every(([id, hp]) => Number(id) > 100 || hp > 0))
      // A victory in which only the first team stayed whole gives 1, 2, 0, and a defeat gives
      // three zeros.
      return { extraInfo: { star: [won, ...whole].map((met, i) => (met && won ? i + 1 : 0)) } }
    },
  }
}

/** A hero of the showcase leads friends of his camp against those who will fall to him. */
const show = (entry: number) => {
  const all = Object.keys(fighter).map(Number)
  // An entry that is no hero's id picks one by position instead, the same one each time.
  const hero = fighter[entry] ? entry : all[entry % all.length]!
  const team = (tids: number[], level: number) => tids.map((tid, i) => ({ tid, position: [2, 5, 8, 1, 3][i]!, level, star: 5 }))
  const friends = all.filter((tid) => tid !== hero && fighter[tid]!.camp === fighter[hero]!.camp).slice(0, 2)
  const foes = all.filter((tid) => fighter[tid]!.camp !== fighter[hero]!.camp).slice(0, 5)
  return fight(`show${hero}`, { warriors: team([hero, ...friends], 40) }, { warriors: team(foes, 10) })
}

export default answers({
  NEW_FIGHT_RECORD: (me, type, param) => startFight(me, type, param),
  REPLAY_BATTLE_REPORTS: (me, _kind, id) => replay(me, id),
  FIGHTER_PUSH_BATTLE: (_, entry) => ({ report: show(entry).report }),
  FIGHT_VALUE_BY_BATTLE_ID: (_, id) => ({ fightValue: holdersOf(id).warriors.reduce((sum, one) => sum + powerOf(one), 0) }),
})
