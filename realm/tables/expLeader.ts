import { reward } from './itemNew'

const TOP = 120
/** What a level takes to leave it; 0 at the last. */
export const expLeader = Object.fromEntries(
  Array.from({ length: TOP }, (_, i) => i + 1).map((level) => [
    level,
    {
      id: level,
      exp: level === TOP ? 0 : 100 * level + 20 * level ** 2,
      info: '',
      reward: [reward(2, 20 + 5 * Math.floor(level / 10))],
    },
  ]),
)
