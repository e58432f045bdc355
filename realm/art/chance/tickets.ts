// A printer's shop, and tickets under silver.

import { emblem } from '../emblem'
import { alpha, foil, layer, P, Path2D, type Pen, ramp, text, texture, tools } from '../kit'
import { cloud, lampLight, SCENE } from '../scene'
import { box, disc } from '../shapes'
import { coin, goldRing } from './parts'

/** A sheet from the press, hung up to dry. */
const print = (x: Pen, cx: number, y: number, w: number, h: number, paper: string, what: Parameters<typeof emblem>[1], turn = 0) => {
  // The caller's canvas comes back unchanged, because the shift, the turn and the shadow all end
  // with the restore below.
  x.save()
  // The origin moves to the middle of the sheet's top edge before the turn, so the sheet swings
  // about the point it hangs from; `y` is therefore its top and not its centre.
  x.translate(cx, y)
  x.rotate(turn)
  x.shadowColor = 'rgba(80,40,10,.4)'
  x.shadowBlur = 10
  x.shadowOffsetY = 6
  x.fillStyle = paper
  x.fillRect(-w / 2, 0, w, h)
  // Only the paper may cast a shadow. Without this the border and the emblem would each throw one
  // of their own onto the sheet.
  x.shadowColor = 'transparent'
  x.strokeStyle = alpha('#9a3a20', 0.7)
  x.lineWidth = 2
  x.strokeRect(-w / 2 + 7, 7, w - 14, h - 14)
  emblem(x, what, 0, h / 2, Math.min(w, h) * 0.72)
  const t = tools(x)
  t.cut(box(-5, -10, 10, 24, 2), '#c98a4a', { rim: 1, cut: 0 })
  x.restore()
}
/**
 * `ticketNumber` and `crumb` draw in a fixed box and stretch it to the size asked for; the others
 * mix fractions of the size with fixed distances, so their borders and margins stay equally wide
 * at every size.
 */
export const TICKETS = {
  /** A printer's shop in the morning. */
  scratchGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const floor = h * 0.7
      x.fillStyle = ramp(x, 0, 0, 0, floor, ['#d9a878', '#f0d0a0', '#f6e2bc'])
      x.fillRect(0, 0, w, floor)
      texture(x, w, floor, '#b97a4a', { seed: 'plaster', cell: 128, octaves: 5, lo: 0.5, hi: 0.95, max: 0.28 })
      // a round window on a garden
      const [cx, cy, R] = [w * 0.5, h * 0.27, w * 0.37]
      x.save()
      // The clip holds for the garden and the stalks before it, and ends with the restore, since
      // the frame is wider than the disc it surrounds.
      x.clip(disc(cx, cy, R))
      // The picture is 2.2 R high and starts 1.1 R above the centre, so it overlaps the round
      // opening by a tenth of R above and below and no gap shows at the rim.
      x.drawImage(SCENE.battlefield(w, Math.ceil(R * 2.2), { mood: 'dawn', seed: 'press', horizon: 0.62 }), 0, cy - R * 1.1)
      for (let i = 0; i < 12; i++)
        t.line(
          `M${cx - R + 30 + i * 17} ${cy + R}C${cx - R + 20 + i * 18} ${cy} ${cx - R + 40 + i * 15} ${cy - 80} ${cx - R + 10 + i * 22} ${cy - R}`,
          alpha('#4a7a48', 0.8),
          7,
        )
      x.restore()
      // Three rings on top of each other make the frame: the widest is the dark edge, the next
      // leaves 3.5 of it showing on either side, and the thin one is a highlight.
      t.line(disc(cx, cy, R + 6), '#4a2412', 26)
      t.line(disc(cx, cy, R + 6), '#9a5a30', 19)
      t.line(disc(cx, cy, R + 11), '#d9a060', 3)
      for (const k of [-0.5, 0, 0.5]) {
        // Half the length of a chord at distance k * R from the centre, so each bar ends on the
        // circle: k = 0.5 gives 0.866 R, k = 0 the full R.
        const half = Math.sqrt(1 - k * k) * R
        t.line(`M${cx + k * R} ${cy - half}L${cx + k * R} ${cy + half}M${cx - half} ${cy + k * R}L${cx + half} ${cy + k * R}`, '#7a4424', 8)
      }
      // beams, and lines of sheets
      t.cut(`M-10 -10L${w + 10} -10L${w + 10} 34L-10 34Z`, '#7a4424', { rim: 2, cut: 0 })
      for (const px of [14, w - 14]) t.cut(box(px - 20, 30, 40, floor - 20, 2), '#8a4f2a', { rim: 2, cut: 1 })
      // Each row holds its height as a part of `h`, the sag of its line in points, and its sheets
      // with paper, emblem and place along the line. The places keep to the outer quarters, so the
      // middle of the window stays free. `as const` keeps the emblem names literal, as `print`
      // demands.
      for (const [y, sag, list] of [
        [
          0.075,
          26,
          [
            ['#f6dccb', 'fish', 0.09],
            ['#f2e3b4', 'peach', 0.24],
            ['#cfe0dc', 'lotus', 0.78],
            ['#f4cfc0', 'lantern', 0.92],
          ],
        ],
        [
          0.4,
          20,
          [
            ['#dfe8d8', 'gourd', 0.08],
            ['#f6dccb', 'packet', 0.22],
            ['#f2e3b4', 'coin', 0.79],
            ['#cfe0dc', 'drum', 0.93],
          ],
        ],
      ] as const) {
        t.line(`M0 ${h * y}Q${w / 2} ${h * y + sag * 2} ${w} ${h * y}`, '#6a3a1c', 3)
        // The line is a quadratic curve whose control point lies 2 * sag down, which puts it 4 *
        // sag * u * (1 - u) below its ends at x = w * u. With sag 26 and u = 0.24 that is 19, less
        // 4 so that the sheet overlaps the line. Change the curve and this sum together.
        for (const [paper, what, u] of list) print(x, w * u, h * y + sag * 4 * u * (1 - u) - 4, 92, 128, paper, what, (u - 0.5) * 0.06)
      }
      // the table
      x.fillStyle = ramp(x, 0, floor, 0, h, ['#b06a3a', '#7a4020', '#4a2410'])
      x.fillRect(0, floor, w, h - floor)
      texture(x, w, h, '#3a1a0a', { seed: 'boards', cell: 64, octaves: 4, sx: 6, lo: 0.5, hi: 0.9, max: 0.22 })
      x.fillStyle = '#e0a468'
      x.fillRect(0, floor - 4, w, 9)
      for (const k of [0.25, 0.6]) t.line(`M0 ${floor + k * (h - floor)}L${w} ${floor + k * (h - floor)}`, alpha('#2a1208', 0.6), 3)
      lampLight(x, w, h, { cy: 0.3, edge: 0.32, warm: 0.12 })
    }),
  /** Its number lies in the pale field, `field` points high, under the silver. */
  ticket: (w: number, h: number, { field = 126, title = '福运奖券' } = {}) =>
    layer(w, h, (x) => {
      const p = new Path2D()
      // About one notch for every 26 points of height, rounded so that whole notches fill the
      // edge: h = 400 gives 15, each 25.6 apart.
      const n = Math.round(h / 26)
      p.moveTo(12, 8)
      p.lineTo(w - 12, 8)
      // Drawn anticlockwise, each half circle bulges into the ticket and bites a notch out of it;
      // clockwise it would stick out as a bump.
      for (let i = 0; i < n; i++) p.arc(w - 12, 8 + ((i + 0.5) * (h - 16)) / n, 5, -Math.PI / 2, Math.PI / 2, true)
      p.lineTo(12, h - 8)
      // The path climbs back up on this side, so the notches are counted down from the last;
      // counted upwards the outline would cross itself.
      for (let i = n - 1; i >= 0; i--) p.arc(12, 8 + ((i + 0.5) * (h - 16)) / n, 5, Math.PI / 2, -Math.PI / 2, true)
      p.closePath()
      // The shadow needs its own fill before the clip, which would cut off all that falls outside
      // the ticket.
      x.save()
      x.shadowColor = 'rgba(40,14,4,.6)'
      x.shadowBlur = 16
      x.shadowOffsetY = 8
      x.fillStyle = '#b92b20'
      x.fill(p)
      x.restore()
      x.save()
      x.clip(p)
      x.fillStyle = ramp(x, 0, 0, w, h, ['#d9402c', '#b5241a', '#8a1612'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#ffb070', { seed: 'paper', cell: 128, octaves: 5, lo: 0.5, hi: 0.95, max: 0.16 })
      x.globalAlpha = 0.28
      for (let i = 0; i < 8; i++) cloud(x, (i % 4) * (w / 3.4) + (i > 3 ? 40 : 90), i > 3 ? h - 50 : 60, 1.3, 'rgba(0,0,0,0)', '#ffd98a')
      x.globalAlpha = 1
      x.restore()
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 3
      x.strokeRect(30, 22, w - 60, h - 44)
      x.lineWidth = 1.4
      x.strokeRect(37, 29, w - 74, h - 58)
      // Half of the height left over by the field goes to the title. With h = 600 and field = 126,
      // `top` is 212, the field begins at y = 420, and the prizes get the 182 between 238 and 420.
      const top = (h - field - 50) / 2
      const size = Math.min(top * 0.72, 92)
      text(x, title, w / 2, 26 + top * 0.46, {
        size,
        font: 'Brush',
        color: '#ffe9b0',
        stroke: '#5a0f0a',
        width: size * 0.12,
        align: 'center',
      })
      emblem(x, 'fish', w * 0.13, 26 + top * 0.5, top * 0.8)
      x.save()
      x.translate(w * 0.87, 26 + top * 0.5)
      // Mirrored about its own centre, so that the two fish face opposite ways at equal distances
      // from the edges.
      x.scale(-1, 1)
      emblem(x, 'fish', 0, 0, top * 0.8)
      x.restore()
      const y = h - field - 54
      // what may be won
      const free = y - top - 26
      for (const [i, what] of (['ingot', 'gem', 'royalChest', 'jadeCoin', 'gift'] as const).entries()) {
        // Counting from the middle one, i - 2 runs from -2 to 2 and spreads the centres from 0.19
        // w to 0.81 w; the chest in the middle is drawn larger than its neighbours.
        const [px, py, s] = [w / 2 + (i - 2) * w * 0.155, top + 26 + free * 0.42, Math.min(free * 0.84, 92) * (i === 2 ? 1.1 : 0.9)]
        x.fillStyle = '#7a1612'
        x.fill(disc(px, py, s * 0.56))
        goldRing(x, px, py, s * 0.56, 3)
        emblem(x, what, px, py, s * 0.86)
      }
      x.fillStyle = '#f8ecd0'
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 4
      x.fillRect(56, y, w - 112, field)
      x.strokeRect(56, y, w - 112, field)
    }),
  /** The silver that hides it. */
  silver: (w: number, h: number, { text: words = '', begun = false } = {}) =>
    layer(w, h, (x) => {
      x.fillStyle = ramp(x, 0, 0, w, h, ['#e6ebee', '#aab4bb', '#d9e0e4', '#98a4ad', '#cfd7dc', '#a4afb7'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#5a6670', { seed: 'silver', cell: 8, octaves: 3, lo: 0.5, hi: 0.9, max: 0.3 })
      x.globalAlpha = 0.5
      for (let i = 0; i < 9; i++) cloud(x, (i * w) / 7 - 30, i % 2 ? h * 0.28 : h * 0.78, 0.8, 'rgba(0,0,0,0)', '#6a7680')
      x.globalAlpha = 1
      if (words)
        text(x, words, w / 2, h / 2, { size: h * 0.3, font: 'Heavy', color: '#56616a', stroke: '#eef2f4', width: 4, align: 'center' })
      if (!begun) return
      // somebody has begun with a coin
      x.strokeStyle = '#f8ecd0'
      x.lineWidth = h * 0.2
      x.lineCap = x.lineJoin = 'round'
      x.stroke(P(`M${w * 0.74} ${h * 0.2}L${w * 0.78} ${h * 0.82}L${w * 0.82} ${h * 0.2}L${w * 0.86} ${h * 0.8}L${w * 0.9} ${h * 0.3}`))
      coin(x, w * 0.91, h * 0.44, h * 0.3)
    }),
  /** Eight places for the digits of a number. */
  ticketNumber: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 590, h / 124)
      const t = tools(x)
      // Both arcs span 48 with a radius of 24, so they are exact half circles cut into the short
      // sides. They reach x = 38 and x = 552, about where the first and last discs end.
      const edge = 'M14 6L576 6L576 38A24 24 0 0 0 576 86L576 118L14 118L14 86A24 24 0 0 0 14 38Z'
      t.cut(edge, '#b92b20', { rim: 2.6, cut: 1.6 })
      for (let i = 0; i < 8; i++) {
        // The centres run from 68 to 523 in steps of 65, which leaves 5 between discs of radius
        // 30. Digits laid over this picture must keep to the same steps.
        const cx = 68 + i * 65
        x.fillStyle = ramp(x, 0, 30, 0, 96, ['#fffaf0', '#e9cf9a'])
        x.fill(disc(cx, 62, 30))
        goldRing(x, cx, 62, 30, 3)
      }
    }),
  crumb: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 20, h / 20)
      tools(x).cut('M3 8L11 2L18 9L12 18L5 15Z', '#c3ccd2', { rim: 1, cut: 0 })
    }),
}
