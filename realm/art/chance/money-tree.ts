// A tree in the last sun that sheds coins.

import { alpha, brushChar, C, dark, glow, layer, light, P, Path2D, type Point, ramp, rng, sym, TAU, texture, tools } from '../kit'
import { cloud, lampLight, type Mood, mist, range, sky } from '../scene'
import { box, disc, GOLD, thin } from '../shapes'
import { coin } from './parts'

const AMBER: Mood = {
  sky: ['#7a2f1c', '#c8682c', '#f0ae50', '#fbdc9a'],
  top: '#7a4a3a',
  body: '#b5764a',
  foot: '#e6b070',
  line: '#4a2014',
  mist: '#ffe2a6',
  ground: ['#e0a860', '#8a4a24'],
  sun: '#fff0c0',
}
/**
 * Path and width of each bough. As in CROWNS, the origin is the foot of the jar and y is negative
 * upwards.
 */
const ARMS = [
  ['M-20-320C-70-380-150-390-206-440', 26],
  ['M10-330C70-370 130-380 200-424', 26],
  ['M-24-400C-60-470-120-500-150-570', 20],
  ['M6-410C50-470 110-500 150-570', 20],
  ['M-10-440C-14-520 0-580-4-660', 22],
] as const
/**
 * Middle x and y, size and colour. The list is in drawing order: later crowns cover earlier ones,
 * so the darker ones come first.
 */
const CROWNS = [
  [-4, -690, 104, '#3f7a4c'],
  [-150, -596, 106, '#35704a'],
  [152, -596, 106, '#35704a'],
  [-222, -462, 98, '#4d8a50'],
  [222, -450, 98, '#4d8a50'],
  [-70, -496, 92, '#5c9a52'],
  [76, -490, 92, '#5c9a52'],
  [0, -596, 96, '#6fa85a'],
] as const
export const MONEY_TREE = {
  /** A terrace before a red wall, in the last sun. */
  moneyGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      sky(x, w, h * 0.62, AMBER, { sun: [0.5, 0.56, 168], seed: 'amber' })
      for (const [px, py, s] of [
        [0.14, 0.12, 1.2],
        [0.84, 0.18, 1.4],
        [0.92, 0.33, 0.9],
        [0.08, 0.3, 1],
      ] as const)
        cloud(x, w * px, h * py, s, alpha('#fbd08a', 0.7), alpha('#8a3a1a', 0.55))
      range(x, 'amber1', w, h * 0.6, h * 0.12, AMBER, { depth: 0.45, count: 5, gap: [w / 2, w * 0.3] })
      mist(x, w, h * 0.58, h * 0.08, AMBER.mist, 0.8, 'amber')
      const t = tools(x)
      const wall = h * 0.62
      x.fillStyle = ramp(x, 0, wall, 0, wall + 130, ['#b23a26', '#7a1f16'])
      // 140 high although the floor starts after 130; the floor covers the last 10, so no seam can
      // show.
      x.fillRect(0, wall, w, 140)
      texture(x, w, wall + 140, '#4a0f0a', { seed: 'wall', cell: 64, octaves: 5, lo: 0.6, hi: 0.95, max: 0.3 })
      t.cut(
        `M-10 ${wall + 6}L${w + 10} ${wall + 6}L${w + 10} ${wall - 26}L${w - 20} ${wall - 40}L20 ${wall - 40}L-10 ${wall - 26}Z`,
        '#c98a2e',
        { rim: 2, cut: 0 },
      )
      // Tiles along the coping. Starting at -6 fills the left edge, and each round end sits at px
      // + 9, midway between two joints 18 apart.
      for (let px = -6; px < w; px += 18) {
        t.line(`M${px} ${wall + 4}L${px + 2} ${wall - 38}`, alpha('#5a2a0c', 0.7), 2.2)
        t.dot(px + 9, wall + 8, 6.4, '#e9b04a')
        t.dot(px + 9, wall + 8, 2.6, '#7a4410')
      }
      const floor = wall + 130
      x.fillStyle = ramp(x, 0, floor, 0, h, ['#e9b878', '#c07a40', '#6a3018', '#341408'])
      x.fillRect(0, floor, w, h - floor)
      x.strokeStyle = alpha('#5a2410', 0.45)
      x.lineWidth = 2.4
      for (let i = -8; i <= 8; i++) x.stroke(P(`M${w / 2 + i * 60} ${floor}L${w / 2 + i * 170} ${h}`))
      for (const k of [0.07, 0.2, 0.42, 0.74]) x.stroke(P(`M0 ${floor + k * (h - floor)}L${w} ${floor + k * (h - floor)}`))
      x.save()
      x.translate(w / 2, floor + 70)
      // Squeezes a round glow into a flat, dark pool: 0.46 w to each side but only 0.092 w up and
      // down. Moving to its centre first keeps the squeeze from shifting it.
      x.scale(1, 0.2)
      glow(x, 0, 0, w * 0.46, '#3a1408', 0.6)
      x.restore()
      lampLight(x, w, h, { cy: 0.4, edge: 0.5 })
    }),
  /** Its jar with the trunk, or its crown alone, which can sway before it. */
  moneyTree: (w: number, h: number, { crown = false } = {}) =>
    layer(w, h, (x) => {
      x.scale(w / 700, h / 820)
      // Puts the origin at the foot of the jar. Both variants share this and the scale, so a crown
      // layer laid over a trunk layer of the same size fits it exactly.
      x.translate(350, 806)
      const t = tools(x)
      const r = rng('money')
      const bark = '#8a5530'
      // Boughs belong to the crown layer, so that they move with the leaves; without crown the
      // loop has nothing to do.
      const arms = crown ? ARMS : []
      for (const [way, wide] of arms) {
        // Three strokes over the same path: a dark one 7 wider, which leaves an edge of 3.5 on
        // each side, then the bark, then a thin light line.
        t.line(way, '#2c130a', wide + 7)
        t.line(way, bark, wide)
        t.line(way, alpha('#f0b878', 0.6), wide * 0.16)
      }
      // The trunk ends at y = -120, below the jar's mouth at -138. The jar is drawn later and
      // hides that raw end.
      if (!crown)
        t.cut('M-54-120C-40-190-74-250-44-330C-30-380-42-430-30-470L10-476C4-420 30-390 26-330C22-260 60-190 58-120Z', bark, {
          rim: 3,
          cut: 1.6,
          motif: () =>
            t.line(
              'M-30-130C-20-200-46-260-20-330C-8-380-18-420-12-460M10-130C14-190-8-240 6-320M36-130C30-190 10-250 18-300',
              '#f0b878',
              2.4,
            ),
        })
      if (!crown) t.cut(disc(-2, -250, 13, 18), '#4a2413', thin)
      // crowns like clouds, the far ones darker, full of leaves and coins
      for (const [cx, cy, size, tone] of crown ? CROWNS : []) {
        const n = 11
        const edge = new Path2D()
        for (let i = 0; i < n; i++) {
          const [a, b] = [(i / n) * TAU, ((i + 1) / n) * TAU]
          const swell = 1.32
          // A point on the crown's ellipse at angle q, with k = 1 on the outline. The ellipse is
          // wider than high: size 104 reaches about 123 sideways and 85 up.
          const to = (q: number, k: number): Point => [cx + Math.cos(q) * size * 1.18 * k, cy + Math.sin(q) * size * 0.82 * k]
          if (!i) edge.moveTo(...to(a, 1))
          // Eleven bumps. Each begins and ends on the ellipse, and its control point at 1.32 pulls
          // the middle out to about 1.14. The next bump starts where this one ended, so only the
          // first needs moveTo.
          edge.quadraticCurveTo(...to((a + b) / 2, swell), ...to(b, 1))
        }
        edge.closePath()
        t.cut(edge, tone, {
          rim: 3,
          cut: 1.8,
          lit: '#ffe49a',
          motif: () => {
            x.lineCap = 'round'
            for (let i = 0; i < 150; i++) {
              const [px, py] = [cx + r.range(-1.3, 1.3) * size, cy + r.range(-1, 1) * size]
              x.fillStyle = r.pick([light(tone, 0.3), light(tone, 0.14), dark(tone, 0.2), '#d9c25a'])
              x.beginPath()
              // The tilt grows with the distance from the middle, up to 1.3 radians, so leaves lie
              // about level in the centre and droop outwards on both sides.
              x.ellipse(px, py, 9, 3.8, r.range(-0.5, 0.5) + (px - cx) / size, 0, TAU)
              x.fill()
            }
          },
        })
        for (let i = 0; i < 5; i++) {
          // Coins wind outwards in a spiral of 2.4 radians a step, from 0.24 to 0.8 of the size.
          // Adding cx turns each crown's spiral differently. Their radii come out as 19, 26, 25,
          // 24 and 23, without using the random stream.
          const a = i * 2.4 + cx
          const far = 0.24 + 0.14 * i
          coin(x, cx + Math.cos(a) * size * far * 1.1, cy + Math.sin(a) * size * far * 0.72, 19 + ((i * 7) % 8))
        }
      }
      // The crown layer ends here; what follows is drawn only with the trunk.
      if (crown) return
      // a jar holds it
      t.cut(sym('M0 -138L104 -138C112 -128 112 -116 104 -110C140 -84 136 -30 84 2L0 4'), '#a8281c', {
        rim: 3.4,
        cut: 2,
        // The bands run past the jar on both sides and rely on cut to keep them within its
        // outline.
        motif: () => {
          t.line('M-160-104L160-104', C.gold, 7)
          t.line('M-140-18L140-18', C.gold, 5)
        },
      })
      for (const side of [-1, 1]) {
        t.curl(side * 74, -58, 2, side, '#ffd77a')
      }
      t.cut(disc(0, -62, 33), '#ffd76a', thin)
      const rich = brushChar('财', 44, { color: '#8a1c12', dry: 0.1, bleed: 0 })
      // The sign is an image of its own size, so half of it is taken off to centre it on the disc
      // at (0, -62).
      x.drawImage(rich, -rich.width / 2, -62 - rich.height / 2)
      // Heaps thirteen coins across the mouth from -92 to about 93. The remainder by 3 staggers
      // them in steps of 8, and the sine lifts the middle by 6: coin 6 lands at (0.4, -146).
      for (let i = 0; i < 13; i++) coin(x, -92 + i * 15.4, -140 - (i % 3) * 8 - 6 * Math.sin((i / 12) * Math.PI), 16)
    }),
  /** On a red string, hung up by its upper end. */
  hungCoin: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 50, h / 130)
      const t = tools(x)
      // The string is left out between 40 and 80. The coin covers 38 to 82, so both ends are
      // tucked under it by 2.
      t.line('M25 0L25 40M25 80L25 92', '#c8301f', 3)
      coin(x, 25, 60, 22)
      t.cut('M18 92L32 92L35 126L15 126Z', '#c8301f', { rim: 1.4, cut: 0 })
      t.cut(box(18, 88, 14, 9, 3), GOLD, { rim: 1.2, cut: 0 })
    }),
  looseCoin: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 60, h / 60)
      coin(x, 30, 30, 26)
    }),
}
