import { onFrame } from './clock'
import { Display } from './display'

/** Plays on the game's clock, as long as it stands in something. Emits "complete" at the end of a play that has one. */
export abstract class Animated extends Display {
  timeScale = 1
  #playing = false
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
    this.#follow()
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
    this.#leave = runs ? onFrame((ms) => this.advance(ms * this.timeScale)) : undefined
  }
}

/** How often a play runs: 0 and -1 stand for without end. */
export const roundsOf = (times: number) => (times < 1 ? Number.POSITIVE_INFINITY : times)
