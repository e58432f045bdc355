// The grain road: carts drive away from the player, up through harvested land, at sunset.
import { emblem } from './emblem'
import { alpha, C, dark, glow, layer, light, mix, Path2D, type Pen, ramp, rng, TAU, text, texture, tools } from './kit'
import { hall, MOOD, pine, range } from './scene'
import { drawSteed } from './steed'

/**
 * Later keys win, so only the sky's top, the body and the ground differ from dusk. The cast keeps
 * `ground` a pair; without it the literal would widen to string[].
 */
const AUTUMN = { ...MOOD.dusk, top: '#7a4a3a', body: '#b8743f', ground: ['#efc77c', '#d9a356'] as [string, string] }
/** Of the five carts: cloth, trimming. */
const CLOTH = [
  ['#d9bd86', '#8a5a34'],
  ['#4f9a6d', '#f0d89a'],
  ['#3f7fb4', '#f0d89a'],
  ['#8550a0', '#f4cf58'],
  ['#d8422f', '#ffd75e'],
] as const

/**
 * Draws a trunk from `foot` upwards and scatters leaves over a flat oval crown. Every leaf comes
 * from the seed, so the same seed gives the same tree at another height, which harvestRoad needs
 * when it repeats a tree one picture away.
 */
const maple = (x: Pen, cx: number, foot: number, s: number, seed: string) => {
  const [t, r] = [tools(x), rng(seed)]
  t.line(`M${cx} ${foot}C${cx - 4 * s} ${foot - 20 * s} ${cx + 5 * s} ${foot - 30 * s} ${cx} ${foot - 52 * s}`, '#3a2018', 5 * s)
  for (let i = 0; i < 26; i++) {
    // The root spreads the leaves evenly over the crown's area. A draw of 0.25 gives k = 0.5, so a
    // quarter of them fall within half the radius, which holds a quarter of the area; a plain draw
    // would crowd the middle.
    const [a, k] = [r() * TAU, Math.sqrt(r())]
    t.dot(
      cx + Math.cos(a) * 30 * k * s,
      foot - 62 * s + Math.sin(a) * 22 * k * s,
      r.range(6, 11) * s,
      r.pick(['#c8442a', '#e0702e', '#f0a040', '#a83222']),
    )
  }
}
const stack = (x: Pen, cx: number, foot: number, s: number) => {
  const t = tools(x)
  t.cut(
    `M${cx - 26 * s} ${foot}C${cx - 30 * s} ${foot - 30 * s} ${cx - 12 * s} ${foot - 46 * s} ${cx} ${foot - 52 * s}C${cx + 12 * s} ${foot - 46 * s} ${cx + 30 * s} ${foot - 30 * s} ${cx + 26 * s} ${foot}Z`,
    '#e0b04c',
    {
      rim: 1.8,
      cut: 0,
      // Nine straws fan out from one point just above the tip and reach the ground 8 * s apart.
      motif: () => {
        for (let i = -4; i <= 4; i++) t.line(`M${cx} ${foot - 54 * s}L${cx + i * 8 * s} ${foot}`, alpha('#8a5a1c', 0.6), 1.4)
      },
    },
  )
}
/** Rows of ears on a field that lies askew. */
const field = (x: Pen, cx: number, cy: number, w: number, h: number, seed: string) => {
  // One stream gives first the soil colour and then each ear's colour and lean, in loop order. A
  // draw added before the loops would change the whole field, though copies with the same seed
  // would still agree.
  const r = rng(seed)
  const p = new Path2D(
    `M${cx - w / 2} ${cy - h * 0.3}L${cx + w * 0.4} ${cy - h / 2}L${cx + w / 2} ${cy + h * 0.3}L${cx - w * 0.42} ${cy + h / 2}Z`,
  )
  x.fillStyle = r.pick(['#dba63c', '#c9963a', '#e6bb58'])
  x.fill(p)
  // The loops below cover the upright box around the skewed shape, so the clip is what keeps ears
  // out of its corners.
  x.save()
  x.clip(p)
  x.lineCap = 'round'
  // Rows lie 15 apart and ears 11 apart at any field size, so a larger field has more ears, not
  // larger ones: a height of 100 gives seven rows.
  for (let y = cy - h / 2; y < cy + h / 2; y += 15)
    for (let px = cx - w / 2; px < cx + w / 2; px += 11) {
      x.strokeStyle = r.pick(['#8a6220', '#a87a28', '#f6dc8c'])
      x.lineWidth = 2
      x.beginPath()
      x.moveTo(px, y + 12)
      x.lineTo(px + r.range(-3, 4), y)
      x.stroke()
    }
  // The clip has to go before the outline is drawn, or the outer half of that stroke would be cut
  // away.
  x.restore()
  x.strokeStyle = alpha('#5a3418', 0.7)
  x.lineWidth = 2.6
  x.stroke(p)
}

/** A sack, tied at its neck. */
const sack = (x: Pen, cx: number, cy: number, s: number, color = '#e9d3a2') => {
  const t = tools(x)
  t.cut(
    `M${cx - 17 * s} ${cy + 11 * s}C${cx - 21 * s} ${cy - 6 * s} ${cx - 9 * s} ${cy - 12 * s} ${cx - 4 * s} ${cy - 14 * s}L${cx + 4 * s} ${cy - 14 * s}C${cx + 9 * s} ${cy - 12 * s} ${cx + 21 * s} ${cy - 6 * s} ${cx + 17 * s} ${cy + 11 * s}Z`,
    color,
    { rim: 1.7, cut: 0 },
  )
  t.line(`M${cx - 5 * s} ${cy - 13 * s}L${cx + 5 * s} ${cy - 13 * s}`, C.cinnabar, 3)
}
/**
 * Takes two radii so that one helper serves both views: 11 by 31 for a wheel seen nearly edge-on,
 * 34 by 34 for one seen from the side.
 */
const wheel = (x: Pen, cx: number, cy: number, rx: number, ry: number) => {
  const t = tools(x)
  const rim = new Path2D()
  rim.ellipse(cx, cy, rx, ry, 0, 0, TAU)
  t.cut(rim, '#8a5430', { rim: 2.4, cut: 0 })
  const inner = new Path2D()
  inner.ellipse(cx, cy, rx * 0.62, ry * 0.74, 0, 0, TAU)
  t.fill(inner, '#3a2016')
  for (let i = 0; i < 8; i++) {
    const a = (i / 8) * TAU + 0.2
    // Spokes reach 0.7 and 0.8 of the radii, past the dark hollow at 0.62 and 0.74, so they end on
    // the wooden rim without a gap. Their width follows rx up to a limit: 2.75 for rx 11, but 3.4
    // for rx 34.
    t.line(`M${cx} ${cy}L${cx + Math.cos(a) * rx * 0.7} ${cy + Math.sin(a) * ry * 0.8}`, '#c98f54', Math.min(3.4, rx / 4))
  }
  t.dot(cx, cy, Math.min(7, rx * 0.42), C.gold)
}

export const ESCORT = {
  /** Its upper edge continues its lower one. */
  harvestRoad: (w: number, h: number) =>
    layer(w, h, (x) => {
      // Places, sizes and kinds below are drawn from this single stream, so adding, dropping or
      // moving a call to r rearranges whatever is drawn after it.
      const r = rng('harvest')
      const [m, mid] = [AUTUMN, w / 2]
      x.fillStyle = m.ground[0]
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#a8702c', { seed: 'harvest', cell: 64, octaves: 5, sx: 2, lo: 0.48, hi: 0.86, max: 0.4, n: 512, scale: h / 512 })
      // The road's middle at height y. Both waves complete whole turns within h, so bend(y + h)
      // equals bend(y) and the road meets itself at the seam; a wave with a broken number of turns
      // would leave a step there. At y = 0 and y = h alike it stands about 7.6 right of `mid`.
      const bend = (y: number) => mid + 26 * Math.sin((y / h) * TAU) + 9 * Math.sin((y / h) * TAU * 2 + 1)
      // Traces a line that runs dx beside the road's middle. The shift is purely sideways, so it
      // keeps the same period as `bend`. The first lineTo on an empty path merely sets the
      // starting point.
      const along = (dx: number) => {
        const p = new Path2D()
        for (let y = -60; y <= h + 60; y += 10) p.lineTo(bend(y) + dx, y) // its ends are askew, and lie outside
        return p
      }
      x.lineCap = 'butt'
      // Widest first: each narrower stroke leaves the one below showing at both sides, here 9 of
      // shadow and then 16 of the paler verge.
      for (const [wide, color] of [
        [372, alpha('#6a3a1a', 0.32)],
        [354, '#e9cf9c'],
        [322, '#f4dfb2'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(along(0))
      }
      for (const dx of [-104, -58, 50, 98]) {
        x.strokeStyle = alpha('#a8773e', 0.3)
        x.lineWidth = 9
        x.stroke(along(dx))
        x.strokeStyle = alpha('#8a5a2c', 0.4)
        x.lineWidth = 2
        x.stroke(along(dx - 4))
      }
      // Litter stays on the road: at most 150 from the middle plus 8 for the largest speck,
      // against a half width of 161.
      for (let i = 0; i < 130; i++) {
        const [y, dx, s] = [r() * h, r.range(-150, 150), r.range(2, 5)]
        x.fillStyle = alpha(r.pick(['#a8773e', '#fff0cc', '#c8442a']), 0.55)
        x.beginPath()
        x.ellipse(bend(y) + dx, y, s * 1.6, s, r() * 3, 0, TAU)
        x.fill()
      }
      /** Everything stands once here and once a picture further, so that nothing is cut at the edges. */
      const things: [y: number, draw: (y: number) => void][] = []
      // Queues a thing at its own height and one picture above and below, dropping copies too far
      // out to be seen. With h = 1000 and y = 900, the copies at -100 and 900 stay and the one at
      // 1900 goes. The callback must take its heights from its argument and draw nothing from r,
      // or the copies would differ at the seam.
      const put = (y: number, draw: (y: number) => void) => {
        for (const dy of [-h, 0, h]) if (y + dy > -260 && y + dy < h + 320) things.push([y + dy, draw])
      }
      // Fields alternate between left and right, one pair to each sixth of the height. They are
      // painted at once and not queued, so they lie beneath everything in `things`.
      for (let i = 0; i < 12; i++) {
        const side = i % 2 ? 1 : -1
        const y = (Math.floor(i / 2) + r.range(0.1, 0.5)) * (h / 6)
        const [cx, wide, high] = [mid + side * r.range(300, 360), r.range(150, 220), r.range(100, 150)]
        for (const dy of [-h, 0, h]) field(x, cx, y + dy, wide, high, `field${i}`)
      }
      for (let i = 0; i < 44; i++) {
        const side = r() < 0.5 ? -1 : 1
        const [y, away, s] = [r() * h, r.range(196, w / 2 + 20), r.range(0.6, 1.05)]
        // One draw decides the kind, and comparing the same number twice gives the shares: 42 in a
        // hundred maples, 28 stacks, 30 pines. The distance of at least 196 keeps every foot
        // outside the road's shadow, which ends 186 from the middle.
        const kind = r()
        const px = bend(y) + side * away
        if (kind < 0.42) put(y, (at) => maple(x, px, at, s, `maple${i}`))
        else if (kind < 0.7) put(y, (at) => stack(x, px, at, s))
        else put(y, (at) => pine(x, px, at, s * 0.72, { ...m, line: '#2b1411' }))
      }
      for (const [y, side, floors] of [
        [h * 0.2, -1, 1],
        [h * 0.68, 1, 2],
      ] as const)
        put(y, (at) => hall(x, mid + side * 330, at, 1.3, { floors, bays: 3, roof: '#7a4a2c' }))
      for (const [y, side] of [
        [h * 0.44, 1],
        [h * 0.94, -1],
      ] as const)
        put(y, (at) => {
          // Only x is moved here; the height goes in through `at`, so that each copy gets its own.
          x.save()
          x.translate(mid + side * 350 - 130, 0)
          range(x, `hill${side}`, 260, at, 130, m, { depth: 0.1, count: 3 })
          x.restore()
        })
      // lanterns on posts guide the carts
      for (let i = 0; i < 4; i++)
        for (const side of [-1, 1])
          put((i + (side > 0 ? 0.5 : 0.1)) * (h / 4), (at) => {
            // Posts on the two sides are staggered: for h = 1000 the left ones stand at 25, 275,
            // 525 and 775, the right ones at 125, 375, 625 and 875. The arm reaches 18 back
            // towards the road, and `bend` gives both copies of a post the same x.
            const [t, px] = [tools(x), bend(at) + side * 184]
            t.line(`M${px} ${at}L${px} ${at - 64}L${px - side * 18} ${at - 64}`, '#3a2018', 5)
            glow(x, px - side * 18, at - 44, 52, '#ffc25e', 0.7)
            const lamp = new Path2D()
            lamp.ellipse(px - side * 18, at - 46, 9, 12, 0, 0, TAU)
            t.cut(lamp, '#e8552e', { rim: 1.6, cut: 0 })
          })
      // Sorting by foot height paints from the top down, so whatever stands nearer the viewer
      // covers what is behind it. It has to wait until every `put` is done.
      for (const [y, draw] of things.sort((a, b) => a[0] - b[0])) draw(y)
      // The light goes over road and trees together. It changes only from left to right, so the
      // upper and lower edges still match.
      x.fillStyle = ramp(x, 0, 0, w, 0, [
        'rgba(70,20,10,.42)',
        'rgba(70,20,10,0)',
        'rgba(255,180,90,.1)',
        'rgba(70,20,10,0)',
        'rgba(70,20,10,.42)',
      ])
      x.fillRect(0, 0, w, h)
    }),
  /** A grain cart from behind; its horse goes before it. */
  grainCart: (w: number, h: number, { q = 1 }: { q?: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // q counts from 1 to 5: q = 1 takes the first cloth and q = 5 the last, and the coats below
      // are picked by the same q - 1.
      const [cloth, trim] = CLOTH[(q - 1) % CLOTH.length]!
      // What follows is laid out on a grid 150 wide, and w alone sets the scale. The ground shadow
      // reaches down to about 203 on that grid, so h should be at least some 1.35 times w.
      x.scale(w / 150, w / 150)
      x.save()
      x.translate(75, 186)
      x.scale(1, 0.22)
      glow(x, 0, 0, 76, '#3a1a08', 0.8)
      x.restore()
      const coat = ['#8a5a36', '#6a4a3a', '#c9b49a', '#4a3a3a', '#b5341f'][q - 1]!
      // Painted from far to near: the horse first, then sacks, cover, box and wheels, each hiding
      // part of what came before.
      for (const px of [62, 88]) t.cut(`M${px - 5} 84L${px - 4} 58L${px + 4} 58L${px + 5} 84Z`, dark(coat, 0.25), { rim: 1.6, cut: 0 })
      t.cut('M75 4C84 4 88 14 86 24C100 34 102 62 92 70C84 76 66 76 58 70C48 62 50 34 64 24C62 14 66 4 75 4Z', coat, { rim: 2, cut: 0.8 })
      t.cut('M66 8L62-2L70 4ZM84 8L88-2L80 4Z', coat, { rim: 1.3, cut: 0 })
      t.line('M75 10L75 34', dark(coat, 0.5), 6)
      t.line('M75 46C70 58 80 66 73 84', dark(coat, 0.55), 5)
      t.line('M50 40L44 118M100 40L106 118', '#5a3420', 5)
      t.line('M52 44C64 52 86 52 98 44', C.gold, 4)
      for (const [px, py] of [
        [46, 100],
        [75, 92],
        [104, 100],
        [58, 84],
        [92, 84],
      ] as const)
        sack(x, px, py + 10, 1)
      // From q = 2 on, the cover is painted over the five sacks above.
      if (q > 1)
        t.cut('M30 128C26 74 50 58 75 58C100 58 124 74 120 128Z', cloth, {
          rim: 2.2,
          cut: 1.2,
          motif: () => {
            for (const px of [48, 75, 102]) t.line(`M${px} 130C${px} 100 ${75 + (px - 75) * 0.5} 74 75 58`, alpha(trim, 0.8), 2.4)
          },
        })
      // The dark opening gets three smaller sacks of its own, since the first five are now hidden;
      // the middle one comes last and so sits in front.
      if (q > 1) {
        t.fill('M46 128C46 98 58 86 75 86C92 86 104 98 104 128Z', '#3a2018')
        for (const px of [60, 90, 75]) sack(x, px, 116, 0.9)
      }
      if (q > 3) {
        t.pom(75, 55, 7, C.gold)
        // The poles start at 126, just below the box's upper edge at 124, so the box painted next
        // hides their feet.
        for (const side of [-1, 1]) {
          t.line(`M${75 + side * 46} 126L${75 + side * 50} 42`, '#3a2018', 3.4)
          t.cut(`M${75 + side * 50} 42L${75 + side * 72} 50L${75 + side * 50} 60Z`, trim, { rim: 1.5, cut: 0 })
        }
      }
      t.cut('M26 124L124 124L118 164L32 164Z', '#a06a3c', {
        rim: 2.4,
        cut: 1,
        motif: () => t.line('M20 137L130 137M20 150L130 150', alpha('#3a2018', 0.7), 2),
      })
      t.cut('M56 128L94 128L94 160L56 160Z', cloth, { rim: 1.8, cut: 1 })
      text(x, '粮', 75, 144, { size: 25, font: 'Heavy', color: '#fff4d4', align: 'center', stroke: '#3a1a0c', width: 4 })
      wheel(x, 22, 156, 11, 31)
      wheel(x, 128, 156, 11, 31)
    }),
  /** The same, drawn up beside the road for a closer look. */
  grainCartSide: (w: number, h: number, { q = 1 }: { q?: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const [cloth, trim] = CLOTH[(q - 1) % CLOTH.length]!
      // The side view uses its own grid, 320 wide, again scaled by w alone.
      x.scale(w / 320, w / 320)
      x.save()
      x.translate(160, 216)
      x.scale(1, 0.14)
      glow(x, 0, 0, 160, '#3a1a08', 0.8)
      x.restore()
      x.save()
      x.translate(226, 214)
      x.scale(0.9, 0.9)
      // The horse wears a cloth only when the cart has a cover, from q = 2 on.
      drawSteed(x, { color: ['#8a5a36', '#6a4a3a', '#c9b49a', '#4a3a3a', '#b5341f'][q - 1]!, cloth: q > 1 ? cloth : undefined })
      x.restore()
      // The shaft comes after the horse so that it lies across its flank. The lighter, thinner
      // line sits 1 higher and leaves a dark edge, mostly below.
      t.line('M150 156L262 132', '#5a3420', 8)
      t.line('M150 155L262 131', '#a06a3c', 4)
      for (const [px, py] of [
        [36, 126],
        [72, 122],
        [108, 124],
        [142, 128],
        [54, 102],
        [90, 98],
        [124, 104],
      ] as const)
        sack(x, px, py, 1.25)
      // Higher q adds to what lower q has: a cover from 2, a gilded rail from 3, tassel and emblem
      // from 4, and at 5 a crown in place of the knot.
      if (q > 1)
        t.cut('M14 140C10 66 46 44 88 44C132 44 164 66 160 140L144 140C146 110 132 90 88 90C46 90 30 110 32 140Z', cloth, {
          rim: 2.6,
          cut: 1.5,
          // Seven ribs lean together towards the top: their feet run from 14 to 164, their upper
          // ends only from 62 to 116.
          motif: () => {
            for (let i = 0; i < 7; i++)
              t.line(`M${14 + i * 25} 142C${20 + i * 23} 100 ${44 + i * 15} 64 ${62 + i * 9} 44`, alpha(trim, 0.75), 3)
          },
        })
      if (q > 3) {
        t.pom(88, 41, 9, C.gold)
        emblem(x, q > 4 ? 'crown' : 'knot', 88, 66, 38)
      }
      t.cut('M8 136L168 136L160 176L16 176Z', '#a06a3c', {
        rim: 2.8,
        cut: 1.2,
        motif: () => t.line('M0 149L180 149M0 163L180 163', alpha('#3a2018', 0.7), 2.4),
      })
      t.line('M10 137L166 137', q > 2 ? C.gold : mix('#a06a3c', '#ffffff', 0.3), 5)
      wheel(x, 52, 182, 34, 34)
      wheel(x, 128, 182, 34, 34)
      t.line('M8 136L8 30', '#3a2018', 5)
      t.cut('M10 32L56 38L44 52L56 66L10 62Z', cloth, { rim: 2, cut: 1.2 })
      text(x, '粮', 29, 49, { size: 23, font: 'Heavy', color: '#fff4d4', align: 'center', stroke: dark(cloth, 0.6), width: 3 })
    }),
  dustPuff: (w: number, h: number) =>
    layer(w, h, (x) => {
      // Radii are shares of w alone, so the puffs stay round whatever h is.
      for (const [px, py, r] of [
        [0.3, 0.6, 0.28],
        [0.55, 0.4, 0.34],
        [0.74, 0.62, 0.24],
      ] as const)
        glow(x, px * w, py * h, r * w, light('#c99a5c', 0.3), 0.8)
    }),
}
