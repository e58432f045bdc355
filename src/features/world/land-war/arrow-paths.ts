import { App, PoolMgr } from '#base'
import type { Display, Point } from '#engine/display'
import { Tween } from '#engine/tween'
import { Sprite } from '#kit'
import { set } from '#set'

/** The corners of a way: x, y, x, y, … */
type Way = readonly number[]
const FADE = 100

/** Runs along a way and is gone. Its class says in `init` what it looks like. */
export class BasePathArrow extends Sprite {
  /** By how much its picture must be turned to point to the right. */
  _rot = 0
  /** Points in a millisecond. */
  _speed = 0.2
  private way: Way = []
  private run?: Tween<Display>
  constructor() {
    super()
    this.touch = 'none'
    this.init()
  }
  init() {}
  start(way: Way, done: () => void) {
    this.way = way
    this.run = Tween.get(set(this as Display, { alpha: 1 }))
    for (let i = 1; i < Math.floor(way.length / 2); i++) {
      const [from, to] = [this.getPoint(i - 1), this.getPoint(i)]
      this.fromTo(from, to, Math.floor((Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI))
    }
    this.run.to({ alpha: 0 }, FADE).call(done)
    this.run = undefined // kept for the next stream, it would hold on to the last one's map
  }
  /** A corner of its way, from 0. */
  getPoint = (i: number) => ({ x: this.way[2 * i] ?? 0, y: this.way[2 * i + 1] ?? 0 })
  /** From one corner to the next, after all that `start` has told it so far. */
  fromTo(from: Point, to: Point, angle: number) {
    this.run?.set({ ...from, rotation: angle + this._rot }).to(to, Math.hypot(to.x - from.x, to.y - from.y) / this._speed)
  }
}
type ArrowClass = new () => BasePathArrow

/** Arrows that follow one another along a way. */
export class UnrulePath {
  private readonly arrows = new Set<BasePathArrow>()
  private timer = -1
  constructor(
    private readonly way: Way,
    private readonly parent: Display,
    private readonly kind: ArrowClass,
    private readonly interval = 200,
  ) {}
  start() {
    if (this.timer >= 0) return
    this.timer = App.timer.doLoop(this.interval, this.createObject, this)
    this.createObject()
  }
  createObject() {
    if (this.parent.destroyed) return this.destroy()
    const arrow = PoolMgr.create(this.kind)
    this.arrows.add(this.parent.addChild(arrow))
    arrow.start(this.way, () => this.onComplete(arrow))
  }
  onComplete(arrow: BasePathArrow) {
    this.arrows.delete(arrow)
    Tween.removeTweens(arrow)
    arrow.removeFromParent()
    PoolMgr.release(arrow, this.kind)
  }
  destroy() {
    App.timer.clearTimer(this.timer)
    this.timer = -1
    for (const arrow of this.arrows) this.onComplete(arrow)
  }
}

/** Ways on a map, each shown by a stream of arrows under a name of its own. */
export class UnrulePathMgr {
  private paths? = new Map<string, UnrulePath>()
  /** A name that is taken keeps its stream. */
  addPath(name: string, way: Way | undefined, parent: Display, kind: ArrowClass, interval?: number) {
    if (!this.paths || this.paths.has(name) || !way || way.length < 4) return
    const path = new UnrulePath(way, parent, kind, interval)
    this.paths.set(name, path)
    path.start()
  }
  removePath(name: string) {
    this.paths?.get(name)?.destroy()
    this.paths?.delete(name)
  }
  removeAllPath() {
    for (const name of this.paths?.keys() ?? []) this.removePath(name)
  }
  hasPath = (name: string) => !!this.paths?.has(name)
  /** It takes no more. */
  destroy() {
    this.removeAllPath()
    this.paths = undefined
  }
}
