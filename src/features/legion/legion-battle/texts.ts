/*
 * Turns a war's first start time into a short label: weekday 7 with num 2005 gives "周日 20:05".
 */
import { StringUtils } from '#base'
import type { WarRow } from './rules'

const SUNDAY = 7
/** "周五 20:30" */
export const startText = ({ startTime: [first] }: WarRow) => {
  const { weel = 1, num = 0 } = first ?? {}
  const day = weel === SUNDAY ? '日' : StringUtils.numToChn(weel)
  return `周${day} ${Math.floor(num / 100)}:${String(num % 100).padStart(2, '0')}`
}
