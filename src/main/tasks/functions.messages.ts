/*
 * Declares the messages for function previews and the function manual, tying each id to the shape
 * of its reply and, where there is a `send`, to the name and arguments of the request.
 */
import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_3 } from '#net/records'

export const functions = messages({
  // all by function
  FUNCTION_PREVIEW_INFO: {
    id: 10002219,
    reply: { previewReward: list(s_3), previewCharge: list(s_3), previewProcess: list(s_3), previewTime: list(s_3) },
  },
  FUNCTION_MANUAL_INFO: {
    id: 10305251,
    send: 'functionManual_FunctionManualInfo',
    reply: { functionReward: list(num), functionTaskReward: list(num), taskInfo: list(s_3) },
  },
  FUNCTION_MANUAL_REWARD: { id: 10305252, send: 'functionManual_FunctionManualReward', args: [num], reply: { functionType: num } },
  FUNCTION_MANUAL_TASK_REWARD: { id: 10305253, send: 'functionManual_FunctionManualTaskReward', args: [num], reply: { functionType: num } },
  FUNCTION_MANUAL_TASK_MSG: { id: 10305254, reply: { keyValue: list(s_3) } },
})

/**
 * Derived from the constant, so an entry added above is typed here without a second list.
 */
declare module '#net/messages' {
  interface Table extends Part<typeof functions> {}
}
