/*
 * Leads a player along a chain of stages, each with missions to claim and a reward of its own at
 * the end. The player's record holds the present stage, the claims made in it, and whether the
 * road is over. Attributes come from the last stage completed, which is also shown as part of his
 * looks, so strength is reckoned anew whenever the stage moves.
 */
import { PC } from '#state/function-ids'
import { looks } from '../../server/boards'
import { answers, claim, keepTold, type Me, own, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { fighterTargetLoad, roadGoals } from '../../tables/heroes/fighterTargetLoad'
import { ROAD_BEGINS } from '../../tables/main/taskGuide'
import { progressOf } from '../main/goals'
import { leadOnce } from '../main/guides'
import { commands } from '../social/chat'
import { everybodyGains, strengtheners } from './heroes'

const FIRST = 1
const road = own('road', () => ({ stage: FIRST, isOver: false, claimed: [] as number[] }))
const rowOf = (me: { player: Player }) => fighterTargetLoad[road(me).stage]!
/** The last stage of the road that a player has behind him. */
export const lastDone = (me: { player: Player }) => {
  // A finished road keeps its last stage as the present one, so that stage counts itself.
  // Otherwise it is the one whose nextId leads here, and 0 on the first stage, which brings no
  // attributes.
  const { stage, isOver } = road(me)
  return isOver ? stage : (Object.values(fighterTargetLoad).find(({ nextId }) => nextId === stage)?.id ?? 0)
}
looks.loadStage = lastDone
strengtheners.push((me) => fighterTargetLoad[lastDone(me)]?.attr ?? [])

const told = keepTold('LOAD_INFO', (me: Me) => {
  const { stage, isOver, claimed } = road(me)
  const missionList = Object.keys(rowOf(me).subId).map((id) => ({
    missionId: Number(id),
    progress: progressOf(me, roadGoals[Number(id)]!),
    received: Number(claimed.includes(Number(id))),
  }))
  return { stage, stageReward: Number(isOver), missionList }
})

leadOnce(ROAD_BEGINS, (me) => road(me).stage === FIRST && !road(me).claimed.length)
// Holds while all missions of the stage are claimed and its own reward is still waiting.
leadOnce(PC.TARGETLOAD, (me) => !road(me).isOver && road(me).claimed.length === Object.keys(rowOf(me).subId).length)

/** Developers stand at the end of any stage: all but its own reward is taken. */
commands.road = (me, stage = FIRST) => {
  const { subId } = fighterTargetLoad[stage] ?? refuse('unknown')
  Object.assign(road(me), { stage, isOver: false, claimed: Object.keys(subId).map(Number) })
  everybodyGains(me)
}

export default answers(PC.TARGETLOAD, {
  LOAD_INFO: told,
  LOAD_REWARD(me, missionId) {
    const { taskReward, num } = rowOf(me).subId[missionId] ?? refuse('unknown')
    // Progress is capped at num, so this is true exactly while the goal is not reached.
    if (progressOf(me, roadGoals[missionId]!) < num) refuse('early')
    claim(road(me).claimed, missionId)
    me.give(taskReward, SHOW.float)
    return { missionId }
  },
  LOAD_STAGE(me) {
    const at = road(me)
    // Taken from the row before the stage moves: the reward and the answer belong to the stage
    // just finished.
    const { id, subId, nextId, reward } = rowOf(me)
    if (at.isOver) refuse('taken')
    if (at.claimed.length < Object.keys(subId).length) refuse('early')
    // Claims start empty on the new stage, as they are compared by number with its missions.
    if (nextId) Object.assign(at, { stage: nextId, claimed: [] })
    else at.isOver = true
    me.give(reward) // the window of the new title shows it
    everybodyGains(me)
    return { stage: id }
  },
})
