import type { getExpLeader } from '#windows/reward'
import { reward } from './itemNew'
import { table } from './rows'

const TOP = 120
/** What a level takes to leave it; 0 at the last. */
export const expLeader = table<typeof getExpLeader, 'info' | 'reward'>()(
  Object.fromEntries(
    Array.from({ length: TOP }, (_, i) => i + 1).map((level) => [
      level,
      { exp: level === TOP ? 0 : 100 * level + 20 * level ** 2, info: '', reward: [reward(2, 20 + 5 * Math.floor(level / 10))] },
    ]),
  ),
)
