import { table } from './rows'

/** Sections of numbers and texts. */
export const parameter = table()({
  0: { sec: { 8: { value: '0' }, 9: { value: '0' }, 19: { value: '0' }, 31: { value: '' }, 38: { value: '0' }, 66: { value: '0' } } },
  58: { sec: { 6: { value: '7' } } },
})
