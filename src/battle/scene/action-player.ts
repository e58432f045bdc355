import { App, type IDestory } from '#base'
import type { Display } from '#engine/display'
import { BasePlayer } from '#media'
import { PlayerUitl } from './player-utils'

const IDLE = 'idle'

/** Whatever shows somebody in an action and a direction. */
export interface IActPlayer {
  changeActionAndDirection(action: number | string, dir: number, times?: number, jumpFrame?: number, sFrame?: number): void
  changeAction(action: number | string): void
  changeDirection(dir: number): void
}

/** A figure's body: shows its model in the present action and direction. */
export class ActionPlayer extends BasePlayer implements IActPlayer, IDestory {
  $nowAction = IDLE
  /** Whither its sheet looks, and whither it was turned: sheets know two directions, and their mirrored ones. */
  $direction = 0
  $trueDirection = 0
  /** What played last. */
  lastAction = ''
  lastLoadUrl = ''
  scal = 1
  /** Whose body it is. */
  role?: Display
  setRole(role: Display) {
    this.role = role
  }

  override initUrl() {
    this.loadUrl = this.url && PlayerUitl.getPlayerUrl(this.url, this.$nowAction, this.$direction)
  }
  override load() {
    const shown = this.renderable && !!this.sheet && this.lastLoadUrl.includes(`/${this.url}_`)
    super.load()
    if (shown) this.renderable = true // the former action stays until the next one has come
  }
  private soon() {
    App.render.callLater(this.load, this)
  }
  changeActionAndDirection(action: number | string, dir: number, times = -1, jumpFrame = -1, sFrame = 0) {
    this.$times = times
    this.jumpFrame = jumpFrame
    this.sFrame = sFrame
    this.initAction(action)
    this.changeDirection(dir)
  }
  changeAction(action: number | string) {
    if (action === -1) return
    this.initAction(action)
    this.soon()
  }
  initAction(action: number | string) {
    this.$nowAction = typeof action === 'number' ? PlayerUitl.getActionStr(action) : action
  }
  initDirection(dir: number) {
    const folded = PlayerUitl.getDirection(dir)
    this.$trueDirection = dir
    this.$direction = folded.dir
    this.scaleY = this.scal
    if (!PlayerUitl.rightRid.includes(this.url)) this.scaleX = this.scal * folded.scale
  }
  changeDirection(dir: number) {
    if (dir === -1) return
    this.initDirection(dir)
    this.soon()
  }
  /** Standing never ends. */
  override play(times = -1) {
    super.play(this.$nowAction === IDLE ? -1 : times)
    this.lastAction = this.$nowAction
    this.lastLoadUrl = this.loadUrl
  }
}

/** A figure's film by its whole address. */
export class RoleEffectByResPlayer extends BasePlayer {
  override initUrl() {
    this.loadUrl = this.url
  }
}
