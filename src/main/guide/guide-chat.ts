import { App } from '#base'
import type { Area } from '#engine/display'
import { Component } from '#kit'
import { EffectPlayer } from '#media'
import { set } from '#set'

/** How high the hand is. */
export const HAND = 104
/** Where a control lies on the stage. */
export const placeOf = (one: Component): Area => {
  const { x, y } = one.toGlobal({ x: 0, y: 0 })
  const end = one.toGlobal({ x: one.width || 60, y: one.height || 60 })
  return { x, y, width: end.x - x, height: end.y - y }
}

/** A hand that taps. Its fingertip is its own point. */
export class GuideChat extends Component {
  /** It comes ahead of its first use: a hand that is late points at nothing. */
  private readonly film = this.ac(set(new EffectPlayer(), { isAutoPlay: false, url: 'UI1007_1' }))
  override initialize() {
    this.touch = 'none'
  }
  /** Reaches from where there is room, or from its direction in degrees, and touches only the edge: what it points at stays readable, and hears a tap right there. */
  point(parent: Component, { x, y, width, height }: Area, dir?: number) {
    const { stageWidth, stageHeight } = App.stage
    const rotation = dir ?? (y + height + HAND > stageHeight ? 180 : 0)
    const fromAbove = rotation === 180
    const middle = x + width / 2
    const inside = Math.min(12, height / 4)
    this.rotation = rotation
    parent.ac(this)
    this.position.copyFrom(parent.toLocal({ x: middle, y: fromAbove ? y + inside : y + height - inside }))
    this.scaleX = (fromAbove ? middle : stageWidth - middle) < HAND ? -1 : 1 // else it would reach over the edge
    this.film.isAutoPlay = true
    if (this.film.isLoaded && !this.film.isPlaying) this.film.play()
    return fromAbove
  }
  stop() {
    this.film.isAutoPlay = false
    this.film.stop()
    this.remove()
  }
}
