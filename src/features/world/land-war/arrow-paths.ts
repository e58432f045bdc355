import { App, PoolMgr } from '#base'
import type { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { Sprite } from '#kit'
import { set } from '#set'

/** The corners of a way: x, y, x, y, … */
type Way = readonly number[]
/** Points in a millisecond. */
const SPEED = 0.2
const FADE = 100

/** Runs along a way and is gone. Its class says in `init` what it looks like. */
export class BasePathArrow extends Sprite {
  /** By how much its picture must be turned to point to the right. */
  _rot = 0
  constructor() {
    super()
    this.touch = 'none'
    this.init()
  }
  init() {}
  start(way: Way, done: () => void) {
    const run = Tween.get(set(this as Display, { alpha: 1 }))
    for (let i = 2; i + 1 < way.length; i += 2) {
      const [x = 0, y = 0, toX = 0, toY = 0] = way.slice(i - 2, i + 2)
      const rotation = Math.floor((Math.atan2(toY - y, toX - x) * 180) / Math.PI) + this._rot
      run.set({ x, y, rotation }).to({ x: toX, y: toY }, Math.hypot(toX - x, toY - y) / SPEED)
    }
    run.to({ alpha: 0 }, FADE).call(done)
  }
}
type ArrowClass = new () => BasePathArrow

class UnrulePath {
  private readonly arrows = new Set<BasePathArrow>()
  private readonly timer: number
  constructor(
    private readonly way: Way,
    private readonly parent: Display,
    private readonly kind: ArrowClass,
    interval: number,
  ) {
    this.send()
    this.timer = App.timer.doLoop(interval, this.send, this)
  }
  private send() {
    if (this.parent.destroyed) return this.destroy()
    const arrow = PoolMgr.create(this.kind)
    this.arrows.add(this.parent.addChild(arrow))
    arrow.start(this.way, () => this.remove(arrow))
  }
  private remove(arrow: BasePathArrow) {
    this.arrows.delete(arrow)
    Tween.removeTweens(arrow)
    arrow.removeFromParent()
    PoolMgr.release(arrow, this.kind)
  }
  destroy() {
    App.timer.clearTimer(this.timer)
    for (const arrow of this.arrows) this.remove(arrow)
  }
}

/** Ways on a map, each shown by a stream of arrows under a name of its own. */
export class UnrulePathMgr {
  private paths? = new Map<string, UnrulePath>()
  /** A name that is taken keeps its stream. */
  addPath(name: string, way: Way | undefined, parent: Display, kind: ArrowClass, interval = 200) {
    if (this.paths && !this.paths.has(name) && way && way.length >= 4) this.paths.set(name, new UnrulePath(way, parent, kind, interval))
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
