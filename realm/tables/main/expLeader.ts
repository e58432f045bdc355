import type { getExpLeader } from '#windows/reward'
import { reward } from '../itemNew'
import { table } from '../rows'
import { news } from './news'

const TOP = 120
/** The first evening's levels come by fighting; each later one takes a good part of a day, so that the first week opens something new daily. */
const EVENING = 14
const DAY = 6000
/** The function that comes next. */
const nextAt = (level: number) => {
  const next = news.find((one) => one.level > level)
  return next ? [next.icon.split('-')[0]!, next.name, next.words, `${next.level}级开启`] : ''
}
/** What a level takes to leave it; 0 at the last. */
export const expLeader = table<typeof getExpLeader, 'info' | 'reward'>()(
  Object.fromEntries(
    Array.from({ length: TOP }, (_, i) => i + 1).map((level) => [
      level,
      {
        exp: level === TOP ? 0 : 100 * level + 20 * level ** 2 + (level > EVENING ? DAY : 0),
        info: nextAt(level),
        reward: [reward(2, 20 + 5 * Math.floor(level / 10))],
      },
    ]),
  ),
)
