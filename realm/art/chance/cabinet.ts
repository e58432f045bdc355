// A vault, and a cabinet of drawers.

import { emblem } from '../emblem'
import { alpha, glow, layer, P, ramp, sym, texture, tools } from '../kit'
import { box, disc, GOLD, thin } from '../shapes'
import { lantern } from './parts'

const SANDAL = '#6a2a1c'
/**
 * A background, an empty cabinet and a single drawer, kept apart so that each of the sixteen
 * openings can take its own drawer, shut or open. The drawer is drawn on a grid of 156, the same
 * as the default side of an opening.
 */
export const CABINET = {
  /** A vault behind jade-green hangings, by lamplight. */
  vaultGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const floor = h * 0.83
      x.fillStyle = ramp(x, 0, 0, 0, floor, ['#0b1f1c', '#17423a', '#1f574a', '#123a32'])
      x.fillRect(0, 0, w, floor)
      // a pattern woven into the hangings
      x.strokeStyle = alpha('#8fcfae', 0.1)
      x.lineWidth = 2.4
      // Rows are 60 apart and odd rows shift by 30, half a step. Circles of radius 30 just touch
      // their neighbours in the row, and the column at -1 fills the left edge.
      for (let j = 0; j < floor / 60; j++)
        for (let i = -1; i < w / 60 + 1; i++) {
          const [px, py] = [i * 60 + (j % 2) * 30, j * 60]
          x.stroke(disc(px, py, 30))
          x.stroke(disc(px, py, 17))
        }
      for (let i = 0; i < 7; i++) {
        const px = (i + 0.5) * (w / 7)
        x.fillStyle = ramp(x, px - 60, 0, px + 60, 0, [
          'rgba(4,14,12,.45)',
          'rgba(4,14,12,0)',
          'rgba(180,240,200,.07)',
          'rgba(4,14,12,.35)',
        ])
        x.fillRect(px - 60, 0, 120, floor)
      }
      for (const [px, foot, s] of [
        [0.05, 0.83, 1.2],
        [0.95, 0.83, 1.2],
      ] as const) {
        t.cut(
          `M${w * px - 70 * s} ${h * foot}L${w * px + 70 * s} ${h * foot}L${w * px + 62 * s} ${h * foot - 70 * s}L${w * px - 62 * s} ${h * foot - 70 * s}Z`,
          '#7a3a20',
          { rim: 2, cut: 1.2 },
        )
        emblem(x, px < 0.5 ? 'vase' : 'censer', w * px, h * foot - 118 * s, 130 * s)
      }
      x.fillStyle = ramp(x, 0, floor, 0, h, ['#5a2a1a', '#331410', '#190a08'])
      x.fillRect(0, floor, w, h)
      x.strokeStyle = alpha('#0d0605', 0.6)
      x.lineWidth = 2.4
      // The joints are 54 apart at the wall and 130 apart at the lower edge, so the boards seem to
      // run towards the viewer.
      for (let i = -8; i <= 8; i++) x.stroke(P(`M${w / 2 + i * 54} ${floor}L${w / 2 + i * 130} ${h}`))
      for (const px of [0.1, 0.9]) {
        t.line(`M${w * px} 0L${w * px} ${h * 0.2}`, '#c98a3a', 4)
        lantern(x, w * px, h * 0.225, 1.15, '#f0a03a')
      }
      const g = x.createRadialGradient(w / 2, h * 0.42, h * 0.2, w / 2, h * 0.42, h * 0.62)
      g.addColorStop(0, 'rgba(3,10,8,0)')
      g.addColorStop(1, 'rgba(3,10,8,.72)')
      x.fillStyle = g
      x.fillRect(0, 0, w, h)
    }),
  /** Sixteen openings for drawers, `side` points each, from (30, 92) on. */
  cabinet: (w: number, h: number, { side = 156 } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const wood = { rim: 3, cut: 1.8, lit: '#e0a060' }
      // In this loop side is 0 or 1 and hides the option of the same name. For 1 the axis is
      // turned round at w, so a point at 24 lands at w - 24 and one set of paths makes both feet
      // and both gold corners.
      for (const side of [0, 1]) {
        x.save()
        if (side) {
          x.translate(w, 0)
          x.scale(-1, 1)
        }
        t.cut(`M24 ${h - 64}L110 ${h - 64}C104 ${h - 40} 88 ${h - 24} 92 ${h - 4}L30 ${h - 4}Z`, SANDAL, wood)
        t.cut('M-2 62C-2 34 20 20 34 34C44 46 32 58 24 52L30 78L10 84Z', GOLD, thin)
        x.restore()
      }
      // A plain rectangle throws the shadow and the wood then covers it. The restore ends the
      // shadow; otherwise the cuts after it could throw one too.
      x.save()
      x.shadowColor = 'rgba(0,0,0,.7)'
      x.shadowBlur = 24
      x.shadowOffsetY = 12
      x.fillStyle = '#2a0f0a'
      x.fillRect(16, 70, w - 32, h - 124)
      x.restore()
      t.cut(box(14, 66, w - 28, h - 118, 6), SANDAL, wood)
      // the cornice, with clouds around a jade disc
      x.save()
      x.translate(w / 2, 0)
      t.cut(sym(`M0 4C70 4 90 30 150 30C220 30 ${w / 2 - 60} 40 ${w / 2 - 34} 58L${w / 2 - 34} 82L0 82`), '#8a3a24', wood)
      x.restore()
      t.cut(disc(w / 2, 44, 26), '#8fcfae', thin)
      t.line(disc(w / 2, 44, 12), '#3f8468', 5)
      for (const side of [-1, 1])
        for (const [px, k] of [
          [76, 1.6],
          [152, 1.2],
          [222, 0.9],
        ] as const)
          t.curl(w / 2 + side * px, 60, k, side, '#f0c070')
      x.fillStyle = '#140806'
      // One dark square behind all the drawers: at a side of 156 it measures 632, 4 more than the
      // grid on each edge. It does not follow w or h, so for wood to show to its right and below
      // it, w must exceed 672 and h 772.
      x.fillRect(26, 88, side * 4 + 8, side * 4 + 8)
    }),
  /** A drawer, shut or pulled out, with light in it. */
  drawer: (w: number, h: number, { open = false } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 156, h / 156)
      if (open) {
        // one looks into it from above
        t.cut('M14 8L142 8L150 84L6 84Z', '#2a100a', { rim: 2.4, cut: 0 })
        x.save()
        x.clip(P('M14 8L142 8L150 84L6 84Z'))
        x.fillStyle = ramp(x, 0, 8, 0, 84, ['#8a4a12', '#ffc23a'])
        x.fillRect(0, 0, 156, 90)
        glow(x, 78, 70, 56, '#fff8d0', 1)
        x.restore()
      }
      // Pulled out, the front starts at 74 and is 78 high; shut, it starts at 5 and is 146 high.
      // The lower edge hardly moves (152 against 151), and the open front covers the last 10 of
      // the inside, which ends at 84.
      const y = open ? 74 : 5
      const height = open ? 78 : 146
      x.save()
      x.translate(0, y)
      t.cut(box(4, 0, 148, height, 4), open ? '#9a4a2c' : '#8a3f26', {
        rim: 3,
        cut: 1.6,
        lit: '#f0b878',
        motif: () => {
          texture(x, 156, 156, '#3a140a', { seed: 'grain', cell: 16, octaves: 3, sx: 8, lo: 0.45, hi: 0.8, max: 0.4 })
          x.fillStyle = ramp(x, 0, 0, 0, height, ['rgba(255,210,150,.25)', 'rgba(30,8,2,.35)'])
          x.fillRect(0, 0, 156, height)
        },
      })
      t.line(`M15 11L141 11L141 ${height - 11}L15 ${height - 11}Z`, alpha('#2a0f08', 0.7), 2.4)
      const ring = open ? height / 2 : 108
      t.cut(disc(78, ring - 8, 11), GOLD, thin)
      t.line(disc(78, ring + 8, 15), '#2a100a', 8)
      t.line(disc(78, ring + 8, 15), GOLD, 5)
      x.restore()
    }),
}
