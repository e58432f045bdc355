import { PC } from '#state/function-ids'
import { answers, lines, onChange } from '../../server/play'
import { speed, stages } from '../../tables/commerce/speed'
import { COUNT } from '../../tables/task'
import { duringEvent, eventOf, isRunning } from '../events/activity-control'
import { contest } from '../events/contest'
import { clearedOf } from '../main/stages'
import { stageAt } from '../pvp/ranked'

const race = contest('levelRace', PC.LEVEL_SPEED, {
  title: '关卡竞速',
  most: (stranger) => stages.indexOf(stageAt(stranger)) + 1,
  scoreOf: clearedOf,
  placesOf: (row) =>
    Object.values(speed[row]!.id).map(({ rank: [min, max], condition, rankingReward: reward }) => ({
      ranking: [{ min, max }],
      need: stages.indexOf(condition) + 1,
      reward,
    })),
})
/** The place that the player was told last; -1: he hasn't asked. */
const known = duringEvent(PC.LEVEL_SPEED)('racePlace', () => ({ place: -1 }))
// Who clears a stage may overtake others, who are told, too.
onChange.push((me) => {
  if (!me.counted[COUNT.stages] || !isRunning(PC.LEVEL_SPEED)) return
  for (const { playerId, rank } of race.ranking()) {
    if (!lines.has(playerId)) continue
    const { place } = known(me.to(playerId))
    if (place >= 0 && place !== rank) me.to(playerId).push('CHECKPOINT_SPEED_CHANGE', {})
  }
})

export default answers({
  CHECKPOINT_SPEED_GET_INFO(me) {
    eventOf(PC.LEVEL_SPEED)
    const list = race.ranking().map(({ reward, ...entry }) => ({ ...entry, score: stages[entry.score - 1] ?? 0 }))
    const currentRank = list.find(({ playerId }) => playerId === me.player.id)?.rank ?? 0
    const beforeRank = Math.max(0, known(me).place)
    known(me).place = currentRank
    return { currentRank, beforeRank, list }
  },
})
