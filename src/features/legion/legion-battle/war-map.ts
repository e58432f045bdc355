import { Smoke } from '#cells/drift'
import { Lively } from '#cells/lively'
import { Image } from '#kit'
import { set } from '#set'
import { legionBattlePointUI } from './legion-battle.layout'
import './legion-battle.pictures'

const LEFT = 132
const ACROSS = 260
const TOP = 246
/** From a keep on the left down to the next one, and from there back. */
const STEPS = [141, 234] as const
/** A keep's gate in its widget, and how much larger a road is than the way between two gates. */
const GATE = { x: 128, y: 176 }
const AIR = 20
const TILE = 1280
const ASH = 0x6a5a5a

/** Where a keep stands. */
export const placeOf = (i: number) => ({
  x: LEFT + ACROSS * (i % 2),
  y: TOP + Math.floor(i / 2) * (STEPS[0] + STEPS[1]) + (i % 2) * STEPS[0],
})
/** Whole tiles, down to below the last keep. */
export const tilesFor = (count: number) => Math.ceil((placeOf(count).y + TOP) / TILE)

/** The land with its keeps, the roads between them, and smoke over what has fallen. It is 720 wide and reaches beyond that. */
export class WarMap extends Lively {
  readonly points
  private readonly smoke
  constructor(count: number) {
    super()
    this.touch = 'through'
    for (let i = 0; i < tilesFor(count); i++) this.ac(set(new Image('legionBattle/bg/lgb_bg1.jpg'), { x: -120, y: i * TILE }))
    for (let i = 0; i < count - 1; i++) {
      const from = placeOf(i)
      const x = GATE.x + (i % 2 ? from.x - ACROSS : from.x) - AIR
      this.ac(set(new Image(i % 2 ? 'legionBattle_json.road2' : 'legionBattle_json.road1'), { x, y: from.y + GATE.y - AIR }))
    }
    this.points = Array.from({ length: count }, (_, i) => {
      const { x, y } = placeOf(i)
      return this.ac(set(new legionBattlePointUI(), { x, y }))
    })
    this.smoke = this.points.map((point, i) => point.ac(new Smoke({ x: GATE.x, y: GATE.y - 70 }, { alpha: 0.7, tint: ASH, since: i * 11 })))
  }
  protected override move() {
    for (const [i, smoke] of this.smoke.entries()) smoke.visible = this.points[i]!.imgSign.visible
  }
}
