// Where treasures, crystals, souls and eggs have their seats: a place with a light of its own, and what carries them there.
import { cavern, crag } from './ground'
import { hero } from './heroes'
import { alpha, C, dark, glow, layer, light, mix, P, Path2D, type Pen, ramp, rng, TAU, texture, tools } from './kit'
import { shadowOf, stand } from './portrait'
import { lampLight, MOOD, type MoodName, mist, range, sky } from './scene'

/** How far down a whole screen's ground its light has its middle. */
const MIDDLE = 0.205
/**
 * A whole ellipse unless `from` and `to` cut out an arc. As a path it can serve for a fill, a
 * stroke or a clip.
 */
const ellipse = (cx: number, cy: number, rx: number, ry: number, from = 0, to = TAU) => {
  const p = new Path2D()
  p.ellipse(cx, cy, rx, ry, 0, from, to)
  return p
}

/** A round gate in a lacquered wall, open to the sky; its light lies on the floor. */
const gate = (x: Pen, w: number, h: number, mood: MoodName) => {
  // Only the centre and the floor follow the size of the screen; the radius and the distances
  // below are fixed units.
  const [t, cx, cy, r, floor] = [tools(x), w / 2, h * MIDDLE, 226, h * 0.44]
  x.fillStyle = ramp(x, 0, 0, 0, floor, ['#2a0e0c', '#5c1d16', '#7a2a1c', '#4a1812'])
  x.fillRect(0, 0, w, floor)
  texture(x, w, floor, '#1c0908', { seed: 'gate', cell: 64, octaves: 5, lo: 0.45, hi: 0.9, max: 0.5, n: 512 })
  // lattice on both sides of the gate
  for (const side of [-1, 1])
    for (let i = 0; i < 4; i++) {
      // The first bar stands 268 from the middle, clear of the ring, whose outer edge is at 255.
      const px = cx + side * (268 + i * 62)
      t.line(`M${px} 0L${px} ${floor}`, '#2a0f0c', 8)
      t.line(`M${px} 0L${px} ${floor}`, '#8a4a24', 4)
      for (let j = 0; j < 9; j++) t.line(`M${px} ${30 + j * 76}L${px + side * 62} ${30 + j * 76}`, alpha('#8a4a24', 0.8), 4)
    }
  x.save()
  // Sky, hills and mist are drawn wider than the opening and cut to it here.
  x.clip(ellipse(cx, cy, r, r))
  const m = MOOD[mood]
  sky(x, w, cy + r, m, { sun: [0.5, 0.44, 84], seed: 'gate' })
  // From far to near: pale hills, mist over their feet, then darker hills lower down with a gap in
  // the middle for the light.
  range(x, 'gate1', w, cy + r * 0.72, 170, m, { depth: 0.55, count: 9 })
  mist(x, w, cy + r * 0.62, 90, m.mist, 0.8, 'gate')
  range(x, 'gate2', w, cy + r * 1.1, 150, m, { depth: 0.15, count: 9, gap: [cx, 90] })
  glow(x, cx, cy, r, '#ffe9b0', 0.85)
  x.restore()
  // Four strokes on one circle, from wide to narrow, so each leaves a band of the one before on
  // both sides. The widest covers 221 to 255 and with it the edge of the clip at 226.
  for (const [wide, color] of [
    [34, '#1a0a08'],
    [26, '#b3802e'],
    [18, '#5c1d16'],
    [4, C.goldLight],
  ] as const) {
    x.strokeStyle = color
    x.lineWidth = wide
    x.stroke(ellipse(cx, cy, r + 12, r + 12))
  }
  for (let i = 0; i < 24; i++) {
    const a = (i / 24) * TAU
    t.dot(cx + Math.cos(a) * (r + 12), cy + Math.sin(a) * (r + 12), 5, i % 3 ? C.gold : '#e2562a')
  }
  // boards that shine
  x.fillStyle = ramp(x, 0, floor, 0, h, ['#8a4428', '#4a1f15', '#1c0b09'])
  x.fillRect(0, floor, w, h - floor)
  // Joints 58 apart at the wall and 150 apart at the bottom edge, so the floor seems to come
  // towards the viewer.
  for (let i = -9; i <= 9; i++) t.line(`M${cx + i * 58} ${floor}L${cx + i * 150} ${h}`, alpha('#1c0908', 0.6), 3)
  x.save()
  x.translate(cx, floor + 90)
  // Flattens the round glow so that it lies on the floor instead of hanging before it.
  x.scale(1, 0.34)
  glow(x, 0, 0, 420, '#ffce7a', 0.85)
  x.restore()
  t.line(`M0 ${floor}L${w} ${floor}`, '#1a0a08', 12)
  t.line(`M0 ${floor - 2}L${w} ${floor - 2}`, C.gold, 4)
  // pillars and candles before them
  for (const side of [-1, 1]) {
    // The pillars come after the floor, since they stand 24 below its upper edge and their bases
    // reach further down.
    const px = cx + side * 320
    x.fillStyle = ramp(x, px - 34, 0, px + 34, 0, ['#5c120e', '#c83a28', '#8a2118', '#3a0c0a'])
    x.fillRect(px - 32, 0, 64, floor + 24)
    x.fillStyle = ramp(x, px - 44, 0, px + 44, 0, ['#7a5a2a', C.goldLight, '#8a6224'])
    x.fillRect(px - 42, floor + 8, 84, 26)
    for (const [dx, dy, s] of [
      [-96, 92, 1],
      [-152, 128, 1.25],
      [-64, 150, 1.1],
    ] as const) {
      // `dx` is negative, so the candles stand between pillar and middle on either side: -96 puts
      // them 224 from the centre. Those further down come later in the list and are painted over
      // the ones behind.
      const [a, b] = [px + side * dx, floor + dy]
      t.cut(P(`M${a - 8 * s} ${b}L${a - 7 * s} ${b - 46 * s}L${a + 7 * s} ${b - 46 * s}L${a + 8 * s} ${b}Z`), '#d9532f', {
        rim: 1.6,
        cut: 0,
      })
      t.cut(ellipse(a, b, 19 * s, 6 * s), C.gold, { rim: 1.6, cut: 0 })
      glow(x, a, b - 60 * s, 62 * s, '#ffb04a', 0.9)
      t.fill(
        P(
          `M${a - 6 * s} ${b - 47 * s}Q${a - 8 * s} ${b - 60 * s} ${a} ${b - 76 * s}Q${a + 8 * s} ${b - 60 * s} ${a + 6 * s} ${b - 47 * s}Z`,
        ),
        '#ffe9a0',
      )
    }
  }
}

/** A crystal with a lit and a shaded side. */
const shard = (x: Pen, cx: number, foot: number, wide: number, high: number, lean: number, color: string) => {
  const t = tools(x)
  const [a, tip] = [wide / 2, cx + lean]
  // A point on the crystal: `s` goes across from -1 to 1, `up` from foot to tip as 0 to 1. The
  // lean grows with the height. For 30 wide, 100 high and a lean of 10, `at(1, 0.66)` lies 21.6 to
  // the right and 66 up.
  const at = (s: number, up: number) => `${cx + s * a + lean * up} ${foot - high * up}`
  // One shoulder is at 0.72 and the other at 0.66 of the height, so the tip looks cut at a slant.
  t.cut(P(`M${at(-0.8, 0)}L${at(-1, 0.72)}L${tip} ${foot - high}L${at(1, 0.66)}L${at(0.8, 0)}Z`), color, { rim: 2, cut: 0, shade: false })
  x.fillStyle = alpha(light(color, 0.6), 0.75)
  x.fill(P(`M${at(-0.72, 0.02)}L${at(-0.88, 0.71)}L${tip} ${foot - high * 0.97}L${at(-0.1, 0.64)}L${at(-0.1, 0.02)}Z`))
  x.fillStyle = alpha(dark(color, 0.4), 0.5)
  x.fill(P(`M${at(0.42, 0.02)}L${at(0.46, 0.66)}L${at(0.88, 0.64)}L${at(0.7, 0.02)}Z`))
}
const CRYSTALS = ['#8a63c8', '#6f8fd0', '#a98ae0', '#5fb0c0', '#b070b8'] as const
/**
 * The seed decides widths, heights and colours, so a cluster looks the same each time. `count`
 * must be 2 or more: with 1 the places below come out as 0 / 0.
 */
const cluster = (x: Pen, seed: string, cx: number, foot: number, size: number, count = 7) => {
  const r = rng(seed)
  glow(x, cx, foot - 60 * size, 190 * size, '#9a8af0', 0.6)
  // Places from -1 to 1, the outermost first. With five the order is -1, 1, -0.5, 0.5, 0, so the
  // tallest crystal in the middle is painted last and stands in front.
  const at = Array.from({ length: count }, (_, i) => (i / (count - 1)) * 2 - 1).sort((a, b) => Math.abs(b) - Math.abs(a))
  for (const k of at)
    shard(
      x,
      cx + k * 70 * size,
      foot,
      r.range(22, 34) * size,
      (150 - 90 * Math.abs(k)) * r.range(0.8, 1.15) * size,
      k * 46 * size,
      r.pick(CRYSTALS),
    )
}
/** A cave that its own crystals light. */
const cave = (x: Pen, w: number, h: number) => {
  const [t, cx, cy, floor] = [tools(x), w / 2, h * MIDDLE, h * 0.42]
  x.fillStyle = ramp(x, 0, 0, 0, h, ['#0c1024', '#1c2450', '#2e3a74', '#1a1c40', '#0c0c1e'])
  x.fillRect(0, 0, w, h)
  texture(x, w, h, '#070a18', { seed: 'cave', cell: 128, octaves: 5, lo: 0.4, hi: 0.85, max: 0.55, n: 512 })
  glow(x, cx, cy, 520, '#b8a8ff', 0.7)
  glow(x, cx, cy, 250, '#f2eaff', 0.75)
  cavern(x, w, floor, ['#3a4484', '#262c5c', '#12142e'], '#c8b8ff', 'wall')
  // still water, in which the light lies
  x.fillStyle = ramp(x, 0, floor, 0, h, [
    [0, 'rgba(80,90,170,0)'],
    [0.1, '#4a56a0'],
    [0.45, '#20264e'],
    [1, '#0c0c1e'],
  ])
  // The water is clear at its upper edge and gets its colour within a tenth of the way, so the
  // cave's wall sinks into it without a hard line.
  x.fillRect(0, floor, w, h - floor)
  const r = rng('pool')
  for (let i = 0; i < 90; i++) {
    // The power pushes the numbers towards 0 (0.5 becomes 0.38), which crowds the ripples far
    // away. Near ones are longer and thicker: from 16 long at `floor + 30` to 106 at `floor +
    // 590`.
    const k = r() ** 1.4
    const [px, py, l] = [cx + r.range(-1, 1) * w * 0.5, floor + 30 + k * 560, 16 + 90 * k]
    // Ripples within 170 of the middle catch the light from above and are paler than the rest.
    t.line(
      `M${px - l / 2} ${py}Q${px} ${py - 4} ${px + l / 2} ${py}`,
      alpha(Math.abs(px - cx) < 170 ? '#f0e6ff' : '#8a94d8', 0.4),
      1 + 2 * k,
    )
  }
  // The seed of a cluster is made from `dx`, so each offset has to be its own; two equal ones
  // would give the same crystals. The two large clusters at the edges come last and frame the
  // view.
  for (const [dx, dy, s] of [
    [-306, 40, 1],
    [318, 60, 1.15],
    [-236, 150, 0.7],
    [262, 190, 0.75],
    [-400, 130, 1.5],
    [420, 170, 1.5],
  ] as const)
    cluster(x, `c${dx}`, cx + dx, floor + dy, s)
}

const GHOSTS = ['zhangliao', 'zhaoyun', 'huangzhong', 'machao', 'xiahoudun', 'ganning'] as const
/** A field at night on which the fallen stand again, in ranks on both sides of their fire. */
const field = (x: Pen, w: number, h: number) => {
  const [cx, cy, foot] = [w / 2, h * MIDDLE, h * 0.47]
  const m = MOOD.night
  x.fillStyle = ramp(x, 0, 0, 0, h, ['#08121e', '#123040', '#2a6468', '#1c4048', '#0a161c'])
  x.fillRect(0, 0, w, h)
  texture(x, w, h, '#06101a', { seed: 'field', cell: 128, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.4, n: 512 })
  range(x, 'field1', w, h * 0.38, h * 0.17, m, { depth: 0.35, count: 6, gap: [cx, 150] })
  glow(x, cx, cy + 80, 470, '#8ff0d8', 0.6)
  mist(x, w, h * 0.37, 170, '#9ad8cc', 0.6, 'field')
  // Back row first: small, close together and high up. Each later row is larger, wider apart and
  // lower, and is painted over the one behind it.
  for (const [row, [size, y, gap]] of (
    [
      [150, foot - 116, 92],
      [210, foot - 56, 118],
      [290, foot + 32, 150],
    ] as const
  ).entries())
    for (const side of [-1, 1])
      for (let i = 0; i < 4; i++) {
        // Runs through the list, two names further with each row and three further on the right
        // side, so that facing places never show the same figure. In the second row the first on
        // the left is number 2, on the right number 5.
        const ghost = shadowOf(
          stand(hero(GHOSTS[(i + row * 2 + (side > 0 ? 3 : 0)) % GHOSTS.length]!), size, size),
          ['#3f8a8c', '#2a6a72', '#12323c'][row],
        )
        // The flip, the paleness and the shadow below all belong to one ghost; the restore takes
        // them back before the next.
        x.save()
        x.translate(cx + side * (150 + row * 34 + i * gap), y)
        x.scale(-side, 1) // they face the fire
        // Fades with the distance from the fire, from 0.85 for the innermost to 0.61 for the
        // fourth.
        x.globalAlpha = 0.85 - i * 0.08
        x.shadowColor = '#9ff5e0'
        x.shadowBlur = 9 - row * 2
        // The middle of the lower edge lies on the point set above, so `y` is where the feet
        // stand.
        x.drawImage(ghost, -size / 2, -size)
        x.restore()
      }
  mist(x, w, foot - 10, 130, '#8fd0c4', 0.5, 'fallen')
  x.fillStyle = ramp(x, 0, foot, 0, h, [
    [0, 'rgba(20,60,66,0)'],
    [0.14, '#123a42'],
    [1, '#071016'],
  ])
  // The ground starts clear at `foot`, so the front row, which stands 32 lower, sinks into it
  // slowly instead of being cut off.
  x.fillRect(0, foot, w, h - foot)
  x.save()
  x.translate(cx, foot + 110)
  x.scale(1, 0.3)
  glow(x, 0, 0, 380, '#8ff0d8', 0.6)
  x.restore()
}

/**
 * The keys are the names that `sanctum` accepts, so a new place only has to be added here. All are
 * called with a mood, but only the gate uses it; cave and field have fixed colours.
 */
const PLACES = { gate, cave, field }
export type SanctumName = keyof typeof PLACES

/** Rings of stone, one above the other, from a wide foot. */
const steps = (x: Pen, cx: number, top: number, rx: number, color: string, count: number, high: number, grow = 1.2) => {
  // Counts down, so the widest and lowest ring is painted first and each smaller one rests on it.
  // With a radius of 100 and a growth of 1.26 the rings are 100, 126 and about 159.
  for (let i = count - 1; i >= 0; i--) {
    const [a, y] = [rx * grow ** i, top + i * high]
    const [ry, tone] = [a * 0.24, dark(color, i * 0.14)]
    const side = new Path2D()
    // The front of a ring: along the lower half of the bottom ellipse from right to left, then
    // back along the lower half of the top one. The `true` turns the second arc round; without it
    // the path would take the far half.
    side.ellipse(cx, y + high, a, ry, 0, 0, Math.PI)
    side.ellipse(cx, y, a, ry, 0, Math.PI, 0, true)
    side.closePath()
    x.fillStyle = ramp(x, cx - a, 0, cx + a, 0, [dark(tone, 0.5), light(tone, 0.2), dark(tone, 0.45)])
    x.fill(side)
    x.strokeStyle = '#1a0c0a'
    x.lineWidth = 2.4
    x.stroke(side)
    x.fillStyle = ramp(x, 0, y - ry, 0, y + ry, [tone, light(tone, 0.35)])
    x.fill(ellipse(cx, y, a, ry))
    x.strokeStyle = alpha(C.gold, 0.9)
    x.lineWidth = 3
    x.stroke(ellipse(cx, y, a - 2, ry - 1))
  }
}
const PEDESTALS = {
  /** A lotus of bronze on three steps; what hovers above it stands in its light. */
  lotus(x: Pen, w: number, h: number) {
    const [t, cx, top] = [tools(x), w / 2, h * 0.62]
    // The shaft of light is clear at the upper edge, where it is widest, and strongest at the
    // flower, so it has no visible beginning.
    x.fillStyle = ramp(x, 0, 0, 0, top, ['rgba(255,236,180,0)', 'rgba(255,236,180,.5)', 'rgba(255,240,200,.85)'])
    x.fill(P(`M${cx - w * 0.3} 0L${cx + w * 0.3} 0L${cx + w * 0.14} ${top}L${cx - w * 0.14} ${top}Z`))
    steps(x, cx, h * 0.74, w * 0.25, '#9a7450', 3, h * 0.05, 1.26)
    for (const [row, color] of ['#4f8a7a', '#6fae94'].entries())
      for (let i = 0; i < 9 - row; i++) {
        // From nearly -1 to nearly 1 across the flower. The front row has one petal less than the
        // back row, so its petals stand before the gaps. Outer petals sit a little higher and lean
        // outwards.
        const k = ((i + 0.5) / (9 - row)) * 2 - 1
        const [px, py] = [cx + k * w * (0.24 - row * 0.03), top + h * (0.12 - row * 0.02) - Math.abs(k) * h * 0.03]
        const [a, up, lean] = [w * 0.052, h * (0.12 + row * 0.01), k * w * 0.05]
        t.cut(
          P(
            `M${px} ${py}C${px - a * 1.4} ${py - up * 0.4} ${px + lean - a} ${py - up * 0.8} ${px + lean} ${py - up}C${px + lean + a} ${py - up * 0.8} ${px + a * 1.4} ${py - up * 0.4} ${px} ${py}Z`,
          ),
          color,
          { rim: 1.8 },
        )
      }
    x.save()
    x.translate(cx, top + h * 0.01)
    x.scale(1, 0.3)
    glow(x, 0, 0, w * 0.24, '#fff0c0', 1)
    x.restore()
  },
  /** Boulders between which crystals grow. */
  rock(x: Pen, w: number, h: number) {
    const [t, r] = [tools(x), rng('rock')]
    // Crystals are measured in fixed units while the boulders are parts of the picture; this keeps
    // both in step. At a width of 560 it is 1.
    const size = w / 560
    cluster(x, 'left', w * 0.22, h * 0.6, 0.9 * size, 5)
    cluster(x, 'right', w * 0.79, h * 0.62, 0.96 * size, 5)
    // Listed by their feet from high to low, so nearer boulders cover those behind them.
    for (const [at, foot, wide, high] of [
      [0.36, 0.78, 0.3, 0.4],
      [0.66, 0.8, 0.32, 0.44],
      [0.5, 0.86, 0.36, 0.46],
      [0.15, 0.9, 0.26, 0.34],
      [0.86, 0.9, 0.26, 0.32],
      [0.32, 0.98, 0.32, 0.34],
      [0.7, 0.98, 0.34, 0.36],
    ] as const) {
      // Eight points on a rough half circle from the left foot over the top to the right foot.
      // Points 3 and 4 are the highest, which the pale face below relies on.
      const around = Array.from({ length: 8 }, (_, i): [number, number] => {
        const k = (i / 7) * Math.PI
        return [w * (at - Math.cos(k) * wide * r.range(0.46, 0.54)), h * (foot - Math.sin(k) * high * r.range(0.86, 1.06))]
      })
      // The lower the foot, the more of the dark colour: 0.4 to 0.7 for the first boulder, 0.58 to
      // 0.88 for the last ones.
      const color = mix('#59609c', '#2c2f5e', foot * 0.9 - 0.3 * r())
      t.cut(P(`M${around.map((point) => point.join(' ')).join('L')}Z`), color, { rim: 2, cut: 1.2, lit: '#c8c0ff' })
      const [px, py] = [w * at, h * (foot - high * 0.62)]
      x.fillStyle = alpha('#c8c0ff', 0.22)
      x.fill(P(`M${around[2]!.join(' ')}L${around[3]!.join(' ')}L${around[4]!.join(' ')}L${px} ${py + h * 0.1}Z`))
    }
    for (const at of [0.24, 0.52, 0.78]) cluster(x, `front${at}`, w * at, h * 0.98, 0.42 * size, 5)
    // From here on painting takes away what is there, the more the stronger its alpha, and the
    // picture fades out towards its lower edge. This must stay the last step, since the mode is
    // not set back and later strokes would erase too.
    x.globalCompositeOperation = 'destination-out' // its foot lies in the water
    x.fillStyle = ramp(x, 0, h * 0.84, 0, h, ['rgba(0,0,0,0)', '#000000'])
    x.fillRect(0, h * 0.84, w, h * 0.2)
  },
  /** A tripod of bronze in which a cold fire burns. */
  brazier(x: Pen, w: number, h: number) {
    const [t, cx, rim] = [tools(x), w / 2, h * 0.6]
    // From back to front: glow, the dark inside of the bowl, flames, legs and handles, then the
    // bowl's front over the feet of the flames.
    glow(x, cx, h * 0.34, w * 0.5, '#8ff0d8', 0.75)
    t.fill(ellipse(cx, rim, w * 0.34, h * 0.036), '#12323a')
    const r = rng('brazier')
    // One colour after the other across all five tongues, so that they run together into one fire.
    for (const [k, color] of [
      [1, '#1f7a80'],
      [0.78, '#3fb8a8'],
      [0.54, '#a4f2dc'],
      [0.3, '#f2fff4'],
    ] as const)
      for (const [at, high] of [
        [-0.6, 0.5],
        [0.62, 0.56],
        [-0.3, 0.8],
        [0.34, 0.76],
        [0, 0.98],
      ] as const) {
        // Inner layers lose more width than height: at 0.3 a tongue keeps 30% of its width but
        // 54.5% of its height. The lean is drawn anew for each layer, so the cores do not sit
        // exactly inside the outer flames.
        const [px, up, a, lean] = [cx + at * w * 0.26, rim * high * (0.35 + 0.65 * k), w * 0.1 * k, r.range(-0.03, 0.03) * w]
        x.fillStyle = alpha(color, 0.8)
        x.fill(
          P(
            `M${px - a} ${rim + h * 0.028}C${px - a * 2} ${rim - up * 0.5} ${px + lean - a * 0.4} ${rim - up * 0.55} ${px + lean} ${rim - up}C${px + lean + a * 0.6} ${rim - up * 0.55} ${px + a * 2} ${rim - up * 0.4} ${px + a} ${rim + h * 0.028}Z`,
          ),
        )
      }
    for (const side of [-1, 1]) {
      t.cut(
        P(
          `M${cx + side * w * 0.2} ${h * 0.76}L${cx + side * w * 0.3} ${h * 0.98}L${cx + side * w * 0.24} ${h * 0.98}L${cx + side * w * 0.1} ${h * 0.78}Z`,
        ),
        '#3f6a5c',
        { rim: 2 },
      )
      t.cut(
        P(
          `M${cx + side * w * 0.29} ${rim - h * 0.01}L${cx + side * w * 0.3} ${rim - h * 0.09}L${cx + side * w * 0.37} ${rim - h * 0.09}L${cx + side * w * 0.35} ${rim + h * 0.03}Z`,
        ),
        '#5f9a86',
        { rim: 2 },
      )
    }
    // The upper edge sags to 0.035 of the height below the rim in the middle, just under the
    // flames' feet at 0.028, so the fire seems to burn inside.
    t.cut(
      P(
        `M${cx - w * 0.34} ${rim}Q${cx - w * 0.3} ${h * 0.83} ${cx} ${h * 0.84}Q${cx + w * 0.3} ${h * 0.83} ${cx + w * 0.34} ${rim}Q${cx} ${rim + h * 0.07} ${cx - w * 0.34} ${rim}Z`,
      ),
      '#4f8a78',
      { rim: 2.6, cut: 1.8 },
    )
    for (const dx of [-0.2, 0, 0.2]) {
      t.curl(cx + dx * w - 8, h * 0.745, w / 330, dx > 0 ? -1 : 1)
      t.dot(cx + dx * w, h * 0.7, w * 0.012, C.gold)
    }
  },
  /** A column of rock with a nest of twigs on it; its foot is lost in the mist. */
  nest(x: Pen, w: number, h: number) {
    // A fixed 44 units from the upper edge, since the bowl reaches 34 above its middle and the
    // twigs need some room. The picture must be a good deal higher than that, as the rock takes
    // what is left.
    const [t, cx, top] = [tools(x), w / 2, 44]
    const r = rng('nest')
    crag(x, cx, top - 6, w * 0.84, h - top, MOOD.dusk, 'nest')
    const bowl = ellipse(cx, top, w * 0.46, 34)
    x.fillStyle = '#3a1c10'
    x.fill(bowl)
    for (let i = 0; i < 150; i++) {
      const a = r() * TAU
      // Twigs lie only on a ring, from 0.34 to 0.45 of the width, so the middle of the nest stays
      // dark and free for what sits there.
      const [px, py] = [cx + Math.cos(a) * w * r.range(0.34, 0.45), top + Math.sin(a) * r.range(20, 32) + 4]
      // Along the ring and not across it: upright at the left and right ends, level at front and
      // back. The random part lets them cross like a woven edge.
      const [dx, dy] = [-Math.sin(a) * r.range(16, 34), Math.cos(a) * 9 + r.range(-7, 7)]
      t.line(
        `M${px - dx} ${py - dy}L${px + dx} ${py + dy}`,
        r.pick(['#7a4a24', '#b5793f', '#d9a45c', '#5a3218', '#e6c07a']),
        r.range(2, 4.5),
      )
    }
  },
}
export type PedestalName = keyof typeof PEDESTALS

export const SANCTUM = {
  /** Behind a whole screen. */
  sanctum: (w: number, h: number, { of, mood = 'dusk' }: { of: SanctumName; mood?: MoodName }) =>
    layer(w, h, (x) => {
      PLACES[of](x, w, h, mood)
      // Laid over the finished place, so that all three share the same lamp light and dark edges.
      lampLight(x, w, h, { cy: 0.3, edge: 0.5, warm: 0.06 })
    }),
  /** What carries somebody's treasure. */
  pedestal: (w: number, h: number, { of }: { of: PedestalName }) => layer(w, h, (x) => PEDESTALS[of](x, w, h)),
}
