import { FederatedPointerEvent } from 'pixi.js'
import type { Display } from './display'

/** What listeners of displays are told of a finger or the mouse. */
export const TouchEvent = {
  TOUCH_BEGIN: 'pointerdown',
  TOUCH_MOVE: 'pointermove',
  TOUCH_END: 'pointerup',
  /** Begun and ended on the same display. */
  TOUCH_TAP: 'pointertap',
  TOUCH_RELEASE_OUTSIDE: 'pointerupoutside',
  TOUCH_CANCEL: 'pointercancel',
} as const

/** What reaches the stage before the display that was touched. */
export const CAPTURED = new Map<string | symbol, string>(Object.values(TouchEvent).map((type) => [type, `${type}capture`]))

/** Copy what you need: the object serves the next touch too. */
export interface TouchInfo {
  readonly type: string
  readonly stageX: number
  readonly stageY: number
  readonly target: Display
  readonly currentTarget: Display
  stopPropagation(): void
  stopImmediatePropagation(): void
}
Object.defineProperties(FederatedPointerEvent.prototype, {
  stageX: {
    get(this: FederatedPointerEvent) {
      return this.global.x
    },
  },
  stageY: {
    get(this: FederatedPointerEvent) {
      return this.global.y
    },
  },
})

/** Taps a display from code, as the guide does: at no place of the stage, and only this one hears of it. */
export const tapOn = (target: Display) => {
  const type = TouchEvent.TOUCH_TAP
  const event: TouchInfo = {
    type,
    stageX: 0,
    stageY: 0,
    target,
    currentTarget: target,
    stopPropagation() {},
    stopImmediatePropagation() {},
  }
  target.emit(type as never, event as never)
}
