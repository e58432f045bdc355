import { Image } from '#kit'
import { set } from '#set'
import '#main/screen/screen.pictures'
import { Lively } from './lively'

const PUFFS = 3
/** Smoke or steam that rises from one place. */
export class Smoke extends Lively {
  private readonly puffs = Array.from({ length: PUFFS }, () => this.ac(set(new Image('mainCity_json.puff'), { width: 64, height: 48 })))
  constructor(
    private readonly foot: { x: number; y: number },
    private readonly dense = 0.45,
    tint = 0xffffff,
  ) {
    super()
    this.touch = 'none'
    for (const puff of this.puffs) puff.tint = tint
    this.move(0)
  }
  override move(beat: number) {
    for (const [i, puff] of this.puffs.entries()) {
      const t = (beat / 40 + i / PUFFS) % 1
      puff.position.set(this.foot.x - 32 * (0.5 + t) + t * 30, this.foot.y - t * 130)
      puff.scale.set(0.5 + t)
      puff.alpha = Math.min(1, t * 5) * (1 - t) * this.dense
    }
  }
}
