/*
 * Paints ground marks, formation diagrams and camp seals, each as a drawing callback handed to
 * `layer`, whose result is returned. A formation is found in `campRanks` by its icon, while the
 * two camp pictures take camp numbers and get name and colour from `CAMP` before `stamp` makes the
 * seal. The functions call none of each other and keep no state between calls.
 */
import { campRanks } from '../tables/pvp/campRanks'
import { alpha, C, glow, layer, TAU } from './kit'
import { CAMP } from './palette'
import { stamp, UI } from './ui'

export const FORMATION = {
  /** A place on the ground where a hero may stand. */
  spot: (w: number, h: number, { color = C.gold }: { color?: string } = {}) =>
    layer(w, h, (x) => {
      x.translate(w / 2, h / 2)
      // Circles drawn after this come out as ellipses that fit the picture: at 120 by 60 the outer
      // ring is 55.2 wide and 27.6 high from the middle. Line widths are squashed too.
      x.scale(1, h / w)
      glow(x, 0, 0, w / 2 - 2, '#3a1c0e', 0.5)
      for (const [share, line, strength] of [
        [0.92, 5, 0.95],
        [0.74, 2.5, 0.6],
      ] as const) {
        x.beginPath()
        x.arc(0, 0, (w / 2) * share, 0, TAU)
        x.strokeStyle = alpha(color, strength)
        x.lineWidth = line
        x.stroke()
      }
    }),
  /** A formation as the editor lays it out: its open cells are lit. */
  formation: (w: number, h: number, { icon }: { icon: string }) =>
    layer(w, h, (x) => {
      x.drawImage(UI.slot(w, h), 0, 0)
      const row = Object.values(campRanks).find((one) => one.icon === icon)
      const open = (row?.position ?? '').split(';').map(Number)
      for (let i = 0; i < 9; i++) {
        const [line, column] = [Math.floor(i / 3), i % 3]
        // The grid is slanted: each line shifts right and each column rises. Cell 1 lies at 0.16w,
        // 0.33h and cell 9 at 0.84w, 0.67h.
        const [px, py] = [w * (0.5 + 0.25 * (column - 1) + 0.09 * (line - 1)), h * (0.5 + 0.23 * (line - 1) - 0.06 * (column - 1))]
        const isOpen = open.includes(i + 1)
        if (isOpen) glow(x, px, py, w * 0.15, C.lamp, 0.8)
        x.beginPath()
        x.arc(px, py, w * (isOpen ? 0.085 : 0.045), 0, TAU)
        x.fillStyle = isOpen ? '#d8452f' : 'rgba(240,214,160,.4)'
        x.fill()
      }
    }),
  /** The seals of two camps, one over the other. */
  campPair: (w: number, h: number, { camps }: { camps: readonly number[] }) =>
    layer(w, h, (x) => {
      const seal = w * 0.64
      for (const [i, camp] of camps.entries()) {
        // Camps count from 1, so this relies on the order of the entries in `CAMP`.
        const { name, color } = Object.values(CAMP)[camp - 1]!
        x.drawImage(stamp(name, seal, { color }), i * (w - seal), i * (h - seal), seal, seal)
      }
    }),
  /** Camps in a ring: an arrow leads from each to the one that it beats. */
  campRing: (w: number, h: number, { camps }: { camps: readonly number[] }) =>
    layer(w, h, (x) => {
      const seal = w * 0.29
      const r = w / 2 - seal / 2 - 2
      const step = TAU / camps.length
      const gap = (seal * 0.72) / r
      x.translate(w / 2, h / 2)
      x.strokeStyle = x.fillStyle = C.cinnabar
      x.lineWidth = w / 34
      for (const [i, camp] of camps.entries()) {
        const at = i * step - TAU / 4
        // The arrow leads to the next entry of `camps`, clockwise from the top, so their order
        // says who beats whom. At w = 100, `gap` is 0.62, and up to four camps leave room for an
        // arc between the seals.
        const end = at + step - gap
        x.beginPath()
        x.arc(0, 0, r, at + gap, end - 0.12)
        x.stroke()
        x.save()
        x.rotate(end)
        x.translate(r, 0)
        // The base of the head lies behind its tip on the circle, so a small turn back makes it
        // follow the curve.
        x.rotate(-0.1)
        x.beginPath()
        x.moveTo(0, w * 0.03)
        x.lineTo(-w * 0.055, -w * 0.07)
        x.lineTo(w * 0.055, -w * 0.07)
        x.fill()
        x.restore()
        const { name, color } = Object.values(CAMP)[camp - 1]!
        x.drawImage(stamp(name, seal, { color }), r * Math.cos(at) - seal / 2, r * Math.sin(at) - seal / 2, seal, seal)
      }
    }),
}
