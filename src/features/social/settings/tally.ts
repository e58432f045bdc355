import { Ease, Tween } from '#engine/tween'
import type { Image } from '#kit'

const [MEET, SHINE] = [320, 700]
/** After which they have joined and been seen. */
export const TALLY = 700
/** How far their teeth reach into each other. */
export const TEETH = 20
interface Tally {
  halfL: Image
  halfR: Image
  lightImg: Image
}
/** The halves come together, tooth by tooth, and shine. */
export const join = ({ halfL, halfR, lightImg }: Tally) => {
  const middle = (halfL.x + halfL.width + halfR.x) / 2
  Tween.get(halfL).to({ x: middle - halfL.width + TEETH / 2 }, MEET, Ease.cubic.in)
  Tween.get(halfR).to({ x: middle - TEETH / 2 }, MEET, Ease.cubic.in)
  Tween.get(lightImg).wait(MEET).to({ alpha: 1 }, 120).to({ alpha: 0.45 }, SHINE, Ease.sine.out)
}
