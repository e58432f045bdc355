import { Box } from '#kit'
import { onBeat } from '#main/screen/beat'

/** Part of a land that moves, as the town does, while somebody looks. It answers no touches. */
export abstract class Living extends Box {
  #stop = () => {}
  override initialize() {
    this.touch = 'none'
  }
  protected abstract move(beat: number): void
  live(on: boolean) {
    this.#stop()
    this.#stop = on ? onBeat((beat) => this.move(beat)) : () => {}
  }
  override onDestroy() {
    this.live(false)
  }
}
