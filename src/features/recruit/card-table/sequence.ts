import { engineTime, onFrame } from '#engine/clock'

/** Before the next step: so many milliseconds, or until this is true. */
export type Wait = number | (() => boolean)
export type Steps = Generator<Wait, void, void>

/**
 * A show in steps, on the game's clock. However it ends (through, skipped, or broken by an error), `end` runs once and
 * sets what must hold afterwards. Cancelled, nothing of it comes any more. Both run the steps' own `finally`.
 */
export class Sequence {
  #wait: Wait = 0
  #due = engineTime()
  #over = false
  #inside = false
  readonly #leave: () => void
  constructor(
    private readonly steps: Steps,
    private readonly end: () => void,
  ) {
    this.#leave = onFrame(() => this.#go())
    this.#go()
  }
  get isOver() {
    return this.#over
  }
  skip() {
    if (this.#stop()) this.end()
  }
  cancel() {
    this.#stop()
  }
  #stop() {
    if (this.#over) return false
    this.#over = true
    this.#leave()
    if (!this.#inside) this.steps.return() // else the step that asked for it is still running: it is left below
    return true
  }
  #go() {
    while (!this.#over) {
      const now = engineTime()
      if (typeof this.#wait === 'number') {
        if (now < this.#due) return
      } else if (this.#wait()) this.#due = now
      else return
      this.#inside = true
      let done = true
      try {
        const step = this.steps.next()
        done = !!step.done
        if (!step.done) this.#wait = step.value
      } catch (error) {
        console.error(error)
      }
      this.#inside = false
      if (this.#over) return void this.steps.return()
      if (done) return this.skip()
      // Counted from when the last one was due: late pictures add up to nothing.
      if (typeof this.#wait === 'number') this.#due += this.#wait
    }
  }
}
