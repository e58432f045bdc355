import { App, MathUtils } from '#base'
import type { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { mvc } from '#mvc'
import { GD } from '#state/constants'
import { SceneUtil } from './scene-util'

declare module '#names' {
  interface Notices {
    /** One leg of a way is done. */
    MOVE_NODE_FINISH: []
    /** Who takes part in the idle fight is on his way. */
    MOVE_NODE_FINISH2: [figure: Display]
  }
}
/** Whoever can look and move in several ways. */
interface Mover {
  setAction(action: number): void
  setDir(direction: number): void
}
export interface Walking extends Mover, Display {
  /** In points a step. */
  speed: number
  action: number
  isHook: number
  stopRun(isThere?: boolean): void
}
/** Figures that walk as one, by the point between them. */
export interface Group extends Mover {
  entityGroupx: number
  entityGroupy: number
  updatePos(x: number, y: number): void
}
const STEP = 33
const TELLS_EVERY = 5

/** Walks to a point, or after a figure that may move itself. A group stays at its goal until it is stopped. */
export class RunAction {
  /** 0: runs; else flees. */
  type = 0
  private entity?: Walking
  private toTarget?: Display
  private goal = { x: -1, y: -1 }
  private group?: Group
  private callBack?: () => void
  private angle = -1
  private step = 0
  private timerId = -1

  get isOver() {
    return this.timerId < 0
  }
  setData(
    entity: Walking,
    toTarget?: Display,
    x = -1,
    y = -1,
    group?: Group,
    isGroup = false,
    callBack?: (param: never) => void,
    owner?: unknown,
    param?: unknown,
  ) {
    this.clear()
    this.entity = entity
    this.toTarget = toTarget
    this.goal = { x, y }
    this.group = isGroup ? group : undefined
    this.callBack = callBack && (() => callBack.call(owner, param as never))
  }
  run() {
    const { entity, group } = this
    if (!entity) return
    this.angle = -1
    this.step = 0
    if (!group && entity.action === GD.Dead) return this.end()
    this.timerId = App.tick.doLoop(STEP, this.onTick, this, null, this.timerId)
    const mover = group ?? entity
    mover.setAction(this.type ? GD.Esc : GD.Run)
  }
  private onTick() {
    const { entity, group, toTarget, step } = this
    if (!entity || entity.destroyed || toTarget?.destroyed) return this.clear()
    if (!group && entity.action === GD.Dead) return this.stopRun()
    const { x, y } = toTarget ?? this.goal
    const at = group ? { x: group.entityGroupx, y: group.entityGroupy } : entity
    const far = MathUtils.distance(at.x, at.y, x, y)
    if (!far) {
      if (group) return
      entity.stopRun(true)
      return this.stopRun()
    }
    const angle = Math.floor(SceneUtil.getAngleByPoint(at.x, at.y, x, y))
    if (angle !== this.angle) {
      const mover = group ?? entity
      mover.setDir(SceneUtil.getDirByAngle(angle))
    }
    this.angle = angle
    const share = Math.min(1, entity.speed / far)
    const to = share < 1 ? { x: at.x + (x - at.x) * share, y: at.y + (y - at.y) * share } : { x, y }
    if (group) group.updatePos(to.x, to.y)
    else entity.position.set(to.x, to.y)
    if (entity.isHook && step % TELLS_EVERY === 0) mvc.send('MOVE_NODE_FINISH2', entity)
    this.step++
  }
  private end() {
    App.tick.clearTimer(this.timerId)
    this.timerId = -1
  }
  /** Tells whoever waits for it. */
  stopRun() {
    const { callBack } = this
    this.end()
    this.callBack = this.group = undefined
    callBack?.()
  }
  clear() {
    this.end()
    this.entity = this.toTarget = this.group = this.callBack = undefined
  }
}

type Spot = readonly [x: number, y: number]
/** Goes along a way, from where it is, and stands at its end. */
export class RunPathAction {
  /** In points a second. */
  speed = 200
  private entity?: Mover & Display
  private paths: readonly Spot[] = []
  private callBack?: () => void

  setData(entity: Mover & Display, paths: readonly Spot[], callBack?: () => void) {
    this.clear()
    this.entity = entity
    this.paths = paths
    this.callBack = callBack
  }
  run() {
    const { entity } = this
    if (!entity) return
    Tween.removeTweens(entity)
    const tween = Tween.get(entity as Display)
    let from: Spot = [entity.x, entity.y]
    for (const to of this.paths) {
      const direction = SceneUtil.getDirByParam(...from, ...to)
      tween
        .call(() => {
          entity.setDir(direction)
          entity.setAction(GD.Run)
        })
        .to({ x: to[0], y: to[1] }, (MathUtils.distance(...from, ...to) / this.speed) * 1000)
        .call(() => mvc.send('MOVE_NODE_FINISH'))
      from = to
    }
    tween.call(() => this.stopRun())
  }
  /** Stands where it is, and tells whoever waits for it. */
  stopRun() {
    const { entity, callBack } = this
    this.clear()
    entity?.setAction(GD.Idle)
    callBack?.()
  }
  clear() {
    if (this.entity) Tween.removeTweens(this.entity)
    this.entity = this.callBack = undefined
  }
}
