/*
 * Answers requests to start, replay and measure fights, mostly by handing them on to the rivals
 * module, and registers who stands opposite in a friendly fight. Showcase fights are put together
 * here from the fighter table alone.
 */
import { BattleType } from '#battle/battle-type'
import { fight, powerOf } from '../../fights/fight'
import { holdersOf, ranks, replay, rivals, startFight } from '../../fights/rivals'
import { answers, refuse } from '../../server/play'
import { strangerOf } from '../../server/strangers'
import { world } from '../../server/world'
import { fighter } from '../../tables/fighter'

// Strangers are looked up first, so an id known to both gives the stranger; only a player of the
// world is named as defender.
rivals[BattleType.FRIEND_FIGHT] = (_, friend) => {
  const stranger = strangerOf(Number(friend))
  if (stranger) return { teams: [stranger.team] }
  const player = world.players[Number(friend)] ?? refuse('unknown')
  return { teams: ranks.teamsOf({ player }, BattleType.MAIN_INS_FIGHT), defender: player.id }
}
/** A hero of the showcase leads friends of his camp against those who will fall to him. */
const show = (entry: number) => {
  const all = Object.keys(fighter).map(Number)
  // An unknown entry wraps around the list: with 60 fighters, 125 takes index 5.
  const hero = fighter[entry] ? entry : (all[entry % all.length] ?? refuse('unknown'))
  // There are five positions, so a team may have at most five; the hero, listed first, gets 2.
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
