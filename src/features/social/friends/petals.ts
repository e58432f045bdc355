/*
 * Lets fourteen leaves fall in a loop over an area of given size. Where each leaf is follows from
 * the beat and its index alone, so no state is carried from one beat to the next.
 */
import { Image } from '#kit'
import { Lively } from '#main/screen/lively'
import { set } from '#set'
import './friends.pictures'

const [COUNT, FALLS] = [14, 150]
/** Blossom leaves drift down, each on its own way. */
export class Petals extends Lively {
  private readonly petals = Array.from({ length: COUNT }, () => this.ac(set(new Image('friend_json.petal'), { touch: 'none' as const })))
  constructor(width: number, height: number) {
    super()
    Object.assign(this, { width, height, touch: 'none' })
    // Places the leaves before the first beat; width and height must be set by then, as `move`
    // reads them.
    this.move(0)
  }
  override move(beat: number) {
    for (const [i, petal] of this.petals.entries()) {
      // `t` runs from 0 to 1 in 150 to 222 beats, depending on the leaf. At beat 0 leaf 7 has 7 /
      // 14 = 0.5 and starts halfway down.
      const t = (beat / (FALLS + (i % 5) * 18) + i / COUNT) % 1
      const x = ((i * 211) % this.width) - t * 150 + 22 * Math.sin(t * 11 + i)
      // The drift to the left can make `x` negative, and % keeps the sign, so the width is added
      // first.
      petal.position.set((x + this.width) % this.width, t * this.height)
      petal.rotation = t * 340 + i * 40
      // Full only between an eighth and four fifths of the way, so the jump from the bottom back
      // to the top is not seen.
      petal.alpha = Math.min(1, t * 8, (1 - t) * 5)
    }
  }
}
