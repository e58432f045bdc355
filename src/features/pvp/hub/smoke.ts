import { Image } from '#kit'
import { set } from '#set'
import '#main/screen/screen.pictures'
import { Lively } from './lively'

const PUFFS = 3
/** Incense that rises from one place. */
export class Smoke extends Lively {
  private readonly puffs = Array.from({ length: PUFFS }, () => this.ac(set(new Image('mainCity_json.puff'), { width: 64, height: 48 })))
  constructor(private readonly foot: { x: number; y: number }) {
    super()
    this.touch = 'none'
    this.move(0)
  }
  override move(beat: number) {
    for (const [i, puff] of this.puffs.entries()) {
      const t = (beat / 40 + i / PUFFS) % 1
      puff.position.set(this.foot.x - 32 * (0.5 + t) + Math.sin(t * 6) * 12, this.foot.y - t * 150)
      puff.scale.set(0.5 + t * 0.8)
      puff.alpha = Math.min(1, t * 5) * (1 - t) * 0.6
    }
  }
}
