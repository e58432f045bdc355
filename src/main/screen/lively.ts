import { Box } from '#kit'
import { onBeat } from './beat'

/** What moves by itself while somebody looks. */
export abstract class Lively extends Box {
  private stop = () => {}
  live(on: boolean) {
    this.stop()
    this.stop = on ? onBeat((beat) => this.move(beat)) : () => {}
  }
  override onDestroy() {
    this.live(false)
  }
  /** One step; whatever consists of several moves them all. */
  abstract move(beat: number): void
}
