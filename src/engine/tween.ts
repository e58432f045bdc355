import { set } from '#set'
import { onFrame } from './clock'

type Curve = (share: number) => number
/** A way to set out, the same to arrive, and both. */
const family = (into: Curve) => ({
  in: into,
  out: (t: number) => 1 - into(1 - t),
  inOut: (t: number) => (t < 0.5 ? into(2 * t) / 2 : 1 - into(2 - 2 * t) / 2),
})
const bounce = (t: number): number => {
  if (t < 4 / 11) return 7.5625 * t * t
  const [centre, height] = t < 8 / 11 ? [6 / 11, 0.75] : t < 10 / 11 ? [9 / 11, 0.9375] : [21 / 22, 0.984375]
  return 7.5625 * (t - centre) ** 2 + height
}
export const Ease = {
  sine: family((t) => 1 - Math.cos((t * Math.PI) / 2)),
  cubic: family((t) => t ** 3),
  quartic: family((t) => t ** 4),
  circular: family((t) => 1 - Math.sqrt(1 - t * t)),
  /** Draws back first. */
  back: family((t) => t * t * (2.7 * t - 1.7)),
  bounce: family((t) => 1 - bounce(1 - t)),
}

interface Options {
  loop?: boolean
  /** So much faster than its steps are written. */
  pace?: number
  /** After every change, with `onChangeObj` as receiver. */
  onChange?: () => void
  onChangeObj?: unknown
}
interface Step {
  ms: number
  /** Gets the share of the way gone, 1 at the end. */
  go?: (share: number) => void
}

const running = new Set<Tween<object>>()
const guard = (run: () => void) => {
  try {
    run()
  } catch (error) {
    console.error(error) // the steps that follow often close or destroy something
  }
}

/** Methods stay possible, since every object brings its `toString` along, which a scale or a point declares anew. */
type Ends<T> = { readonly [K in keyof T]?: number | (T[K] extends (...values: never[]) => unknown ? T[K] : never) }

/** Moves numbers of its target along a chain of steps, on the game's clock. A destroyed target ends it. */
export class Tween<T extends object> {
  readonly #steps: Step[] = []
  #at = 0
  #gone = 0
  #paused = false
  private constructor(
    private readonly target: T,
    private readonly options: Options,
  ) {}

  static get<T extends object>(target: T, options: Options = {}) {
    const tween = new Tween(target, options)
    running.add(tween)
    return tween
  }
  static removeTweens(target: object) {
    for (const one of running) if (one.target === target) running.delete(one)
  }
  static removeAllTweens() {
    running.clear()
  }
  static pauseTweens(target: object) {
    for (const one of running) if (one.target === target) one.#paused = true
  }
  static resumeTweens(target: object) {
    for (const one of running) if (one.target === target) one.#paused = false
  }
  static advance(ms: number) {
    for (const one of [...running]) if (!one.#paused) one.#advance(ms)
  }

  /** From the values that the target has when the step begins. */
  to(values: Ends<T>, ms = 0, ease: Curve = (t) => t) {
    const target = this.target as Record<string, number>
    const ends = Object.entries(values) as [string, number][]
    let ways: { name: string; from: number; end: number }[] | undefined
    const go = (share: number) => {
      // Read once: in the next round of a loop a full turn starts anew, and doesn't stand still.
      ways ??= ends.map(([name, end]) => ({ name, end, from: Number.isFinite(target[name]) ? target[name]! : end }))
      const bent = ease(share)
      for (const { name, from, end } of ways) target[name] = share === 1 ? end : from + (end - from) * bent
    }
    return this.#add({ ms, go })
  }
  /** Ends this one; others of the same target go on. */
  stop() {
    running.delete(this)
  }
  wait(ms: number) {
    return this.#add({ ms })
  }
  set(values: Partial<T>) {
    return this.#add({ ms: 0, go: () => void set(this.target, values) })
  }
  call<A extends unknown[]>(run: (...args: A) => void, receiver?: unknown, args = [] as unknown as A) {
    return this.#add({ ms: 0, go: () => run.apply(receiver, args) })
  }
  #add(step: Step) {
    this.#steps.push(step)
    return this
  }

  get #over(): boolean {
    return !running.has(this) || !!(this.target as { destroyed?: boolean }).destroyed
  }
  #advance(ms: number) {
    const { loop, pace = 1, onChange, onChangeObj } = this.options
    for (let rest = ms * pace; !this.#over; ) {
      const step = this.#steps[this.#at]
      if (!step) {
        if (!loop) break
        this.#at = 0
        if (rest > 0 && this.#steps.some((one) => one.ms > 0)) continue
        return // a round that takes no time must not run for ever
      }
      const share = step.ms > 0 ? Math.min(1, (this.#gone + rest) / step.ms) : 1
      if (step.go) guard(() => step.go!(share))
      if (share < 1) {
        this.#gone += rest
        break
      }
      rest -= Math.max(0, step.ms - this.#gone)
      this.#gone = 0
      this.#at++
    }
    if (this.#over || (!loop && this.#at >= this.#steps.length)) running.delete(this)
    if (onChange && !(this.target as { destroyed?: boolean }).destroyed) guard(() => onChange.call(onChangeObj))
  }
}
onFrame(Tween.advance)
