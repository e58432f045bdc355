// The eight sects: each has its mountain, a long stair, and a gate that opens when the sect calls for a duel.
import { type EmblemName, emblem } from './emblem'
import { alpha, C, dark, foil, glow, layer, lerp, light, mix, Path2D, type Pen, ramp, rng, TAU, text, texture, tools } from './kit'
import { birds, cloud, hall, lampLight, MOOD, type MoodName, mist, pine, range, sky } from './scene'

/** Their hour, the colour of their roofs, and what they are known by. */
const SECTS: [mood: MoodName, roof: string, emblem: EmblemName][] = [
  ['snow', '#4a6f8a', 'bagua'],
  ['dawn', '#b98a2c', 'talisman'],
  ['night', '#3f6a5c', 'gourd'],
  ['dusk', '#5a4a42', 'wheel'],
  ['night', '#4a3f6a', 'savageMask'],
  ['snow', '#6a4a3a', 'mountain'],
  ['dawn', '#3f7a8a', 'lotus'],
  ['dusk', '#6a2a22', 'sword'],
]
const sectOf = (n: number) => {
  const [mood, roof, sign] = SECTS[(n + SECTS.length - 1) % SECTS.length]!
  return { m: MOOD[mood], isDark: mood === 'night', roof, sign }
}

const lamppost = (x: Pen, cx: number, foot: number, s: number) => {
  const t = tools(x)
  t.cut(
    `M${cx - 15 * s} ${foot}L${cx + 15 * s} ${foot}L${cx + 8 * s} ${foot - 14 * s}L${cx + 8 * s} ${foot - 66 * s}L${cx - 8 * s} ${foot - 66 * s}L${cx - 8 * s} ${foot - 14 * s}Z`,
    '#a39a8a',
    { rim: 1.8, cut: 0.8 },
  )
  glow(x, cx, foot - 84 * s, 70 * s, '#ffc25e', 0.8)
  t.cut(
    `M${cx - 14 * s} ${foot - 66 * s}L${cx + 14 * s} ${foot - 66 * s}L${cx + 14 * s} ${foot - 96 * s}L${cx - 14 * s} ${foot - 96 * s}Z`,
    '#ffdf94',
    { rim: 2.2, cut: 0 },
  )
  t.cut(`M${cx - 25 * s} ${foot - 94 * s}L${cx} ${foot - 118 * s}L${cx + 25 * s} ${foot - 94 * s}Z`, '#8a8272', { rim: 1.8, cut: 0.8 })
}

export const SECT = {
  /** The stair begins at the lower edge and ends before the gate. */
  sectMountain: (w: number, h: number, { sect = 1 }: { sect?: number }) =>
    layer(w, h, (x) => {
      const { m, isDark, roof, sign } = sectOf(sect)
      const seed = `sect${sect}`
      const t = tools(x)
      const top = h * 0.37
      sky(x, w, h * 0.5, m, { sun: [0.74, 0.2, 46], seed })
      range(x, `${seed}a`, w, top + 10, h * 0.24, m, { depth: 0.55, count: 5, steep: 1.2 })
      for (const [px, py, s] of [
        [0.2, 0.2, 1.5],
        [0.86, 0.27, 1.3],
        [0.56, 0.12, 1],
      ] as const)
        cloud(x, w * px, h * py, s, alpha(m.mist, 0.75), alpha(m.line, 0.4))
      mist(x, w, top - 30, h * 0.12, m.mist, 0.85, seed)
      // the mountain that bears the gate
      const side = new Path2D()
      side.moveTo(0, h)
      side.lineTo(0, top + 190)
      side.bezierCurveTo(w * 0.12, top + 90, w * 0.2, top + 20, w * 0.3, top)
      side.lineTo(w * 0.7, top)
      side.bezierCurveTo(w * 0.8, top + 20, w * 0.88, top + 90, w, top + 190)
      side.lineTo(w, h)
      side.closePath()
      x.save()
      x.clip(side)
      x.fillStyle = ramp(x, 0, top, 0, h, [mix(m.ground[0], m.body, 0.3), mix(m.ground[1], m.body, 0.45), mix(m.ground[1], m.top, 0.7)])
      x.fillRect(0, top - 10, w, h)
      texture(x, w, h, dark(m.top, 0.3), { seed: `${seed}r`, cell: 128, octaves: 5, lo: 0.48, hi: 0.86, max: 0.4, n: 512, scale: 2 })
      x.restore()
      x.strokeStyle = alpha(m.line, 0.6)
      x.lineWidth = 3
      x.stroke(side)
      for (const end of [-1, 1]) {
        x.save()
        x.translate(end < 0 ? -40 : w - 300, 0)
        range(x, `${seed}${end}`, 340, top + 300, 220, m, { depth: 0.06, count: 3 })
        x.restore()
      }
      const steps = 26
      const at = (k: number) => ({ y: lerp(top + 6, h + 10, k ** 1.25), half: lerp(w * 0.09, w * 0.27, k ** 1.1) })
      for (let i = 0; i < steps; i++) {
        const [a, b] = [at(i / steps), at((i + 1) / steps)]
        const stone = mix(mix('#e8dfca', m.mist, 0.25), isDark ? '#2a3a4a' : '#a89878', isDark ? 0.55 : 0.1 + (i % 2) * 0.06)
        t.cut(`M${w / 2 - a.half} ${a.y}L${w / 2 + a.half} ${a.y}L${w / 2 + b.half} ${b.y}L${w / 2 - b.half} ${b.y}Z`, stone, {
          rim: 1.6,
          cut: 0,
        })
        t.fill(
          `M${w / 2 - b.half} ${b.y - (b.y - a.y) * 0.34}L${w / 2 + b.half} ${b.y - (b.y - a.y) * 0.34}L${w / 2 + b.half} ${b.y}L${w / 2 - b.half} ${b.y}Z`,
          alpha('#1a100c', 0.3),
        )
      }
      hall(x, w * 0.27, top + 14, 1.3, { floors: 1, bays: 3, roof })
      hall(x, w * 0.73, top + 14, 1.3, { floors: 1, bays: 3, roof })
      hall(x, w / 2, top + 8, 2.3, { floors: 2, bays: 4, roof })
      emblem(x, sign, w / 2, top - 94, 54)
      for (const k of [0.06, 0.22, 0.42, 0.68]) {
        const { y, half } = at(k)
        for (const end of [-1, 1]) lamppost(x, w / 2 + end * (half + 26 + k * 30), y + 26, 0.6 + k * 0.9)
      }
      const r = rng(seed)
      for (let i = 0; i < 9; i++) {
        const k = 0.1 + i * 0.1
        const { y, half } = at(k)
        const end = i % 2 ? 1 : -1
        pine(x, w / 2 + end * (half + r.range(90, 190)), y + 30, 0.7 + k * 0.8, m)
      }
      birds(x, w * 0.34, h * 0.12, 1.2, alpha(m.line, 0.6), 6, seed)
      mist(x, w, h * 0.98, h * 0.14, m.mist, 0.5, `${seed}f`)
      lampLight(x, w, h, { cy: 0.5, edge: 0.46 })
    }),
  /** One leaf of a gate, its hinges at the left. */
  gateLeaf: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.cut(`M2 2L${w - 2} 2L${w - 2} ${h - 2}L2 ${h - 2}Z`, '#9a2a1c', {
        rim: 3,
        cut: 1.6,
        motif: () => {
          for (let i = 1; i < 5; i++) t.line(`M${(i * w) / 5} 0L${(i * w) / 5} ${h}`, alpha('#4a100a', 0.55), 2.4)
        },
      })
      for (let row = 0; row < 7; row++)
        for (let i = 0; i < 4; i++) {
          const [cx, cy] = [w * (0.16 + i * 0.225), h * (0.1 + row * 0.133)]
          t.pom(cx, cy, 11, C.gold)
        }
      const ring = new Path2D()
      ring.arc(w - 34, h * 0.56, 20, 0, TAU)
      t.line(ring, '#2a120a', 12)
      t.line(ring, C.gold, 7)
      t.cut(`M${w - 54} ${h * 0.5}L${w - 14} ${h * 0.5}L${w - 20} ${h * 0.54}L${w - 48} ${h * 0.54}Z`, C.gold, { rim: 1.6, cut: 0 })
    }),
  /** Posts, a roof, a plaque; what lies behind its leaves shines. */
  gateFrame: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const lit = ramp(x, 0, h * 0.28, 0, h, ['#fff6d8', '#ffd98a', '#e08a3c'])
      x.fillStyle = lit
      x.fillRect(w * 0.12, h * 0.27, w * 0.76, h * 0.7)
      for (const px of [0.06, 0.88])
        t.cut(`M${w * px} ${h * 0.99}L${w * px} ${h * 0.2}L${w * (px + 0.06)} ${h * 0.2}L${w * (px + 0.06)} ${h * 0.99}Z`, '#7a2218', {
          rim: 3,
          cut: 1.4,
        })
      t.cut(`M${w * 0.04} ${h * 0.18}L${w * 0.96} ${h * 0.18}L${w * 0.96} ${h * 0.27}L${w * 0.04} ${h * 0.27}Z`, '#2f6a62', {
        rim: 3,
        cut: 1.4,
        motif: () => {
          for (let i = 0; i < 14; i++) t.pom(w * (0.07 + i * 0.066), h * 0.225, 8, i % 2 ? C.gold : C.azurite)
        },
      })
      t.cut(
        `M${-4} ${h * 0.15}C${w * 0.08} ${h * 0.15} ${w * 0.14} ${h * 0.1} ${w * 0.2} ${h * 0.02}L${w * 0.8} ${h * 0.02}C${w * 0.86} ${h * 0.1} ${w * 0.92} ${h * 0.15} ${w + 4} ${h * 0.15}L${w * 0.96} ${h * 0.185}L${w * 0.04} ${h * 0.185}Z`,
        '#3a4a52',
        {
          rim: 3,
          cut: 1.4,
          motif: () => {
            for (let i = 0; i < 34; i++)
              t.line(`M${(i / 33) * w} ${h * 0.19}L${w * (0.2 + (i / 33) * 0.6)} ${h * 0.02}`, alpha(C.lamp, 0.28), 1.8)
          },
        },
      )
      t.line(`M${w * 0.19} ${h * 0.02}L${w * 0.81} ${h * 0.02}`, '#2a120a', 15)
      t.line(`M${w * 0.19} ${h * 0.02}L${w * 0.81} ${h * 0.02}`, C.gold, 9)
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 3
      x.strokeRect(w * 0.12, h * 0.27, w * 0.76, h * 0.7)
    }),
  /** Lies under whoever stands on a stair. */
  duelRing: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.translate(w / 2, h / 2)
      x.scale(1, h / w)
      glow(x, 0, 0, w / 2, '#ffcf7a', 0.55)
      for (const [r, wide] of [
        [w * 0.44, 5],
        [w * 0.36, 2],
      ] as const) {
        x.strokeStyle = light(C.gold, 0.2)
        x.lineWidth = wide
        x.beginPath()
        x.arc(0, 0, r, 0, TAU)
        x.stroke()
      }
      for (let i = 0; i < 8; i++)
        text(x, '乾兑离震巽坎艮坤'[i]!, Math.cos((i / 8) * TAU) * w * 0.4, Math.sin((i / 8) * TAU) * w * 0.4, {
          size: w * 0.06,
          font: 'Heavy',
          color: '#5a2a10',
          align: 'center',
        })
    }),
}
