// The sea king's hall, and a bowl in which treasure gathers.

import { emblem } from '../emblem'
import { alpha, brushChar, C, dark, layer, light, P, type Pen, type Point, ramp, rng, TAU, tools } from '../kit'
import { hall, lampLight, mist, rimmed } from '../scene'
import { disc, GOLD, thin } from '../shapes'

/**
 * Each of the three stems forks in two until a piece is no longer than 16 * s. Lengths shrink to
 * between 0.66 and 0.84 of the parent, so from 52 * s a path ends after three to seven forks,
 * whatever s is. The stems share one generator, depth first, so one more draw reshapes all that
 * grows later.
 */
const coral = (x: Pen, cx: number, foot: number, s: number, color: string, seed: string) => {
  const r = rng(seed)
  const t = tools(x)
  const grow = (px: number, py: number, a: number, long: number, wide: number) => {
    const [ex, ey] = [px + Math.cos(a) * long, py + Math.sin(a) * long]
    // The dark outline goes down before the children and the colour after them, so the outlines of
    // the forks disappear under the parent's colour and the joints look grown together.
    t.line(`M${px} ${py}L${ex} ${ey}`, dark(color, 0.6), wide + 4)
    if (long > 16 * s) for (const side of [-1, 1]) grow(ex, ey, a + side * r.range(0.25, 0.6), long * r.range(0.66, 0.84), wide * 0.72)
    t.line(`M${px} ${py}L${ex} ${ey}`, color, wide)
    t.dot(ex, ey, wide * 0.62, light(color, 0.4))
  }
  for (const lean of [-0.5, 0, 0.5]) grow(cx, foot, -Math.PI / 2 + lean, 52 * s, 15 * s)
}
/**
 * The ellipse of the mouth, in the 540 by 380 units of treasureBowl: x from 34 to 506, y from 50
 * to 142. Both halves of the bowl are measured from it, so they meet at the same lip and treasure
 * can lie between them.
 */
const RIM = { x: 270, y: 96, w: 236, h: 46 }
/**
 * Painters that take a size and return a finished picture. The bowl needs two calls with the
 * treasure stacked between them: the far side lowest, then what treasureHeap gives, then the bowl
 * again with front set.
 */
export const BOWL = {
  /** The sea king's hall, in a gold line. */
  bowlGround: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        const r = rng('sea')
        x.fillStyle = ramp(x, 0, 0, 0, h, ['#7fd0c0', '#2f8f96', '#1c5670', '#1b3158', '#141c3c'])
        x.fillRect(0, 0, w, h)
        // light falls in from above
        for (let i = 0; i < 9; i++) {
          const px = r.range(0.05, 0.95) * w
          const wide = r.range(20, 70)
          const lean = (px - w / 2) * 0.7
          x.fillStyle = ramp(x, 0, 0, 0, h * 0.7, ['rgba(235,255,235,.36)', 'rgba(235,255,235,0)'])
          x.fill(P(`M${px - wide / 2} 0L${px + wide / 2} 0L${px + lean + wide * 1.4} ${h * 0.7}L${px + lean - wide * 1.4} ${h * 0.7}Z`))
        }
        // The halls are put together at full strength on a sheet of their own and faded as one.
        // Painted straight on at half strength, parts that overlap would show through one another.
        const far = layer(w, h, (g) => {
          hall(g, w * 0.5, h * 0.43, 1.9, { floors: 3, bays: 5, roof: '#3a9a92', color: '#c05a4a' })
          hall(g, w * 0.14, h * 0.45, 1.2, { floors: 2, bays: 3, roof: '#3a7f9a' })
          hall(g, w * 0.87, h * 0.45, 1.2, { floors: 2, bays: 3, roof: '#3a7f9a' })
        })
        x.globalAlpha = 0.5
        x.drawImage(far, 0, 0)
        x.globalAlpha = 1
        mist(x, w, h * 0.44, h * 0.16, '#5fb4b4', 0.75, 'sea')
        x.fillStyle = ramp(x, 0, h * 0.47, 0, h, ['#3f8a94', '#27526e', '#14203e'])
        x.fill(P(`M0 ${h * 0.5}C${w * 0.3} ${h * 0.45} ${w * 0.7} ${h * 0.45} ${w} ${h * 0.5}L${w} ${h}L0 ${h}Z`))
        for (const [px, py, s, color, seed] of [
          [0.08, 0.56, 1.15, '#e0604e', 'c1'],
          [0.93, 0.55, 1.05, '#e0604e', 'c2'],
          [0.2, 0.53, 0.7, '#e99a5a', 'c3'],
          [0.82, 0.53, 0.66, '#c9669a', 'c4'],
        ] as const)
          coral(x, w * px, h * py, s, color, seed)
        for (let i = 0; i < 26; i++) {
          const [px, py, s] = [r() * w, r() * h * 0.6, r.range(3, 12)]
          x.strokeStyle = alpha('#eafff6', 0.6)
          x.lineWidth = 1.6
          x.stroke(disc(px, py, s))
          x.fillStyle = alpha('#ffffff', 0.6)
          x.fill(disc(px - s * 0.3, py - s * 0.3, s * 0.2))
        }
        lampLight(x, w, h, { cy: 0.36, edge: 0.5, warm: 0.1 })
      }),
    ),
  /** Its far side, or what stands before the treasure that lies in it. */
  treasureBowl: (w: number, h: number, { front = false } = {}) =>
    layer(w, h, (x) => {
      // From here on the drawing is 540 by 380 units, whatever size was asked for; a size of other
      // proportions stretches it.
      x.scale(w / 540, h / 380)
      const t = tools(x)
      const { x: cx, y, w: rx, h: ry } = RIM
      if (!front) {
        x.fillStyle = ramp(x, 0, y - ry, 0, y + ry, ['#0c1a20', '#3a2a14'])
        x.fill(disc(cx, y, rx, ry))
        for (const [color, wide] of [
          ['#1d0c08', 17],
          [GOLD, 12],
          [C.goldLight, 3],
        ] as const) {
          x.strokeStyle = color
          x.lineWidth = wide
          x.beginPath()
          // With y growing downwards, the angles from PI to TAU run over the top, which is the far
          // edge. The front call takes 0 to PI for the near lip, with thicker strokes.
          x.ellipse(cx, y, rx, ry, 0, Math.PI, TAU)
          x.stroke()
        }
        return
      }
      // The upper edge follows the lower half of the rim, not a straight line, so the body does
      // not cover the treasure in the mouth.
      const body = P(
        `M${cx - rx} ${y}A${rx} ${ry} 0 0 0 ${cx + rx} ${y}C${cx + rx + 8} ${y + 120} ${cx + 130} ${y + 214} ${cx + 92} ${y + 222}L${cx - 92} ${y + 222}C${cx - 130} ${y + 214} ${cx - rx - 8} ${y + 120} ${cx - rx} ${y}Z`,
      )
      // The feet start at y + 214 and the body ends at y + 222, so drawing the body second hides
      // their upper ends.
      for (const side of [-1, 0, 1])
        t.cut(
          `M${cx + side * 92 - 26} ${y + 214}L${cx + side * 92 + 26} ${y + 214}C${cx + side * 92 + 24} ${y + 236} ${cx + side * 104 + 34} ${y + 250} ${cx + side * 110 + 26} ${y + 272}L${cx + side * 110 - 26} ${y + 272}C${cx + side * 104 - 34} ${y + 250} ${cx + side * 92 - 24} ${y + 236} ${cx + side * 92 - 26} ${y + 214}Z`,
          GOLD,
          thin,
        )
      t.cut(body, '#2f9a86', {
        rim: 3.6,
        cut: 2.2,
        motif: () => {
          x.fillStyle = ramp(x, 0, y, 0, y + 220, ['rgba(210,255,235,.4)', 'rgba(10,50,60,.5)'])
          x.fillRect(0, 0, 540, 380)
          t.line(`M${cx - rx} ${y + 40}A${rx} ${ry} 0 0 0 ${cx + rx} ${y + 40}`, C.gold, 5)
          t.line(`M${cx - 190} ${y + 150}A190 36 0 0 0 ${cx + 190} ${y + 150}`, C.gold, 5)
        },
      })
      for (const side of [-1, 1]) {
        t.curl(cx + side * 150, y + 116, 2.3, side, '#ffe09a')
        t.curl(cx + side * 100, y + 142, 1.7, -side, '#ffe09a')
        // rings in the mouths of beasts
        t.cut(disc(cx + side * 216, y + 86, 20), GOLD, thin)
        t.line(disc(cx + side * 218, y + 118, 20), '#1d0c08', 11)
        t.line(disc(cx + side * 218, y + 118, 20), GOLD, 7)
      }
      t.cut(disc(cx, y + 126, 46), '#ffd76a', { rim: 3, cut: 1.8 })
      const sign = brushChar('宝', 62, { color: '#7d1f18', dry: 0.1, bleed: 0 })
      x.drawImage(sign, cx - sign.width / 2, y + 126 - sign.height / 2)
      for (const [color, wide] of [
        ['#1d0c08', 21],
        [GOLD, 15],
        [C.goldLight, 4],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.beginPath()
        x.ellipse(cx, y, rx, ry, 0, 0, Math.PI)
        x.stroke()
      }
    }),
  goldBubble: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 30, h / 30)
      x.fillStyle = 'rgba(220,255,245,.22)'
      x.strokeStyle = 'rgba(235,255,248,.85)'
      x.lineWidth = 1.8
      x.fill(disc(15, 15, 12))
      x.stroke(disc(15, 15, 12))
      x.fillStyle = 'rgba(255,255,255,.9)'
      x.fill(disc(11, 10, 2.8))
    }),
  /** What has gathered in the bowl: its surface, or what towers above it. */
  treasureHeap: (w: number, h: number, { flat = false } = {}) =>
    layer(w, h, (x) => {
      const r = rng('heap')
      if (flat) {
        x.fillStyle = '#8a5216'
        x.fill(disc(w / 2, h / 2, w * 0.46, h * 0.36))
        const spots = Array.from({ length: 90 }, (): Point => {
          // The square root spreads the pieces evenly over the area: a draw of 0.25 gives half the
          // radius, which encloses a quarter of the disc. Without it they would crowd in the
          // middle.
          const [a, k] = [r() * TAU, Math.sqrt(r())]
          return [w / 2 + Math.cos(a) * k * w * 0.44, h / 2 + Math.sin(a) * k * h * 0.32]
        })
        // From the top down, so that pieces nearer the viewer cover those behind. Kind and size
        // are drawn in this sorted order.
        for (const [px, py] of spots.sort((a, b) => a[1] - b[1]))
          emblem(x, r.pick(['coin', 'coin', 'ingot', 'coin', 'gem', 'ruby', 'jade'] as const), px, py, r.range(44, 58))
        return
      }
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#c98a2a', '#7a4410', '#4a240a'])
      x.fill(P(`M24 ${h}C60 ${h * 0.5} ${w * 0.3} 70 ${w / 2} 56C${w * 0.7} 70 ${w - 60} ${h * 0.5} ${w - 24} ${h}Z`))
      const all: [x: number, y: number, s: number, what: Parameters<typeof emblem>[1]][] = []
      for (let i = 0; i < 190; i++) {
        const py = r() ** 0.75
        // Half the width of the heap at that height: at w = 540 about 35 at the peak, 200 halfway
        // down and 235 from 0.78 on, where Math.min stops the growth before the sine can turn
        // back.
        const half = (w / 2 - 34) * Math.sin(Math.min(1, py * 1.15 + 0.1) * 1.5)
        const what = r.pick(['coin', 'coin', 'coin', 'coin', 'ingot', 'ingot', 'gem', 'ruby', 'pearl', 'jade'] as const)
        all.push([w / 2 + r.range(-1, 1) * half, 40 + py * (h - 70), r.range(50, 74), what])
      }
      for (const [px, py, s, what] of all.sort((a, b) => a[1] - b[1])) {
        x.save()
        x.translate(px, py)
        x.rotate(r.range(-0.5, 0.5))
        emblem(x, what, 0, 0, s)
        x.restore()
      }
    }),
}
