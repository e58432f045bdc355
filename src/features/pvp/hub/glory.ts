import { Image } from '#kit'
import { set } from '#set'
import './hub.pictures'
import { Lively } from '#cells/lively'

const SIZE = 620
const SPARKS = 9
/** Light that turns slowly behind the first, and gold that rises around him. */
export class Glory extends Lively {
  private readonly rays
  private readonly sparks
  constructor(
    private readonly at: { x: number; y: number },
    private readonly size = 1,
  ) {
    super()
    this.rays = this.ac(set(new Image('arena_json.rays'), { width: SIZE, height: SIZE }))
    this.rays.pivot.set(SIZE / 2, SIZE / 2)
    this.rays.position.set(at.x, at.y)
    this.rays.scale.set(size)
    this.sparks = Array.from({ length: SPARKS }, () => this.ac(set(new Image('arena_json.ember'), { width: 26, height: 26 })))
  }
  protected override move(beat: number) {
    this.rays.rotation = (beat * 0.4 + 5) % 360
    this.rays.alpha = 0.8 + 0.15 * Math.sin(beat / 9)
    for (const [i, one] of this.sparks.entries()) {
      const t = (beat / 46 + i / SPARKS) % 1
      const side = ((i * 137) % 200) / 100 - 1
      one.position.set(this.at.x + side * 120 * this.size + Math.sin(t * 7 + i) * 12 - 13, this.at.y + (130 - t * 300) * this.size)
      one.alpha = Math.min(1, t * 5, (1 - t) * 2)
    }
  }
}
