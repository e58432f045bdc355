import type { Display } from '#engine/display'
import { Tween } from '#engine/tween'

/** In milliseconds, what lies between two steps: the light sets out, runs, and comes to rest. */
const AWAKE = 200
const SWIFT = 100
const SLOW = 400
const IDLE = 1000
/** The pauses of a light that starts on `from`, runs backwards round a ring and ends on `to`. */
export const spin = (from: number, to: number, size: number) => {
  const run = (from - to - 3 + 2 * size) % size || size
  return [...Array(4).fill(AWAKE), ...Array(3).fill(SWIFT), ...Array(run + 3).fill(AWAKE), ...Array(size - 7).fill(SLOW), 0] as number[]
}

/** A light that travels from prize to prize around a ring. It wanders until somebody draws. */
export class RingLight {
  at = 0
  constructor(
    private readonly owner: Display,
    private readonly size: number,
    /** -1: it is out. */
    private readonly show: (at: number) => void,
  ) {}
  /** Tweens end with it. */
  get destroyed() {
    return this.owner.destroyed
  }
  wander() {
    this.out()
    this.show(this.at)
    Tween.get(this, { loop: true })
      .wait(IDLE)
      .call(() => this.step())
  }
  run(to: number, done: () => void) {
    Tween.removeTweens(this)
    const [last, ...pauses] = spin(this.at, to, this.size).reverse()
    const tween = Tween.get(this)
    for (const pause of pauses.reverse()) tween.wait(pause).call(() => this.step())
    tween.wait(last!).call(done)
  }
  out() {
    Tween.removeTweens(this)
    this.show(-1)
  }
  private step() {
    this.at = (this.at + this.size - 1) % this.size
    this.show(this.at)
  }
}
