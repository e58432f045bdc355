import type { Item } from '#state/items'
import { claim, counting, doneOf, keptOf, LEVEL, type Me, refuse, today } from '../../server/play'
import type { Player } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { GOALS, type Goal } from '../../tables/goals'
import { duringEvent, eventOf } from '../events/activity-control'
import { ownHeroes } from '../heroes/heroes'
import { clearedOf } from './stages'

type Of = { player: Player }
type Mission = { goal: Goal; num: number }
const most = (me: Of, of: 'level' | 'stars') => Math.max(0, ...ownHeroes(me).map((hero) => hero[of]))
/** What a player has reached; the rest he has done. */
const states: Partial<Record<Goal, (me: Of) => number>> = {
  stages: clearedOf,
  level: (me) => me.player.values[LEVEL] ?? 1,
  heroes: (me) => ownHeroes(me).length,
  heroLevel: (me) => most(me, 'level'),
  heroStars: (me) => most(me, 'stars'),
}
const progressIn =
  <Who extends Of>(done: (me: Who) => Record<number, number>) =>
  (me: Who, { goal, num }: Mission) =>
    Math.min(num, states[goal]?.(me) ?? done(me)[GOALS[goal].kind] ?? 0)
/** How far a player has come with a mission, up to its end. */
export const progressOf = progressIn(doneOf.ever)
/** The same, beginning anew each day. */
export const progressToday = progressIn(doneOf.day)
/** What a player has done since the event began. */
export const doneDuring = (func: number) => {
  const done = duringEvent(func)(`doneIn${func}`, (): Record<number, number> => ({}))
  counting.push(done)
  return done
}
/** How far he has come with a mission since then: it is to be worked for anew each time. */
export const progressDuring = (func: number) => progressIn(doneDuring(func))
/** The same two for a run that is over: `mailLeft` asks while they are still there. */
type Ended = Of & { run: number }
export const doneAtEnd = (func: number, { player, run }: Ended) => keptOf<Record<number, number>>(player, `doneIn${func}`, run) ?? {}
export const progressAtEnd = (func: number, of: Ended) => (mission: Mission) => progressIn(() => doneAtEnd(func, of))(of, mission)

interface EventTasks {
  func: number
  /** Those of now. */
  all: () => Readonly<Record<number, { num: number; reward: Item[] }>>
  goalOf: (id: number) => Goal
  /** They begin anew each day; left out: with each run of the event. */
  isDaily?: boolean
}
/** Tasks of an event, of which each pays once. */
export const eventTasks = (name: string, { func, all, goalOf, isDaily }: EventTasks) => {
  const taken = (isDaily ? today : duringEvent(func))(name, () => [] as number[])
  const progress = isDaily ? progressToday : progressDuring(func)
  const doneOfTask = (me: Me, id: number, num: number) => progress(me, { goal: goalOf(id), num })
  return {
    list: (me: Me) =>
      Object.entries(all()).map(([id, { num }]) => ({
        taskId: Number(id),
        status: Number(taken(me).includes(Number(id))),
        nowNum: doneOfTask(me, Number(id), num),
      })),
    take(me: Me, taskId: number) {
      eventOf(func) // what is daily would go on paying after its end
      const { num, reward } = all()[taskId] ?? refuse('unknown')
      if (doneOfTask(me, taskId, num) < num) refuse('early')
      claim(taken(me), taskId)
      me.give(reward, SHOW.window)
      return { taskId }
    },
  }
}
export default {}
