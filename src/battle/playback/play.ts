import { attempt } from '#base'
import { engineTime, onFrame } from '#engine/clock'
import { Tween } from '#engine/tween'

interface Wait {
  due: number
  go: () => void
}
/** What can stand still while the fight goes on. */
export interface Holdable {
  held: boolean
}

/**
 * One playing of a report, and its clock. Whatever a fight starts, it starts here: when the play ends, be it by a skip, by leaving
 * or by its last action, nothing of it runs any more.
 */
export class Play {
  private waits: Wait[] = []
  private readonly moved = new Set<object>()
  private readonly holds = new Map<Holdable, number>()
  private readonly leave = onFrame(() => this.pass())
  /** While a wait runs: when it was due. What it starts counts from there, so that late pictures add up to nothing. */
  private due?: number
  ended = false
  /** Events whose results have been shown. */
  readonly shown = new WeakSet<object>()

  /** `speedOf`: the factor by which the fight is faster than its times are written. */
  constructor(private readonly speedOf: () => number) {}
  get speed() {
    return this.speedOf()
  }

  /** Runs once so much of the fight's time has gone. */
  after(ms: number, go: () => void) {
    this.afterReal(ms / this.speed, go)
  }
  /** The same in time that no speed shortens. */
  afterReal(ms: number, go: () => void) {
    if (this.ended) return
    this.waits.push({ due: (this.due ?? engineTime()) + Math.max(0, ms), go })
  }
  /** For clips, pictures and views that call back: too late, they do nothing. */
  guard<A extends unknown[]>(run: (...args: A) => void) {
    return (...args: A) => {
      if (!this.ended) run(...args)
    }
  }
  /** A new movement in place of the target's others. Steps of a fight follow by `after`, not at a movement's end. */
  move<T extends object>(target: T) {
    this.moved.add(target)
    Tween.removeTweens(target)
    return Tween.get(target)
  }
  /** The weight of a blow: so long they stand still. */
  hold(ms: number, ...figures: Holdable[]) {
    if (this.ended) return
    const until = (this.due ?? engineTime()) + ms / this.speed
    for (const figure of figures) {
      this.holds.set(figure, Math.max(until, this.holds.get(figure) ?? 0))
      figure.held = true
    }
    this.after(ms, () => {
      for (const figure of figures) if (this.holds.get(figure)! <= until) this.release(figure)
    })
  }
  private release(figure: Holdable) {
    this.holds.delete(figure)
    figure.held = false
  }

  private pass() {
    const now = engineTime()
    while (!this.ended) {
      const next = this.waits.reduce<Wait | undefined>((first, one) => (one.due < (first?.due ?? now + 1) ? one : first), undefined)
      if (!next || next.due > now) break
      this.waits.splice(this.waits.indexOf(next), 1)
      this.due = next.due
      attempt(next.go, undefined, [])
    }
    this.due = undefined
  }
  /** For good. Movements stop where they are. */
  end() {
    if (this.ended) return
    this.ended = true
    this.leave()
    this.waits = []
    for (const target of this.moved) Tween.removeTweens(target)
    for (const figure of [...this.holds.keys()]) this.release(figure)
  }
}
