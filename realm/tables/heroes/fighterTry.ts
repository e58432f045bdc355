import type { getFighterTry } from '#play/players'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'

extend(functionOpen, { 3060: { name: '武将试用', playerLv: 5 } })
/** Who can be tried, for how many days, and with how many stars. */
export const fighterTry = table<typeof getFighterTry>()({
  103: { time: 3, star: 7 },
  202: { time: 3, star: 9 },
  401: { time: 1, star: 10 },
  402: { time: 3, star: 8 },
})
