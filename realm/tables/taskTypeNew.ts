import { COUNT } from './task'

/** `count` 1: the target is a place to reach from above, as in a ranking. */
export const taskTypeNew = Object.fromEntries(Object.values(COUNT).map((id) => [id, { id, count: 0, system: [{ system: 1 }] }]))
