import { BinaryHeap } from './heap'
import { type Cell, PathLineUtils } from './path-lines'
import { SortUtil } from './sort'

export class PathPoint implements Cell {
  /** The cell from which the running search reached it. */
  _parentPoint?: PathPoint
  /** The cost so far. */
  _G = 0
  /** The same with what is likely still to come. */
  _F = 0
  /** Looked at from all sides. */
  _moved = false
  /** Waits to be. */
  _wait = false
  constructor(
    readonly x: number,
    readonly y: number,
  ) {}
  /** From here back to the start. */
  getWay() {
    const way: PathPoint[] = []
    for (let point: PathPoint | undefined = this; point; point = point._parentPoint) way.push(point)
    return way
  }
}

type Mode = '4' | '5' | '8'
const SIDES = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const
/** Each with the two sides between which it lies, by their places above. */
const DIAGONALS = [
  [1, -1, 0, 3],
  [1, 1, 0, 2],
  [-1, 1, 1, 2],
  [-1, -1, 1, 3],
] as const
const CORNERS = [
  [-1, -1],
  [-1, 1],
  [1, -1],
  [1, 1],
] as const

/**
 * Ways over a grid of cells, `grid[x][y]`; the test says which values can be walked on. Searches extend it. Its constants are getters:
 * fields would keep the class in every build.
 */
export class Path<Value = unknown> {
  static get DIRECTION_4() {
    return '4' as const
  }
  /** Diagonally only between two free sides. */
  static get DIRECTION_4_BEVEL() {
    return '5' as const
  }
  static get DIRECTION_8() {
    return '8' as const
  }
  protected grid: Value[][] = []
  protected points: PathPoint[][] = []
  constructor(
    grid?: Value[][] | null,
    protected canMove?: ((value: Value) => boolean) | null,
    protected mode: Mode = Path.DIRECTION_8,
  ) {
    if (grid) this.setGrids(grid)
  }
  setGrids(grid: Value[][]) {
    this.grid = grid
    this.points = grid.map((column, x) => column.map((_, y) => this.points[x]?.[y] ?? new PathPoint(x, y)))
  }
  setPointValue(x: number, y: number, value: Value) {
    const column = this.grid[x]
    if (column && y in column) column[y] = value
  }
  setMoveJudgeFun(test: (value: Value) => boolean) {
    this.canMove = test
  }
  setDirectionMode(mode: Mode) {
    this.mode = mode
  }
  getDirectionMode() {
    return this.mode
  }
  findPath(_start: Cell, _target: Cell): PathPoint[] {
    throw new Error('findPath未执行复写')
  }
  /** Whether the search may go on from there; it remembers the way if so. */
  protected judgeNeighbour(_x: number, _y: number, _from: PathPoint): boolean {
    throw new Error('未执行复写')
  }
  protected walkable({ x, y }: Cell) {
    return !!this.points[x]?.[y] && this.canMove!(this.grid[x]![y]!)
  }
  protected judgeNeighbours(from: PathPoint) {
    const free = SIDES.map(([dx, dy]) => this.judgeNeighbour(from.x + dx, from.y + dy, from))
    if (this.mode === Path.DIRECTION_4) return
    for (const [dx, dy, one, other] of DIAGONALS)
      if (this.mode === Path.DIRECTION_8 || (free[one] && free[other])) this.judgeNeighbour(from.x + dx, from.y + dy, from)
  }
  /** Start, target, and the corners between them that no straight way saves. */
  getOptimizePath<P extends Cell>(path?: readonly P[] | null, corner = true): P[] | undefined {
    if (!path) return
    const rest = [...path]
    const corners = new Set<P>()
    for (;;) {
      const turns = PathLineUtils.getPeaksInLine(rest, (point) => !corners.has(point)).slice(1, -1) // without the two ends
      if (!turns.length) break
      for (const turn of turns) {
        const at = rest.indexOf(turn)
        const line = PathLineUtils.getCrossPoint(rest[at + 1]!, rest[at - 1]!, corner)
        if (line.every((cell) => this.walkable(cell))) rest.splice(at, 1)
        else corners.add(turn)
      }
    }
    return path.filter((point, i) => !i || i === path.length - 1 || corners.has(point))
  }
}

/** Finds the shortest way, or nearly so: it takes the first that reaches the target. */
export class AStar<Value = unknown> extends Path<Value> {
  private heap?: BinaryHeap<PathPoint> = new BinaryHeap<PathPoint>('_F')
  private list: PathPoint[] = []
  private closed: PathPoint[] = []
  private target?: PathPoint
  private found = false
  constructor(grid?: Value[][] | null, canMove?: ((value: Value) => boolean) | null, mode: Mode = Path.DIRECTION_4_BEVEL) {
    super(grid, canMove, mode)
  }
  /** Whether the next cell is taken from a heap or from a list that is sorted each time. */
  setBMH(use: boolean) {
    this.heap = use ? new BinaryHeap<PathPoint>('_F') : undefined
  }
  getBMH() {
    return !!this.heap
  }
  override findPath(start: Cell, target: Cell): PathPoint[] {
    if (!this.grid[start.x]) return []
    if (!this.canMove) throw new Error('没有设置判断能否行走的方法')
    const { x, y } = this.nearStart(start)
    const first = this.points[x]?.[y]
    this.target = this.grid[target.x] && this.nearTarget(target, { x, y })
    if (!first || !this.target) return []
    first._parentPoint = undefined
    first._G = 0
    this.found = false
    this.wait(first)
    for (let point = this.next(); point; point = this.found ? undefined : this.next()) {
      point._wait = false
      point._moved = true
      this.closed.push(point)
      this.judgeNeighbours(point)
    }
    this.clearMarks()
    return this.found ? this.target.getWay().reverse() : []
  }
  protected override judgeNeighbour(x: number, y: number, from: PathPoint) {
    const point = this.points[x]?.[y]
    if (!point || point._moved || !(point._wait || this.walkable(point))) return false
    const cost = from._G + (x !== from.x && y !== from.y ? 14 : 10)
    if (point._wait && point._G <= cost) return true
    const { target } = this
    point._parentPoint = from
    point._G = cost
    point._F = cost + 10 * (Math.abs(target!.x - x) + Math.abs(target!.y - y))
    if (point._wait) this.heap?.changeFromBMH(point)
    else if (point === target) this.found = true
    else this.wait(point)
    return true
  }
  private wait(point: PathPoint) {
    point._wait = true
    if (this.heap) this.heap.addToBMH(point)
    else this.list.push(point)
  }
  private next() {
    if (!this.heap) return SortUtil.sortBy2(this.list, '_F', true, false).shift()
    const top = this.heap.getTop()
    this.heap.removeFromBMHByIndex(0)
    return top
  }
  private clearMarks() {
    for (const point of [...this.closed, ...(this.heap?.getArr() ?? this.list)]) point._wait = point._moved = false
    this.closed = []
    this.list = []
    this.heap?.clear()
  }
  /** Whoever stands in a wall starts from the nearest free cell on a diagonal, if there is one before the grid's edge. */
  private nearStart(start: Cell): Cell {
    for (let d = 0; ; d++)
      for (const [sx, sy] of CORNERS) {
        const cell = { x: start.x + sx * d, y: start.y + sy * d }
        if (!this.grid[cell.x]) return start
        if (this.walkable(cell)) return cell
      }
  }
  /** A target in a wall comes closer until it is free. */
  private nearTarget({ x, y }: Cell, start: Cell) {
    while (x !== start.x || y !== start.y) {
      if (this.walkable({ x, y })) return this.points[x]![y]
      x += Math.max(-1, Math.min(1, start.x - x))
      y += Math.max(-1, Math.min(1, start.y - y))
    }
  }
}
