/*
 * Moves a point by a tween on its own x and y and reports each change through moveCameraCallback.
 * When the way is done, isPlayOver is set and moveCompleteCallback is called.
 */
import { Tween } from '#engine/tween'
import { set } from '#set'

interface Spot {
  x: number
  y: number
}
/** What a scene's eye follows. */
export interface ICamera extends Spot {
  isPlayOver: boolean
  moveCameraCallback?: (x: number, y: number) => void
  moveCompleteCallback?: () => void
}
const WAY = 2000

/** Lets the eye wander from one point to another; a new way replaces the former. */
export class CameraTween implements ICamera {
  x = 0
  y = 0
  source?: Spot
  target?: Spot
  isPlayOver = false
  moveCameraCallback?: ICamera['moveCameraCallback']
  moveCompleteCallback?: ICamera['moveCompleteCallback']

  setTarget(source: Spot, target: Spot) {
    // Both are kept by reference, so tweenToTarget starts from where they are when it is called.
    this.source = source
    this.target = target
  }
  tweenToTarget() {
    const { source, target } = this
    if (source && target) this.tweenToPositionFrom(source.x, source.y, target.x, target.y)
  }
  tweenToPositionFrom(x0: number, y0: number, x1: number, y1: number, ms = WAY) {
    set(this as Spot, { x: x0, y: y0 })
    this.tweenToPosition(x1, y1, ms)
  }
  tweenToPosition(x: number, y: number, ms = WAY) {
    // Two tweens on the same x and y would pull against each other.
    this.stop()
    this.isPlayOver = false
    Tween.get(this as Spot, { onChange: this.tell, onChangeObj: this })
      .to({ x, y }, ms)
      .call(() => {
        // The last position has to be told before isPlayOver is set, which silences tell. The flag
        // in turn comes before the callback, so that a new way begun there isn't muted.
        this.tell()
        this.isPlayOver = true
        this.moveCompleteCallback?.()
      })
  }
  private tell() {
    if (!this.isPlayOver) this.moveCameraCallback?.(this.x, this.y)
  }
  stop() {
    Tween.removeTweens(this)
  }
  destroy() {
    this.stop()
    this.moveCameraCallback = this.moveCompleteCallback = this.source = this.target = undefined
  }
}
