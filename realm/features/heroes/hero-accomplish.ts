/*
 * Runs a list of hero tasks for a limited time after the realm opened, and one final prize for
 * claiming them all. A task is marked done when its goal is seen fulfilled in time, and that mark
 * outlasts both the deadline and a later fall in progress. Rewards can thus still be claimed
 * afterwards.
 */
import { clock } from '../../server/clock'
import { answers, claim, type Me, onChange, own, refuse } from '../../server/play'
import { world } from '../../server/world'
import { factors, SHOW } from '../../tables/factors'
import { heroAccomplish, heroAccomplishGoals } from '../../tables/heroes/heroAccomplish'
import { reward } from '../../tables/itemNew'
import { progressOf } from '../main/goals'

const OPEN = 0
const DONE = 1
const CLAIMED = 2
const TASK = 0
const FIGHTER = 1
/**
 * The match begins with the whole text and the first number, both skipped: [7,201 gives 201.
 */
const [, , hero] = factors[39101]!.value.match(/\[(\d+),(\d+)/)!.map(Number) as [number, number, number]
const mine = own('heroAccomplish', () => ({
  /** Fulfilled in time. */
  done: [] as number[],
  claimed: [] as number[],
  hero: false,
}))
const last = Number(factors[39100]!.value.split(',')[1])
/**
 * With a last day of 7, tasks count up to 7 * 86,400 = 604,800 seconds after the opening.
 */
const isOver = () => clock.second() > world.opened + last * 86_400

const taskOf = (me: Me, id: number) => {
  const { done, claimed } = mine(me)
  const { para: num } = heroAccomplish[id]!
  // Task ids start at 1, places in the goals at 0.
  const value = progressOf(me, { goal: heroAccomplishGoals[id - 1]!, num })
  if (value >= num && !done.includes(id) && !isOver()) done.push(id)
  return { key: id, value, valueStr: String(claimed.includes(id) ? CLAIMED : done.includes(id) ? DONE : OPEN) }
}
const ids = Object.keys(heroAccomplish).map(Number)
// Also what nobody looks at before the end is done in time.
onChange.push((me) => {
  if (!isOver()) for (const id of ids) taskOf(me, id)
})

export default answers({
  HERO_ACCOMPLISH_INFO: (me) => ({ data: ids.map((id) => taskOf(me, id)), fightReward: Number(mine(me).hero) }),
  HERO_ACCOMPLISH_REWARD(me, kind, id) {
    const { claimed } = mine(me)
    if (kind === FIGHTER) {
      // Tasks must be claimed, not merely done, before the final prize.
      if (claimed.length < ids.length) refuse('early')
      if (mine(me).hero) refuse('taken')
      mine(me).hero = true
      me.give([reward(hero, 1)], SHOW.window)
      return { fightReward: 1 }
    }
    if (kind !== TASK || !heroAccomplish[id]) refuse('unknown')
    // taskOf also marks a task done if it has just been fulfilled, so the claim need not wait for
    // the change hook.
    if (taskOf(me, id).valueStr === String(OPEN)) refuse('early')
    claim(claimed, id)
    me.give(heroAccomplish[id]!.reward, SHOW.window)
    return { data: taskOf(me, id), fightReward: Number(mine(me).hero) }
  },
})
