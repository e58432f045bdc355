import type {} from '#main/tasks/tasks.messages'
import { clock } from '../../server/clock'
import { LEVEL, lines, type Me, onArrival, onChange, own } from '../../server/play'
import { functionOpen } from '../../tables/functionOpen'
import { EARLY } from '../../tables/main/taskGuide'

/** In seconds: how long a player is left in peace after a guide, and once he has come. */
const REST = 600
const ARRIVAL = 90
/** Whoever has risen by so many levels since a function opened knows it by then, or doesn't care for it. */
const FRESH = 8

const calls: { guide: number; from: number; isDue: (me: Me) => boolean }[] = []
/** Leads each player once to what he can do there for the first time, and first to what opened first. The steps stand in `taskGuideFunction`. */
export const leadOnce = (guide: number, isDue: (me: Me) => boolean, from = functionOpen[guide]?.playerLv ?? 0) => {
  calls.push({ guide, from: Math.max(EARLY, from), isDue })
  calls.sort((a, b) => a.from - b.from)
}

const state = own('guides', () => ({ seen: [] as number[], next: 0 }))
onArrival.push((me) => {
  state(me).next = Math.max(state(me).next, clock.second() + ARRIVAL)
})
onChange.push((me) => {
  if (!lines.has(me.player.id) || state(me).next > clock.second()) return
  const { seen } = state(me)
  const level = me.player.values[LEVEL] ?? 1
  const call = calls.find(({ guide, from, isDue }) => level >= from && level <= from + FRESH && !seen.includes(guide) && isDue(me))
  if (!call) return
  seen.push(call.guide)
  state(me).next = clock.second() + REST
  me.push('TASK_GUIDE_TRIGGER', { guideId: call.guide })
})
export default {}
