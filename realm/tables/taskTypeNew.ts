import { table } from './rows'
import { COUNT, placeOf } from './task'

/** `count` 1: the target is a place to reach from above, as in a ranking. */
export const taskTypeNew = table()(
  Object.fromEntries(Object.values(COUNT).map((id) => [id, { count: 0, system: [{ system: placeOf(id) }] }])),
)
