import { getFightRes } from '#battle/battle.tables'
import { PLAYER, sideOf } from '#battle/battle-type'
import { besides, places } from '#battle/places'
import { type Figure, homeOf, takePlace } from '#battle/scene/figure'
import type { Display, Point } from '#engine/display'
import { Ease } from '#engine/tween'
import { set } from '#set'
import { GD } from '#state/constants'
import type { Field } from './field'
import type { Motion } from './strikes'

const WAY = 150
const FADE = 600
const BLOW = 400
/** A follow-up comes from nearby. */
const NEAR = 90
/** How far he leaps, from where he has come to and from his own place. */
const LEAP = 62
const STEP = 14

/** What a blow needs to know of what it brings about. */
export interface Weight {
  /** So much longer he winds up, for the clip. */
  wait: number
  /** How long all stands still where it lands. */
  hold: number
}

/** Brings fighters to whom they strike, and home. */
export class Moves {
  constructor(private readonly field: Field) {}

  /** `struck`: all whom he strikes, if copies of him do so. */
  go(motion: Motion, caster: Figure, target: Figure, weight: Weight, struck: readonly Figure[], land: () => void, isFollowUp: boolean) {
    const { position, unitId } = target.fightDataVO
    const { to } = motion
    const strike = () => this.strike(caster, target, weight, land)
    if (to === 'place') {
      caster.setEntityHeadAlpha(0.4)
      return this.strike(caster, target, weight, land, STEP)
    }
    if (motion.vanishes) return this.vanish(caster, target, strike)
    const side = sideOf(unitId)
    const middle = to === 'centre' ? places.centre(side) : to === 'column' || to === 'row' ? places[to](position, side) : target.position
    this.approach(caster, besides(middle, side), isFollowUp ? NEAR : WAY, () =>
      motion.copies && struck.length > 1 ? this.strikeAll(caster, struck, weight, land) : strike(),
    )
  }
  private hide(caster: Figure) {
    caster.showEntityHead(false)
    caster.hideBuffs()
  }
  private approach(caster: Figure, to: Point, time: number, arrive: () => void) {
    this.hide(caster)
    const { play } = this.field
    if (Math.hypot(caster.x - to.x, caster.y - to.y) < 1) return arrive()
    this.trail(caster, to)
    play.move(caster as Display).to({ x: to.x, y: to.y }, time / play.speed)
    play.after(time, () => {
      play.move(caster as Display) // ends its way: a late picture would bring him back to it
      caster.position.set(to.x, to.y)
      caster.placeSkillName()
      arrive()
    })
  }
  private vanish(caster: Figure, target: Figure, arrive: () => void) {
    const { play } = this.field
    this.hide(caster)
    play.move(caster as Display).to({ alpha: 0 }, FADE / play.speed)
    play.after(FADE, () => {
      const { x, y } = besides(target.position, sideOf(target.fightDataVO.unitId))
      play.move(caster as Display) // ends the fading
      set(caster as Display, { x, y, alpha: 1 })
      caster.placeSkillName()
      arrive()
    })
  }
  /** Winds up away from the target and leaps at it; the blow lands when the clip begins. */
  strike(caster: Figure, target: Figure, { wait: more, hold }: Weight, land: () => void, leap = LEAP) {
    const { play } = this.field
    const wait = (getFightRes(caster.rid)?.delayTime ?? BLOW) + more
    caster.hideBuffs()
    caster.setAction(GD.Atk, 1)
    const { inner } = caster as { inner?: Display }
    const [x, y] = [target.x - caster.x, target.y - caster.y]
    const far = Math.hypot(x, y) || 1
    const to = (reach: number) => ({ x: (x / far) * reach, y: (y / far) * reach })
    if (inner)
      play
        .move(inner)
        .to(to(leap > STEP ? -20 : -6), (wait * 1.6) / play.speed, Ease.cubic.out)
        .wait((wait * 0.1) / play.speed)
        .to(to(Math.min(far * 0.45, leap)), (wait * 0.3) / play.speed, Ease.cubic.in)
    play.after(2 * wait, () => {
      play.hold(hold, caster)
      land()
    })
  }
  /** Copies of him strike one target each. */
  private strikeAll(caster: Figure, struck: readonly Figure[], weight: Weight, land: () => void) {
    const { scene, casterSide } = this.field
    scene?.copyEntitys(caster, struck.length - 1)
    const copies = scene?.getCopyEntitys(casterSide === PLAYER) ?? []
    for (const [i, target] of struck.entries()) {
      const one = i ? copies[i - 1] : caster
      if (!one) continue
      const { x, y } = besides(target.position, sideOf(target.fightDataVO.unitId))
      set(one as Display, { x, y, alpha: 1, visible: true })
      one.showEntityHead(false)
      this.strike(one, target, weight, () => i === 0 && land())
    }
  }
  /** What a leap leaves behind. */
  private trail(caster: Figure, to: Point) {
    const { body } = caster as { body?: { copy(): Display } }
    const { parent } = caster
    if (!body || !parent) return
    const { play } = this.field
    for (const share of [0, 0.35, 0.7]) {
      const ghost = parent.addChildAt(body.copy(), 0)
      set(ghost, {
        x: caster.x + (to.x - caster.x) * share,
        y: caster.y + (to.y - caster.y) * share,
        alpha: 0.5 - share * 0.3,
        tint: 0x6f86a8,
      })
      play.move(ghost).to({ alpha: 0 }, 260)
      play.afterReal(270, () => ghost.destroy())
    }
  }
  /** Draws back from a leap. */
  rest(figure: Figure) {
    const { inner } = figure as { inner?: Display }
    const { play } = this.field
    if (inner) play.move(inner).to({ x: 0, y: 0 }, 120 / play.speed)
    if (figure.fightDataVO.hp > 0) figure.setAction(GD.Idle)
  }
  home(caster: Figure, vanishes: boolean, arrive: () => void) {
    const { play } = this.field
    const { x, y } = homeOf(caster.fightDataVO)
    const end = () => {
      play.move(caster as Display) // ends the fading, too
      takePlace(caster)
      caster.alpha = 1
      caster.showEntityHead(true)
      caster.showBuffs()
      arrive()
    }
    if (caster.x === x && caster.y === y) return end()
    const time = vanishes ? FADE : WAY
    play.move(caster as Display).to(vanishes ? { alpha: 0 } : { x, y }, time / play.speed)
    play.after(time, end)
  }
}
