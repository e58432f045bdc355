import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_3 } from '#net/records'

export const functions = messages({
  FUNCTION_MANUAL_INFO: {
    id: 10305251,
    send: 'functionManual_FunctionManualInfo',
    reply: { functionReward: list(num), functionTaskReward: list(num), taskInfo: list(s_3) },
  },
  FUNCTION_MANUAL_REWARD: { id: 10305252, send: 'functionManual_FunctionManualReward', args: [num], reply: { functionType: num } },
  FUNCTION_MANUAL_TASK_REWARD: { id: 10305253, send: 'functionManual_FunctionManualTaskReward', args: [num], reply: { functionType: num } },
  FUNCTION_MANUAL_TASK_MSG: { id: 10305254, reply: { keyValue: list(s_3) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof functions> {}
}
