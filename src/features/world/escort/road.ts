import { ownedBy } from '#cells/motion'
import { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { Image } from '#kit'
import { set } from '#set'

export const HIGH = 1280
export const WIDE = 960
/** Milliseconds in which a piece of the road passes. */
const PASSES = 40_000

/** The road comes towards the player without an end, so that carts which stand still seem to drive away from him. */
export class Road extends Display {
  readonly pieces = [0, 1].map(() => this.addChild(set(new Image('escort/bg/road.jpg'), { width: WIDE, height: HIGH, touch: 'none' })))
  private readonly at = ownedBy(this, { way: 0 })
  constructor() {
    super()
    this.touch = 'none'
    this.show()
    Tween.get(this.at, { loop: true, onChange: () => this.show() })
      .set({ way: 0 })
      .to({ way: 1 }, PASSES)
  }
  private show() {
    for (const [i, one] of this.pieces.entries()) one.y = (this.at.way - i) * HIGH
  }
}

/** A cart jolts over the stones and leaves dust behind. */
export const jolt = (car: Image, dust: Image, beat: number) => {
  Tween.get(car, { loop: true })
    .wait(beat)
    .to({ y: -3 }, 90)
    .to({ y: 0 }, 110)
    .wait(160 + beat)
  Tween.get(dust, { loop: true })
    .set({ y: 158, alpha: 0.9, scaleX: 0.7 })
    .to({ y: 186, alpha: 0, scaleX: 1.3 }, 620 + beat)
}
