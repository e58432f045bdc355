/*
 * Registers a re-roll recruit that opens at player level 5, gives it an icon, and holds a table in
 * which rounds 1 and 2 are alike: 3 saves against 10 times.
 */
import type { getCrazyRecruit } from '#features/recruit/re-roll/re-roll.store'
import { PC } from '#state/function-ids'
import { functionIcon, icon, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'

extend(functionOpen, { [PC.CRAZY_RECRUIT]: { name: '无悔招募', playerLv: 5 } })
extend(functionIcon, { 2180: icon(PC.CRAZY_RECRUIT, TOP, 4, 1, ['无悔', 'scales-people']) })

/** By round: tens to draw, and to keep. */
export const crazyRecruit = table<typeof getCrazyRecruit>()({ 1: { times: 10, saves: 3 }, 2: { times: 10, saves: 3 } })
