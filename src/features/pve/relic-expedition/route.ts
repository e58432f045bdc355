import type { Point } from '#features/pve/land/walker'

const STEP = 172
/** Left and right of the middle, from one halt to the next. */
const SWAY = [-190, 40, 196, -30] as const
/** What the road needs above its last halt and below its first. */
const ABOVE = 250
const BELOW = 130
export const lengthOf = (tiers: number) => ABOVE + BELOW + (tiers - 1) * STEP
/** Where the ground of a halt lies on a road of so many, from below. */
export const haltOf = (tier: number, tiers: number): Point => [
  360 + SWAY[(tier - 1) % SWAY.length]!,
  lengthOf(tiers) - BELOW - (tier - 1) * STEP,
]
/** What leads from one to the next. */
export const TRAIL = { skin: 'relic_json.road', high: 30, rim: 78 } as const
