import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend } from '../rows'

/** Daily tasks that a player has missed are paid later: so many days back, in part for nothing, or whole for so much jade a task. */
export const FIND = 128
export const PRICE = 10
export const DAYS = 3
extend(functionOpen, { [FIND]: { name: '奖励找回', playerLv: 10, times: 2 } })
extend(factors, { 12800: { value: `${PRICE}` } })
