import { table } from './rows'
import { PLACE } from './system'
import { COUNT } from './task'

/** Where it is done, unless on the stages. */
const PLACES: Record<number, number> = {
  [COUNT.recruits]: PLACE.recruit,
  [COUNT.spent]: PLACE.recruit,
  [COUNT.chests]: PLACE.bag,
}
/** `count` 1: the target is a place to reach from above, as in a ranking. */
export const taskTypeNew = table()(
  Object.fromEntries(Object.values(COUNT).map((id) => [id, { count: 0, system: [{ system: PLACES[id] ?? PLACE.stages }] }])),
)
