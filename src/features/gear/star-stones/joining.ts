import { flash } from '#cells/films'
import { Ease, Tween } from '#engine/tween'
import type { Box, Component } from '#kit'
import { set } from '#set'

interface Point {
  x: number
  y: number
}
const FLIGHT = 420
const LIGHT = 420

/** Stones leave their places, meet in the middle and burst into light. Returns its stop. */
export const join = (stones: readonly (readonly [Component, Point])[], middle: Point, light: Box, end: () => void) => {
  for (const [i, [stone, from]] of stones.entries()) {
    Tween.removeTweens(stone)
    set(stone, { ...from, alpha: 1, visible: true })
    Tween.get(stone)
      .wait(40 * i)
      .to({ ...middle }, FLIGHT, Ease.cubic.in)
      .to({ alpha: 0 }, 80)
  }
  Tween.get(light)
    .wait(FLIGHT + 40 * stones.length)
    .call(() => flash(light, 'UI2007_1', { scale: 1.4 }))
    .wait(LIGHT)
    .call(end)
  return () => {
    Tween.removeTweens(light)
    for (const [stone] of stones) {
      Tween.removeTweens(stone)
      stone.visible = false
    }
  }
}
