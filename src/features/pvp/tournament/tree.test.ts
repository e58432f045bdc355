/*
 * Checks the geometry of both trees: each connecting way must end at one place of a later round
 * and keep clear of the others.
 */
import { expect, test } from 'vitest'
import { goOn, TREES, type Tree, wayOf } from './tree'

/**
 * Turns the path into absolute points by adding its offset to each coordinate pair.
 */
const corners = ({ x, y, d }: ReturnType<typeof wayOf>) =>
  [...d.matchAll(/(-?[\d.]+) (-?[\d.]+)/g)].map(([, px, py]) => [x + Number(px), y + Number(py)] as const)

test.each(['group', 'last'] as const)('in a tree of the %s every way leads past the others to a place of the next round', (tree: Tree) => {
  const spots = Object.entries(TREES[tree])
  const reached = goOn(tree).map((who) => {
    const way = corners(wayOf(tree, who))
    const end = way.at(-1)!
    const near = spots.filter(([, [x, y]]) => Math.hypot(x - end[0], y - end[1]) < 100).map(([other]) => other)
    // Only the corners are measured, not the stretches between them.
    const touched = spots.filter(
      ([other, [x, y]]) => other !== who && !near.includes(other) && way.some(([px, py]) => Math.hypot(px - x, py - y) < 48),
    )
    expect(touched, who).toEqual([])
    return near.join()
  })
  const best = spots.at(-1)![0]
  const later = spots.map(([who]) => who).slice(tree === 'group' ? 8 : 4)
  // An end near no place, or near two, gives a name that is not in the set and fails here.
  expect(new Set(reached)).toEqual(new Set(later))
  // The last place is reached twice, once from either side of the final.
  expect(reached.filter((who) => who === best)).toHaveLength(2)
})
