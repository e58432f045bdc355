import { defineTable, type Item } from '#state'

interface EveryoneUpRow {
  name: string
  TaskId: Record<
    number,
    {
      des: string
      /** What counts, as for all tasks: that says where it is done. */
      taskType: number
      num: number
      /** In place of `num`, unless 0. */
      need: number
      /** The stars that it brings. */
      star: number
      award: Item[]
      /** The task that follows; left out: it is the last of its chain. */
      condition?: number
    }
  >
}
/** By group of tasks. */
export const { getEveryoneUp, getEveryoneUpTaskId } = defineTable<EveryoneUpRow>()('everyoneUp', 'TaskId')

interface RunRow {
  /** `boxIcon`: while it is closed, and once it is open. */
  box: Record<number, { need: number; boxIcon: [closed: string, open: string]; award: Item[] }>
}
/** By run of the event. */
export const { getEveryoneUpBox } = defineTable<RunRow>()('everyoneUpBox')
