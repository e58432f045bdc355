import { App } from '#base'
import { Ease, Tween } from '#engine/tween'
import { Light } from '#features/recruit/card-table/light'
import type { Box } from '#kit'
import '#features/recruit/card-table/card-table.pictures'

const EVERY = 700
const COMES = 1500
const RISES = 13_000
/** How far from the middle they may set out. */
const ASIDE = 320

/** Small lanterns rise behind whoever greets, until they are too far away to be seen. Returns what ends it. */
export const lanterns = (sky: Box) => {
  const rise = () => {
    if (sky.destroyed) return App.timer.clearTimer(timer)
    const { width, height } = sky
    const one = sky.addChild(new Light('draw_json.lantern', 44))
    const aside = ASIDE * (2 * Math.random() - 1)
    one.blendMode = 'normal'
    one.position.set(width / 2 + aside, height)
    one.alpha = 0
    Tween.get(one)
      .to({ alpha: 0.8, y: height - 60 }, COMES)
      .to({ x: width / 2 + aside / 3, y: 0, size: 0 }, RISES, Ease.sine.in)
      .call(() => one.destroy())
  }
  const timer = App.timer.doLoop(EVERY, rise)
  return () => {
    App.timer.clearTimer(timer)
    for (const one of sky.removeChildren()) one.destroy()
  }
}
