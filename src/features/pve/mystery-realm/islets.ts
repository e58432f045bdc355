import type { Point } from '#features/pve/land/walker'

/** How many islets lie side by side, from below. */
const ROWS = [2, 3, 2, 3, 2, 3, 2, 3, 2]
const STEP = 206
/** What the gate at the upper end needs. */
const GATE = 400
export const MAP = { width: 720, height: GATE + ROWS.length * STEP }
/** Where each islet lies, by the number of its node: from below, and from the left. */
export const ISLETS: readonly Point[] = [
  [0, 0],
  ...ROWS.flatMap((count, row) =>
    Array.from({ length: count }, (_, i): Point => {
      const x = count === 2 ? 216 + i * 288 : 122 + i * 238
      const stray = ((row * 5 + i * 7) % 5) - 2
      return [x + stray * 8, MAP.height - (row + 0.5) * STEP + stray * 13]
    }),
  ),
]
/** The last node: the gate to the next map. */
export const LAST = ISLETS.length
/** What joins them. */
export const BRIDGE = { skin: 'mystery_json.rope', high: 28, rim: 64 } as const
