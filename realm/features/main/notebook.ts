/*
 * Rewards the player for opening a function and, separately, for doing the tasks that its manual
 * entry names. Both handlers go through entryOf, which finds the entry and checks the level, and
 * each keeps its own list of claims.
 */
import { answers, claim, doneOf, type Me, own, pairs, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { functionOpen } from '../../tables/functionOpen'
import { functionManual } from '../../tables/main/functionManual'
import { levelOf } from '../social/player'

const notebook = own('notebook', () => ({ open: [] as number[], tasks: [] as number[] }))
const entryOf = (me: Me, id: number) => {
  // The request names a functionType, which is a column of the table and not its key, hence the
  // search.
  const entry = Object.values(functionManual).find(({ functionType }) => functionType === id) ?? refuse('unknown')
  if (levelOf(me) < (functionOpen[entry.functionOpen]?.playerLv ?? 0)) refuse('level')
  return entry
}
export default answers({
  FUNCTION_MANUAL_INFO: (me) => ({
    functionReward: notebook(me).open,
    functionTaskReward: notebook(me).tasks,
    taskInfo: pairs(doneOf.ever(me)).map((one) => ({ ...one, valueStr: '' })),
  }),
  FUNCTION_MANUAL_REWARD(me, functionType) {
    const { openReward } = entryOf(me, functionType)
    claim(notebook(me).open, functionType)
    me.give(openReward, SHOW.window)
    return { functionType }
  },
  FUNCTION_MANUAL_TASK_REWARD(me, functionType) {
    const { taskId, taskReward } = entryOf(me, functionType)
    // The keys of taskId are kinds of deed, counted over the player's whole life. Each must reach
    // its param: with a param of 3, a count of 2 or none at all refuses the claim.
    for (const [kind, { param }] of Object.entries(taskId)) if ((doneOf.ever(me)[Number(kind)] ?? 0) < param) refuse('early')
    claim(notebook(me).tasks, functionType)
    me.give(taskReward, SHOW.window)
    return { functionType }
  },
})
