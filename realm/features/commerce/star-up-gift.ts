/*
 * Awards players for owning enough heroes with enough stars, in runs that depend on how many days
 * the world has been open. Progress is never stored but counted from the heroes each time; what is
 * stored are the claimed task numbers by run. Once a client has asked for the info, later changes
 * are pushed to it by comparing with what it was last told.
 */
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { answers, claim, type Me, onChange, own, refuse } from '../../server/play'
import { world } from '../../server/world'
import { starTasks, starUp } from '../../tables/commerce/starUp'
import { SHOW } from '../../tables/factors'
import { ownHeroes } from '../heroes/heroes'

const DAY = 86_400
/** By run, the tasks whose award was taken. */
const claimed = own('starUpGifts', () => ({}) as Record<number, number[]>)
const run = () => {
  // The opening second falls on day 1, and 86,400 seconds later it is day 2. Both ends of a range
  // belong to it.
  const today = Math.floor((clock.second() - world.opened) / DAY) + 1
  return Object.values(starUp).find(({ limit }) => limit.some(({ min, max }) => min <= today && today <= max))
}
const tasks = (me: Me) => {
  const now = run()?.id ?? 0
  // A task's id is its place in the list plus 1, and claims are stored by it, so reordering a
  // run's tasks would move claims to other tasks.
  return (starTasks[now] ?? []).map(({ heroes: num, stars, award }, i) => {
    const progress = ownHeroes(me).filter((hero) => hero.stars >= stars).length
    return { id: i + 1, num, award, progress, state: Number(!!claimed(me)[now]?.includes(i + 1)) }
  })
}
/** What each client in the game was told last, by task. */
const told = new Map<number, Map<number, number>>()
onChange.push((me) => {
  const known = told.get(me.player.id)
  if (!known) return // it hasn't asked yet
  for (const { id, progress } of tasks(me)) {
    if (known.get(id) === progress) continue
    known.set(id, progress)
    me.push('STAR_UP_TASK_PROGRESS_NOTIFY', { id, progress })
  }
})

export default answers(PC.STARUP_GIFT, {
  STAR_UP_GET_INFO(me) {
    const taskList = tasks(me).map(({ id, state, progress }) => ({ id, state, progress }))
    // This answer is the baseline for later pushes; without an entry here `onChange` skips the
    // player.
    told.set(me.player.id, new Map(taskList.map(({ id, progress }) => [id, progress])))
    return { taskList }
  },
  STAR_UP_RECEIVE_TASK_REWARD(me, id) {
    const now = run() ?? refuse('over')
    const { num, award, progress } = tasks(me).find((one) => one.id === id) ?? refuse('unknown')
    if (progress < num) refuse('early')
    claimed(me)[now.id] ??= []
    claim(claimed(me)[now.id]!, id)
    me.give(award, SHOW.window)
    return { id }
  },
})
