export interface Cell {
  x: number
  y: number
}
type Spot = Cell | readonly [number, number]

const pair = (spot: Spot) => ('x' in spot ? [spot.x, spot.y] : spot) as readonly [number, number]
const slope = (a: Cell, b: Cell) => (b.x - a.x) / (b.y - a.y)

/** Lines and turns on a grid. */
export const PathLineUtils = {
  /** Whether the way turns at `point`. */
  isPeak: (point: Cell, previous: Cell, next: Cell) => slope(previous, next) !== slope(previous, point),

  /** The cells that lie on the way between the centres of two. Without `corner` also those that it only touches at a corner. */
  getCrossPoint(from: Cell, to: Cell, corner = true) {
    const found = new Map<string, Cell>()
    const take = (x: number, y: number) => found.set(`${x},${y}`, { x, y })
    const [dx, dy] = [to.x - from.x, to.y - from.y]
    const [across, down] = [Math.abs(dx), Math.abs(dy)]
    const [sx, sy] = [Math.sign(dx), Math.sign(dy)]
    if (across === down) {
      for (let k = 0; k <= across; k++) {
        const [x, y] = [from.x + k * sx, from.y + k * sy]
        take(x, y)
        if (corner || k === across) continue
        take(x + sx, y)
        take(x, y + sy)
      }
      return [...found.values()]
    }
    const [major, minor] = across > down ? [across, down] : [down, across]
    const at = (along: number, aside: number) =>
      across > down ? take(from.x + along * sx, from.y + aside * sy) : take(from.x + aside * sx, from.y + along * sy)
    for (let i = 0; i < major; i++) {
      const aside = ((2 * i + 1) * minor) / (2 * major) // in the middle of the step
      const lanes = aside % 1 !== 0.5 ? [Math.round(aside)] : corner ? [] : [Math.floor(aside), Math.ceil(aside)]
      for (const lane of lanes) {
        at(i, lane)
        at(i + 1, lane)
      }
    }
    return [...found.values()]
  },

  /** The first point, those where the way turns and that the filter lets pass, and the last. */
  getPeaksInLine<T extends Cell>(points: readonly T[], filter?: ((point: T) => boolean) | null, receiver?: unknown): T[] {
    if (points.length < 2) return []
    return points.filter((point, i) => {
      const [previous, next] = [points[i - 1], points[i + 1]]
      if (!previous || !next) return true
      return PathLineUtils.isPeak(point, previous, next) && (!filter || filter.call(receiver, point))
    })
  },

  getPathLength(points: readonly Spot[]) {
    const pairs = points.map(pair)
    return pairs.slice(1).reduce((sum, [x, y], i) => sum + Math.hypot(x - pairs[i]![0], y - pairs[i]![1]), 0)
  },
}
