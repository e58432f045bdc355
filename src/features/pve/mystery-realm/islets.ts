import type { Point } from '#features/pve/land/walker'

/** How many islets lie side by side, from below. */
const ROWS = [2, 3, 2, 3, 2, 3, 2, 3, 2]
/** What the gate at the upper end needs. */
const GATE = 620
/** From the first layer to the gate. */
const WAY = 1854
const FOOT = 150
export const MAP = { width: 720, height: GATE + WAY + FOOT }
/** Where the way begins. */
export const START: Point = [360, MAP.height - FOOT]

/** The nodes of each layer, from below. The last one of all is the gate to the next map. */
export type Cells = readonly (readonly number[])[]
/** A map by its layers. */
export const landOf = (cells: Cells) => {
  const last = cells.at(-1)?.at(-1) ?? 0
  const step = WAY / Math.max(1, cells.length - 1)
  const places = cells.slice(0, -1).flatMap((nodes, row) =>
    nodes.map((node, i): [number, Point] => {
      const apart = nodes.length > 2 ? 476 / (nodes.length - 1) : 288
      const stray = ((row * 5 + i * 7) % 5) - 2
      const x = 360 + (i - (nodes.length - 1) / 2) * apart
      return [node, [x + stray * 8, START[1] - (row + 0.5) * step + stray * 13]]
    }),
  )
  /** From 1 on; 0: not on the map yet. */
  const layerOf = (node: number) => 1 + cells.findIndex((nodes) => nodes.includes(node))
  return {
    cells,
    last,
    layerOf,
    /** Where each islet lies, by its node: from the left, and from above. */
    islets: new Map(places),
    /** To which nodes one can go on from there: those that lie before it. */
    getRelevance(node: number): readonly number[] {
      const layer = layerOf(node)
      const next = cells[layer] ?? []
      if (!layer) return next
      const here = cells[layer - 1]!
      const at = here.indexOf(node)
      return next.filter((_, i) => i * here.length < (at + 1) * next.length && at * next.length < (i + 1) * here.length)
    },
  }
}
export type Land = ReturnType<typeof landOf>

const firstOf = (row: number) => 1 + ROWS.slice(0, row).reduce((sum, count) => sum + count, 0)
/** The gate lies alone in the last layer. */
export const CELLS: Cells = [...ROWS.map((count, row) => Array.from({ length: count }, (_, i) => firstOf(row) + i)), [firstOf(ROWS.length)]]
export const { last: LAST, layerOf, getRelevance } = landOf(CELLS)
/** What joins them. */
export const BRIDGE = { skin: 'mystery_json.rope', high: 28, rim: 64 } as const
