import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'

const WAIT = 300
const OPENS = 900
const AJAR = 0.14
/** Both leaves turn on their hinges, at the outer edges, until what lies behind them is seen. */
export const openGate = (left: Display, right: Display) => {
  right.x += right.width
  right.scaleX = -1
  for (const [leaf, side] of [
    [left, 1],
    [right, -1],
  ] as const)
    Tween.get(leaf)
      .wait(WAIT)
      .to({ scaleX: side * AJAR }, OPENS, Ease.cubic.inOut)
}
