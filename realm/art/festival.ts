import { NIAN } from './festival/nian'
import { PROPS } from './festival/props'
import { SEASONS } from './festival/seasons'

/** Feasts and their calendars: each has its season, its light and what it is decked with. */
export const FESTIVAL = { ...SEASONS, ...PROPS, ...NIAN }
