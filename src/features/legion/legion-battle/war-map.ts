import { Box, Image } from '#kit'
import { onBeat } from '#main/screen/beat'
import { set } from '#set'
import { legionBattlePointUI } from './legion-battle.layout'
import './legion-battle.pictures'

const [LEFT, ACROSS, TOP] = [132, 260, 246]
/** From a keep on the left down to the next one, and from there back. */
const STEPS = [141, 234] as const
/** A keep's gate in its widget, and how much larger a road is than the way between two gates. */
const [GATE, AIR] = [{ x: 128, y: 176 }, 20]
const TILE = 1280

/** Where a keep stands. */
export const placeOf = (i: number) => ({
  x: LEFT + ACROSS * (i % 2),
  y: TOP + Math.floor(i / 2) * (STEPS[0] + STEPS[1]) + (i % 2) * STEPS[0],
})
/** Whole tiles, down to below the last keep. */
export const tilesFor = (count: number) => Math.ceil((placeOf(count).y + TOP) / TILE)

/** The land with its keeps, the roads between them, and smoke over what has fallen. */
export class WarMap extends Box {
  readonly points
  private readonly smoke
  private stop = () => {}
  /** `wide`: the panel in which it lies. */
  constructor(count: number, wide: number) {
    super()
    const left = (wide - 720) / 2
    for (let i = 0; i < tilesFor(count); i++) this.ac(set(new Image('legionBattle/bg/lgb_bg1.jpg'), { x: left - 120, y: i * TILE }))
    for (let i = 0; i < count - 1; i++) {
      const from = placeOf(i)
      const x = left + GATE.x + (i % 2 ? from.x - ACROSS : from.x) - AIR
      this.ac(set(new Image(i % 2 ? 'legionBattle_json.road2' : 'legionBattle_json.road1'), { x, y: from.y + GATE.y - AIR }))
    }
    this.points = Array.from({ length: count }, (_, i) => {
      const { x, y } = placeOf(i)
      return this.ac(set(new legionBattlePointUI(), { x: left + x, y }))
    })
    this.smoke = this.points.map((point) =>
      [0, 0.5].map((from) => ({ from, puff: point.ac(set(new Image('mainCity_json.puff'), { touch: 'none' })) })),
    )
    this.move(0)
  }
  /** While somebody looks. */
  live(on: boolean) {
    this.stop()
    this.stop = on ? onBeat((beat) => this.move(beat)) : () => {}
  }
  override onDestroy() {
    this.live(false)
  }
  private move(beat: number) {
    for (const [i, puffs] of this.smoke.entries())
      for (const { from, puff } of puffs) {
        const t = (beat / 34 + from + i * 0.3) % 1
        puff.visible = this.points[i]!.imgSign.visible
        puff.position.set(GATE.x - 34 * (0.6 + t) + t * 22, GATE.y - 70 - t * 90)
        puff.scale.set(0.6 + t)
        puff.alpha = Math.min(1, t * 5) * (1 - t) * 0.7
        puff.tint = 0x6a5a5a
      }
  }
}
