// A hill cut open, and the blocks of earth that are dug.

import { emblem } from '../emblem'
import { alpha, dark, glow, layer, light, P, Path2D, ramp, rng, TAU, texture, tools } from '../kit'
import { MOOD, pine, range, rimmed, sky } from '../scene'
import { box, GOLD } from '../shapes'
import { lantern } from './parts'

/** Soils from the grass down to glowing rock: ground, stones, and what glitters in it. */
const SOIL = [
  ['#9a6a3a', '#7a4f2a', '#c99a5a'],
  ['#8a4a30', '#68321f', '#d08050'],
  ['#5f6a72', '#424c54', '#9fb4bc'],
  ['#3f4a7a', '#2a3258', '#8fa4ff'],
  ['#5a2330', '#3a1420', '#ff7a4a'],
] as const
/**
 * SOIL ties these pictures together: the ground, the blocks, the banner and the clods take their
 * colours from it by index, so a new order there changes them all. digBlock and digCracks share a
 * grid of 120, so cracks laid over a block at the same size fit it.
 */
export const DIG = {
  /** A cut through the hill of an old tomb: the sun above, the dark below. */
  digGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const top = h * 0.17
      sky(x, w, top * 1.3, MOOD.dawn, { sun: [0.8, 0.3, 30], seed: 'dig' })
      range(x, 'dig1', w, top * 1.05, top * 0.6, MOOD.dawn, { depth: 0.4, count: 6 })
      for (const [px, s] of [
        [0.06, 0.8],
        [0.94, 0.95],
      ] as const)
        pine(x, w * px, top * 1.06, s, MOOD.dawn)
      // The top of the current layer; it moves down by deep after each soil. At h = 1000 it starts
      // at 170 and the layers are 166 apart.
      let y = top
      const r = rng('soil')
      const deep = (h - top) / SOIL.length
      for (const [i, [color, stone, glint]] of SOIL.entries()) {
        const edge = new Path2D()
        // Each layer reaches below the sheet, not just to the next one, so the next covers its
        // lower part and the wavy seam leaves no gap. The painting order must stay from the top
        // down.
        edge.moveTo(-10, h + 10)
        for (let px = -10; px <= w + 30; px += 24) edge.lineTo(px, y + 8 * Math.sin(px / 50 + i * 2) + r.range(-3, 3))
        edge.lineTo(w + 30, h + 10)
        edge.closePath()
        x.save()
        x.clip(edge)
        x.fillStyle = ramp(x, 0, y, 0, y + deep, [light(color, 0.1), dark(color, 0.25)])
        x.fillRect(0, y - 20, w, h)
        texture(x, w, h, stone, { seed: `soil${i}`, cell: 64, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.6 })
        for (let k = 0; k < 34; k++) {
          const [px, py, s] = [r() * w, y + 20 + r() * deep, r.range(5, 19)]
          // About half the stones within 0.36 of the width from the middle are left out: at w =
          // 1000, of those between 140 and 860. The second draw happens for these alone, so a
          // change of the bound also moves later stones.
          if (Math.abs(px - w / 2) < w * 0.36 && r() < 0.5) continue
          t.cut(
            `M${px - s} ${py}L${px - s * 0.5} ${py - s * 0.7}L${px + s * 0.5} ${py - s * 0.6}L${px + s} ${py + s * 0.1}L${px + s * 0.3} ${py + s * 0.6}L${px - s * 0.6} ${py + s * 0.5}Z`,
            r() < 0.2 ? glint : stone,
            { rim: 1.4, cut: 0 },
          )
        }
        // Lifts the clip to this layer, or the grass standing above its edge would be cut off.
        x.restore()
        // Follows the same sine as the edge, without the jitter, so the two formulas must change
        // together.
        t.line(
          `M-10 ${y + 4}${Array.from({ length: 33 }, (_, k) => `L${k * 24} ${y + 8 * Math.sin((k * 24) / 50 + i * 2)}`).join('')}`,
          alpha('#1a0c06', 0.5),
          4,
        )
        if (!i)
          for (let px = 0; px < w; px += 7)
            t.line(`M${px} ${y + 10}L${px + r.range(-5, 5)} ${y - r.range(6, 18)}`, r.pick(['#5f8a3a', '#7fa64a', '#4a7034']), 3)
        y += deep
      }
      // bones, a jar and old money, for those who look closely
      const buried: [Parameters<typeof emblem>[1], number, number, number][] = [
        ['skull', 0.06, 0.44, 54],
        ['vase', 0.94, 0.36, 60],
        ['spadeMoney', 0.05, 0.62, 48],
        ['rustySword', 0.95, 0.6, 66],
        ['geode', 0.06, 0.8, 60],
        ['crystal', 0.94, 0.82, 66],
      ]
      x.globalAlpha = 0.85
      for (const [what, px, py, s] of buried) emblem(x, what, w * px, h * py, s)
      x.globalAlpha = 1
      x.fillStyle = ramp(x, 0, 0, w, 0, [
        [0, 'rgba(10,4,2,.55)'],
        [0.22, 'rgba(10,4,2,0)'],
        [0.78, 'rgba(10,4,2,0)'],
        [1, 'rgba(10,4,2,.55)'],
      ])
      x.fillRect(0, top, w, h)
    }),
  /** The pit, held up by beams, in which the blocks lie. */
  digPit: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#1d0f0a', '#0d0605'])
      x.fillRect(14, 14, w - 28, h - 28)
      texture(x, w, h, '#4a2a1a', { seed: 'pit', cell: 64, octaves: 5, lo: 0.5, hi: 0.9, max: 0.4 })
      for (const px of [0, w - 28]) {
        t.cut(box(px, 6, 28, h - 12, 3), '#9a6234', { rim: 2.2, cut: 1.4 })
        for (let y = 60; y < h - 40; y += 120)
          t.line(`M${px + 4} ${y}L${px + 24} ${y + 6}M${px + 4} ${y + 9}L${px + 24} ${y + 15}`, '#5a3216', 3.4)
      }
      // The beams come after the posts and cover their ends; a peg sits at 14, half of a beam's
      // 28, where they cross.
      for (const py of [0, h - 28]) t.cut(box(-4, py, w + 8, 28, 3), '#b0723e', { rim: 2.2, cut: 1.4 })
      for (const [px, py] of [
        [14, 14],
        [w - 14, 14],
        [14, h - 14],
        [w - 14, h - 14],
      ] as const)
        t.pom(px, py, 9, GOLD)
    }),
  /** Earth over something: `soil` 0 to 4 is how deep it lies. */
  digBlock: (w: number, h: number, { soil = 0 } = {}) =>
    layer(w, h, (x) => {
      // The remainder wraps large numbers, so 5 gives the first soil again. A negative soil stays
      // negative and finds no entry, so it must be 0 or more.
      const [color, stone, glint] = SOIL[soil % SOIL.length]!
      // Seeded by soil, so all blocks of one soil look alike and a redraw changes nothing.
      const r = rng(`block${soil}`)
      const t = tools(x)
      x.scale(w / 120, h / 120)
      const p = P('M8 14L30 6L62 9L92 5L112 14L115 44L111 76L114 106L88 114L58 111L28 115L7 106L5 72L9 42Z')
      t.cut(p, color, {
        rim: 3.4,
        cut: 1.6,
        lit: light(color, 0.5),
        motif: () => {
          x.fillStyle = ramp(x, 0, 0, 0, 120, [alpha(light(color, 0.35), 0.6), alpha(dark(color, 0.4), 0.6)])
          x.fillRect(0, 0, 120, 120)
          for (let i = 0; i < 9; i++) {
            const [px, py, s] = [r.range(18, 102), r.range(20, 102), r.range(6, 15)]
            t.cut(
              `M${px - s} ${py}L${px - s * 0.4} ${py - s * 0.7}L${px + s * 0.6} ${py - s * 0.5}L${px + s} ${py + s * 0.2}L${px} ${py + s * 0.7}Z`,
              i % 4 ? stone : glint,
              { rim: 1.2, cut: 0 },
            )
          }
        },
      })
    }),
  /** How far such a block is broken, from 0 to 4. */
  digCracks: (w: number, h: number, { cracks = 0 } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 120, h / 120)
      // Each entry adds to those before it and starts from points on them, such as 96 34 or 66 84,
      // so the order matters: 2 draws the first two, 0 none.
      const lines = [
        'M60 60L48 40L54 24L44 9M60 60L82 52L96 34L113 30',
        'M60 60L66 84L56 98L62 111M60 60L36 68L22 60L6 66M96 34L90 18',
        'M66 84L88 90L112 84M36 68L30 90L16 104M48 40L28 34',
      ]
      for (const line of lines.slice(0, cracks)) {
        // Dark and wide first, then a thin bright line inside it, which makes the crack seem to
        // glow.
        t.line(line, '#140804', 7)
        t.line(line, alpha('#ffcf7a', 0.9), 1.8)
      }
    }),
  /** A chest found between two soils, in a gold line. */
  digBanner: (w: number, h: number, { emblem: what = 'openChest' as const, soil = 1 } = {}) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        const r = rng(`banner${soil}`)
        const t = tools(x)
        // Two layers: soil from the top and soil + 1 from h * 0.45. Nothing wraps here, so soil
        // has to lie between 0 and 3; at 4 the second layer has no entry in SOIL.
        for (const [i, y] of [0, h * 0.45].entries()) {
          const [color, stone, glint] = SOIL[soil + i]!
          const edge = P(
            `M0 ${y}C${w * 0.25} ${y + 22} ${w * 0.4} ${y - 16} ${w * 0.6} ${y + 8}C${w * 0.8} ${y + 24} ${w * 0.9} ${y - 8} ${w} ${y + 6}L${w} ${h}L0 ${h}Z`,
          )
          x.fillStyle = ramp(x, 0, y, 0, h, [light(color, 0.1), dark(color, 0.3)])
          // The upper soil fills the whole sheet; the lower one is laid over it with a wavy edge.
          if (i) x.fill(edge)
          else x.fillRect(0, 0, w, h)
          for (let k = 0; k < 26; k++) {
            const [px, py, s] = [r() * w, y + 12 + r() * (h - y), r.range(4, 13)]
            t.cut(
              `M${px - s} ${py}L${px - s * 0.4} ${py - s * 0.7}L${px + s} ${py - s * 0.3}L${px + s * 0.6} ${py + s * 0.6}L${px - s * 0.6} ${py + s * 0.5}Z`,
              k % 5 ? stone : glint,
              { rim: 1.2, cut: 0 },
            )
          }
        }
        glow(x, w / 2, h * 0.56, h * 1.1, '#ffd25a', 0.95)
        x.save()
        x.translate(w / 2, h * 0.6)
        for (let i = 0; i < 16; i++) {
          // The turns add up: sixteen of 22.5 degrees make a full circle, and each ray widens from
          // 10 at the middle to 44 at its end. The restore undoes them before the emblem is drawn.
          x.rotate(TAU / 16)
          x.fillStyle = ramp(x, 0, 0, 0, -h, ['rgba(255,240,180,.55)', 'rgba(255,240,180,0)'])
          x.fill(P(`M-5 0L-22 ${-h}L22 ${-h}L5 0Z`))
        }
        x.restore()
        emblem(x, what, w / 2, h * 0.56, h * 0.98)
      }),
    ),
  /** What flies from a block that breaks. */
  clod: (w: number, h: number, { soil = 0 } = {}) =>
    layer(w, h, (x) => {
      const [color] = SOIL[soil % SOIL.length]!
      x.scale(w / 40, h / 40)
      tools(x).cut('M6 18L14 6L28 5L36 18L30 33L14 35Z', color, { rim: 2, cut: 1 })
    }),
  lampLit: (w: number, h: number) =>
    layer(w, h, (x) => {
      lantern(x, w / 2, h * 0.42, w / 130, '#e8912e')
    }),
}
