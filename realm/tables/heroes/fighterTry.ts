import type { getFighterTry } from '#play/players'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { 3060: { name: '武将试用', playerLv: 5 } })
extend(tipsShow, {
  307001: {
    text: '试用武将的等级与麾下最强武将相同，期满离去。<br/>试用武将的装备、玉佩与招式只可查看，不可更换。<br/>武将置换：消耗置换令，将未升星的五星武将置换为另一名五星武将，等级保留。',
  },
})
/** Who can be tried, for how many days, and with how many stars. */
export const fighterTry = table<typeof getFighterTry>()({
  103: { time: 3, star: 7 },
  202: { time: 3, star: 9 },
  401: { time: 1, star: 10 },
  402: { time: 3, star: 8 },
})
