// What game and realm agree on.
export const STARS = 501
/** Gazing by night and by day: each has a ring, tokens and points of its own. */
export const KINDS = [1, 2] as const
export type Kind = (typeof KINDS)[number]
/** By kind, the factors that tell what one draw costs, and ten. */
export const PRICES = { 1: { 1: 30_007, 10: 30_008 }, 2: { 1: 30_009, 10: 30_010 } } as const
export const COUNTS = [1, 10] as const
export type Count = (typeof COUNTS)[number]
/** Of new prizes before their time. */
export const REFRESH = 30_013
