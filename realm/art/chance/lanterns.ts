// A street on the evening of the feast, and a lantern with running horses.

import { alpha, C, glow, layer, P, Path2D, ramp, rng, TAU, text, texture, tools } from '../kit'
import { hall, lampLight, MOOD, type Mood, range, sky } from '../scene'
import { box, disc, GOLD } from '../shapes'
import { drawSteed } from '../steed'
import { goldRing, lantern, plum } from './parts'

/**
 * The spread comes first so that the colours below win; whatever is not named here stays as in
 * MOOD.dusk.
 */
const DUSK: Mood = {
  ...MOOD.dusk,
  sky: ['#170a26', '#3a1440', '#7a2a4c', '#c9583e'],
  top: '#1c1030',
  body: '#3a1c40',
  foot: '#6a2c46',
  mist: '#b9506a',
  line: '#f0b060',
}
export const LANTERNS = {
  /** Hangs on its string, with its light around it; made for 280 by 260. */
  dayLamp: (w: number, h: number, { lit = true }: { lit?: boolean }) =>
    layer(w, h, (x) => {
      // Fixed pixels, with no scaling to w and h. The string ends at 84, just where the lantern's
      // upper cap begins: 138 - 36 * 1.5 = 84.
      tools(x).line('M140 0L140 84', '#2a1510', 4)
      lantern(x, 140, 138, 1.5, lit ? '#d8402a' : '#5a3238', lit ? 1 : 0)
    }),
  /** Two posts on stones, with beams from which lanterns hang. */
  lanternFrame: (w: number, h: number, { beams = [0] }: { beams?: number[] } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The second post starts at w - 36 and is 28 wide, so both stand 8 from their edge. The
      // post's foot at h - 32 overlaps the stone's top at h - 34 by 2, which leaves no gap between
      // them.
      for (const px of [8, w - 36]) {
        t.cut(box(px - 8, h - 34, 44, 34, 6), '#8f8a86', { rim: 2, cut: 1 })
        t.cut(box(px, 8, 28, h - 40, 4), '#a12a1e', { rim: 2.4, cut: 1.4 })
        t.pom(px + 14, 10, 10, GOLD)
      }
      // Each number is the lower edge of a beam: 60 gives one from 34 to 60. Beams follow the
      // posts and so cross in front of them.
      for (const y of beams) {
        t.cut(box(2, y - 26, w - 4, 26, 5), '#b0723e', { rim: 2.4, cut: 1.4 })
        for (let px = 60; px < w - 40; px += 60) t.line(`M${px} ${y - 18}q15-8 30 0t30 0`, alpha(GOLD, 0.8), 2.6)
      }
    }),
  /** A street on the evening of the feast: strings of lanterns between its roofs. */
  raffleGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      sky(x, w, h, DUSK, { sun: [0.5, -0.3, 10], seed: 'feast' })
      // One stream feeds both the sparks and the drifting lanterns, so changing the number of
      // sparks also moves the lanterns.
      const r = rng('sparks')
      for (let i = 0; i < 120; i++) {
        x.fillStyle = alpha('#ffe6b0', r.range(0.2, 0.8))
        x.fill(disc(r() * w, r() * h * 0.5, r.range(0.7, 1.8)))
      }
      for (let i = 0; i < 16; i++) {
        // lanterns that were let go
        const [px, py, s] = [r() * w, r.range(0.08, 0.42) * h, r.range(0.16, 0.34)]
        glow(x, px, py, 90 * s, '#ffb45a', 0.7)
        tools(x).cut(
          `M${px - 30 * s} ${py - 40 * s}L${px + 30 * s} ${py - 40 * s}L${px + 22 * s} ${py + 36 * s}L${px - 22 * s} ${py + 36 * s}Z`,
          '#ffb860',
          { rim: 0.8, cut: 0 },
        )
      }
      range(x, 'feast1', w, h * 0.56, h * 0.1, DUSK, { depth: 0.3, count: 6 })
      for (const [px, foot, s, floors, bays] of [
        [0.1, 0.62, 2.1, 3, 3],
        [0.9, 0.62, 2.1, 3, 3],
        [0.34, 0.58, 1.1, 2, 3],
        [0.66, 0.58, 1.1, 2, 3],
      ] as const)
        hall(x, w * px, h * foot, s, { floors, bays, roof: '#3c2a58', color: '#b0382a', wall: '#341226' })
      x.fillStyle = ramp(x, 0, h * 0.6, 0, h, ['#5a2440', '#34142c', '#170a18'])
      // Starts a little above the feet of the side halls at 0.62, so the street covers their
      // lowest 0.005 of h, 5 pixels at a height of 1000.
      x.fillRect(0, h * 0.615, w, h)
      x.strokeStyle = alpha('#12060f', 0.6)
      x.lineWidth = 2.4
      // Joints of the paving fan out from 40 apart at the far end to 190 apart at the near one.
      // The cross lines below do the same in depth, their gaps growing from 0.09 to 0.3 of the
      // street.
      for (let i = -8; i <= 8; i++) x.stroke(P(`M${w / 2 + i * 40} ${h * 0.615}L${w / 2 + i * 190} ${h}`))
      for (const k of [0.05, 0.14, 0.28, 0.5, 0.8]) x.stroke(P(`M0 ${h * (0.615 + 0.385 * k)}L${w} ${h * (0.615 + 0.385 * k)}`))
      for (const [y, sag, n, s] of [
        [0.05, 90, 6, 0.62],
        [0.15, 120, 5, 0.86],
      ] as const) {
        const [a, b] = [-20, w + 20]
        x.strokeStyle = '#1a0a14'
        x.lineWidth = 3
        x.beginPath()
        x.moveTo(a, h * y)
        // A quadratic curve sags half as far as its control point, hence sag * 2 for a true dip of
        // sag in the middle.
        x.quadraticCurveTo(w / 2, h * y + sag * 2, b, h * y)
        x.stroke()
        for (let i = 0; i < n; i++) {
          const u = (i + 0.5) / n
          // Follows the same curve: as the control point is midway, x runs evenly with u and the
          // drop is 4 * sag * u * (1 - u). With sag 90 and six lanterns the first, at u = 1/12,
          // drops 27.5. Change this together with the curve, or the lanterns leave their string.
          lantern(x, a + (b - a) * u, h * y + sag * 4 * u * (1 - u) + 44 * s, s, i % 2 ? '#e8912e' : '#d8402a')
        }
      }
      lampLight(x, w, h, { cy: 0.5, edge: 0.5, warm: 0.12 })
    }),
  /** The drum in the middle, with running horses cut into its paper. It turns with the light. */
  raffleDrum: (w: number, h: number) =>
    layer(w, h, (x) => {
      const c = w / 2
      const t = tools(x)
      // The 16 left outside the drum is room for the tassels, which end at R + 14. Both axes use
      // c, so the layer has to be square.
      const R = c - 16
      // tassels that fly as it turns
      for (let i = 0; i < 24; i++) {
        x.save()
        x.translate(c, c)
        x.rotate((i / 24) * TAU)
        t.line(`M0 ${-R}Q4 ${-R - 8} 2 ${-R - 14}`, i % 2 ? '#f0b04a' : '#d8402a', 5)
        x.restore()
      }
      t.fill(disc(c, c, R + 3), '#2a0c12')
      x.fillStyle = ramp(x, 0, 0, w, h, ['#e0563a', '#a02418', '#6a1612'])
      x.fill(disc(c, c, R))
      goldRing(x, c, c, R, 5)
      for (let i = 0; i < 32; i++) {
        // The studs sit at 0.925 of R, midway between the gold rings at R and 0.85 R. Every fourth
        // is larger, which makes 8 large ones among the 32.
        const a = (i / 32) * TAU
        t.dot(c + Math.cos(a) * R * 0.925, c + Math.sin(a) * R * 0.925, i % 4 ? 2.6 : 5, '#ffe2a0')
      }
      x.save()
      // A clip can only be lifted by restoring, so it stays inside this save; otherwise the next
      // ring would lose its outer half and the beak would be cut off.
      x.clip(disc(c, c, R * 0.85))
      x.fillStyle = '#f0a640'
      x.fillRect(0, 0, w, h)
      glow(x, c, c, R, '#fff6cf', 1)
      texture(x, w, h, '#9a4a20', { seed: 'silk', cell: 128, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.3, n: 512 })
      x.restore()
      goldRing(x, c, c, R * 0.85, 4)
      for (const [i, color] of ['#a8402c', '#e9dcc0', '#4a3430', '#c98a3a', '#7a3a2a', '#d9c8a8'].entries()) {
        x.save()
        x.translate(c, c)
        // Six horses, a sixth of a turn apart, each moved out to 0.33 R, just beyond the hub's
        // ring. The 6 here and in the last argument of drawSteed must match the number of colours.
        x.rotate((i / 6) * TAU)
        x.translate(0, -R * 0.33)
        x.scale(R / 330, R / 330)
        drawSteed(x, { color, cloth: i % 2 ? C.cinnabar : C.azurite }, i / 6)
        x.restore()
      }
      goldRing(x, c, c, R * 0.3, 4)
      x.fillStyle = ramp(x, 0, c - R * 0.3, 0, c + R * 0.3, ['#c8301f', '#7a1612'])
      x.fill(disc(c, c, R * 0.29))
      plum(x, c, c, R * 0.17, '#ffd98a')
      // its beak tells the place
      x.shadowColor = 'rgba(20,4,2,.7)'
      // The shadow is switched on this late so that only the beak and its red stud cast it.
      x.shadowBlur = 6
      t.cut(`M${c - 28} 34L${c} 0L${c + 28} 34L${c} 52Z`, '#ffd76a', { rim: 2.4, cut: 1.4 })
      t.cut(disc(c, 30, 7), '#c8301f', { rim: 1.2, cut: 0 })
    }),
  /** The ground of a place: red, or gold for the great prizes. */
  raffleSlot: (w: number, h: number, { great = false } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 130, h / 120)
      // Symmetrical about the middle of the 130 by 120 field, (65, 60), with its corners cut in.
      const p = P('M32 4L98 4C102 14 112 20 126 22L126 98C112 100 102 106 98 116L32 116C28 106 18 100 4 98L4 22C18 20 28 14 32 4Z')
      x.shadowColor = 'rgba(10,2,8,.7)'
      // Canvas shadows ignore the current scale, so blur and offset stay 8 and 4 however large the
      // slot is drawn.
      x.shadowBlur = 8
      x.shadowOffsetY = 4
      t.cut(p, great ? '#e0a030' : '#7a1c24', {
        rim: 2.4,
        cut: 1.6,
        motif: () => {
          x.fillStyle = ramp(x, 0, 0, 0, 120, great ? ['#fff0a8', '#e0982a', '#9a5212'] : ['#b8363a', '#6a1524', '#3a0a18'])
          x.fillRect(0, 0, 130, 120)
          glow(x, 65, 56, 60, great ? '#fffbe0' : '#e8704a', 0.6)
        },
      })
    }),
  /** Around a place that is lit. */
  slotLight: (w: number, h: number) =>
    layer(w, h, (x) => {
      const p = new Path2D()
      // The inset of 20 leaves room for the outer half of the stroke, 6.5, and its glow. Nothing
      // is filled, so the slot beneath stays visible.
      p.roundRect(20, 20, w - 40, h - 40, 18)
      x.strokeStyle = '#fff6c8'
      x.shadowColor = '#ffc83a'
      // A wide, soft pass first, then a narrow, full one on top as the bright core.
      for (const [wide, blur, a] of [
        [13, 20, 0.7],
        [7, 8, 1],
      ] as const) {
        x.globalAlpha = a
        x.lineWidth = wide
        x.shadowBlur = blur
        x.stroke(p)
      }
    }),
  // The option text is renamed to words because text is already the imported function that draws
  // them.
  gradeMark: (w: number, h: number, { text: words = '大奖', color = '#c8301f' } = {}) =>
    layer(w, h, (x) => {
      // Only the height is scaled. Widths stay in pixels, so a long label does not stretch its
      // pointed ends, but at a height other than 34 the letters are stretched upright.
      x.scale(1, h / 34)
      const k = w
      tools(x).cut(`M6 4L${k - 6} 4L${k - 1} 17L${k - 6} 30L6 30L1 17Z`, color, { rim: 1.8, cut: 1 })
      text(x, words, k / 2, 17, { size: 21, font: 'Heavy', color: '#fff3cc', stroke: '#3a0a08', width: 3, align: 'center' })
    }),
}
