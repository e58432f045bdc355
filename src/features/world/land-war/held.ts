/*
 * Lets an object be dragged after a long press: a touch starts a timer, the timer starts the
 * following, and drop ends both.
 */
import { App } from '#base'
import type { Display } from '#engine/display'
import { TouchEvent, type TouchInfo } from '#engine/touch'

const HOLD = 300
/** Held for a moment, it goes where the finger goes, `middle` under it. */
export const followFinger = (
  one: Display,
  middle: { x: number; y: number },
  { hears = one, isOn = () => true }: { hears?: Display; isOn?: () => boolean } = {},
) => {
  let timer = -1
  const pull = ({ stageX, stageY }: TouchInfo) => {
    // Needs a parent, in whose coordinates the position is counted.
    const { x, y } = one.parent!.toLocal({ x: stageX, y: stageY })
    one.position.set(Math.floor(x - middle.x), Math.floor(y - middle.y))
  }
  const drop = () => {
    App.timer.clearTimer(timer)
    App.stage.off(TouchEvent.TOUCH_MOVE, pull)
    App.stage.off(TouchEvent.TOUCH_END, drop)
  }
  hears.on(TouchEvent.TOUCH_BEGIN, () => {
    // A touch whose end was never heard would otherwise leave its timer or listener running beside
    // the new one.
    drop()
    if (!isOn()) return
    timer = App.timer.doOnce(HOLD, () => App.stage.on(TouchEvent.TOUCH_MOVE, pull))
    App.stage.on(TouchEvent.TOUCH_END, drop)
  })
  // The listeners sit on the stage and would outlive the object.
  one.once('destroyed', drop)
}
