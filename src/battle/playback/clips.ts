import { type FightResRow, getFightRes } from '#battle/battle.tables'
import { ENEMY, PLAYER, type Side, sideOf } from '#battle/battle-type'
import { BuffEvent, type EffectResult, Hit } from '#battle/events'
import { places } from '#battle/places'
import type { Figure } from '#battle/scene/figure'
import type { Display, Point } from '#engine/display'
import type { BattleNewEffectRidInfo } from './effect-data'
import { BattleEffectPlayer } from './effect-player'
import type { Field } from './field'
import { type Way, wayOf } from './strikes'

const HIGH = { rise: 600, from: 500, to: 190 }
const SPEED = { straight: 800, up: 500, down: 400 }
/** So much further than its targets stand what flies through them. */
const BEYOND = 200
const ON_IT = { x: 0, y: 0 }

/** Where a row moves a clip, seen from a side; of a flight, its start or its end. */
const getPosOffSet = (row: FightResRow | undefined, side: Side, flight?: 1 | 2) =>
  row?.posOffset?.find((one) => one.location === (side === PLAYER ? 2 : 1) && (!flight || one.flight === flight))

interface Flight {
  points?: boolean
  speed?: number
  /** Where on its way it strikes, as a share; it flies on to its end. */
  strikes?: number
}

/** Shows the clips of effects where their ways say. */
export class Clips {
  constructor(private readonly field: Field) {}

  /** `struck`: it may bring about what it does; at once for what doesn't fly. */
  show({ resName: name, tab }: BattleNewEffectRidInfo, result: EffectResult, struck: () => void) {
    const target = this.field.front(result)
    const way = wayOf(tab)
    if (!target) return struck()
    if (way.flies) return this[way.flies](name, result, target, way, struck)
    this.lie(name, result, target, way, tab?.hit ?? 0)
    struck()
  }
  private lie(name: string, result: EffectResult, target: Figure, { lies }: Way, hit: number) {
    const { scene, caster } = this.field
    const { position, unitId } = target.fightDataVO
    const side = sideOf(unitId)
    if (!lies || !scene) return
    if (lies === 'targets') return this.onTargets(name, result, hit)
    if (lies === 'front') return void this.put(name, target, ON_IT, side)
    if (lies === 'caster') return void (caster && this.put(name, caster, ON_IT, side))
    const at = lies === 'rows' ? this.field.rows(result) : [lies === 'centre' ? places.centre(side) : places[lies](position, side)]
    for (const one of at) this.put(name, scene.rootUpContainer, one, side)
  }
  private onTargets(name: string, { events }: EffectResult, hit: number) {
    const shown = new Set<Figure>()
    const isBlow = this.field.struck({ events } as EffectResult).length > 0
    for (const { type, unitId, extra } of events) {
      const figure = this.field.figure(unitId)
      const isFor = type !== BuffEvent.RESIST_BUFF && (hit === 0 || type !== BuffEvent.ADDBUFF || !isBlow)
      if (!figure || !isFor || shown.has(figure) || extra === Hit.quiet) continue
      shown.add(figure)
      this.put(name, figure, ON_IT, sideOf(unitId))
    }
  }

  // ---- What flies

  private get start(): Point {
    const { caster, casterSide } = this.field
    return caster?.position ?? places.centre(casterSide)
  }
  /** Arrows and the like, one for each target; the first that arrives leads on. */
  private at(name: string, result: EffectResult, _target: Figure, { points }: Way, struck: () => void) {
    const all = this.field.struck(result)
    if (!all.length) return struck()
    for (const [i, one] of all.entries())
      this.fly(name, this.start, one.position, sideOf(one.fightDataVO.unitId), i ? undefined : struck, { points })
  }
  /** Through all who stand in a line, and on. It strikes as it reaches the first of them. */
  private through(name: string, _result: EffectResult, target: Figure, { points }: Way, struck: () => void) {
    const { position, unitId } = target.fightDataVO
    const side = sideOf(unitId)
    const { start } = this
    const to = places.column(position, side)
    const far = Math.hypot(to.x - start.x, to.y - start.y) || 1
    const all = far + BEYOND
    const end = { x: start.x + ((to.x - start.x) * all) / far, y: start.y + ((to.y - start.y) * all) / far }
    const strikes = Math.min(1, Math.hypot(target.x - start.x, target.y - start.y) / all)
    this.fly(name, start, end, side, struck, { points, strikes })
  }
  /** Up into the sky, and down on each target. */
  private over(name: string, result: EffectResult, _target: Figure, { points, fromAll }: Way, struck: () => void) {
    const { caster, casterSide } = this.field
    const all = this.field.struck(result)
    const { x, y } = fromAll || !caster ? places.centre(casterSide) : caster.position
    const comeDown = () => {
      if (!all.length) return struck()
      for (const [i, at] of all.entries()) {
        const [from, to] = [HIGH.from, HIGH.to].map((above) => ({ x: at.x, y: at.y - above })) as [Point, Point]
        this.fly(name, from, to, sideOf(at.fightDataVO.unitId), i ? undefined : struck, { points, speed: SPEED.down })
      }
    }
    this.fly(name, { x, y }, { x, y: y - HIGH.rise }, casterSide, comeDown, { points, speed: SPEED.up })
  }
  /** `side`: on which it ends. */
  private fly(name: string, from: Point, to: Point, side: Side, strike = () => {}, { points = false, speed, strikes }: Flight = {}) {
    const { scene, play } = this.field
    if (!scene) return strike()
    const row = getFightRes(name)
    const shifted = ({ x, y }: Point, end: Side, flight: 1 | 2) => {
      const by = getPosOffSet(row, end, flight)
      return { x: x + (by?.axisX ?? 0), y: y + (by?.axisY ?? 0) }
    }
    const [start, end] = [shifted(from, side === PLAYER ? ENEMY : PLAYER, 1), shifted(to, side, 2)]
    const { height = 0, breadth = 0 } = (points && row?.flyModel?.[0]) || {}
    const way = Math.atan2(end.y - start.y, end.x - start.x)
    const scal = row?.scal ?? 1
    // Its tip touches the target, not its middle.
    end.x -= 2 * Math.cos(way) * breadth * scal
    end.y -= (side === PLAYER ? 1 : 0.5) * Math.sin(way) * height * scal
    const clip = scene.rootUpContainer.addChild(new BattleEffectPlayer(play, -1, name))
    clip.moveTo(start, end, strike, points, row?.flySpeed || speed || SPEED.straight, strikes)
  }
  /** On a figure it lies where its row says; elsewhere on top. */
  put(name: string, place: Figure | Display, at: Point, side: Side, isBuff = false) {
    const row = getFightRes(name)
    const { axisX = 0, axisY = 0 } = getPosOffSet(row, side) ?? {}
    const player = new BattleEffectPlayer(this.field.play, row?.times || (row?.isLoop === 1 ? -1 : 1), name)
    player.isBuff = isBuff
    player.position.set(at.x + axisX, at.y + axisY)
    const { layer = 1000 } = row ?? {}
    if (!('fightDataVO' in place)) place.addChild(player)
    else if (layer < 800) place.addBuffEffect(player)
    else if (layer < 1000) place.addEffectToMidlayer(player)
    else place.addChild(player)
    return player
  }
}
