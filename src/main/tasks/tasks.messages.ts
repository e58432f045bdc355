/*
 * Declares the messages for tasks, their chests, missed rewards and stage rewards, with the types
 * of what is sent and answered. The `send` text is the name under which MsgFun offers the call,
 * and `args` gives the order of its arguments. The store takes its types from these replies, so a
 * changed field shows up there at compile time.
 */
import { flag, list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_3, s_4 } from '#net/records'

/**
 * Entries without `send` are not asked for: the server sends them by itself, as when a task is
 * completed. One without `reply`, the guide step, expects no data back. Asking for the stage
 * rewards and claiming them both answer with `ids`, which lets one handler take either.
 */
export const tasks = messages({
  TASK_INFO: {
    id: 10002201,
    send: 'task_TaskInfo',
    reply: {
      id: num,
      schedule: num,
      chapterReward: list(num),
      chapter: num,
      guideId: num,
      askList: list(num),
      previewValue: list(s_3),
      previewReward: list(num),
      nextMainInsId: num,
    },
  },
  TASK_MAIN_AND_DAILY_INFO: {
    id: 10073601,
    send: 'taskMain_TaskMainAndDailyInfo',
    reply: {
      dailyTaskList: list(s_3),
      dailyReward: list(num),
      dailyPoint: num,
      mainTaskList: list(s_3),
      weekTaskList: list(s_3),
      weekReward: list(num),
      weekPoint: num,
    },
  },
  // args: kind of task, box
  TASK_REWARD_BOX: { id: 10305001, send: 'taskMain_TaskRewardBox', args: [num, num], reply: { type: num, id: num } },
  TASK_REWARD_RECEIVE: {
    id: 10305002,
    send: 'taskMain_TaskRewardReceive',
    args: [list(num)],
    reply: { ids: list(num), rewards: list(s_4) },
  },
  TASK_COMPLETE_NOTICE: { id: 10305003, reply: { id: num } },
  TASK_GUIDE_TRIGGER: { id: 10305004, reply: { guideId: num } },
  // The day's and the week's tasks alone, and their boxes. args: kind, box
  TASK_DAILY_INFO: { id: 10305005, send: 'task_TaskDailyInfo', reply: { list: list(s_3), point: num, rewards: list(num) } },
  TASK_DAILY_REWARD: { id: 10305006, send: 'task_TaskDailyReward', args: [num, num], reply: { type: num, id: num, point: num } },
  TASK_WEEKLY_INFO: { id: 10305007, send: 'task_TaskWeeklyInfo', reply: { list: list(s_3), point: num, rewards: list(num) } },
  TASK_WEEKLY_REWARD: { id: 10305008, send: 'task_TaskWeeklyReward', args: [num, num], reply: { type: num, id: num, point: num } },
  FIND_REWARD_INFO: { id: 10305009, send: 'task_FindRewardInfo', reply: { list: list(s_3) } },
  FIND_REWARD_GET: { id: 10305010, send: 'task_FindRewardGet', args: [num, num, num], reply: { rewards: list(s_4) } },
  PASS_REWARD_INFO: { id: 10305012, send: 'task_PassRewardInfo', reply: { ids: list(num) } },
  PASS_REWARD_RECEIVE: { id: 10305013, send: 'task_PassRewardReceive', args: [list(num)], reply: { ids: list(num) } },
  SERIAL_CHARGE_INFO: {
    id: 10305011,
    send: 'serialCharge_SerialChargeInfo',
    args: [num],
    reply: { type: num, id: num, needDay: num, nextOpenTime: num, todayBuy: flag },
  },
  // args: the step to begin with after a restart, the guide
  TASK_GUIDE_STEP: { id: 10305014, send: 'task_TaskGuideStep', args: [num, num] },
})

/**
 * Declaration merging adds these names to the shared table, which lets Reply<'TASK_INFO'> and its
 * like resolve in other files.
 */
declare module '#net/messages' {
  interface Table extends Part<typeof tasks> {}
}
