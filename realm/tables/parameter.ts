import { table } from './rows'
import { JADE } from './things'

/** Gifts that friends may bring in a day, friends, and players who are kept away. */
export const most = { gifts: 30, friends: 200, blocked: 100 }
/** Of any blow: how often it misses or strikes home, and what that makes of it. */
export const odds = { dodge: 0.08, critical: 0.2, rate: 1.5 }
const section = (value: number) => ({ value: String(value) })

/** For whoever answers a questionnaire: kind, thing and number. */
export const THANKS = [
  [1, JADE, 100],
  [2, 1010, 3],
  [1, 1, 30_000],
] as const
/** Sections of numbers and texts. */
const sections: Record<number, { sec: Record<number, { value: string }> }> = {
  0: {
    sec: { 8: { value: '0' }, 9: { value: '0' }, 19: section(5), 31: { value: '' }, 38: { value: THANKS.join(';') }, 66: { value: '0' } },
  },
  // What fights reckon with, in ten-thousandths.
  2: { sec: { 3: section(10_000 * (1 - odds.dodge)), 4: section(10_000 * odds.critical), 7: section(10_000 * odds.rate) } },
  7: { sec: { 4: section(JADE) } },
  32: { sec: { 1: section(most.gifts), 2: section(most.friends), 8: section(most.blocked) } },
  58: { sec: { 6: { value: '7' } } },
}
export const parameter = table()(sections)
