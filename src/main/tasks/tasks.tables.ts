import { defineTable, type Item } from '#state'

export interface TaskRow {
  id: number
  name: string
  /** 1 daily, 2 weekly, 3 main line, 5 for clearing stages. */
  type: number
  award: Item[]
  /** Points towards the chests of its kind. */
  activity?: number
  /** What it takes: the first that is set. */
  need?: number
  num: number
  taskType: number
  jumpId: number
  /** The player's level and the server's day from which on it is listed. */
  level?: number
  days?: number
}
export const { getTask, taskRows } = defineTable<TaskRow>()('task')
/**
 * `count` 1: the target is a place in a ranking, to be reached from below. `requirement`: its text, with "{0}" for the target.
 * `system`: where it is done.
 */
export const { getTaskTypeNew } = defineTable<{ count?: number; requirement?: string; system?: { system: number }[] }>()('taskTypeNew')
export const { getTaskActiveR, getTaskActiveRId } = defineTable<{ id: Record<number, { need: number; award: Item[] }> }>()(
  'taskActiveR',
  'id',
)
