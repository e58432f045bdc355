import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'

const WIDE = 5
const SWINGS = 6
const BEAT = 330
/** Scrolls that have just been hung up swing from their nails, one after the other, and come to rest. */
export const hang = (scrolls: readonly Display[]) => {
  for (const [i, one] of scrolls.entries()) {
    const half = one.width / 2
    one.x += half - one.pivot.x
    one.pivot.x = half
    const swing = Tween.get(one).wait(i * 90)
    for (let n = 0; n < SWINGS; n++) swing.to({ rotation: (n % 2 ? -WIDE : WIDE) * (1 - n / (SWINGS - 1)) }, BEAT, Ease.sine.inOut)
  }
}
