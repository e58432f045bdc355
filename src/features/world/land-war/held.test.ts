/*
 * Checks followFinger with time passed by hand: a touch of 100 ms moves nothing, one of 400 ms
 * moves the city until it is let go.
 */
import { expect, test } from 'vitest'
import { App, pass } from '#base'
import { Display } from '#engine/display'
import { CAPTURED, TouchEvent } from '#engine/touch'
import { followFinger } from './held'

test('what is held for a moment follows the finger, until it is let go or the map is no longer laid out', () => {
  const map = new Display()
  const city = map.addChild(new Display())
  let isOn = true
  followFinger(city, { x: 10, y: 20 }, { isOn: () => isOn })
  const move = (stageX: number) => {
    App.stage.emit(CAPTURED.get(TouchEvent.TOUCH_MOVE)!, { stageX, stageY: 100 } as never)
    return [city.x, city.y]
  }
  const press = (ms: number) => {
    city.emit(TouchEvent.TOUCH_BEGIN, {} as never)
    pass(ms)
  }
  press(100)
  expect(move(50)).toEqual([0, 0])
  press(400)
  // The finger at 50, 100 less the middle of 10, 20 gives 40, 80.
  expect(move(50)).toEqual([40, 80])
  App.stage.emit(CAPTURED.get(TouchEvent.TOUCH_END)!, {} as never)
  expect(move(90)).toEqual([40, 80])
  // isOn is asked when a touch begins, so this must come before the next press.
  isOn = false
  press(400)
  expect(move(90)).toEqual([40, 80])
})
