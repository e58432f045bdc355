// What stands along the roads: the places at which a journey halts.
import { alpha, glow, layer, P, Path2D, ramp, rng, TAU, text, tools } from './kit'
import { floatingRock, stoneGuard, talisman } from './lands'
import { cloud } from './scene'

/**
 * Every drawer here hands its size and a callback to layer and returns what layer gives. Places
 * are mostly fractions of w and h, while many widths are plain numbers, so a bigger picture does
 * not enlarge everything in it.
 */
export const MARKS = {
  /** One of the stone soldiers; `on`: the one that is awake. */
  stoneMark: (w: number, h: number, { general = false, on = false }: { general?: boolean; on?: boolean }) =>
    layer(w, h, (x) => {
      // A general gets a smaller scale in the same height: with h at 276 a soldier has 2 and a
      // general 1.84. The place of the feet, the ring and the two lights all hang on s.
      const s = h / (general ? 150 : 138)
      if (on) {
        glow(x, w / 2, h * 0.55, w * 0.5, '#8ff0c8', 0.85)
        x.save()
        x.translate(w / 2, h - 12 * s)
        // Flattens the circles into rings that lie on the ground. The stroke is squeezed too: the
        // line of 7 stays 7 wide at the sides but is about 2 at front and back.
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
        // k runs from 1/7 to 6/7, so no stone sits at either end of the row. The last one stands
        // at 0.93 w, or at 0.07 w when flipped. Only px depends on flip, so both rows share one
        // scatter.
        const [px, py] = [(w / 2) * (flip ? 1 - k : 1 + k), h * (0.12 + k * 0.74) + r.range(-5, 5)]
        const [a, b] = [r.range(14, 19), r.range(6, 8)]
        const [shade, top] = [new Path2D(), new Path2D()]
        shade.ellipse(px, py + 6, a + 5, b + 4, 0, 0, TAU)
        top.ellipse(px, py, a, b, 0, 0, TAU)
        t.fill(shade, alpha('#06141c', 0.45))
        t.cut(top, '#a9bfb4', { rim: 1.4, cut: 0.8 })
      }
    }),
  /** A piece of land that floats, with grass on it; `far`: grey, in clouds. */
  islet: (w: number, h: number, { far = false, gold = false }: { far?: boolean; gold?: boolean }) =>
    layer(w, h, (x) => {
      if (gold) glow(x, w / 2, h * 0.34, w / 2, '#fff0a0', 0.9)
      // far wins over gold for the last colour, though the glow of gold is still laid beneath.
      floatingRock(x, w / 2, h * 0.32, w * 0.84, far ? '#8a6a70' : '#a5683c', `islet${far}`, far ? '#a89478' : gold ? '#f0cf58' : '#c3bd58')
      if (!far) return
      for (const [cx, cy, s] of [
        [0.3, 0.5, 0.62],
        [0.68, 0.62, 0.7],
      ] as const)
        cloud(x, w * cx, h * cy, s, '#f3d9a0', '#b07a44')
    }),
  /** Planks between two ropes, to be stretched from one islet to the next. */
  planks: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Each plank is 4 narrower than its pitch. With w at 132 the pitch is 10, and the first
      // plank runs from 6 to 12, the next from 16 to 22. At 60 the width is down to zero, so w
      // must be larger.
      for (let i = 0; i < 12; i++)
        t.cut(
          P(
            `M${6 + i * ((w - 12) / 12)} 5L${(i + 1) * ((w - 12) / 12) + 2} 5L${(i + 1) * ((w - 12) / 12) + 2} ${h - 5}L${6 + i * ((w - 12) / 12)} ${h - 5}Z`,
          ),
          '#b5793f',
          { rim: 1.2, cut: 0 },
        )
      for (const y of [4, h - 4]) t.line(`M2 ${y}L${w - 2} ${y}`, '#4a2412', 4)
      for (const y of [4, h - 4]) t.line(`M2 ${y}L${w - 2} ${y}`, '#e0b060', 1.8)
    }),
  /** The gate at a map's end, held shut by spells. */
  spellGate: (w: number, h: number) =>
    layer(w, h, (x) => {
      const [t, cx] = [tools(x), w / 2]
      glow(x, cx, h * 0.5, w * 0.5, '#fff3b0', 0.9)
      floatingRock(x, cx, h * 0.78, w * 0.72, '#9a5c38', 'spellGate', '#d9bf50')
      for (const s of [-1, 1]) {
        t.cut(
          P(`M${cx + s * 92} ${h * 0.79}L${cx + s * 86} ${h * 0.26}L${cx + s * 62} ${h * 0.26}L${cx + s * 60} ${h * 0.79}Z`),
          '#b03a22',
          { rim: 2 },
        )
        talisman(x, cx + s * 76, h * 0.52, 0.72, s * 0.06)
      }
      const whirl = new Path2D()
      whirl.ellipse(cx, h * 0.56, 58, h * 0.25, 0, 0, TAU)
      x.fillStyle = ramp(x, 0, h * 0.3, 0, h * 0.82, ['#5a2f7a', '#c06ac0', '#ffe9a0'])
      x.fill(whirl)
      // Four arcs, with half widths of 47, 36, 25 and 14. Each covers 4.6 of the 6.28 of a full
      // turn and starts further round than the one before, so the open ends read as a spiral.
      for (let i = 1; i < 5; i++) {
        const ring = new Path2D()
        ring.ellipse(cx, h * 0.56, 58 - i * 11, h * (0.25 - i * 0.047), i * 0.3, 0.4 * i, 0.4 * i + 4.6)
        t.line(ring, alpha('#fff6c8', 0.8), 2.6)
      }
      t.cut(
        P(
          `M${cx - 132} ${h * 0.25}C${cx - 90} ${h * 0.24} ${cx - 70} ${h * 0.16} ${cx - 58} ${h * 0.08}L${cx + 58} ${h * 0.08}C${cx + 70} ${h * 0.16} ${cx + 90} ${h * 0.24} ${cx + 132} ${h * 0.25}L${cx + 112} ${h * 0.3}L${cx - 112} ${h * 0.3}Z`,
        ),
        '#d9a02c',
        {
          rim: 2,
          motif: () => {
            for (let i = -12; i <= 12; i++) t.line(`M${cx + i * 11} ${h * 0.3}L${cx + i * 5} ${h * 0.06}`, alpha('#6a3a10', 0.4), 1.4)
          },
        },
      )
      t.cut(P(`M${cx - 52} ${h * 0.29}L${cx + 52} ${h * 0.29}L${cx + 48} ${h * 0.41}L${cx - 48} ${h * 0.41}Z`), '#7a2014', { rim: 2 })
      text(x, '黄天', cx, h * 0.35, { size: h * 0.1, font: 'Brush', color: '#fff0b0', stroke: '#5a1a0c', width: 5, align: 'center' })
    }),
}
