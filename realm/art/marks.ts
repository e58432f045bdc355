// What stands along the roads: the places at which a journey halts.
import { alpha, glow, layer, Path2D, rng, TAU, tools } from './kit'
import { stoneGuard } from './lands'

export const MARKS = {
  /** One of the stone soldiers; `on`: the one that is awake. */
  stoneMark: (w: number, h: number, { general = false, on = false }: { general?: boolean; on?: boolean }) =>
    layer(w, h, (x) => {
      const s = h / (general ? 150 : 138)
      if (on) {
        glow(x, w / 2, h * 0.55, w * 0.5, '#8ff0c8', 0.85)
        x.save()
        x.translate(w / 2, h - 12 * s)
        x.scale(1, 0.3)
        for (const [r, wide] of [
          [w * 0.44, 7],
          [w * 0.34, 3],
        ] as const) {
          x.strokeStyle = alpha('#d8ffe8', 0.9)
          x.lineWidth = wide
          x.beginPath()
          x.arc(0, 0, r, 0, TAU)
          x.stroke()
        }
        x.restore()
      }
      stoneGuard(x, w / 2, h - 10 * s, s, on ? '#5fa08c' : '#6f8280', on ? '#f6ffd8' : '#b9ccc0', general)
      if (on) for (const side of [-1, 1]) glow(x, w / 2 + side * 4.6 * s, h - 95 * s, 9 * s, '#f0ffb0', 1)
    }),
  /** Stones across the water: from the middle of the upper edge down to one side. */
  steppingStones: (w: number, h: number, { flip = false }: { flip?: boolean }) =>
    layer(w, h, (x) => {
      const [t, r] = [tools(x), rng('steps')]
      for (let i = 1; i < 7; i++) {
        const k = i / 7
        const [px, py] = [(w / 2) * (flip ? 1 - k : 1 + k), h * (0.12 + k * 0.74) + r.range(-5, 5)]
        const [a, b] = [r.range(14, 19), r.range(6, 8)]
        const [shade, top] = [new Path2D(), new Path2D()]
        shade.ellipse(px, py + 6, a + 5, b + 4, 0, 0, TAU)
        top.ellipse(px, py, a, b, 0, 0, TAU)
        t.fill(shade, alpha('#06141c', 0.45))
        t.cut(top, '#a9bfb4', { rim: 1.4, cut: 0.8 })
      }
    }),
}
