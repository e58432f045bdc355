import { Lively } from '#cells/lively'
import { Image } from '#kit'
import { set } from '#set'
import { LegionTechGridUI } from './technology.layout'
import './technology.pictures'

const SIZE = 680
const RADIUS = 206
const [WIDE] = LegionTechGridUI.size
const MIDDLE = 70
/** Where the n-th of so many stars stands, clockwise from the top. */
const placeOf = (i: number, count: number) => {
  const angle = (i / count) * 2 * Math.PI - Math.PI / 2
  return { x: SIZE / 2 + RADIUS * Math.cos(angle), y: SIZE / 2 + RADIUS * Math.sin(angle) }
}

/** The fields of study in a circle. A beam joins those that are lit, and the houses of the moon go round them. */
export class StarRing extends Lively {
  private readonly houses = this.ac(set(new Image('legiontech/bg/houses.png'), { width: SIZE, height: SIZE, touch: 'none' }))
  private readonly beams
  readonly stars
  constructor(count: number) {
    super()
    this.touch = 'through'
    this.houses.pivot.set(SIZE / 2, SIZE / 2)
    this.houses.position.set(SIZE / 2, SIZE / 2)
    this.beams = Array.from({ length: count - 1 }, (_, i) => {
      const [a, b] = [placeOf(i, count), placeOf(i + 1, count)]
      const far = Math.hypot(b.x - a.x, b.y - a.y)
      const beam = this.ac(
        set(new Image('legiontech_json.beam'), { width: far * 1.2, height: 26, touch: 'none', tint: 0xffd27a, visible: false }),
      )
      beam.pivot.set(far * 0.6, 13)
      beam.position.set((a.x + b.x) / 2, (a.y + b.y) / 2)
      beam.rotation = (Math.atan2(b.y - a.y, b.x - a.x) * 180) / Math.PI
      return beam
    })
    this.stars = Array.from({ length: count }, (_, i) => {
      const { x, y } = placeOf(i, count)
      const star = this.ac(set(new LegionTechGridUI(), { x: x - WIDE / 2, y: y - MIDDLE }))
      star.selectImg.tint = 0xffe2a0
      return star
    })
  }
  /** So many from the first one on are lit. */
  join(lit: number) {
    for (const [i, beam] of this.beams.entries()) beam.visible = i + 1 < lit
  }
  protected override move(beat: number) {
    this.houses.rotation = (beat * 0.12) % 360
    for (const [i, beam] of this.beams.entries()) beam.alpha = 0.75 + 0.25 * Math.sin(beat / 3 - i)
    for (const { selectImg } of this.stars) selectImg.alpha = 0.8 + 0.2 * Math.sin(beat / 4)
  }
}
