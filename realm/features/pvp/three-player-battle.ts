/*
 * Answers what players ask about a round of the three-player battle, and runs their attacks on
 * other teams. The requests first call now, which brings the round up to date, and then read
 * teams, ranking and the player's own deeds from it. The list of targets has to be asked for
 * before an attack, because it stores the ids that the attack accepts. When the fight is over, its
 * result changes both scores and all players are told.
 */
import { STATUS, scoreText } from '#features/pvp/three-player-battle/rules'
import { PC } from '#state/function-ids'
import { defendersOf, opponentOf } from '../../fights/opponents'
import { rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, claim, keepTold, type Me, opens, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { SPOILS } from '../../tables/pvp/threeTogetherReward'
import { commands } from '../social/chat'
import * as course from './three-player-armies'

const { armyOf, challengesOf, decide, deedsOf, KIND, momentOf, now, ranking, reports, rewards, tellAll } = course
type Army = course.Army

const TARGETS = 5
const REPORTS = 30
const PLACES = 50

export const memberOf = (id: number) => {
  const { playerName: name, fightValue: fighterValue, serverName, head, wearHeadFrame, fashionId, sex } = opponentOf(id)
  return { id, name, fighterValue, serverName, head, wearHeadFrame, fashionInfo: `${fashionId}-${sex}` }
}
/** `order`: all teams by their places. */
export const toldArmy = (order: Army[], army: Army) => ({
  id: army.id,
  name: army.name,
  fighterValue: course.strengthOf(army),
  fighterValueLimit: army.power,
  levelLimit: army.level,
  score: army.score,
  rankId: order.indexOf(army) + 1,
})
/**
 * Takes the ranking first and the team second, so that one ranking serves a whole map over teams.
 */
export const withMembers = (order: Army[]) => (army: Army) => ({ ...toldArmy(order, army), infos: army.members.map(memberOf) })

// ---- Fights

const fighting = (me: Me) => {
  const round = now(me)
  if (momentOf(round).status !== STATUS.battle) refuse('phase')
  return { round, army: armyOf(round, me.player.id) ?? refuse('noTeam') }
}
/**
 * Each member brings his first lineup, in the team's fighting order; whoever has no warriors in it
 * is passed over, so a team of three may field two.
 */
const teamsOf = ({ members }: Army) => members.flatMap((id) => defendersOf(id, KIND).slice(0, 1)).filter(({ warriors }) => warriors.length)
rivals[KIND] = (me, param) => {
  const { round, army } = fighting(me)
  const deeds = deedsOf(me, round)
  const foe = round.armies.find(({ id }) => id === Number(param)) ?? refuse('unknown')
  if (!deeds.targets.includes(foe.id)) refuse('unknown')
  const { left, since } = challengesOf(deeds)
  if (!left) refuse('spent')
  // Recovery counts from the first challenge taken out of a full store: later ones keep that
  // second, or each attack would put off the next return. At 5 left, since becomes now; at 4 it
  // stays.
  Object.assign(deeds, { left: left - 1, since: since || clock.second(), fought: deeds.fought + 1 })
  const [mine, teams] = [teamsOf(army), teamsOf(foe)]
  if (!mine.length || !teams.length) refuse('lineup')
  return {
    isRelay: true,
    mine,
    teams,
    after(won) {
      const changes = decide(round, army, foe, won)
      tellAll(me)
      return { param: scoreText(changes), rewards: won ? SPOILS : [] }
    },
  }
}

opens(PC.THREE_BATTLE, KIND)
export default answers(PC.THREE_BATTLE, {
  THREE_TOGETHER_GET_INFO: keepTold('THREE_TOGETHER_GET_INFO', (me) => {
    const round = now(me)
    const { status, end: endTime } = momentOf(round)
    const { left: attackTimes, since: refAllAttackNumTime } = challengesOf(deedsOf(me, round))
    return { status, endTime, refAllAttackNumTime, attackTimes }
  }),
  THREE_TOGETHER_GET_TARGET_LIST(me) {
    const { round, army } = fighting(me)
    const order = ranking(round)
    const place = order.indexOf(army)
    // Up to five teams on either side of his own place: index 7 gives indexes 2 to 12, ten others
    // without his own, while the leader has just the five below him.
    const near = order.slice(Math.max(0, place - TARGETS), place + TARGETS + 1)
    const others = near.filter((one) => one !== army)
    // Each team draws its lot once; random numbers drawn inside the comparison would contradict
    // each other during the sort.
    const lots = new Map(others.map((one) => [one, Math.random()]))
    const chosen = others.toSorted((a, b) => lots.get(a)! - lots.get(b)!).slice(0, TARGETS)
    deedsOf(me, round).targets = chosen.map(({ id }) => id)
    return { armys: chosen.sort((a, b) => b.score - a.score).map(withMembers(order)) }
  },
  THREE_TOGETHER_GET_RANK_LIST(me) {
    const order = ranking(now(me))
    return { armys: order.slice(0, PLACES).map(withMembers(order)) }
  },
  THREE_TOGETHER_GET_REPORT_LIST(me) {
    // Without a team the id is undefined, which matches no report, so the list is empty.
    const id = armyOf(now(me), me.player.id)?.id
    const own = reports().filter(({ attackData, defendData }) => attackData.id === id || defendData.id === id)
    return {
      reports: own.slice(0, REPORTS).map((one) => ({ ...one, attackWin: Number(one.attackWin), attack: Number(one.attackData.id === id) })),
    }
  },
  THREE_TOGETHER_GET_REWARD_INFO: keepTold('THREE_TOGETHER_GET_REWARD_INFO', (me) => {
    const { fought: challengeTimes, claimed: receiveIds } = deedsOf(me, now(me))
    return { challengeTimes, receiveIds }
  }),
  THREE_TOGETHER_RECEIVE_REWARD(me, id) {
    const { fought, claimed } = deedsOf(me, now(me))
    const { num, reward } = rewards.find((one) => one.id === id) ?? refuse('unknown')
    if (fought < num!) refuse('early')
    // Claimed before it is given: a second request for the same id is refused here and brings
    // nothing.
    claim(claimed, id)
    me.give(reward, SHOW.window)
    return {}
  },
})
/** A round begins at once: so many minutes to form teams, then to fight. */
commands['three battle'] = (me, team = 5, battle = team) => {
  // The old round is brought up to date before it is overwritten, so one whose fights are over
  // still pays its rewards.
  now(me)
  course.startRound(clock.second(), 60 * team, 60 * battle)
}
