/*
 * Paints a forge in one pass from back to front: bricks, glow, rings, faint tools on the wall,
 * then sparks over everything. The fire's centre lies at 0.74 of the height, and both glows and
 * all rings share it.
 */
import { emblem } from './emblem'
import { alpha, C, glow, layer, ramp, rng, TAU } from './kit'

const BRICK = 72
const ROW = 34
export const HEARTH = {
  /** The inside of a forge: a brick wall, lit by a fire of which only the rings of heat are seen. */
  hearth: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#2b110c', '#4d1d12', '#321310'])
      x.fillRect(0, 0, w, h)
      x.strokeStyle = 'rgba(16,5,3,.55)'
      x.lineWidth = 3
      for (let row = 0; row * ROW < h; row++) {
        // The rectangle is wider than the picture, so only its level lines show, not its ends.
        x.strokeRect(-9, row * ROW, w + 18, ROW)
        // Odd rows start half a brick, 36, further in, which staggers the joints.
        for (let at = (row % 2) * (BRICK / 2); at < w; at += BRICK) {
          x.beginPath()
          x.moveTo(at, row * ROW)
          x.lineTo(at, (row + 1) * ROW)
          x.stroke()
        }
      }
      const [cx, cy] = [w / 2, h * 0.74]
      glow(x, cx, cy, h * 1.15, '#f08a2c', 0.8)
      glow(x, cx, cy, h * 0.5, C.lamp, 0.7)
      x.lineWidth = 2
      for (const [i, share] of [0.36, 0.58, 0.84].entries()) {
        // The rings fade outward: 0.6, 0.44, 0.28.
        x.strokeStyle = alpha(C.goldLight, 0.6 - 0.16 * i)
        x.beginPath()
        x.arc(cx, cy, h * share, 0, TAU)
        x.stroke()
      }
      x.globalAlpha = 0.5
      emblem(x, 'anvil', w * 0.09, h * 0.3, h * 0.3)
      emblem(x, 'bow', w * 0.9, h * 0.36, h * 0.3)
      // Sparks need full strength again after the pale tools.
      x.globalAlpha = 1
      const random = rng('sparks')
      x.fillStyle = C.goldLight
      for (let i = 0; i < 46; i++) {
        x.beginPath()
        x.arc(random.range(w * 0.16, w * 0.84), random.range(0, h), random.range(0.8, 2.6), 0, TAU)
        x.fill()
      }
    }),
}
