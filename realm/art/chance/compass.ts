// A terrace under the stars and a compass of bronze.

import { alpha, C, glow, layer, P, Path2D, type Pen, type Point, ramp, rng, TAU, text, texture, tools } from '../kit'
import { MOOD, mist, range } from '../scene'
import { box, disc } from '../shapes'
import { goldRing, ring } from './parts'

/** Where the sixteen prizes lie on a plate of 720. */
const SOCKETS: Point[] = [
  [255, 94],
  [154, 150],
  [96, 245],
  [96, 469],
  [154, 567],
  [248, 632],
  [472, 631],
  [574, 567],
  [626, 469],
  [631, 256],
  [565, 159],
  [468, 94],
  [360, 170],
  [556, 359],
  [360, 553],
  [169, 359],
]
/**
 * Three bars from top to bottom, 1 for a whole bar and 0 for a broken one. Entries four apart are
 * opposites, bar for bar (011 and 100), and the plate sets them out clockwise in this order, so
 * opposites face each other across it. A new order must keep that pairing.
 */
const TRIGRAMS = ['111', '011', '010', '110', '000', '100', '101', '001']
/**
 * Draws round the origin, so the caller moves and turns the sheet first. At s = 50 the bars start
 * at -22, -5 and 12 and are 10 high; a broken one runs from -25 to -4 and from 4 to 25.
 */
const trigram = (x: Pen, s: number, bars: string, color: string) => {
  x.fillStyle = color
  for (const [i, bar] of [...bars].entries()) {
    const y = (i - 1) * s * 0.34 - s * 0.1
    if (bar === '1') x.fillRect(-s / 2, y, s, s * 0.2)
    else for (const left of [-s / 2, s * 0.08]) x.fillRect(left, y, s * 0.42, s * 0.2)
  }
}
/** Stars joined by fine lines, as old maps of the sky show them. */
const starMap = (x: Pen, w: number, h: number, seed: string) => {
  const r = rng(seed)
  for (let i = 0; i < 260; i++) {
    x.fillStyle = alpha('#fff3d0', r.range(0.15, 0.8))
    x.fill(disc(r() * w, r() ** 1.3 * h, r.range(0.6, 1.9)))
  }
  for (let i = 0; i < 9; i++) {
    let [px, py] = [r() * w, r() * h * 0.8]
    const stars: Point[] = [[px, py]]
    // The limit is drawn anew before every step. It lies between 4 and 7, so a figure gets four to
    // seven steps and, with its first star, five to eight stars.
    for (let k = 0; k < 4 + Math.floor(r() * 4); k++) {
      px += r.range(-70, 70)
      py += r.range(-50, 50)
      stars.push([px, py])
    }
    x.strokeStyle = alpha(C.gold, 0.45)
    x.lineWidth = 1.4
    x.beginPath()
    // On an empty path the first lineTo acts as a moveTo, so no separate start is needed;
    // beginPath makes the path empty.
    for (const [sx, sy] of stars) x.lineTo(sx, sy)
    x.stroke()
    for (const [sx, sy] of stars) {
      glow(x, sx, sy, 13, '#ffe9a8', 0.8)
      x.fillStyle = '#fff6da'
      x.fill(disc(sx, sy, 3.2))
    }
  }
}
/**
 * The plate, the ring, the taiji and the light are separate pictures, so they can be stacked over
 * the terrace and the ring turned while the plate stays still.
 */
export const COMPASS = {
  /** A terrace for watching the stars. */
  divineGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#050b1c', '#0b1c3a', '#17375a', '#2c5a72', '#1a2c40', '#0c1420'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h * 0.8, '#4a7aa8', { seed: 'milky', cell: 128, octaves: 5, sx: 1, lo: 0.5, hi: 0.9, max: 0.32, n: 512, scale: 2 })
      // the river of stars
      x.save()
      x.translate(w * 0.5, h * 0.26)
      x.rotate(-0.7)
      // The squash applies before the tilt, so the round glow becomes a band a fifth as high as it
      // is long, rising to the right by about 40 degrees. In the other order the tilt would be
      // flattened too.
      x.scale(1, 0.2)
      glow(x, 0, 0, w * 0.95, '#a8c4e0', 0.34)
      x.restore()
      starMap(x, w, h * 0.66, 'stars')
      const m = { ...MOOD.night, mist: '#3a6478' }
      range(x, 'divine1', w, h * 0.8, h * 0.14, m, { depth: 0.45, count: 5 })
      mist(x, w, h * 0.78, h * 0.08, '#6f9ab0', 0.5, 'divine')
      range(x, 'divine2', w, h * 0.84, h * 0.09, m, { depth: 0.1, count: 6 })
      // flagstones that run towards the mountains, and a rail
      const floor = h * 0.83
      x.fillStyle = ramp(x, 0, floor, 0, h, ['#33495a', '#1b2a38', '#0c141c'])
      x.fillRect(0, floor, w, h - floor)
      x.strokeStyle = alpha('#0a121a', 0.8)
      x.lineWidth = 2.4
      for (let i = -8; i <= 8; i++) x.stroke(P(`M${w / 2 + i * 58} ${floor}L${w / 2 + i * 150} ${h}`))
      for (const k of [0.08, 0.22, 0.46, 0.8]) x.stroke(P(`M0 ${floor + k * (h - floor)}L${w} ${floor + k * (h - floor)}`))
      const t = tools(x)
      t.cut(`M-10 ${floor - 54}L${w + 10} ${floor - 54}L${w + 10} ${floor - 44}L-10 ${floor - 44}Z`, '#b9c4c0', { rim: 1.4, cut: 0 })
      t.cut(`M-10 ${floor - 8}L${w + 10} ${floor - 8}L${w + 10} ${floor + 6}L-10 ${floor + 6}Z`, '#93a4a4', { rim: 1.4, cut: 0 })
      for (let px = 20; px < w; px += 68) {
        t.cut(box(px - 8, floor - 70, 16, 74, 3), '#c9d2cc', { rim: 1.4, cut: 0 })
        t.pom(px, floor - 74, 8, '#dfe6dc')
        if (px < w - 60)
          t.line(`M${px + 20} ${floor - 26}L${px + 34} ${floor - 38}L${px + 48} ${floor - 26}L${px + 34} ${floor - 14}Z`, '#93a4a4', 4)
      }
      const g = x.createRadialGradient(w / 2, h * 0.46, h * 0.2, w / 2, h * 0.46, h * 0.66)
      g.addColorStop(0, 'rgba(4,8,18,0)')
      g.addColorStop(1, 'rgba(4,8,18,.7)')
      x.fillStyle = g
      x.fillRect(0, 0, w, h)
    }),
  /** The bronze plate, sockets for twelve prizes on its rim and four within. */
  divinePlate: (w: number, h: number) =>
    layer(w, h, (x) => {
      const c = w / 2
      const k = w / 720
      const t = tools(x)
      const hole = (px: number, py: number, r: number) => {
        x.fillStyle = ramp(x, px, py - r, px, py + r, ['#03070c', '#16303a'])
        x.fill(disc(px, py, r))
        goldRing(x, px, py, r, 3.4)
        x.strokeStyle = alpha('#ffe9b0', 0.35)
        x.lineWidth = 1.4
        x.stroke(disc(px, py, r - 6))
      }
      // Everything below is in units of a plate of 720, like SOCKETS. Both axes follow w, so the
      // plate stays round, and h has to be at least w to hold it.
      x.scale(k, k)
      x.translate(c / k - 360, c / k - 360)
      x.save()
      x.shadowColor = 'rgba(90,170,220,.55)'
      x.shadowBlur = 34
      x.fillStyle = '#0a1a24'
      x.fill(disc(360, 360, 338))
      x.restore()
      const plate = x.createRadialGradient(300, 250, 60, 360, 360, 340)
      for (const [at, color] of [
        [0, '#4f8a86'],
        [0.5, '#2c5f66'],
        [0.85, '#1c434e'],
        [1, '#10303a'],
      ] as const)
        plate.addColorStop(at, color)
      x.fillStyle = plate
      x.fill(disc(360, 360, 336))
      x.save()
      x.clip(disc(360, 360, 336))
      texture(x, 720, 720, '#b98a3c', { seed: 'bronze', cell: 64, octaves: 5, lo: 0.52, hi: 0.85, max: 0.4 })
      x.restore()
      goldRing(x, 360, 360, 336, 7)
      goldRing(x, 360, 360, 318, 2)
      // what is cut through the bronze lets the lamp shine
      x.shadowColor = '#ffc46a'
      x.shadowBlur = 10
      for (let i = 0; i < 96; i++) {
        const a = (i / 96) * TAU
        const long = i % 4 ? 6 : 11
        t.line(
          `M${360 + Math.cos(a) * 328} ${360 + Math.sin(a) * 328}L${360 + Math.cos(a) * (328 - long)} ${360 + Math.sin(a) * (328 - long)}`,
          '#ffe2a0',
          i % 4 ? 1.6 : 3,
        )
      }
      // Each turn places two: an even entry on radius 287 and the odd one after it an eighth
      // further round on radius 196. Turning before moving out makes the figures stand with their
      // tops outwards. At i = 1, entry 2 lies on the right and entry 3 at the lower right.
      for (let i = 0; i < 4; i++) {
        x.save()
        x.translate(360, 360)
        x.rotate((i / 4) * TAU)
        x.translate(0, -287)
        trigram(x, 44, TRIGRAMS[i * 2]!, '#ffe2a0')
        x.restore()
        x.save()
        x.translate(360, 360)
        x.rotate((i / 4) * TAU + TAU / 8)
        x.translate(0, -196)
        trigram(x, 46, TRIGRAMS[i * 2 + 1]!, '#ffe2a0')
        x.restore()
      }
      // Ends the lamplight switched on before the marks; without this the rings and sockets below
      // would glow as well.
      x.shadowColor = 'transparent'
      goldRing(x, 360, 360, 238, 2.4)
      goldRing(x, 360, 360, 138, 5)
      // Last, because the four inner sockets cross the rings: the one at (360, 170) reaches from
      // 133 to 247 from the centre and has to cover the rings at 138 and 238.
      for (const [px, py] of SOCKETS) hole(px, py, 57)
    }),
  /** Turns against the light: the signs of the hours, and the eight trigrams. */
  divineRing: (w: number, h: number, { signs = '子丑寅卯辰巳午未申酉戌亥' } = {}) =>
    layer(w, h, (x) => {
      const c = w / 2
      x.fillStyle = ramp(x, 0, 0, w, h, ['#8a5f24', '#5a3a16', '#8a5f24', '#4a2f12'])
      x.fill(ring(c, c, c * 0.74, c - 4), 'evenodd')
      goldRing(x, c, c, c - 4, 4)
      goldRing(x, c, c, c * 0.74, 3)
      for (const [i, sign] of [...signs].entries()) {
        x.save()
        x.translate(c, c)
        x.rotate((i / signs.length) * TAU)
        text(x, sign, 0, -c * 0.855, { size: c * 0.19, font: 'Heavy', color: '#ffe6ac', align: 'center', shadow: '#ffb040' })
        x.restore()
      }
    }),
  taiji: (w: number, h: number) =>
    layer(w, h, (x) => {
      const r = w / 2 - 6
      x.translate(w / 2, h / 2)
      glow(x, 0, 0, r + 6, '#ffdf9a', 0.8)
      const half = new Path2D()
      // Three arcs, each starting where the last one ended: down the right side, back to the
      // middle with a bulge to the right that is cut out, then up to the top with a bulge to the
      // left that is added. Flipping one of the two flags breaks the S.
      half.arc(0, 0, r, -Math.PI / 2, Math.PI / 2)
      half.arc(0, r / 2, r / 2, Math.PI / 2, -Math.PI / 2, true)
      half.arc(0, -r / 2, r / 2, Math.PI / 2, -Math.PI / 2, false)
      x.fillStyle = '#f4e4bd'
      x.fill(disc(0, 0, r))
      x.fillStyle = '#16303c'
      x.fill(half)
      x.fillStyle = '#f4e4bd'
      x.fill(disc(0, -r / 2, r * 0.15))
      x.fillStyle = '#16303c'
      x.fill(disc(0, r / 2, r * 0.15))
      x.translate(-w / 2, -h / 2)
      goldRing(x, w / 2, h / 2, r, 4)
    }),
  /** White takes any colour in the game. */
  socketLight: (w: number, h: number, { color = '#ffffff' } = {}) =>
    layer(w, h, (x) => {
      const c = w / 2
      x.strokeStyle = x.shadowColor = color
      for (const [wide, blur, a] of [
        [12, 16, 0.55],
        [5, 6, 1],
      ] as const) {
        x.globalAlpha = a
        x.lineWidth = wide
        x.shadowBlur = blur
        // At w = 150 the radius is 57, that of a socket on the plate of 720; the rest is room for
        // the blur.
        x.stroke(disc(c, c, c * 0.76))
      }
    }),
}
