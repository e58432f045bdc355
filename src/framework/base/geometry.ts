import { ASFObject } from './maps'
import { PoolMgr } from './pools'

/** Of an angle in degrees. */
export const NumberUtils = {
  cos: (angle: number) => Math.cos((angle * Math.PI) / 180),
  sin: (angle: number) => Math.sin((angle * Math.PI) / 180),
}

export class Point extends ASFObject {
  constructor(
    public x = 0,
    public y = 0,
  ) {
    super()
  }
  static create(x = 0, y = 0) {
    return PoolMgr.create(Point).setTo(x, y)
  }
  static release(point: Point) {
    PoolMgr.release(point, Point)
  }
  static distance(a: Point, b: Point) {
    return Math.hypot(a.x - b.x, a.y - b.y)
  }
  /** `a` at 1, `b` at 0. */
  static interpolate(a: Point, b: Point, share: number) {
    return new Point(a.x * share + b.x * (1 - share), a.y * share + b.y * (1 - share))
  }
  static polar(length: number, radians: number) {
    const angle = (radians * 180) / Math.PI
    return new Point(length * NumberUtils.cos(angle), length * NumberUtils.sin(angle))
  }
  get length() {
    return Math.hypot(this.x, this.y)
  }
  setTo(x: number, y: number) {
    this.x = x
    this.y = y
    return this
  }
  clone() {
    return Point.create(this.x, this.y)
  }
  equals({ x, y }: Point) {
    return this.x === x && this.y === y
  }
  copyFrom({ x, y }: Point) {
    this.setTo(x, y)
  }
  add({ x, y }: Point) {
    return new Point(this.x + x, this.y + y)
  }
  subtract({ x, y }: Point) {
    return new Point(this.x - x, this.y - y)
  }
  normalize(length: number) {
    const scale = length / (this.length || 1)
    this.setTo(this.x * scale, this.y * scale)
  }
  offset(dx: number, dy: number) {
    this.setTo(this.x + dx, this.y + dy)
  }
  override toString() {
    return `(x=${this.x}, y=${this.y})`
  }
}

/** Moving an edge leaves the opposite one where it is. */
export class Rect {
  constructor(
    public x = 0,
    public y = 0,
    public width = 0,
    public height = 0,
  ) {}
  static create() {
    return PoolMgr.create(Rect).setTo(0, 0, 0, 0)
  }
  static release(rect: Rect) {
    PoolMgr.release(rect, Rect)
  }
  get left() {
    return this.x
  }
  set left(value: number) {
    this.width += this.x - value
    this.x = value
  }
  get top() {
    return this.y
  }
  set top(value: number) {
    this.height += this.y - value
    this.y = value
  }
  get right() {
    return this.x + this.width
  }
  set right(value: number) {
    this.width = value - this.x
  }
  get bottom() {
    return this.y + this.height
  }
  set bottom(value: number) {
    this.height = value - this.y
  }
  setTo(x: number, y: number, width: number, height: number) {
    Object.assign(this, { x, y, width, height })
    return this
  }
  setEmpty() {
    this.setTo(0, 0, 0, 0)
  }
  isEmpty() {
    return this.width <= 0 || this.height <= 0
  }
  copyFrom({ x, y, width, height }: Rect) {
    return this.setTo(x, y, width, height)
  }
  clone() {
    return Rect.create().copyFrom(this)
  }
  equals({ x, y, width, height }: Rect) {
    return this.x === x && this.y === y && this.width === width && this.height === height
  }
  /** Edges included. */
  contains(x: number, y: number) {
    return x >= this.left && x <= this.right && y >= this.top && y <= this.bottom
  }
  /** Edges excluded. */
  containsPoint({ x, y }: Point) {
    return x > this.left && x < this.right && y > this.top && y < this.bottom
  }
  /** The overlap; empty where there is none. */
  intersection(other: Rect) {
    const [left, top] = [Math.max(this.left, other.left), Math.max(this.top, other.top)]
    const overlap = new Rect(left, top, Math.min(this.right, other.right) - left, Math.min(this.bottom, other.bottom) - top)
    return overlap.isEmpty() ? new Rect() : overlap
  }
  offset(dx: number, dy: number) {
    this.x += dx
    this.y += dy
  }
  offsetPoint({ x, y }: Point) {
    this.offset(x, y)
  }
  /** Grows to all sides. */
  inflate(dx: number, dy: number) {
    this.setTo(this.x - dx, this.y - dy, this.width + 2 * dx, this.height + 2 * dy)
  }
  inflatePoint({ x, y }: Point) {
    this.inflate(x, y)
  }
}

/** For passing results; nobody keeps them. */
export const $TempPoint = new Point()
export const $TempRect = new Rect()
