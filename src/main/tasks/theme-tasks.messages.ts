import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { task } from '#net/records'

export const themeTasks = messages({
  THEME_TASK_L_INFO: {
    id: 10305151,
    send: 'themetask_ThemeTaskLInfo',
    reply: { activityId: num, show: num, finalRewardState: num, taskLists: list(task) },
  },
  THEME_TASK_L_CLAIM_TASK_REWARD: { id: 10305152, send: 'themetask_ThemeTaskLClaimTaskReward', args: [num], reply: { id: num } },
  THEME_TASK_L_CLAIM_FINAL_REWARD: { id: 10305153, send: 'themetask_ThemeTaskLClaimFinalReward' },
  THEME_TASK_D_INFO: {
    id: 10305154,
    send: 'themetask_ThemeTaskDInfo',
    reply: { activityId: num, show: num, finalRewardState: num, taskLists: list(task) },
  },
  THEME_TASK_D_CLAIM_TASK_REWARD: { id: 10305155, send: 'themetask_ThemeTaskDClaimTaskReward', args: [num], reply: { id: num } },
  THEME_TASK_D_CLAIM_FINAL_REWARD: { id: 10305156, send: 'themetask_ThemeTaskDClaimFinalReward' },
})

declare module '#net/messages' {
  interface Table extends Part<typeof themeTasks> {}
}
