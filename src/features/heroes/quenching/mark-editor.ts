import { App } from '#base'
import type { Point } from '#engine/display'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import type { Component } from '#kit'

/** For developers: marks follow the finger, and once it lifts the console says where they all lie, as the table has it. */
export const editMarks = (marks: readonly Component[], from: readonly Point[], place: (points: readonly Point[]) => void) => {
  const points = from.map(({ x, y }) => ({ x, y }))
  for (const [i, mark] of marks.entries()) {
    const pull = ({ stageX, stageY }: TouchInfo) => {
      const { x, y } = mark.parent!.toLocal({ x: stageX, y: stageY })
      points[i] = { x: Math.round(x), y: Math.round(y) }
      place(points)
    }
    const stop = () => {
      App.stage.off(TouchEvent.TOUCH_MOVE, pull)
      App.stage.off(TouchEvent.TOUCH_END, drop)
    }
    const drop = () => {
      stop()
      for (const [n, { x, y }] of points.entries()) console.log(`cell${n + 1}坐标为: x:${x} y:${y}`)
    }
    mark.touch = 'self'
    mark.on(TouchEvent.TOUCH_BEGIN, () => {
      App.stage.on(TouchEvent.TOUCH_MOVE, pull)
      App.stage.on(TouchEvent.TOUCH_END, drop)
    })
    mark.once('destroyed', stop)
  }
}
