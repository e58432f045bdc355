/*
 * Turns finished daily tasks into points for a level that strengthens the player's heroes. The
 * change listener enters newly finished tasks in the day's list, so that they count once, adds
 * their points to day and week and passes them to rise. Rewards for levels are fetched separately
 * and in order, with next as the first one not yet fetched.
 */
import { answers, doneOf, type Me, onChange, own, refuse, thisWeek, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { bianconeriactive, bianconeritask } from '../../tables/legion/legionActivity'
import { everybodyGains, strengtheners } from '../heroes/heroes'
import { keepMembersTold, legionOf, placeOf } from './legions'

const FUNC = 565

const lively = own('lively', () => ({ level: 1, exp: 0, next: 1 }))
/** What he has gained, and for which tasks. */
const day = today('livelyToday', () => ({ exp: 0, done: [] as number[] }))
const week = thisWeek('livelyThisWeek', () => ({ exp: 0 }))
const tasks = Object.entries(bianconeritask).map(([id, row]) => ({ ...row, id: Number(id) }))

strengtheners.push((me) => bianconeriactive[lively(me).level]!.nature)
const rise = (me: Me, points: number) => {
  const now = lively(me)
  now.exp += points
  const before = now.level
  // The price of a level lies in its own row. With 80 points, a gain of 50 and a next price of
  // 100, one level is gained and 30 points remain.
  for (let next = bianconeriactive[now.level + 1]; next && now.exp >= next.consume; next = bianconeriactive[now.level + 1]) {
    now.exp -= next.consume
    now.level++
  }
  if (!bianconeriactive[now.level + 1]) now.exp = Math.min(now.exp, bianconeriactive[now.level]!.consume) // its bar is full
  if (now.level > before) everybodyGains(me)
}
onChange.push((me) => {
  const now = day(me)
  const done = tasks.filter(({ id, count, upperLimit }) => !now.done.includes(id) && (doneOf.day(me)[count] ?? 0) >= upperLimit)
  // Without a legion nothing is marked as done, so tasks finished today can still count if he
  // joins one before the day ends.
  if (!done.length || !legionOf(me)) return
  now.done.push(...done.map(({ id }) => id))
  const points = done.reduce((sum, { activeValue }) => sum + activeValue, 0)
  now.exp += points
  week(me).exp += points
  rise(me, points)
})
const told = keepMembersTold('GROUP_ACTIVE_INFO', (me) => {
  const { level, exp: currentExp, next: nextRewardLevel } = lively(me)
  const questList = tasks.map(({ id, count, upperLimit }) => ({ key: id, value: Math.min(upperLimit, doneOf.day(me)[count] ?? 0) }))
  return { level, currentExp, weeklyExp: week(me).exp, dailyExp: day(me).exp, nextRewardLevel, questList }
})

export default answers(FUNC, {
  GROUP_ACTIVE_INFO: told,
  GROUP_ACTIVE_REWARD(me) {
    placeOf(me)
    const now = lively(me)
    const { award } = bianconeriactive[now.next] ?? refuse('taken')
    if (now.level < now.next) refuse('early')
    // One step per call: at level 4 with next at 2, three calls fetch the rewards of 2, 3 and 4.
    now.next++
    me.give(award, SHOW.window)
    return {}
  },
})
