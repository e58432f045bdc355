import { App, RandomUtils } from '#base'
import { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { EffectPlayer } from '#media'
import { GD } from '#state/constants'
import { Session } from '#state/session'
import type { Unit } from './scene'
import { SceneUtil } from './scene-util'

export interface EffectInfo {
  /** A film, or several that follow each other. */
  effurl: string | readonly string[]
  skillTab?: {
    /** 1: falls on whom it strikes; 2: flies there; else it is there. */
    moveType?: number
    /** In a bow. */
    isCurve?: boolean
    // How the film is turned, the first of them that is set.
    isMirr?: boolean
    isChangeScale?: boolean
    isRotation?: boolean
  }
}
export interface AttackVo {
  fromRole: Display
  toRole: Display
}
/** Above whom it strikes, and above who strikes. */
const HEIGHT = 200
const HAND = 20
const FALL = 250
const CURVE = 800
/** In points a millisecond. */
const PACE = 0.4

/** The film of a blow on a scene: where it strikes, or on its way there. */
export class EffectUtil extends Display implements Unit {
  id = ''
  layer: string = GD.EFFECT_LAYER
  effectInfo: EffectInfo = { effurl: '' }
  fromEntity?: Display
  toEntity?: Display
  protected effectPlayer?: EffectPlayer
  private done?: () => void
  /** From the beginning of the blow until its film is over. */
  protected lasts = 900

  /** It lives until its film is over, and has landed before. `ms`: how long it is on its way. */
  setAttackVo({ fromRole, toRole }: AttackVo, done?: () => void, ms?: number) {
    const { effurl, skillTab: { moveType = 0, isCurve = false } = {} } = this.effectInfo
    this.fromEntity = fromRole
    this.toEntity = toRole
    this.done = done
    this.setEffectUrl([effurl].flat()[0] ?? '')
    this.setTargetXy()
    this.changeActionAndDirection()
    const { x, y } = toRole
    const far = Math.hypot(x - this.x, y - this.y)
    const way = isCurve ? { factor: 1 } : { x, y }
    const time = moveType ? (ms ?? (isCurve ? CURVE : moveType === 1 ? FALL : Math.floor(far / PACE))) : 0
    const course = Tween.get(this as EffectUtil)
    if (moveType) course.to(way, time).call(this.onTweenComplete, this)
    else this.onTweenComplete()
    course.wait(Math.max(0, this.lasts - time)).call(this.destroy, this)
  }
  setEffectUrl(name: string, times = 1) {
    this.initPlayer(times)
    this.effectPlayer!.url = name
  }
  initPlayer(times = 1) {
    this.effectPlayer ??= this.addChild(new EffectPlayer(times))
  }
  setTargetXy() {
    const { fromEntity: from, toEntity: to, effectInfo } = this
    if (!from || !to) return
    const { moveType = 0 } = effectInfo.skillTab ?? {}
    if (moveType === 2) this.position.set(from.x, from.y - HAND)
    else this.position.set(to.x, to.y - (moveType === 1 ? HEIGHT : 0))
  }
  changeActionAndDirection() {
    const { fromEntity: from, toEntity: to, effectPlayer, effectInfo } = this
    const { isMirr, isChangeScale, isRotation } = effectInfo.skillTab ?? {}
    if (!from || !to || !effectPlayer) return
    const direction = SceneUtil.getDirByParam(from.x, from.y, to.x, to.y)
    if (isMirr) effectPlayer.scaleY = -1
    else if (isChangeScale)
      effectPlayer.scale.set(
        direction === GD.SW || direction === GD.WN ? -1 : 1, // films look down to the right
        direction === GD.NE || direction === GD.WN ? -1 : 1,
      )
    else if (isRotation) this.head(from, to)
  }
  /** Films that fly are painted pointing up. */
  private head(from: { x: number; y: number }, to: { x: number; y: number }) {
    this.effectPlayer!.rotation = SceneUtil.getAngleByPoint(from.x, from.y, to.x, to.y) + 90
  }
  /** How much of its bow is behind it, up to 1. */
  get factor() {
    return 0
  }
  set factor(share: number) {
    const { fromEntity: from, toEntity: to } = this
    if (!from || !to || from.destroyed || to.destroyed) return // somebody has left the scene meanwhile
    const top = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 - Math.abs(to.x - from.x) }
    const rest = 1 - share
    const at = (side: 'x' | 'y') => rest * rest * from[side] + 2 * rest * share * top[side] + share * share * to[side]
    const next = { x: at('x'), y: at('y') }
    if (next.x !== this.x || next.y !== this.y) this.head(this, next)
    this.position.set(next.x, next.y)
  }
  onTweenComplete() {
    const { done } = this
    this.done = undefined
    done?.()
  }
  override destroy() {
    if (this.destroyed) return
    if (this.id) Session.getInstance().currentScene?.removeUnitById(this.id)
    super.destroy()
  }
}

/** The same film over each foe who stands on the scene, a little after one another; further films then over them all. */
export class EffectScreen extends EffectUtil {
  private readonly effectPlayers: EffectPlayer[] = []
  private timerIdArr: number[] = []
  private currNum = 0
  private completeTimer = -1
  private index = 0
  private url = ''
  /** Its last film ends it. */
  protected override lasts = Number.POSITIVE_INFINITY

  override setEffectUrl(url: string) {
    this.url = url
    this.stopTimers()
    if (this.index) for (let i = 0; i < this.currNum; i++) this.delayBegin(i)
    else this.begin()
    this.completeTimer = App.timer.doOnce(700, this.playComplete, this)
  }
  private begin() {
    const foes = Session.getInstance().currentScene?.getAllMonster() ?? []
    const standing = foes.filter(({ dieState }) => !dieState)
    let delay = 0
    for (const [i, { x, y }] of standing.entries()) {
      this.effectPlayers[i] ??= this.addChild(new EffectPlayer(1))
      this.effectPlayers[i].position.set(x, y)
      delay += RandomUtils.randomInt(50, 100)
      this.timerIdArr.push(App.timer.doOnce(delay, this.delayBegin, this, [i]))
    }
    this.currNum = standing.length
  }
  delayBegin(i: number) {
    const player = this.effectPlayers[i]!
    if (player.url === this.url) player.play(1)
    else player.url = this.url
  }
  override setTargetXy() {}
  playComplete() {
    const next = [this.effectInfo.effurl].flat()[++this.index]
    if (next) this.setEffectUrl(next)
    else this.destroy()
  }
  private stopTimers() {
    for (const timer of [...this.timerIdArr, this.completeTimer]) App.timer.clearTimer(timer)
    this.timerIdArr = []
  }
  override destroy() {
    this.stopTimers()
    super.destroy()
  }
}
