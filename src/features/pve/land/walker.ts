import { RoleEntity } from '#battle/scene/game-entity'
import { RunPathAction } from '#battle/scene/walks'
import { Box } from '#kit'
import { GD } from '#state/constants'

export type Point = readonly [x: number, y: number]

/** A figure that goes along a road, and stands where it ends. */
export class Walker extends Box {
  private readonly figure = this.addChild(new RoleEntity())
  private readonly way = new RunPathAction()
  constructor(key: string, size = 0.8) {
    super()
    this.touch = 'none'
    this.figure.scal = size
    this.figure.showShadow(true)
    this.figure.setEntityInfo({ key, isUI: true })
    this.figure.changeActionAndDirection(GD.Idle, GD.ES)
  }
  stand([x, y]: Point) {
    this.way.clear()
    this.position.set(x, y)
    this.setAction(GD.Idle)
  }
  /** From where it is, so many points in a second. A new way replaces the former. */
  go(way: readonly Point[], pace = 190, done?: () => void) {
    this.way.setData(this, way, done)
    this.way.speed = pace
    this.way.run()
  }
  setAction(action: number) {
    this.figure.setAction(action)
  }
  /** Its face is always seen. */
  setDir(direction: number) {
    this.figure.setDir(direction === GD.SW || direction === GD.WN ? GD.SW : GD.ES)
  }
  override onDestroy() {
    this.way.clear()
  }
}
