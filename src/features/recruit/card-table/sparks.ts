import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { set } from '#set'
import { HIGH, type Piece, WIDE } from './card'
import { Light } from './light'

// Lights that shine once on a layer and are gone.

interface Point {
  x: number
  y: number
}
const fly = (
  light: Light,
  to: Partial<Record<'alpha' | 'size' | 'x' | 'y' | 'rotation' | 'scaleX', number>>,
  ms: number,
  ease = Ease.cubic.out,
) => {
  Tween.get(light)
    .to(to, ms, ease)
    .call(() => light.destroy())
}

export const blast = (layer: Display, { x, y }: Point, color: number, size: number) => {
  const ring = layer.addChild(new Light('draw_json.ring', 400, 400, color))
  const core = layer.addChild(new Light('draw_json.soft', 460, 460, color))
  for (const one of [ring, core]) one.position.set(x, y)
  ring.size = size * 0.3
  core.size = size * 1.1
  fly(ring, { size: size * 1.5, alpha: 0 }, 380)
  fly(core, { size: size * 0.7, alpha: 0 }, 300)
}
export const pillar = (layer: Display, { x, y, color }: Piece) => {
  const one = layer.addChild(new Light('draw_json.pillar', 300, 1700, color))
  one.position.set(x, y)
  one.scaleX = 1.4
  fly(one, { scaleX: 0.1, alpha: 0 }, 520)
}
let turns = 0
/** Flies into something, each from another side. */
export const mote = (layer: Display, { x, y }: Point, color: number, far: number, ms: number) => {
  const angle = turns++ * 2.4
  const reach = far * (0.8 + 0.3 * Math.sin(turns * 1.7))
  const one = layer.addChild(new Light('draw_json.leaf', 54, 54, color))
  one.position.set(x + Math.cos(angle) * reach, y + Math.sin(angle) * reach)
  set(one, { alpha: 0, size: 1.3 })
  Tween.get(one).to({ alpha: 1 }, ms * 0.3)
  fly(one, { x, y, size: 0.3, rotation: 200 }, ms, Ease.cubic.in)
}
/** Where a card falls. */
export const dust = (layer: Display, { x, y, home }: Piece) => {
  for (const side of [-1, 1]) {
    const one = layer.addChild(new Light('draw_json.soft', 150, 60, 0xc9a070))
    one.position.set(x + (side * WIDE * home.size) / 2.4, y + (HIGH * home.size) / 2)
    set(one, { alpha: 0.55, size: 0.6 })
    fly(one, { x: one.x + side * 50, size: 1.5, alpha: 0 }, 360)
  }
}
