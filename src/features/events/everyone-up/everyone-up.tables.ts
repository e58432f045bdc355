import { defineTable, type Item } from '#state'

interface EveryoneUpRow {
  name: string
  TaskId: Record<
    number,
    {
      des: string
      num: number
      /** The stars that it brings. */
      star: number
      award: Item[]
      jumpId: number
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
