/*
 * Measures what the player has done against the task table and pays for it. Daily, weekly and main
 * tasks share one path: kindOf picks the counter and the claims, countOf measures, and the claim
 * is recorded before the reward is given. Claims also add points, which open the boxes of the day
 * and the week. A separate record by day of daily rewards already paid lets missed ones be fetched
 * later, and a change hook tells the client when a count has moved.
 */
import { clock } from '../../server/clock'
import { answers, claim, doneOf, INGOT, type Me, onChange, own, refuse, thisWeek, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { reward } from '../../tables/itemNew'
import { DAYS, PRICE } from '../../tables/main/missed'
import { taskActiveR } from '../../tables/main/taskActiveR'
import { GUIDED, taskGuide } from '../../tables/main/taskGuide'
import { COUNT, storyTasks, task } from '../../tables/task'
import { today as vouchersOf } from '../commerce/vouchers'
import { equips } from '../gear/bag'
import { ownHeroes } from '../heroes/heroes'
import { levelOf } from '../social/player'
import { clearedOf, guided, told } from './stages'

const first = () => ({ tasks: [] as number[], boxes: [] as number[], point: 0 })
/** By kind of task: what was done, and what is claimed of it. */
const kinds = [
  { type: 1, done: doneOf.day, claims: today('dailyTasks', first) },
  { type: 2, done: doneOf.week, claims: thisWeek('weeklyTasks', first) },
  { type: 3, done: doneOf.ever, claims: own('mainTasks', first) },
]
/**
 * Only types 1 to 3 are found here. Stage rewards, of type 5, are refused as unknown and have
 * their own handler.
 */
const kindOf = (type: number) => kinds.find((kind) => kind.type === type) ?? refuse('unknown')
/** What isn't done so often but simply is so. */
const states: Record<number, (me: Me) => number> = {
  [COUNT.heroes]: (me) => ownHeroes(me).length,
  // The 0 covers a player without heroes, for whom Math.max would otherwise give -Infinity.
  [COUNT.heroLevel]: (me) => Math.max(0, ...ownHeroes(me).map(({ level }) => level)),
  [COUNT.worn]: (me) => equips(me).filter(({ belondTo }) => belondTo).length,
}
/**
 * A state wins over the counter of the same kind, since it is read from what the player has now
 * and may also fall.
 */
const countOf = (me: Me, type: number, taskType: number) => states[taskType]?.(me) ?? kindOf(type).done(me)[taskType] ?? 0
const DAILY = 1
const WEEKLY = 2
const MAIN = 3
/** All that stand before it in the story count as claimed. */
export const goToTask = (me: Me, id: number) => {
  if (!storyTasks.includes(id)) refuse('unknown')
  // The whole list is replaced, so the task itself and all after it become unclaimed again, even
  // if they had been claimed before.
  kindOf(MAIN).claims(me).tasks = storyTasks.slice(0, storyTasks.indexOf(id))
  me.pushAfter('TASK_COMPLETE_NOTICE', { id: 0 })
}
const listOf = (me: Me, type: number) => {
  const { claims } = kindOf(type)
  const rows = type === MAIN ? storyTasks.map((id) => task[id]!) : Object.values(task).filter((row) => row.type === type)
  return rows.map(({ id, taskType, num }) => ({
    key: id,
    value: Math.min(num, countOf(me, type, taskType)),
    valueStr: claims(me).tasks.includes(id) ? '1' : '',
  }))
}

/** The day's or the week's tasks alone. */
const alone = (me: Me, type: number) => {
  const { boxes, point } = kindOf(type).claims(me)
  return { list: listOf(me, type), point, rewards: boxes }
}
const openBox = (me: Me, type: number, id: number) => {
  const { boxes, point } = kindOf(type).claims(me)
  const { need, award } = taskActiveR[type]?.id[id] ?? refuse('unknown')
  // Points are a threshold and are not spent, so one total can open several boxes; the claim is
  // what closes each.
  if (point < need) refuse('early')
  claim(boxes, id)
  vouchersOf(me) // yesterday's go first
  me.give(award)
  return { type, id, point }
}

/** By player, what tasks found when he last did something: a new hero may come from anywhere. */
const known = new Map<number, Record<number, number>>()
/** Whoever does what tasks count hears of it, and which task is done by that. Then all features look how far theirs have come. */
onChange.push((me) => {
  const now = Object.fromEntries(Object.entries(states).map(([kind, count]) => [kind, count(me)]))
  // At the first change seen since the server started there is nothing to compare with, so the
  // states count as unmoved.
  const before = known.get(me.player.id) ?? now
  known.set(me.player.id, now)
  const counted: Record<number, number> = { ...me.counted }
  // States never pass through me.counted, so their difference is entered as if it were deeds. It
  // can be negative, for instance when equipment is taken off.
  for (const kind of Object.keys(states).map(Number)) if (now[kind] !== before[kind]) counted[kind] = now[kind]! - before[kind]!
  if (!Object.keys(counted).length) return
  const done = Object.values(task).find(({ type, taskType, num }) => {
    const value = type <= MAIN ? countOf(me, type, taskType) : 0
    // Finds a task whose goal was crossed just now: with a goal of 10, a count of 12 and 3 of them
    // new, it stood at 9 before. A goal reached earlier doesn't match again.
    return value >= num && value - (counted[taskType] ?? 0) < num
  })
  // An id of 0 tells of progress that completed no task.
  me.pushAfter('TASK_COMPLETE_NOTICE', { id: done?.id ?? 0 })
})

/** By day, the daily tasks whose rewards the player has had. */
const paid = own('dailyPaid', () => ({}) as Record<number, number[]>)
const dailies = Object.values(task).filter(({ type }) => type === DAILY)
/** The last days on which he missed a task. */
const missedOn = (me: Me, id: number) => {
  const days = Array.from({ length: DAYS }, (_, i) => clock.day() - 1 - i)
  // A day counts only if it ended after the player was created, so newcomers have no missed days
  // from before their time.
  return days.filter((day) => clock.startOf(day + 1) > me.player.created && !paid(me)[day]?.includes(id))
}
const pay = (me: Me, day: number, id: number) => {
  const all = paid(me)
  // Drops days that missedOn no longer looks at, which keeps the record from growing with the
  // player's age.
  for (const old of Object.keys(all)) if (Number(old) < clock.day() - DAYS) delete all[Number(old)]
  all[day] = [...(all[day] ?? []), id]
}
const WHOLE = 2

/** For reading how to come back to the game from within the host's app. */
const HOST_GUIDE = [reward(2, 50), reward(1012, 5)]
const hostGuide = own('hostGuide', () => ({ claimed: false }))
const passed = own('stageRewards', () => [] as number[])
export default answers({
  PASS_REWARD_INFO: (me) => ({ ids: passed(me) }),
  PASS_REWARD_RECEIVE(me, ids) {
    const rewards = ids.flatMap((id) => {
      const { type, num, award } = task[id] ?? refuse('unknown')
      if (type !== 5) refuse('unknown')
      if (passed(me).includes(id)) refuse('taken')
      if (clearedOf(me) < num) refuse('early')
      // Recorded within the loop, so an id that stands twice in one request is refused the second
      // time.
      passed(me).push(id)
      return award
    })
    guided(me, GUIDED.stage)
    me.push('TASK_INFO', told(me))
    me.give(rewards, SHOW.window)
    return { ids: passed(me) }
  },
  TASK_INFO: (me) => told(me),
  HOST_GUIDE(me, claims) {
    const state = hostGuide(me)
    if (claims) {
      if (state.claimed) refuse('taken')
      state.claimed = true
      me.give(HOST_GUIDE, SHOW.window)
    }
    return { claimed: Number(state.claimed), rewards: HOST_GUIDE }
  },
  TASK_GUIDE_STEP(me, step) {
    // Only steps at which the guide can restart are accepted, and guided never moves the player
    // back to an earlier one.
    if (!Object.values(taskGuide[1]!.guideStep).some(({ restartStep }) => restartStep === step)) refuse('unknown')
    guided(me, step)
    return {}
  },
  TASK_MAIN_AND_DAILY_INFO(me) {
    // Taken by position: kinds must keep the daily entry first and the weekly one second.
    const [daily, weekly] = kinds.map(({ claims }) => claims(me))
    return {
      dailyTaskList: listOf(me, 1),
      dailyReward: daily!.boxes,
      dailyPoint: daily!.point,
      weekTaskList: listOf(me, 2),
      weekReward: weekly!.boxes,
      weekPoint: weekly!.point,
      mainTaskList: listOf(me, 3),
    }
  },
  TASK_REWARD_RECEIVE(me, ids) {
    if (ids.some((id) => task[id]?.type === MAIN)) {
      guided(me, GUIDED.task)
      me.push('TASK_INFO', told(me))
    }
    const rewards = ids.flatMap((id) => {
      const { type, taskType, num, activity, award } = task[id] ?? refuse('unknown')
      const { claims } = kindOf(type)
      if (countOf(me, type, taskType) < num) refuse('early')
      claim(claims(me).tasks, id)
      // Without this entry the day would later be offered as missed, and the same reward could be
      // had twice.
      if (type === DAILY) pay(me, clock.day(), id)
      claims(me).point += activity
      // The points earned are themselves a deed, which tasks may count.
      if (type === DAILY) me.did(COUNT.activity, activity)
      return award
    })
    return { ids: [...ids], rewards: me.give(rewards, SHOW.window) }
  },
  FIND_REWARD_INFO: (me) => ({
    list: dailies.flatMap(({ id, level }) => {
      // Tasks above the player's present level aren't offered, and those with no missed day drop
      // out of the list.
      const { length } = level <= levelOf(me) ? missedOn(me, id) : []
      return length ? { key: id, value: length } : []
    }),
  }),
  FIND_REWARD_GET(me, id, way, times) {
    const row = dailies.find((one) => one.id === id) ?? refuse('unknown')
    const days = missedOn(me, id)
    // The client must name exactly the number of days still open. A repeated request finds none
    // left and is refused before anything is charged.
    if (!times || days.length !== times) refuse('taken')
    // Only the whole reward costs ingots, at PRICE for each missed day; half of it is free.
    if (way === WHOLE) me.take([{ id: INGOT, num: PRICE * times }])
    for (const day of days) pay(me, day, id)
    const share = way === WHOLE ? 1 : 0.5
    return {
      rewards: me.give(
        row.award.map((one) => ({ ...one, num: Math.ceil(one.num * times * share) })),
        SHOW.window,
      ),
    }
  },
  TASK_REWARD_BOX: openBox,
  TASK_DAILY_INFO: (me) => alone(me, DAILY),
  TASK_DAILY_REWARD: openBox,
  TASK_WEEKLY_INFO: (me) => alone(me, WEEKLY),
  TASK_WEEKLY_REWARD: openBox,
})
