import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend } from '../rows'

/** The awakening of heroes. */
export const WAKE = { func: 840, level: 27 }
extend(functionOpen, { [WAKE.func]: { name: '觉醒', playerLv: WAKE.level } })
// A master of disguise is three in one. How often he may change for nothing each day, and what it costs from then on.
extend(factors, { 32300: { value: '501;402;202' }, 32304: { value: '3' }, 32305: { value: '[2,1014,2];[2,1012,20]' } })
