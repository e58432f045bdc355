/*
 * Supplies the small shapes that the pictures of this folder share, and the lettering for titles.
 * The ring helpers slice and ring only build paths, which the caller fills or strokes, while the
 * others paint at once on the pen they are given, around a centre in its current coordinates.
 * Painting goes from back to front, so the order of calls decides what covers what. Lotus and
 * lantern restore the pen afterwards; goldRing, ripples, plum and coin leave their colours and
 * line settings on it, so a caller must set its own before drawing on. TITLES instead returns
 * finished layers of a given size.
 */
import { alpha, dark, foil, glow, layer, light, Path2D, type Pen, ramp, rng, sym, TAU, text, tools } from '../kit'
import { box, disc, GOLD } from '../shapes'

/** A slice of a ring, from one radius to another. */
export const slice = (cx: number, cy: number, inner: number, outer: number, from: number, to: number) => {
  const p = new Path2D()
  p.arc(cx, cy, outer, from, to)
  // Runs back the other way, so the two arcs form one closed band. For a full ring the opposite
  // directions are also what keeps the hole empty when it is filled.
  p.arc(cx, cy, inner, to, from, true)
  p.closePath()
  return p
}
export const ring = (cx: number, cy: number, inner: number, outer: number) => slice(cx, cy, inner, outer, 0, TAU)
/**
 * The dark stroke below is 3 wider and leaves an edge of 1.5 on each side of the gold. The foil is
 * sized to twice the centre, which matches the layer when the ring sits in its middle.
 */
export const goldRing = (x: Pen, cx: number, cy: number, r: number, wide = 3) => {
  for (const [color, w] of [
    ['#1d0c08', wide + 3],
    [foil(x, cx * 2, cy * 2), wide],
  ] as const) {
    x.strokeStyle = color
    x.lineWidth = w
    x.stroke(disc(cx, cy, r))
  }
}
/** Still water: short strokes, longer towards the viewer. */
export const ripples = (x: Pen, w: number, y: number, h: number, color: string, seed: string, n = 120) => {
  const r = rng(seed)
  x.lineCap = 'round'
  for (let i = 0; i < n; i++) {
    // One number sets depth, length, width and curve together, so near strokes are larger. The
    // power 1.4 crowds them towards the far shore: k = 0.5 lands at 0.38 of h. Here l is half a
    // stroke, 16 at the shore and up to 106 in front.
    const k = r()
    const [px, py, l] = [r() * w, y + k ** 1.4 * h, 16 + 90 * k * r()]
    x.strokeStyle = alpha(color, 0.15 + 0.3 * r())
    x.lineWidth = 1 + 1.8 * k
    x.beginPath()
    x.moveTo(px - l, py)
    x.quadraticCurveTo(px, py - 4 * k, px + l, py)
    x.stroke()
  }
}

export const plum = (x: Pen, cx: number, cy: number, s: number, color: string) => {
  x.fillStyle = color
  for (let i = 0; i < 5; i++) {
    // Starts at the top. Petals of 0.52 s placed 0.62 s out overlap each other but leave a small
    // opening in the middle, which the heart then covers.
    const a = (i / 5) * TAU - Math.PI / 2
    x.fill(disc(cx + Math.cos(a) * s * 0.62, cy + Math.sin(a) * s * 0.62, s * 0.52))
  }
  x.fillStyle = '#ffe9b0'
  x.fill(disc(cx, cy, s * 0.3))
}

export const lotus = (x: Pen, cx: number, cy: number, s: number) => {
  x.save()
  x.translate(cx, cy)
  x.scale(s / 40, s / 40)
  const t = tools(x)
  // From the outermost petals inwards, so that the upright one ends up in front.
  for (const [turn, color] of [
    [-1.1, '#e9a09a'],
    [1.1, '#e9a09a'],
    [-0.55, '#f3c0b6'],
    [0.55, '#f3c0b6'],
    [0, '#fbe0d4'],
  ] as const) {
    x.save()
    x.rotate(turn)
    t.cut(sym('M0 -44C14 -28 16 -8 0 6'), color, { rim: 1.2, cut: 0 })
    x.restore()
  }
  x.restore()
}

/** A round coin with a square hole. */
export const coin = (x: Pen, cx: number, cy: number, r: number, color = '#f0c04a') => {
  const t = tools(x)
  t.cut(disc(cx, cy, r), color, { rim: r * 0.1, cut: r * 0.05, shade: false })
  t.line(disc(cx, cy, r * 0.74), alpha('#7a4410', 0.8), Math.max(1, r * 0.08))
  x.fillStyle = '#6b3a10'
  // The hole is a dark square painted on, not an opening: what lies behind the coin does not show
  // through.
  x.fillRect(cx - r * 0.25, cy - r * 0.25, r * 0.5, r * 0.5)
  x.strokeStyle = alpha('#fff2c0', 0.9)
  x.lineWidth = r * 0.1
  x.beginPath()
  x.arc(cx, cy, r * 0.86, Math.PI * 1.05, Math.PI * 1.5)
  x.stroke()
}

/** A round lantern on its string. */
export const lantern = (x: Pen, cx: number, cy: number, s: number, color = '#d8402a', lit = 1) => {
  x.save()
  x.translate(cx, cy)
  x.scale(s, s)
  if (lit) glow(x, 0, 0, 92, '#ffb05a', 0.62 * lit)
  const t = tools(x)
  t.cut(disc(0, 0, 44, 35), color, {
    rim: 2.4,
    cut: 1.4,
    motif: () => {
      if (lit) glow(x, 0, 4, 40, '#ffe9a0', 0.95 * lit)
      // Three ellipses of one height and growing width look like ribs on a round body. At 36 they
      // are one taller than the paper, so they meet at its edge.
      for (const k of [0.3, 0.66, 0.94]) t.line(disc(0, 0, 44 * k, 36), alpha('#7a1a10', 0.65), 1.8)
    },
  })
  for (const y of [-36, 32]) t.cut(box(-17, y, 34, 7, 2), GOLD, { rim: 1.2, cut: 0 })
  t.line('M0 40L0 54M-7 40L-8 66M7 40L8 66M0 54L0 70', '#e0a040', 2.6)
  x.restore()
}

export const TITLES = {
  /** The name of a game above it: brush lettering in gold, or whatever colour suits its place. */
  gameTitle: (w: number, h: number, { text: words = '', color = '#ffe9b0', edge = '#3a120a', shine = '#ffb95a' } = {}) =>
    layer(w, h, (x) => {
      // The smaller of what the height and the width allow: at 600 by 100, four signs get 80 and
      // eight get 70.5. Spreading counts whole characters, even those that take two code units.
      const size = Math.min(h * 0.8, (w * 0.94) / [...words].length)
      x.save()
      x.translate(w / 2, h / 2)
      x.scale(1, h / w)
      glow(x, 0, 0, w / 2, shine, 0.5)
      x.restore()
      for (const [i, sign] of [...words].entries()) {
        // Centres the row: four signs stand at -1.5, -0.5, 0.5 and 1.5 steps from the middle.
        const px = w / 2 + (i - ([...words].length - 1) / 2) * size * 1.02
        const style = { size: size * (i % 2 ? 0.94 : 1.04), font: 'Brush', align: 'center' } as const
        const y = h / 2 + (i % 2 ? size * 0.05 : -size * 0.02)
        // A copy in the edge colour, slightly lower and with a thicker outline, gives the sign its
        // depth and so must come before the lit one.
        text(x, sign, px, y + size * 0.05, { ...style, color: edge, stroke: edge, width: size * 0.17 })
        const lit = ramp(x, 0, y - size / 2, 0, y + size / 2, [light(color, 0.6), color, dark(color, 0.22)])
        text(x, sign, px, y, { ...style, color: lit, stroke: edge, width: size * 0.1 })
      }
    }),
  lotusPetal: (w: number, h: number, { color = '#f4b7a8' } = {}) =>
    layer(w, h, (x) => {
      x.scale(w / 30, h / 30)
      tools(x).cut('M4 24C2 12 12 2 26 4C28 16 18 27 4 24Z', color, { rim: 1, cut: 0 })
    }),
}
