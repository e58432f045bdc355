/*
 * Builds two events of the same shape from their tables and answers their requests. A task's
 * progress is read from the role's lifetime counts, while the event's own state holds the tasks
 * already paid and the day of the final reward. Task rewards come first, since the final one is
 * refused until as many have been taken as there are tasks.
 */
import { clock } from '../../server/clock'
import { answers, claim, doneOf, type Me, own, refuse } from '../../server/play'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { dressUp } from '../../tables/heroes/dressUp'
import { FRAME, TITLE, themeTaskD, themeTaskL } from '../../tables/main/themeTasks'
import { winDress } from '../heroes/lord'
import { post } from '../social/mail'

const DAY = 86_400
/** Counts go on for ever, so both events begin with the role. Who has had all of one is done with it on the next day. */
const theme = (name: string, table: typeof themeTaskL, dress: number, news: string) => {
  // Takes the first row of the table; further rows would be ignored.
  const [activityId, { finalReward, subId }] = Object.entries(table).map(([id, row]) => [Number(id), row] as const)[0]!
  const state = own(name, () => ({ taken: [] as number[], final: 0 }))
  const tasks = Object.entries(subId).map(([id, task]) => ({ id: Number(id), ...task }))
  const doneBy = (me: Me, type: number) => doneOf.ever(me)[type] ?? 0
  return {
    info: (me: Me) => ({
      activityId: state(me).final && Number(state(me).final) < clock.day() ? 0 : activityId,
      show: 1,
      finalRewardState: Number(!!state(me).final),
      taskLists: tasks.map(({ id, taskType }) => ({ id, state: Number(state(me).taken.includes(id)), progress: doneBy(me, taskType) })),
    }),
    claim(me: Me, id: number) {
      const { taskType, num, taskReward, days } = tasks.find((task) => task.id === id) ?? refuse('unknown')
      // A task with days 1 opens with the world, one with days 3 opens 2 * 86,400 = 172,800
      // seconds later, however high the count already is.
      if (doneBy(me, taskType) < num || clock.second() < world.opened + (days - 1) * DAY) refuse('early')
      claim(state(me).taken, id)
      me.give(taskReward, SHOW.window)
      return { id }
    },
    final(me: Me) {
      if (state(me).final) refuse('taken')
      if (state(me).taken.length < tasks.length) refuse('early')
      // The day number doubles as the flag for taken; info answers activity 0 once today is later
      // than it.
      state(me).final = clock.day()
      me.give(finalReward, SHOW.window)
      if (winDress(me, dress)) post(me, news, `主公已完成全部${news}，《${dressUp[dress]!.name}》已送至装扮中，望主公佩戴。`)
      return {}
    },
  }
}
const skin = theme('skinTheme', themeTaskL, FRAME, '华裳任务')
const title = theme('titleTheme', themeTaskD, TITLE, '称号任务')

export default answers({
  THEME_TASK_L_INFO: skin.info,
  THEME_TASK_L_CLAIM_TASK_REWARD: skin.claim,
  THEME_TASK_L_CLAIM_FINAL_REWARD: skin.final,
  THEME_TASK_D_INFO: title.info,
  THEME_TASK_D_CLAIM_TASK_REWARD: title.claim,
  THEME_TASK_D_CLAIM_FINAL_REWARD: title.final,
})
