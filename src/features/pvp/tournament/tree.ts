type Spot = readonly [x: number, y: number]
/** What a head takes: half its width, and where its name ends. */
const HALF = 48
const FOOT = 84

/** Where players stand, by match and side. Of a group of eight four come from above and four from below; the last one is its best. */
const GROUP = {
  head00: [92, 50],
  head01: [270, 50],
  head10: [450, 50],
  head11: [628, 50],
  head20: [92, 810],
  head21: [270, 810],
  head30: [450, 810],
  head31: [628, 810],
  head40: [180, 228],
  head41: [540, 228],
  head50: [180, 632],
  head51: [540, 632],
  head60: [100, 430],
  head61: [620, 430],
  head70: [360, 430],
} as const
/** The last four: two matches at the sides, the final between them, the champion above. */
const LAST = {
  head00: [100, 540],
  head01: [100, 760],
  head10: [620, 540],
  head11: [620, 760],
  head20: [250, 400],
  head21: [470, 400],
  head30: [360, 130],
} as const
export const TREES = { group: GROUP, last: LAST }
export type Tree = keyof typeof TREES
/** As whom the winner of a match goes on. */
const NEXT = { group: [40, 41, 50, 51, 60, 61, 70], last: [20, 21, 30] }

/** The corners of the way from one place to the next. */
const corners = ([ax, ay]: Spot, [bx, by]: Spot, isAside: boolean): Spot[] => {
  const side = Math.sign(bx - ax)
  const isDown = by > ay
  const start = isDown ? ay + FOOT : ay - HALF
  const end = isDown ? by - HALF : by + FOOT
  const turn = (start + end) / 2
  if (ay === by)
    return [
      [ax + side * HALF, ay],
      [bx - side * (HALF + 20), by],
    ]
  if (isAside)
    return [
      [ax + side * HALF, ay],
      [bx, ay],
      [bx, end],
    ]
  return [
    [ax, start],
    [ax, turn],
    [bx, turn],
    [bx, end],
  ]
}
const draw = (way: readonly Spot[], x = 0, y = 0) => `M${way.map(([px, py]) => `${px - x} ${py - y}`).join('L')}`
const wayFrom = (tree: Tree, who: string) => {
  const spots: Record<string, Spot> = TREES[tree]
  const match = Number(who.slice(4, 5))
  return corners(spots[who]!, spots[`head${NEXT[tree][match]}`]!, tree === 'last' && match < 2)
}
/** Everybody who can go on. */
export const goOn = (tree: Tree) => Object.keys(TREES[tree]).slice(0, -1)
/** All ways at once. */
export const waysOf = (tree: Tree) =>
  goOn(tree)
    .map((who) => draw(wayFrom(tree, who)))
    .join('')
const AIR = 12
/** Where the way of a player from his match lies, and how it is drawn. */
export const wayOf = (tree: Tree, who: string) => {
  const way = wayFrom(tree, who)
  const [xs, ys] = [way.map(([px]) => px), way.map(([, py]) => py)]
  const [x, y] = [Math.min(...xs) - AIR, Math.min(...ys) - AIR]
  return { x, y, w: Math.max(...xs) + AIR - x, h: Math.max(...ys) + AIR - y, d: draw(way, x, y) }
}
