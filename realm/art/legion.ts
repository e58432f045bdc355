// All that the legion's screens are painted with: its camp, its fights, and what is done there for each other.
import { type EmblemName, emblem } from './emblem'
import { hero } from './heroes'
import { alpha, C, foil, glow, layer, P, Path2D, type Pen, ramp, rng, TAU, text, texture, tools } from './kit'
import { CAMP_ART, EVENING, plaque, pool, ring } from './legion-camp'
import { FIGHTS } from './legion-fights'
import { ACTION, cutParts, drawPuppet } from './puppet'
import { ground, MOOD, mist, range, rimmed } from './scene'
import { drawSteed } from './steed'
import { base, lantern, lit, roof, storey, type Work } from './town'

/** A great old bough over the whole picture, full of red ribbons. */
const bough = (x: Pen, left: boolean) => {
  // The seed text holds the side, so the left and right boughs draw from differently seeded
  // generators and their blossoms and ribbons aren't plain mirror images.
  const [t, r] = [tools(x), rng(`bough${left}`)]
  x.save()
  if (!left) {
    // The right bough reuses the left one's coordinates: moving by 960 and then flipping sends x
    // to 960 - x, so the trunk's start at 60 lands at 900. The two calls must stay in this order.
    x.translate(960, 0)
    x.scale(-1, 1)
  }
  // Each branch is stroked twice, dark and then brown and narrower, which leaves a dark edge on
  // both sides: 44 against 36 gives 4 units each for the trunk, the first path, and 17 against 12
  // gives 2.5 for the others.
  for (const [i, d] of [
    'M60 760C96 600 40 470 84 330C110 250 190 210 260 190',
    'M80 360C150 300 230 300 330 318',
    'M92 300C120 200 100 130 150 60M180 216C230 150 300 130 380 138',
    'M70 470C130 430 190 430 240 452',
  ].entries()) {
    t.line(d, '#1a0f18', i ? 17 : 44)
    t.line(d, '#4a2c2c', i ? 12 : 36)
  }
  for (const [px, y, s] of [
    [150, 70, 1.5],
    [60, 150, 1.6],
    [260, 180, 1.3],
    [380, 140, 1.1],
    [330, 318, 1],
    [240, 450, 0.9],
    [10, 330, 1.4],
  ] as const) {
    t.cut(ring(px, y, 76 * s, 44 * s), '#8f3a4c', { rim: 2, cut: 1 })
    t.cut(ring(px - 26 * s, y - 18 * s, 56 * s, 32 * s), '#b5505a', { rim: 1.6, cut: 1 })
    // The number of petals grows with the cluster: a scale of 1.5 gives 39 of them, and 0.9 gives
    // 24, since the loop runs while i is below 23.4.
    for (let i = 0; i < 26 * s; i++)
      t.dot(px + r.range(-66, 56) * s, y + r.range(-40, 24) * s, r.range(3, 6), r.pick(['#f3b9a8', '#fbe3d8', '#e58f86']))
  }
  for (let i = 0; i < 16; i++) {
    // All three pairs are worked out before one is picked, so each ribbon uses up numbers for the
    // two places it doesn't hang from. Adding or removing a pair therefore shifts everything
    // random that follows in this bough. The ranges follow stretches of the branches above.
    const [px, y] = r.pick([
      [r.range(120, 320), r.range(300, 330)],
      [r.range(200, 400), r.range(160, 190)],
      [r.range(110, 240), r.range(440, 460)],
    ] as const)
    t.line(`M${px} ${y}q${r.range(-8, 8)} 30 ${r.range(-5, 5)} ${r.range(44, 74)}`, r.pick(['#d8432c', '#e9b44c', '#d8432c']), 5)
  }
  for (const [px, y, s] of [
    [200, 330, 1.6],
    [300, 336, 1.3],
    [330, 170, 1.2],
    [170, 470, 1.5],
  ] as const) {
    // Glow, cord, shell and bright core are painted in that order. The shell is centred 30 below y
    // and covers the cord's lower end, so the cord seems to go in at the top.
    glow(x, px, y + 30, 74 * s, '#ff9a3c', 0.7)
    t.line(`M${px} ${y - 20}L${px} ${y + 14}`, '#1a0f18', 2.4)
    t.cut(ring(px, y + 30, 15 * s, 18 * s), '#d8432c', { rim: 2, cut: 0 })
    t.fill(ring(px, y + 30, 9 * s, 13 * s), '#ffd27a')
  }
  // Undoes the mirroring as well; without it the water and lamps that are painted next on the same
  // pen would come out flipped.
  x.restore()
}

/** What the legion's scholars look into. */
const STUDIES: EmblemName[] = ['heart', 'sword', 'shield', 'horse', 'flame', 'armour', 'target', 'feather', 'gourd']
/**
 * One character for each of the twenty-eight lunar mansions, in their traditional order. The ring
 * divides its circle by this string's length, which equals the number of characters because each
 * takes a single UTF-16 unit.
 */
const MANSIONS = '角亢氐房心尾箕斗牛女虚危室壁奎娄胃昴毕觜参井鬼柳星张翼轸'

/** What lies in front of the store: heaps, the largest things behind. */
const heap = (x: Pen, cx: number, foot: number, what: readonly EmblemName[], s = 1) => {
  pool(x, cx, foot, 150 * s, 0.7, '#4a1f12')
  // Rows are listed from the ground up, so a higher row is painted over the one it rests on.
  // Centring each row puts its things above the gaps below: four stand at -87, -29, 29 and 87, the
  // next three at -58, 0 and 58, for a scale of 1.
  const rows = [4, 3, 2, 1]
  // Runs on across the rows instead of starting anew, and wraps round the list. With four kinds,
  // the second row takes kinds 0 to 2 and the third begins with kind 3. The list must not be
  // empty, or the remainder is NaN and no emblem is found.
  let at = 0
  for (const [row, count] of rows.entries())
    for (let i = 0; i < count; i++)
      emblem(x, what[at++ % what.length]!, cx + (i - (count - 1) / 2) * 58 * s, foot - 30 * s - row * 42 * s, 74 * s)
}

/** The moon on the water beneath the pavilion, and the lamps that carry wishes over it. */
const lake = (x: Pen, r: ReturnType<typeof rng>) => {
  // Streaks of moonlight get wider and fainter towards the viewer. Near y 1270, halfway down, the
  // share is 0.5: opacity is 0.13, half the width is at most 135, and the sideways shift at most
  // 27.
  for (let y = 900; y < 1640; y += 9) {
    const far = (y - 900) / 740
    x.fillStyle = alpha('#f6ecd0', 0.26 * (1 - far))
    const wide = r.range(20, 60 + 150 * far)
    x.fillRect(480 - wide + r.range(-30, 30) * (0.4 + far), y, 2 * wide, r.range(1.5, 4))
  }
  // The power is taken before the multiplication and pulls the values down, so more lamps gather
  // far off near 930: a draw of 0.5 becomes about 0.435 and lands near 1209 instead of 1250.
  const lamps = Array.from({ length: 26 }, () => [r.range(130, 830), 930 + 640 * r() ** 1.2] as const)
  // Sorted from far to near, so that a nearer and larger lamp covers those behind it.
  for (const [px, py] of lamps.sort((a, b) => a[1] - b[1])) {
    // Size follows height on the page: 0.45 at y 930, 1.025 at 1250 and 1.6 at 1570. The 930 and
    // 640 must match the numbers used to place the lamps.
    const size = 0.45 + 1.15 * ((py - 930) / 640)
    glow(x, px, py - 10 * size, 74 * size, '#ff9d4a', 0.55)
    x.save()
    x.translate(px, py)
    x.scale(size, size)
    // Three strips below the lamp, shorter and fainter as they go down, stand for its reflection.
    // They lie inside the scaled space and so shrink with the lamp.
    for (const [dy, wide, clear] of [
      [14, 20, 0.5],
      [22, 14, 0.3],
      [30, 8, 0.18],
    ] as const) {
      x.fillStyle = alpha('#ffc27a', clear)
      x.fillRect(-wide, dy, 2 * wide, 3)
    }
    for (const [d, color] of [
      ['M-26 2Q-34-14-22-22Q-14-8 0-10Q14-8 22-22Q34-14 26 2Q0 16-26 2Z', '#c8426a'],
      ['M-20 4Q-20-16-8-26Q0-12 0-2Q0-12 8-26Q20-16 20 4Q0 14-20 4Z', '#f08a9a'],
      ['M-9 4Q-12-16 0-30Q12-16 9 4Q0 9-9 4Z', '#ffe2b0'],
    ] as const) {
      x.fillStyle = color
      x.fill(P(d))
    }
    x.restore()
  }
}
export const LEGION = {
  ...CAMP_ART,
  ...FIGHTS,
  /** Red paper with a golden seal, richer from 1 to 3; `empty`: without its seal, a sender's head comes there. */
  legionPacket: (w: number, h: number, { n = 1, empty = false }: { n?: number; empty?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // One outline serves for the fill, the clip and the golden edge, so the three can't drift
      // apart.
      const body = new Path2D()
      body.roundRect(8, 8, w - 16, h - 20, 14)
      // The shadow is kept within this save and restore; otherwise everything painted later on the
      // packet would cast one too.
      x.save()
      x.shadowColor = 'rgba(30,4,4,.7)'
      x.shadowBlur = 12
      x.shadowOffsetY = 6
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#e0442e', '#a81f18'])
      x.fill(body)
      x.restore()
      x.save()
      x.clip(body)
      for (let i = 0; i < 6; i++)
        for (let k = 0; k < 7; k++) t.curl(24 + i * (w / 6) + (k % 2) * 14, h * 0.46 + k * 30, 0.8, k % 2 ? 1 : -1, '#c93a2a')
      // The flap starts outside the packet and relies on the clip to trim it. Its curve runs from
      // 0.2 of the height through a control point at 0.52, so its lowest point is at 0.36, just
      // where the seal is centred; change these together.
      t.cut(`M-4-10L${w + 4}-10L${w + 4} ${h * 0.2}Q${w / 2} ${h * 0.52}-4 ${h * 0.2}Z`, '#c52f20', { rim: 2, cut: 2 })
      t.line(`M-4 ${h * 0.2 + 7}Q${w / 2} ${h * 0.52 + 7} ${w + 4} ${h * 0.2 + 7}`, C.gold, n + 1)
      x.restore()
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 3
      x.stroke(body)
      const [cx, cy, r] = [w / 2, h * 0.36, w * 0.21]
      // A packet without its seal also goes without these side lines and curls, whatever its rank;
      // only the width of the flap's golden line, n + 1, still tells the ranks apart.
      if (n > 1 && !empty)
        for (const s of [-1, 1]) {
          t.line(`M${cx + s * r} ${cy}L${s > 0 ? w - 10 : 10} ${cy}`, C.gold, 4)
          if (n > 2) t.curl(cx + s * w * 0.3, h - 44, 1.4, s)
        }
      t.cut(ring(cx, cy, r), empty ? '#8a1a12' : '#e9b44c', { rim: 2.4, cut: empty ? 0 : 1.6 })
      // The rank counts from 1 and picks one of three characters. The exclamation mark only quiets
      // the type checker, so a rank outside 1 to 3 would pass undefined on as the text.
      if (!empty) text(x, '福禄寿'[n - 1]!, cx, cy, { size: r * 1.25, font: 'Brush', color: '#8a1a12', align: 'center' })
    }),
  /** Lanterns over a red evening: a feast among friends. */
  legionFeast: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        const [t, r] = [tools(x), rng('feast')]
        x.fillStyle = ramp(x, 0, 0, 0, h, ['#3a0a12', '#8a1f1c', '#c8502c'])
        x.fillRect(0, 0, w, h)
        glow(x, w / 2, h * 0.6, w * 0.5, '#ffc860', 0.85)
        range(
          x,
          'feast',
          w,
          h * 0.94,
          h * 0.3,
          { ...EVENING, top: '#5a1420', body: '#8a2a26', foot: '#c8603a', mist: '#e08a4a' },
          { depth: 0.1, count: 6 },
        )
        for (let i = 0; i < 9; i++) {
          // Lanterns stand in the middle of nine equal columns, and their drop repeats as 26, 46,
          // 66. For a width of 900 they hang at x 50, 150, 250 and so on.
          const [px, y, s] = [(i + 0.5) * (w / 9), 26 + (i % 3) * 20, r.range(0.9, 1.3)]
          glow(x, px, y + 16, 46 * s, '#ffb04a', 0.7)
          t.line(`M${px} 0L${px} ${y}`, '#2a0a0a', 2)
          t.cut(ring(px, y + 14, 15 * s, 18 * s), '#e0442e', { rim: 1.6, cut: 0 })
          t.fill(ring(px, y + 14, 9 * s, 13 * s), '#ffd98a')
          t.line(`M${px} ${y + 14 + 18 * s}L${px} ${y + 30 + 18 * s}`, C.gold, 3)
        }
      }),
    ),
  /** The legion's store in the last sun; made for 960 by 900, its yard reaches to the lower edge. */
  campDepot: (w: number, h: number) =>
    layer(w, h, (x) => {
      // Spreads the shared mood into a new object, so the changed sky and ground colours stay
      // within this picture.
      const m = { ...MOOD.dusk, sky: ['#3a1f3a', '#8a3a34', '#d9804a', '#f6c87e'], ground: ['#e2b478', '#b9824e'] as [string, string] }
      // From here on all coordinates are in the 960 by 900 design. Width and height are scaled
      // separately, so a size of other proportions stretches the picture instead of cropping it.
      x.scale(w / 960, h / 900)
      x.fillStyle = ramp(x, 0, 0, 0, 640, m.sky)
      x.fillRect(0, 0, 960, 640)
      texture(x, 960, 640, '#6a2430', { seed: 'depot', n: 512, cell: 128, octaves: 5, sx: 4, lo: 0.45, hi: 0.85, max: 0.4, scale: 1.3 })
      glow(x, 700, 430, 300, '#ffe0a0', 0.9, 60)
      x.fillStyle = '#fff0c8'
      x.fill(ring(700, 430, 62))
      range(x, 'depot1', 960, 590, 260, m, { depth: 0.45, count: 6 })
      mist(x, 960, 590, 120, m.mist, 0.8, 'depot')
      ground(x, 960, 590, 340, m, 'depot')
      // Built from the foot upward, with height as negative y, so each roof covers the top of the
      // storey beneath it. The plaque and lanterns come last, or the walls would hide them.
      const draw = (work: Work) => {
        base(work, 0, 0, 286, 12)
        storey(work, 0, -12, 262, 56, 7, undefined, 3)
        roof(work, 0, -66, 326, 34, '#6a3a2a', 0.72)
        storey(work, 0, -96, 170, 24, 7)
        roof(work, 0, -118, 244, 40, '#6a3a2a', 0.5)
        plaque(work, 0, -82, '军资库', 16)
        for (const px of [-120, -66, 66, 120]) lantern(work, px, -50)
      }
      x.drawImage(
        layer(960, 900, (g) => lit(g, 960, 900, true, [480, 690], draw, { shade: alpha('#5a1f2a', 0.22), scale: 1.75 })),
        0,
        0,
      )
      pool(x, 480, 720, 420, 0.7)
      heap(x, 176, 770, ['rice', 'rice', 'buns', 'rice'])
      heap(x, 784, 770, ['chest', 'ingot', 'chest', 'silk', 'coins', 'royalChest'])
      // The outer heaps have a lower foot, 810 against 770, and are painted later, so they read as
      // nearer. Centred at 30 and 930, they run past the picture's sides and are cut off there.
      heap(x, 30, 810, ['wood', 'ore', 'wood', 'wood'], 1.1)
      heap(x, 930, 810, ['wine', 'tea', 'wine', 'gourd'], 1.1)
    }),
  /** Drawn by an ox-like patient horse: what a friend brings. */
  campCart: (w: number, h: number, { step = 0 }: { step?: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 250, w / 250)
      x.save()
      // On odd steps the horse is lifted by 2 units, which gives its gait. It is painted before
      // the shaft and cart, so both lie over it.
      x.translate(186, 134 - (step % 2) * 2)
      x.scale(0.52, 0.52)
      drawSteed(x, { color: '#7a4a2e', cloth: '#a5281d' })
      x.restore()
      t.line('M40 100L178 92', '#3a2015', 6)
      t.cut('M8 104L112 104L120 72L0 72Z', '#9a6232', { rim: 2, cut: 1 })
      for (const [of, px, y] of [
        ['rice', 28, 54],
        ['rice', 64, 52],
        ['chest', 96, 54],
        ['rice', 46, 28],
        ['silk', 78, 28],
      ] as const)
        emblem(x, of, px, y, 50)
      const [cx, cy, r] = [60, 114, 25]
      t.cut(ring(cx, cy, r), '#5a3320', { rim: 4, cut: 0 })
      for (let i = 0; i < 6; i++) {
        // Each step turns the wheel by 15 degrees. The six spokes are 60 degrees apart, so the
        // wheel looks the same again after four steps; with the horse's bob repeating every two,
        // steps 0 to 3 make a seamless loop.
        const a = (i / 6) * TAU + step * (TAU / 24)
        t.line(`M${cx} ${cy}L${cx + Math.cos(a) * (r - 4)} ${cy + Math.sin(a) * (r - 4)}`, '#d9a860', 4)
      }
      t.dot(cx, cy, 5, C.gold)
    }),
  /** An offering on its altar, from plain to rich. */
  campOffering: (w: number, h: number, { n }: { n: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Chosen by n from 1 to 3. Any other number finds no entry, and taking it apart then throws.
      const [color, what] = (
        [
          ['#2f6a62', ['coin', 'coins', 'rice']],
          ['#2c5f88', ['ingot', 'silk', 'ingot']],
          ['#8a2a1c', ['jade', 'royalChest', 'ruby']],
        ] as const
      )[n - 1]!
      glow(x, w / 2, h * 0.42, w * 0.5, '#ffd27a', 0.9)
      t.cut(`M14 ${h - 52}L${w - 14} ${h - 52}L${w - 26} ${h - 8}L26 ${h - 8}Z`, color, { rim: 2.2, cut: 1.4 })
      t.cut(`M4 ${h - 66}L${w - 4} ${h - 66}L${w - 4} ${h - 50}L4 ${h - 50}Z`, '#7a4424', { rim: 2 })
      t.line(`M10 ${h - 48}L${w - 10} ${h - 48}`, C.gold, 3)
      // The first and third gifts go left and right; the second is painted after them, larger and
      // a little higher, so it overlaps both.
      for (const s of [-1, 1]) emblem(x, what[s < 0 ? 0 : 2], w / 2 + s * w * 0.29, h - 92, w * 0.34)
      emblem(x, what[1], w / 2, h - 106, w * 0.48)
    }),
  /** The night sky as scholars see it; the middle of the rings lies at half its height. */
  starDome: (w: number, h: number) =>
    layer(w, h, (x) => {
      const [r, t] = [rng('dome'), tools(x)]
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#0a1030', '#182a5a', '#20406a', '#10203c'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#4f7fa8', { seed: 'dome', n: 512, cell: 128, octaves: 5, sx: 2, lo: 0.5, hi: 0.9, max: 0.5, scale: 2.4 })
      glow(x, w / 2, h / 2, w * 0.62, '#5f9ac0', 0.55)
      for (let i = 0; i < 320; i++) {
        x.fillStyle = alpha(r() < 0.2 ? '#ffd99a' : '#e6f2ff', r.range(0.2, 0.95))
        x.fill(ring(r() * w, r() * h, r.range(0.7, 2.8)))
      }
      for (let i = 0; i < 16; i++) {
        // small constellations, joined by thin lines
        let [px, y] = [r() * w, r() * h]
        // Each round starts where the last ended, so four lines join five stars. The three inner
        // stars are dotted twice, and their 0.85 opacity adds up to about 0.98, which makes them
        // slightly brighter than the ends.
        for (let k = 0; k < 4; k++) {
          const [nx, ny] = [px + r.range(-80, 80), y + r.range(-70, 70)]
          t.line(`M${px} ${y}L${nx} ${ny}`, alpha('#cfe6ff', 0.3), 2)
          for (const [a, b] of [
            [px, y],
            [nx, ny],
          ] as const)
            t.dot(a, b, 4, alpha('#fff6dc', 0.85))
          px = nx
          y = ny
        }
      }
    }),
  /** A bronze ring that names the houses of the moon. */
  moonHouses: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.translate(w / 2, h / 2)
      // The ring is measured from the width alone, so the height should be no smaller or its top
      // and bottom are cut off. At a width of 500 the widest band runs from radius 199 to 245.
      const far = w / 2 - 6
      // The first three strokes share one radius and get narrower, so each leaves 3 units of the
      // one before showing on either side, like a stepped rim.
      for (const [radius, wide, color] of [
        [far - 22, 46, '#3a2412'],
        [far - 22, 40, '#8a6330'],
        [far - 22, 34, '#5f4320'],
        [far - 2, 3, C.goldLight],
        [far - 42, 3, C.gold],
      ] as const)
        t.line(ring(0, 0, radius), color, wide)
      for (const [i, house] of [...MANSIONS].entries()) {
        x.save()
        // The first name stands at the top and the rest follow clockwise, about 12.86 degrees
        // apart. The extra half step below sets a dot midway to the next name, and the restore
        // keeps these turns from adding up.
        x.rotate((i / MANSIONS.length) * TAU)
        text(x, house, 0, -far + 22, { size: 25, font: 'Heavy', color: C.goldLight, align: 'center' })
        x.rotate(TAU / MANSIONS.length / 2)
        t.dot(0, -far + 22, 3.4, C.gold)
        x.restore()
      }
    }),
  /** A field of study: a star that shines once it has been lit. */
  starStudy: (w: number, h: number, { n, lit: on = false }: { n: number; lit?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The same c serves for x and y, so the star sits in a square of the width's size at the
      // top, and any further height stays empty.
      const [c, r] = [w / 2, w * 0.37]
      if (on) glow(x, c, c, w / 2, '#ffd27a', 0.95, r * 0.7)
      t.cut(ring(c, c, r), on ? '#b5782a' : '#25354f', { rim: 2.4, cut: 0 })
      x.fillStyle = ramp(x, 0, c - r, 0, c + r, on ? ['#ffe9a8', '#e0a23c'] : ['#3a5070', '#1a2840'])
      x.fill(ring(c, c, r - 6))
      t.line(ring(c, c, r - 4), on ? '#fff6d0' : '#7f97b5', 2.4)
      // Dims only the emblem of an unlit star, since the disc and its rim are already painted.
      x.globalAlpha = on ? 1 : 0.5
      // Studies count from 1 and wrap round: with nine emblems, 10 shows the first again. Zero
      // would give index -1 and find none.
      emblem(x, STUDIES[(n - 1) % STUDIES.length]!, c, c, w * 0.6)
    }),
  /** The moon between two old trees; made for 960 by 1700, the stage 120 and 210 within it. */
  wishGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = { ...MOOD.night, mist: '#5a7a9a', ground: ['#2b3a5a', '#131a30'] as [string, string] }
      x.scale(w / 960, h / 1700)
      x.fillStyle = ramp(x, 0, 0, 0, 900, ['#0b1026', '#1d2a54', '#4a5486', '#7d7aa0'])
      x.fillRect(0, 0, 960, 900)
      // The stars and then the lake draw from this one generator, so changing the number of stars
      // also moves every streak and lamp on the water.
      const r = rng('wishes')
      for (let i = 0; i < 130; i++) {
        x.fillStyle = alpha('#fff3d6', r.range(0.2, 0.9))
        x.fill(ring(r() * 960, r() * 620, r.range(0.8, 2.6)))
      }
      glow(x, 480, 470, 420, '#cfe0f4', 0.75, 150)
      x.fillStyle = '#f6ecd0'
      x.fill(ring(480, 470, 196))
      x.save()
      // Keeps the mottling inside the moon's disc; the texture is laid over a far larger area.
      x.clip(ring(480, 470, 196))
      texture(x, 960, 900, '#b9a988', { seed: 'moon', cell: 128, octaves: 5, lo: 0.45, hi: 0.85, max: 0.3 })
      x.restore()
      range(x, 'wish1', 960, 800, 200, m, { depth: 0.3, count: 6, gap: [480, 200] })
      mist(x, 960, 790, 120, m.mist, 0.7, 'wish')
      ground(x, 960, 780, 920, m, 'wish')
      for (const left of [true, false]) bough(x, left)
      // This darkness deepens downward from y 760 and also falls on the boughs' lower parts. The
      // lake comes after it, so that the moonlight and lamps keep their full brightness.
      x.fillStyle = ramp(x, 0, 760, 0, 1700, [alpha('#0b0d1e', 0), alpha('#0b0d1e', 0.8)])
      x.fillRect(0, 760, 960, 940)
      lake(x, r)
    }),
  /** A board on which somebody has written what he wishes for. */
  wishBoard: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.line(`M${w / 2 - 26} 30Q${w / 2} -8 ${w / 2 + 26} 30`, '#d8432c', 5)
      x.shadowColor = 'rgba(4,4,12,.7)'
      x.shadowBlur = 10
      x.shadowOffsetY = 5
      const board = P(`M${w / 2} 16L${w - 8} 46L${w - 8} ${h - 12}L8 ${h - 12}L8 46Z`)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#f2dcae', '#e2c088'])
      x.fill(board)
      // The shadow was set without a save, so it has to be switched off here before the grain and
      // the edges are painted. Blur and offset keep their values, but a transparent colour casts
      // nothing.
      x.shadowColor = 'transparent'
      x.save()
      x.clip(board)
      texture(x, w, h, '#8a5a2c', { seed: 'wishBoard', cell: 64, octaves: 4, sx: 6, lo: 0.45, hi: 0.9, max: 0.35 })
      x.restore()
      x.lineJoin = 'round'
      x.strokeStyle = '#5a3018'
      x.lineWidth = 4
      x.stroke(board)
      t.line(`M4 48L${w / 2} 14L${w - 4} 48`, '#a5281d', 9)
      t.line(`M4 45L${w / 2} 11L${w - 4} 45`, C.gold, 2.4)
      t.dot(w / 2, 34, 6, '#5a3018')
    }),
  /** The way to one of the legion's fights, made for 690 by 300. */
  legionEvent: (w: number, h: number, { of }: { of: 'bandits' | 'practice' | 'war' }) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        x.scale(w / 690, w / 690)
        // Stands a fighter at px, mirrored when flip is -1, and frozen at the moment `at` of the
        // chosen action. The origin is at y 318, below the 300 units of the design, so what is
        // near it falls outside the picture.
        const figure = (id: string, px: number, scale: number, flip = 1, action: 'idle' | 'skill' | 'thrust' = 'idle', at = 0.2) => {
          x.save()
          x.translate(px, 318)
          x.scale(flip, 1)
          x.shadowColor = 'rgba(20,8,4,.7)'
          x.shadowBlur = 12
          drawPuppet(x, cutParts(hero(id), scale), ACTION[action].pose(at))
          x.restore()
        }
        if (of === 'bandits') {
          x.drawImage(FIGHTS.banditLair(672, 1190), 0, -574, 690, 1222)
          figure('dongzhuo', 500, 1.16, -1)
        }
        if (of === 'practice') {
          // The tall ground is painted whole and shifted, so the 690 by 300 window shows its part
          // from x 135 to 825 and y 640 to 940. The war scene is cut out of its land in the same
          // way.
          x.drawImage(FIGHTS.drillGround(960, 1700), -135, -640)
          x.drawImage(FIGHTS.practiceFort(220, 300, { n: 2 }), 400, -24)
          for (const [i, id] of ['wei_spearman', 'shu_spearman', 'wu_spearman'].entries())
            figure(id, 330 + i * 70 - (i % 2) * 10, 0.62, 1, 'thrust', 0.55)
        }
        if (of === 'war') {
          x.drawImage(FIGHTS.warLand(960, 1280), -120, -300)
          x.drawImage(FIGHTS.warKeep(240, 175, { own: true }), 250, 40)
          x.drawImage(FIGHTS.warKeep(240, 175, {}), 450, 20)
          figure('zhangliao', 390, 1, 1, 'skill')
          figure('lvbu', 570, 1, -1, 'skill')
        }
        // Laid over whichever scene was chosen: the left side is darkened by 0.82 at the edge,
        // fading to nothing at x 380.
        x.fillStyle = ramp(x, 0, 0, 380, 0, [alpha('#1a0b0a', 0.82), alpha('#1a0b0a', 0)])
        x.fillRect(0, 0, 380, 320)
      }),
    ),
  /** Friends who look for more friends, before their camp's gate; made for 960 by 420. */
  campRecruits: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 960, w / 960)
      x.drawImage(CAMP_ART.campGround(960, 1700), 0, -330)
      x.drawImage(CAMP_ART.campHouse(470, 360, { of: 'gate' }), 245, 0)
      pool(x, 480, 380, 420, 0.7)
      const t = tools(x)
      // The side turns both cloths outward: at 214 the cloth reaches left to 130, at 746 right to
      // 830. The character is centred on the same side, 42 from the pole.
      for (const [px, words, side] of [
        [214, '招', 1],
        [746, '贤', -1],
      ] as const) {
        x.save()
        x.translate(px, 404)
        t.line('M0 0L0-330', '#2d1a12', 8)
        t.pom(0, -334, 8, C.gold)
        t.cut(`M0-322L${-side * 84}-316L${-side * 84}-190L${-side * 42}-206L0-190Z`, '#a5281d', { rim: 2.2, cut: 1.6 })
        text(x, words, -side * 42, -262, { size: 68, font: 'Brush', color: C.goldLight, align: 'center', stroke: '#3a0c08', width: 6 })
        x.restore()
      }
      for (const [id, px, flip, up] of [
        ['zhangfei', 300, 1, 110],
        ['sunshangxiang', 384, 1, 40],
        ['guojia', 580, -1, 40],
        ['ganning', 664, -1, 110],
      ] as const) {
        x.save()
        x.translate(px, 408)
        x.scale(flip, 1)
        // Copies the hero before taking away weapon, flags and cape, so the shared figure keeps
        // them. The idle pose is likewise spread first and only the arm's angles replaced; the
        // outer two use 110, the inner two 40.
        drawPuppet(x, cutParts({ ...hero(id), weapon: undefined, flags: false, cape: false }, 0.82), {
          ...ACTION.idle.pose(0),
          armF: up,
          foreF: 46,
        })
        x.restore()
      }
    }),
  /** A letter half unrolled, with the legion's seal upon it. */
  campLetter: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.save()
      x.shadowColor = 'rgba(30,10,4,.5)'
      x.shadowBlur = 10
      x.shadowOffsetY = 4
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#fbf2d8', '#f0e0b8'])
      x.fillRect(20, 18, w - 40, h - 36)
      x.restore()
      // The rolls are painted over the sheet and cover its ends: the sheet starts at 18 and the
      // upper roll reaches down to 26, with the same overlap of 8 below.
      for (const y of [4, h - 26]) {
        t.cut(`M6 ${y}L${w - 6} ${y}L${w - 6} ${y + 22}L6 ${y + 22}Z`, '#8a4a28', { rim: 2, cut: 1 })
        for (const px of [8, w - 8]) t.dot(px, y + 11, 10, C.gold)
      }
    }),
  /** Where the chests stand that a fallen camp leaves behind. */
  campVault: (w: number, h: number) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        x.fillStyle = ramp(x, 0, 0, 0, h, ['#2a1510', '#5a3220', '#3a1d14'])
        x.fillRect(0, 0, w, h)
        glow(x, w / 2, h * 0.4, w * 0.7, '#ffb862', 0.55)
      }),
    ),
  campShelf: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The second number is used as a height, not as an end point, which agrees only while each
      // strip starts at 0. Order matters: the dark strip fills the full height, the board covers
      // its upper 64 percent, and a thin light edge goes on top.
      for (const [from, to, color] of [
        [0, h, alpha('#120806', 0.6)],
        [0, h * 0.64, '#9a6232'],
        [0, 2.4, '#e0ac64'],
      ] as const) {
        x.fillStyle = color
        x.fillRect(0, from, w, to)
      }
    }),
}
