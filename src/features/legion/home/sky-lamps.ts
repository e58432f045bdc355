import { Image } from '#kit'
import { set } from '#set'
import '#main/screen/screen.pictures'
import { Lively } from './lively'

/** Paper lamps that rise into the night, one after the other, from `foot` to beyond the upper edge. */
export class SkyLamps extends Lively {
  private readonly lamps
  constructor(
    count: number,
    private readonly foot: number,
  ) {
    super()
    this.touch = 'none'
    this.lamps = Array.from({ length: count }, () => this.ac(set(new Image('mainCity_json.skyLamp'), { width: 30, height: 40 })))
    this.move(0)
  }
  override move(beat: number) {
    for (const [i, one] of this.lamps.entries()) {
      const t = (beat / 520 + i / this.lamps.length) % 1
      one.position.set(60 + ((i * 257) % 620) + Math.sin(t * 9 + i) * 16, this.foot - t * (this.foot + 160))
      one.scale.set(0.95 - t * 0.5)
      one.alpha = Math.min(1, t * 10, (1 - t) * 5)
    }
  }
}
