import { table } from './rows'

/** Gifts that friends may bring in a day, friends, and players who are kept away. */
export const most = { gifts: 30, friends: 200, blocked: 100 }
const section = (value: number) => ({ value: String(value) })

/** Sections of numbers and texts. */
const sections: Record<number, { sec: Record<number, { value: string }> }> = {
  0: { sec: { 8: { value: '0' }, 9: { value: '0' }, 19: section(5), 31: { value: '' }, 38: { value: '0' }, 66: { value: '0' } } },
  32: { sec: { 1: section(most.gifts), 2: section(most.friends), 8: section(most.blocked) } },
  58: { sec: { 6: { value: '7' } } },
}
export const parameter = table()(sections)
