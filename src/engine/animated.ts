import { onFrame } from './clock'
import { Display } from './display'

/** Plays on the game's clock, as long as it stands in something. Emits "complete" at the end of a play that has one. */
export abstract class Animated extends Display {
  timeScale = 1
  #playing = false
  #held = 0
  #leave?: () => void
  constructor() {
    super()
    this.touch = 'none'
    this.on('added', this.#follow)
    this.on('removed', this.#follow)
  }
  abstract advance(ms: number): void
  get isPlaying() {
    return this.#playing
  }
  protected set playing(value: boolean) {
    this.#playing = value
    this.#held = 0
    this.#follow()
  }
  /** Time stands still for it so long, and then goes on; 0 or another play ends that. */
  hold(ms: number) {
    this.#held = ms
  }
  stop() {
    this.playing = false
  }
  protected complete() {
    this.stop() // first, since a listener may start the next play
    this.emit('complete' as never)
  }
  #follow() {
    const runs = this.#playing && !!this.parent
    if (runs === !!this.#leave) return
    this.#leave?.()
    this.#leave = runs ? onFrame((ms) => this.#pass(ms)) : undefined
  }
  #pass(ms: number) {
    const rest = ms - this.#held
    this.#held = Math.max(0, -rest)
    if (rest > 0) this.advance(rest * this.timeScale)
  }
}

/** How often a play runs: 0 and -1 stand for without end. */
export const roundsOf = (times: number) => (times < 1 ? Number.POSITIVE_INFINITY : times)
