import { RoleEntity } from '#battle/scene/game-entity'
import { Tween } from '#engine/tween'
import { Box } from '#kit'
import { GD } from '#state/constants'

export type Point = readonly [x: number, y: number]

/** A figure that goes along a road, and stands where it ends. */
export class Walker extends Box {
  private readonly figure = this.addChild(new RoleEntity())
  constructor(key: string, size = 0.8) {
    super()
    this.touch = 'none'
    this.figure.scal = size
    this.figure.showShadow(true)
    this.figure.setEntityInfo({ key, isUI: true })
    this.figure.changeActionAndDirection(GD.Idle, GD.ES)
  }
  stand([x, y]: Point) {
    Tween.removeTweens(this)
    this.position.set(x, y)
    this.figure.changeActionAndDirection(GD.Idle, this.figure.direction)
  }
  /** From where it is, so many points in a second. A new way replaces the former. */
  go(way: readonly Point[], pace = 190, done?: () => void) {
    Tween.removeTweens(this)
    const tween = Tween.get(this as Box)
    let from: Point = [this.x, this.y]
    for (const to of way) {
      const look = to[0] < from[0] ? GD.SW : GD.ES
      tween.call(() => this.figure.changeActionAndDirection(GD.Run, look))
      tween.to({ x: to[0], y: to[1] }, (Math.hypot(to[0] - from[0], to[1] - from[1]) / pace) * 1000)
      from = to
    }
    tween.call(() => {
      this.figure.changeActionAndDirection(GD.Idle, this.figure.direction)
      done?.()
    })
  }
  override onDestroy() {
    Tween.removeTweens(this)
  }
}
