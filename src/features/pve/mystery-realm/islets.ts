import type { Point } from '#features/pve/land/walker'

/** How many islets lie side by side, from below. */
const ROWS = [2, 3, 2, 3, 2, 3, 2, 3, 2]
const STEP = 206
/** What the gate at the upper end needs. */
const GATE = 620
/** Where the way begins. */
const START = 150
export const MAP = { width: 720, height: GATE + ROWS.length * STEP + START }
/** Where each islet lies, by the number of its node: from below, and from the left. */
export const ISLETS: readonly Point[] = [
  [0, 0],
  ...ROWS.flatMap((count, row) =>
    Array.from({ length: count }, (_, i): Point => {
      const x = count === 2 ? 216 + i * 288 : 122 + i * 238
      const stray = ((row * 5 + i * 7) % 5) - 2
      return [x + stray * 8, MAP.height - START - (row + 0.5) * STEP + stray * 13]
    }),
  ),
]
/** The last node: the gate to the next map. */
export const LAST = ISLETS.length
const firstOf = (row: number) => 1 + ROWS.slice(0, row).reduce((sum, count) => sum + count, 0)
/** The nodes of each layer, from below; the gate lies alone in the last one. */
export const CELLS: readonly (readonly number[])[] = [
  ...ROWS.map((count, row) => Array.from({ length: count }, (_, i) => firstOf(row) + i)),
  [LAST],
]
/** 1 to 10; 0: not on the map yet. */
export const layerOf = (node: number) => 1 + CELLS.findIndex((cells) => cells.includes(node))
/** To which nodes one can go on from there. */
export const getRelevance = (node: number): readonly number[] => {
  const layer = layerOf(node)
  const next = CELLS[layer] ?? []
  if (!layer || next.length === 1) return next
  const at = CELLS[layer - 1]!.indexOf(node)
  const spread = next.length > CELLS[layer - 1]!.length ? [0, 1] : [-1, 0]
  return spread.flatMap((side) => next[at + side] ?? [])
}
/** What joins them. */
export const BRIDGE = { skin: 'mystery_json.rope', high: 28, rim: 64 } as const
