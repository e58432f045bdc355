import { RandomUtils } from '#base'
import type { Point } from '#engine/display'
import { factorText } from '#state'

const NODES = '1:5#17;2:16#9;3:24#4;4:34#8;5:26#15;6:16#21'
const NEIGHBOURS = '1:2#6;2:1#3#5;3:2#4;4:5#3;5:2#4#6;6:1#5'
/** The factors that hold the nodes and neighbours of one map, and those of all others. */
const OWN: Record<string, [nodes: number, neighbours: number]> = { BT102: [30916, 30918] }
const COMMON = [30917, 30919] as const

/** "5:26#15;6:16#21" */
const read = (text: string) => {
  const entries = text.split(';').map((entry) => entry.split(':'))
  return entries.map(([id = '', numbers = '']) => [Number(id), numbers.split('#').map(Number)] as const)
}

/** The ways of a map. The heroes never turn back where another way goes on. */
export class Route {
  /** In tiles. */
  readonly nodes: Point[]
  private readonly neighbours: Map<number, number[]>
  at = 0
  private from = -1

  constructor(map: string) {
    const [nodes, neighbours] = OWN[map] ?? COMMON
    this.nodes = read(factorText(nodes) || NODES).map(([, [x = 0, y = 0]]) => ({ x, y }))
    this.neighbours = new Map(read(factorText(neighbours) || NEIGHBOURS))
  }
  /** Begins at the node nearest to a tile. */
  begin({ x, y }: Point) {
    const far = this.nodes.map((one) => Math.hypot(one.x - x, one.y - y))
    this.at = far.indexOf(Math.min(...far))
    this.from = -1
    return this.nodes[this.at]!
  }
  /** Nothing where the way ends. */
  next() {
    // The tables count from 1.
    const all = (this.neighbours.get(this.at + 1) ?? []).map((one) => one - 1).filter((one) => this.nodes[one])
    const ahead = all.length > 1 ? all.filter((one) => one !== this.from) : all
    const to = ahead[RandomUtils.random(0, ahead.length - 1)]
    if (to === undefined) return
    this.from = this.at
    this.at = to
    return this.nodes[to]
  }
  /** Any other node, for whoever can't go on. */
  jump() {
    const others = this.nodes.filter((_, i) => i !== this.at)
    return this.begin(others[RandomUtils.random(0, others.length - 1)] ?? this.nodes[this.at]!)
  }
}

/** Slots of large figures that look down to the right, and up to the left: three to a row, the second on the group's own point; then two ahead, for small ones. */
const DOWN: [x: number, y: number][] = [
  [106, -106],
  [0, 0],
  [-106, 106],
  [-35, -205],
  [-141, -99],
  [-247, 7],
  [-176, -304],
  [-282, -198],
  [-388, -92],
  [191, -46],
  [-21, 166],
]
const UP: typeof DOWN = [
  [-106, 106],
  [0, 0],
  [106, -106],
  [0, 204],
  [106, 98],
  [212, -8],
  [106, 302],
  [212, 196],
  [318, 90],
  [-170, 47],
  [42, -165],
]
/** The land is seen from aside. */
const FLAT = 0.72
/** Where a slot lies from the group's point when the group goes that way. */
export const slotOf = (slot: number, dx: number, dy: number) => {
  const [table, side] = dy >= 0 ? [DOWN, 1] : [UP, -1]
  const [x, y] = table[slot] ?? [0, 0]
  return { x: dx * side >= 0 ? x : -x, y: y * FLAT }
}
