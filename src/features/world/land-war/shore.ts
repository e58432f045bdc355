/** The map's side. */
export const SIZE = 2560
type Point = readonly [x: number, y: number]

/** A soft line through all of the points. */
export const soft = (points: readonly Point[], steps = 8): [number, number][] =>
  points.slice(1).flatMap((to, i) => {
    // `i` counts from the second point, so `points[i]` is the one before `to`. At either end of
    // the line a neighbour is lacking, and the end point itself stands in for it.
    const from = points[i]!
    const before = points[i - 1] ?? from
    const after = points[i + 2] ?? to
    return Array.from({ length: steps }, (_, k) => {
      // Runs from 1/steps to 1, so each stretch leaves out its start and ends on `to`. Three
      // points at 8 steps give 16, without the very first.
      const t = (k + 1) / steps
      const at = (axis: 0 | 1) => {
        const a = before[axis]
        const b = from[axis]
        const c = to[axis]
        const d = after[axis]
        // A Catmull-Rom curve: at t = 1 it comes to exactly `c`, and neighbouring stretches share
        // their slope at a joint, so no corner shows.
        return b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)))
      }
      return [at(0), at(1)]
    })
  })

/** From north to south; the sea lies to the right of it. */
export const SHORE = soft([
  [2760, 250],
  [2714, 257],
  [2519, 274],
  [2404, 340],
  [2343, 262],
  [2375, 200],
  [2269, 160],
  [2161, 241],
  [1993, 318],
  [1945, 386],
  [2045, 451],
  [2134, 516],
  [2249, 465],
  [2430, 504],
  [2443, 586],
  [2285, 651],
  [2135, 761],
  [2137, 825],
  [2248, 912],
  [2310, 1080],
  [2384, 1178],
  [2370, 1297],
  [2291, 1357],
  [2375, 1427],
  [2369, 1545],
  [2319, 1688],
  [2210, 1766],
  [2150, 1891],
  [2040, 2030],
  [1872, 2157],
  [1674, 2260],
  [1536, 2341],
  [1378, 2375],
  [1240, 2422],
  [1201, 2490],
  [1152, 2409],
  [1024, 2386],
  [905, 2456],
  [840, 2580],
  [826, 2660],
])
