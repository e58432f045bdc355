import { Ease, Tween } from '#engine/tween'
import type { Image } from '#kit'

const MEET = 320
const SHINE = 700
/** After which they have joined and been seen. */
export const TALLY = 700
/** How far their teeth reach into each other. */
export const TEETH = 20
interface Tally {
  halfL: Image
  halfR: Image
  lightImg: Image
}
/** The halves come together, tooth by tooth, and shine; then they wait for the next code. */
export const join = ({ halfL, halfR, lightImg }: Tally) => {
  const middle = (halfL.x + halfL.width + halfR.x) / 2
  for (const [half, x] of [
    [halfL, middle - halfL.width + TEETH / 2],
    [halfR, middle - TEETH / 2],
  ] as const)
    Tween.get(half)
      .to({ x }, MEET, Ease.cubic.in)
      .wait(2 * SHINE)
      .to({ x: half.x }, MEET, Ease.cubic.out)
  Tween.get(lightImg).wait(MEET).to({ alpha: 1 }, 120).to({ alpha: 0.45 }, SHINE, Ease.sine.out).wait(SHINE).to({ alpha: 0 }, MEET)
}
