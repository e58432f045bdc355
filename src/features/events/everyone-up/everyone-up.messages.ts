/*
 * Declares the event's messages: one fetches the whole state, the other two claim a task or a
 * chest by its number.
 */
import { list, num, record } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { task } from '#net/records'

const group = record({ type: num, tasks: list(task) })

export const everyoneUp = messages({
  // also told whenever it has changed
  EVERY_ONE_UP_INFO: {
    id: 10319551,
    send: 'everyOneUp_EveryOneUpInfo',
    reply: { tasks: list(group), star: num, boxs: list(num) },
  },
  EVERY_ONE_UP_TASK_REWARD: { id: 10319552, send: 'everyOneUp_EveryOneUpTaskReward', args: [num] },
  EVERY_ONE_UP_BOX: { id: 10319553, send: 'everyOneUp_EveryOneUpBox', args: [num] },
})

/**
 * Merges these messages into the shared table, so that calls and replies are typed by name.
 */
declare module '#net/messages' {
  interface Table extends Part<typeof everyoneUp> {}
}
