import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { SoundMgr } from '#media'
import { Setup } from '#res'

/** Where both halves of the stage rest, and where they meet. */
export const STAGE = 448
export const MIDDLE = 360
/** How long a half takes to give way, and how much later those on it begin to fall. */
export const MOVE = 600
const LATER = 300
const DEEP = 1284
const FLOOR = 1000
const PACE = 1.4
export type Side = 'L' | 'R'

type Halves = { [K in `imgStage${Side}`]: Display }
/** A half gives way, and all who stand on it fall behind the panel below. */
export const drop = (ui: Halves, side: Side, figures: readonly Display[], gone: (figure: Display) => void) => {
  SoundMgr.play('fall')
  Tween.get(ui[`imgStage${side}`] as { y: number }).to({ y: DEEP + 2 * Setup.hpx }, MOVE, Ease.cubic.in)
  for (const figure of figures)
    Tween.get(figure as { y: number; alpha: number })
      .wait(LATER)
      .to({ y: FLOOR, alpha: 0 }, (FLOOR - figure.y) / PACE, Ease.sine.in)
      .call(() => gone(figure))
}
/** The next question opens: whatever has sunk comes back. */
export const rise = (ui: Halves) => {
  for (const side of ['L', 'R'] as const) {
    const half = ui[`imgStage${side}`] as { y: number }
    Tween.removeTweens(half)
    if (half.y !== STAGE) Tween.get(half).to({ y: STAGE }, MOVE, Ease.cubic.out)
  }
}
