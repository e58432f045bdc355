import { Ease, Tween } from '#engine/tween'
import type { Component } from '#kit'

const OPENS = 260
const FOLDED = 0.16
/** A letter unfolds downwards from its seal; what is written shows once the paper lies flat. */
export const unfold = ({ paperBox, wordBox }: { paperBox: Component; wordBox: Component }) => {
  paperBox.scale.y = FOLDED
  wordBox.alpha = 0
  Tween.get(paperBox.scale).to({ y: 1 }, OPENS, Ease.cubic.out)
  Tween.get(wordBox)
    .wait(OPENS * 0.7)
    .to({ alpha: 1 }, OPENS * 0.6)
}
