// Where players meet each other: the ring and its lookers-on, the court, the mountain, the pass, the heavens.
import { emblem } from './emblem'
import { alpha, C, dark, glow, light, mix, P, Path2D, type Pen, type Random, ramp, rng, TAU, text, texture, tools } from './kit'
import { CAMP } from './palette'
import { birds, cloud, ground, hall, lampLight, MOOD, type Mood, mist, pine, range, sky } from './scene'
import { box, disc } from './shapes'
import { base, lantern, lit, roof, storey } from './town'

/** Grounds are 960 by 1500. What stands in front has its feet on this line; below it lies the screen's panel. */
const LINE = 1300

const COATS = ['#8a4a34', '#3f6a7a', '#5c7a52', '#a9823f', '#6d4a76', '#c9a878', '#9b3a2a', '#4a5a70']
const FACES = ['#e8bf92', '#d9a878', '#f0cfa8']
/** One row of lookers-on along an arc, some with flags, some with their arms up. */
const spectators = (x: Pen, r: Random, [cx, cy, rx, ry]: [number, number, number, number], size: number, shade: string, dim: number) => {
  // The number follows from the length of the arc: a radius of 500 and a size of 34 give
  // floor(1350 / 34) = 39, and as the loop includes its end, 40 people.
  const count = Math.floor((rx * 2.7) / size)
  for (let i = 0; i <= count; i++) {
    // The angle runs from half a turn to a full one. There the sine is negative, so the row
    // follows the upper half of the ellipse. The shift is at most a fifth of a step either way, so
    // neighbours never change places.
    const a = Math.PI + ((i + r.range(-0.2, 0.2)) / count) * Math.PI
    const [px, py] = [cx + Math.cos(a) * rx, cy + Math.sin(a) * ry]
    // People beyond the edges are left out before their colours and mood are drawn. The generator
    // is shared by all the rows, so moving this test, or adding a draw, changes how those painted
    // later look.
    if (px < -20 || px > 980) continue
    const coat = mix(r.pick(COATS), shade, dim)
    const skin = mix(r.pick(FACES), shade, dim * 0.8)
    // One draw decides both gestures: below 0.22 the arms go up, above 0.93 there is a flag, and
    // nobody has both. Arms and flag are painted before the coat and head, which cover their lower
    // ends.
    const mood = r()
    x.strokeStyle = skin
    x.lineWidth = size * 0.16
    x.lineCap = 'round'
    if (mood < 0.22)
      x.stroke(
        P(
          `M${px - size * 0.3} ${py}L${px - size * 0.44} ${py - size * 0.8}M${px + size * 0.3} ${py}L${px + size * 0.44} ${py - size * 0.8}`,
        ),
      )
    if (mood > 0.93) {
      x.strokeStyle = mix('#3a241a', shade, dim)
      x.lineWidth = 2
      x.stroke(P(`M${px + size * 0.4} ${py}l0 ${-size * 1.7}`))
      // The flag takes only half the dimming of the coats, so it still stands out in the far rows.
      x.fillStyle = mix(r.pick([C.cinnabar, C.azurite, C.malachite, C.gold]), shade, dim * 0.5)
      x.fill(P(`M${px + size * 0.4} ${py - size * 1.7}l${size * 0.8} ${size * 0.22}l${-size * 0.8} ${size * 0.26}Z`))
    }
    x.fillStyle = coat
    x.beginPath()
    // Only the upper half of the ellipse is filled, which makes the shoulders. The lower edge is
    // left flat for the tier in front to cover.
    x.ellipse(px, py + size * 0.34, size * 0.47, size * 0.6, 0, Math.PI, TAU)
    x.fill()
    x.fillStyle = skin
    x.beginPath()
    x.arc(px, py - size * 0.42, size * 0.27, 0, TAU)
    x.fill()
    x.fillStyle = mix(r() < 0.3 ? C.cinnabar : '#2a1a18', shade, dim)
    x.beginPath()
    x.arc(px, py - size * 0.5, size * 0.29, Math.PI * 0.96, TAU * 1.01)
    x.arc(px, py - size * 0.82, size * 0.11, 0, TAU)
    x.fill()
  }
}
/** A long cloth on a mast, one character in its middle. */
const standard = (x: Pen, px: number, foot: number, high: number, color: string, word: string, s = 1) => {
  const t = tools(x)
  x.save()
  // Zero is the foot of the mast, so `s` makes it grow from the ground. The height is given before
  // scaling: 330 at a scale of 1.2 stands 396 tall. The cloth hangs down to 156 below the top, so
  // a mast must be higher than that.
  x.translate(px, foot)
  x.scale(s, s)
  t.line(`M0 0L0 ${-high}`, '#2d1a12', 7)
  t.pom(0, -high - 4, 8, C.gold)
  t.line(`M-36 ${-high + 14}L36 ${-high + 14}`, '#4a2a1a', 6)
  t.cut(
    `M-32 ${-high + 16}L32 ${-high + 16}L32 ${-high + 150}L16 ${-high + 136}L0 ${-high + 156}L-16 ${-high + 136}L-32 ${-high + 150}Z`,
    color,
    {
      rim: 2.2,
      cut: 1.6,
    },
  )
  text(x, word, 0, -high + 74, { size: 46, font: 'Brush', color: '#fff1cf', align: 'center', stroke: dark(color, 0.5), width: 5 })
  x.restore()
}
/** Lamps on a rope from one point to another. */
const garland = (x: Pen, [ax, ay]: [number, number], [bx, by]: [number, number], sag: number, n: number, s = 1) => {
  // `at` follows the very curve drawn as the rope. A control point 2 * sag below the middle makes
  // the rope hang by `sag` there, and sag * 4 * k * (1 - k) gives the same at k = 0.5. Change one
  // without the other and the lamps leave the rope.
  const [t, at] = [tools(x), (k: number) => [ax + (bx - ax) * k, ay + (by - ay) * k + sag * 4 * k * (1 - k)] as const]
  t.line(`M${ax} ${ay}Q${(ax + bx) / 2} ${(ay + by) / 2 + sag * 2} ${bx} ${by}`, '#2a1612', 2.4)
  // Both ends are skipped, so `n` parts carry n - 1 lamps, and an `n` of 1 hangs none. Ropes that
  // share an end therefore don't put two lamps on it.
  for (let i = 1; i < n; i++) {
    const [px, py] = at(i / n)
    glow(x, px, py + 14 * s, 40 * s, '#ff9a4a', 0.55)
    // `lantern` wants a bundle of pen, tools and a `lamp` painter. Here it is put together by
    // hand, with a `lamp` that just fills the shape, so the lantern can be hung straight on this
    // pen.
    lantern({ x, t, lamp: (d, color = '#ffd98a') => t.fill(d, color) }, px, py + 6, s)
  }
}
/** A great drum on its stand. */
const drum = (x: Pen, cx: number, foot: number, s: number, word: string) => {
  const t = tools(x)
  x.save()
  x.translate(cx, foot)
  x.scale(s, s)
  t.line('M-44 0L-26-56M44 0L26-56M-50-2L50-2', '#4a2418', 9)
  t.cut(disc(0, -78, 54), '#8a241a', { rim: 3 })
  t.cut(disc(0, -78, 42), '#ecdcb4', { rim: 2, cut: 1 })
  // The studs sit at 48, halfway between the rim of the drum at 54 and its skin at 42.
  for (let i = 0; i < 14; i++) t.dot(Math.cos((i * TAU) / 14) * 48, -78 + Math.sin((i * TAU) / 14) * 48, 3, C.gold)
  text(x, word, 0, -78, { size: 50, font: 'Brush', color: '#a5281d', align: 'center' })
  x.restore()
}

/**
 * The four moods here serve one ground each: ring, summit, orchard and pass. Their sky colours run
 * from the top of the sheet downward.
 */
const FEAST: Mood = {
  sky: ['#1b1230', '#4b2348', '#a34a44', '#f2a860'],
  top: '#3a2648',
  body: '#6a3a50',
  foot: '#b06a52',
  line: '#1e1018',
  mist: '#f0a468',
  ground: ['#e0b87c', '#a8703e'],
  sun: '#ffe3a8',
}
const SUMMIT: Mood = {
  sky: ['#4f86a8', '#a7c8c0', '#f6e3a8', '#ffedc0'],
  top: '#2c6f94',
  body: '#5aa28c',
  foot: '#e3c284',
  line: '#2c2a26',
  mist: '#fff2d0',
  ground: ['#f3e2b4', '#cfae74'],
  sun: '#fff3c8',
}
const BLOSSOM: Mood = {
  sky: ['#e9a9a0', '#f6cdb4', '#fdeccc', '#fdf0d6'],
  top: '#7a6f9a',
  body: '#b58a9a',
  foot: '#ecc4a4',
  line: '#4a2a34',
  mist: '#fff0dc',
  ground: ['#dfe0b0', '#a9b878'],
  sun: '#e2604a',
}
const SIEGE: Mood = {
  sky: ['#1f0f16', '#5c1c1c', '#b34a28', '#f0a050'],
  top: '#3a1a20',
  body: '#6a2c28',
  foot: '#a8583a',
  line: '#160a0c',
  mist: '#e08a4a',
  ground: ['#a8683e', '#4a2a20'],
  sun: '#ffcf7a',
}

/** Lookers-on around a ring of sand, under the lamps of the evening. */
const ring = (x: Pen) => {
  const r = rng('ring')
  x.fillStyle = ramp(x, 0, 0, 0, 760, FEAST.sky)
  x.fillRect(0, 0, 960, 900)
  // Raising the draw to 1.5 gathers the stars near the top: a draw of 0.25 lands at about 52 and
  // not at 105. These draws come from the same generator as the crowd below, so another number of
  // stars changes the people too.
  for (let i = 0; i < 80; i++) tools(x).dot(r() * 960, r() ** 1.5 * 420, r.range(0.8, 2.2), alpha('#fff3d6', r.range(0.3, 0.9)))
  range(x, 'ring1', 960, 640, 210, FEAST, { depth: 0.4, count: 6 })
  mist(x, 960, 620, 130, FEAST.mist, 0.6, 'ring')
  for (const [cx, s, floors] of [
    [150, 1.5, 2],
    [480, 2, 3],
    [810, 1.5, 2],
  ] as const)
    hall(x, cx, 660, s, { floors, bays: 5, roof: '#3f3a5c', wall: '#2a1420' })
  const [cx, cy] = [480, LINE - 190]
  const rows = 8
  // The tiers are painted from the back forward, because each filled disc covers the lower part of
  // the one behind it. The outermost has radii of 996 and 574, the innermost 562 and 259. `far`
  // makes people smaller and dimmer with distance, from about 33 in front to 26 at the back.
  for (let i = rows; i > 0; i--) {
    const [rx, ry] = [500 + i * 62, 214 + i * 45]
    const far = i / rows
    x.fillStyle = mix('#c08a5c', '#4a2238', 0.35 + far * 0.4)
    x.fill(disc(cx, cy, rx + 30, ry + 30))
    x.strokeStyle = alpha('#1e0f18', 0.5)
    x.lineWidth = 3
    x.stroke(disc(cx, cy, rx + 30, ry + 30))
    spectators(x, r, [cx, cy, rx, ry], 34 - far * 8, '#4a2238', 0.12 + far * 0.34)
  }
  for (const [px, camp] of [
    [76, 'wei'],
    [312, 'shu'],
    [648, 'wu'],
    [884, 'qun'],
  ] as const) {
    // This finds where the outermost row stands at `px`, by the equation of the ellipse, so that
    // the mast rises from behind the crowd's line. At 76 it is 1 - (404 / 996)² = 0.84; the root
    // times 574 is about 525, which puts the foot near 615. The masts must stay within 996 of the
    // middle, or the root has no value.
    const at = 1 - ((px - cx) / (500 + rows * 62)) ** 2
    standard(x, px, cy - (214 + rows * 45) * Math.sqrt(at) + 30, 210, CAMP[camp].color, CAMP[camp].name, 0.92)
  }
  // the wall around the sand, then the sand
  x.fillStyle = ramp(x, 0, cy - 240, 0, cy, ['#a5321f', '#5c1712'])
  x.fill(disc(cx, cy, 536, 252))
  x.strokeStyle = C.gold
  x.lineWidth = 4
  x.stroke(disc(cx, cy, 536, 252))
  x.strokeStyle = alpha('#2a0d0a', 0.7)
  x.stroke(disc(cx, cy, 500, 216))
  const sand = new Path2D()
  // The path goes along the upper half of the ellipse, then straight down past the lower corners,
  // so the sand fills the whole front and hides the lower half of the wall's discs.
  sand.ellipse(cx, cy, 500, 214, 0, Math.PI, TAU)
  sand.lineTo(980, 1500)
  sand.lineTo(-20, 1500)
  sand.closePath()
  x.save()
  x.clip(sand)
  x.fillStyle = ramp(x, 0, cy - 214, 0, 1500, ['#d8a468', '#f4d79c', '#e6bd7e', '#b9834a'])
  x.fill(sand)
  // The move comes after the clip and the fill. A clip stays where it was set, so only the grain
  // shifts and starts at the far edge of the sand.
  x.translate(0, cy - 214)
  texture(x, 960, 700, '#7a4424', { seed: 'sand', cell: 64, octaves: 5, sx: 4, lo: 0.5, hi: 0.9, max: 0.35, n: 512, scale: 1.4 })
  x.restore()
  for (const [rx, ry, color, wide] of [
    [410, 168, '#a5321f', 8],
    [380, 154, '#a5321f', 3],
  ] as const) {
    x.strokeStyle = alpha(color, 0.6)
    x.lineWidth = wide
    x.stroke(disc(cx, cy + 30, rx, ry))
  }
  for (let i = 0; i < 13; i++) {
    const a = Math.PI + ((i + 0.5) / 13) * Math.PI
    // 518 and 234 run midway between the two edges of the wall, 500 by 216 and 536 by 252. The
    // half step keeps the first and last flame off the ends of the arc.
    const [px, py] = [cx + Math.cos(a) * 518, cy + Math.sin(a) * 234]
    glow(x, px, py, 46, '#ff9a3c', 0.7)
    tools(x).dot(px, py, 7, '#ffe3a0')
  }
  // Each stretch begins where the last one ended, so the ropes look like a single one. The two
  // inner points hang higher, at 396 and not 440, and the outer ends lie beyond the sheet. The
  // number of lamps follows the width: 236 / 44 rounds to 5 parts and so 4 lamps, 336 / 44 to 8
  // parts and 7 lamps.
  for (const [from, to] of [
    [-30, 76],
    [76, 312],
    [312, 648],
    [648, 884],
    [884, 990],
  ] as const)
    garland(
      x,
      [from, from === 312 || from === 648 ? 396 : 440],
      [to, to === 312 || to === 648 ? 396 : 440],
      30,
      Math.round((to - from) / 44),
      1,
    )
  for (const s of [-1, 1]) drum(x, cx + s * 400, LINE - 70, 1.15, '武')
  glow(x, cx, LINE - 330, 420, '#ffdf9a', 0.5)
}

/** The palace court at night: stairs, a red carpet, drums and lamps up to the hall. */
const court = (x: Pen) => {
  // The night mood is spread into a new object, so its own sky and mist stay as they are for
  // others.
  const m = { ...MOOD.night, sky: ['#0b0d24', '#1b1f48', '#4a3560', '#a86a58'], mist: '#8a6a78' }
  const r = rng('court')
  x.fillStyle = ramp(x, 0, 0, 0, 900, m.sky)
  x.fillRect(0, 0, 960, 1000)
  for (let i = 0; i < 130; i++) tools(x).dot(r() * 960, r() ** 1.4 * 560, r.range(0.8, 2.4), alpha('#fff3d6', r.range(0.3, 1)))
  glow(x, 480, 470, 330, '#ffe7b0', 0.5, 150)
  x.fillStyle = '#f7dfa6'
  x.fill(disc(480, 470, 176))
  // The clip keeps the spots on the moon's disc, as the texture is laid over the whole sheet. The
  // restore has to come before the hills, or they would be seen only inside the moon.
  x.save()
  x.clip(disc(480, 470, 176))
  texture(x, 960, 1500, '#c08a4a', { seed: 'moon', cell: 128, octaves: 5, lo: 0.45, hi: 0.85, max: 0.4 })
  x.restore()
  range(x, 'court', 960, 800, 250, m, { depth: 0.3, count: 5, gap: [480, 260] })
  mist(x, 960, 790, 170, m.mist, 0.7, 'court')
  const foot = 900
  lit(
    x,
    960,
    1500,
    true,
    [480, foot],
    (w) => {
      // The palace is built around its own zero at the foot of the hall, with the negative numbers
      // going up. The side towers come first, so the great hall overlaps them. Each building goes
      // from its base upward, one storey and then its roof at a time.
      for (const s of [-1, 1]) {
        base(w, s * 122, 0, 96, 22)
        storey(w, s * 122, -22, 84, 34, 4)
        roof(w, s * 122, -54, 112, 28, '#2c4f78', 0.5)
        storey(w, s * 122, -78, 46, 22, 3)
        roof(w, s * 122, -98, 78, 26, '#2c4f78', 0.3)
      }
      base(w, 0, 4, 164, 34, '#cdb286', 70)
      storey(w, 0, -30, 148, 42, 5, '#a3321f', 2)
      roof(w, 0, -70, 204, 32, '#a8752c', 0.6)
      storey(w, 0, -100, 104, 28, 5)
      roof(w, 0, -126, 160, 42, '#a8752c', 0.4)
      w.t.pom(0, -176, 8, C.gold)
    },
    { shade: alpha('#1a1436', 0.3), scale: 2.1 },
  )
  x.fillStyle = ramp(x, 0, foot, 0, 1500, ['#5a4862', '#2a2038'])
  x.fillRect(0, foot, 960, 1500 - foot)
  const t = tools(x)
  for (let j = 0; j < 13; j++) {
    // The power of 1.5 widens the gaps toward the viewer: the first rows lie 6, 19 and 43 below
    // the foot of the hall. Together with the spreading lines below, 62 apart at the hall and 170
    // at the bottom, it makes the floor recede.
    const y = foot + 6 + j ** 1.5 * 13
    t.line(`M0 ${y}L960 ${y}`, alpha('#120c20', 0.5), 2 + j * 0.3)
  }
  for (let i = -9; i <= 9; i++) t.line(`M${480 + i * 62} ${foot}L${480 + i * 170} 1500`, alpha('#120c20', 0.4), 2.4)
  // The carpet covers the joints of the floor, so it comes after them. It widens from 140 at the
  // stairs to 480 at the lower edge.
  t.fill(`M410 ${foot}L550 ${foot}L720 1500L240 1500Z`, '#8f241a')
  t.line(`M418 ${foot}L258 1500M542 ${foot}L702 1500`, C.gold, 5)
  // The lamps go from far to near, and `k` grows with them from 0.8 to 1.82, while their distance
  // from the middle grows from 170 to 392. A nearer lamp may thus cover a farther one.
  for (const [i, y] of [930, 1010, 1120, 1270].entries())
    for (const s of [-1, 1]) {
      const px = 480 + s * (170 + i * 74)
      const k = 0.8 + i * 0.34
      glow(x, px, y - 60 * k, 120 * k, '#ff9a4a', 0.7)
      t.line(`M${px} ${y}L${px} ${y - 46 * k}`, '#2a1612', 7 * k)
      t.cut(box(px - 13 * k, y - 80 * k, 26 * k, 36 * k, 5), '#ffd98a', { rim: 2.4, cut: 0, shade: false })
      t.cut(`M${px - 22 * k} ${y - 78 * k}L${px + 22 * k} ${y - 78 * k}L${px} ${y - 98 * k}Z`, '#6a2a1c', { rim: 1.8 })
    }
  for (const s of [-1, 1]) drum(x, 480 + s * 350, foot + 40, 1.3, s < 0 ? '争' : '霸')
  glow(x, 480, foot, 420, '#ffca7a', 0.45)
}

/** A mountain of terraces, each smaller than the one below it, up to the gate of the first. */
const summit = (x: Pen) => {
  const m = SUMMIT
  const t = tools(x)
  sky(x, 960, 1300, m, { sun: [0.5, 0.2, 92], seed: 'summit' })
  for (let i = 0; i < 18; i++) {
    x.fillStyle = alpha('#fff6d8', 0.13)
    // Eighteen beams fan out from 480, 260, the sun's place at half the width and a fifth of 1300.
    // Each is 0.13 wide in a step of about 0.35, so nearly two thirds of the sky stays free
    // between them.
    const a = (i / 18) * TAU
    x.fill(
      P(
        `M480 260L${480 + Math.cos(a) * 900} ${260 + Math.sin(a) * 900}L${480 + Math.cos(a + 0.13) * 900} ${260 + Math.sin(a + 0.13) * 900}Z`,
      ),
    )
  }
  range(x, 'summit1', 960, 900, 420, m, { depth: 0.55, count: 6, gap: [480, 230] })
  mist(x, 960, 860, 320, m.mist, 0.8, 'summit')
  range(x, 'summit2', 960, 1160, 420, m, { depth: 0.2, count: 5, gap: [480, 380] })
  for (const [px, y, s] of [
    [90, 640, 1.5],
    [850, 560, 1.7],
    [880, 900, 1.5],
    [60, 980, 1.4],
  ] as const)
    cloud(x, px, y, s, alpha('#fffaf0', 0.9), alpha('#b98f4e', 0.5))
  x.fillStyle = ramp(x, 0, LINE - 60, 0, 1500, ['#d9c08c', '#b8935a'])
  x.fillRect(0, LINE - 30, 960, 1500)
  birds(x, 250, 420, 1.3, alpha(m.line, 0.7), 7, 'summit')
  // the gate of the first
  lit(
    x,
    960,
    1500,
    false,
    [480, LINE - 690],
    (w) => {
      // The gate stands 10 below the top edge of the highest terrace. The terraces are painted
      // afterwards, so the feet of its posts sink behind the ledge.
      for (const s of [-1, 1]) {
        w.t.line(`M${s * 62} 0L${s * 62}-118`, '#a3321f', 12)
        w.t.line(`M${s * 112} 0L${s * 112}-88`, '#a3321f', 10)
        w.t.cut(box(s * 62 - 13, -12, 26, 14), '#c9ad80', { rim: 1.6 })
        w.t.cut(box(s * 112 - 11, -11, 22, 13), '#c9ad80', { rim: 1.6 })
        roof(w, s * 94, -84, 76, 22, '#2f6a62', 0.6)
      }
      w.t.cut(box(-66, -122, 132, 22), '#2c5f88', { rim: 1.6 })
      roof(w, 0, -120, 176, 34, '#b0762a', 0.55)
      w.t.cut(box(-27, -112, 54, 34, 3), '#2a120d', { rim: 2 })
      text(w.x, '魁', 0, -95, { size: 28, font: 'Heavy', color: C.goldLight, align: 'center' })
    },
    { scale: 1.25 },
  )
  // four terraces: the topmost one is a single place
  for (const [i, half] of [150, 262, 372, 420].entries()) {
    // The tops lie at 600, 805, 1010 and 1215. A block is 212 high in a step of 205, so the next
    // one overlaps it by 7 and no gap opens. Each also spreads by 44 toward its foot, and the next
    // must be at least that much wider: 372 + 44 = 416 still fits within 420.
    const y = LINE - 700 + i * 205
    const rock = P(`M${480 - half} ${y}L${480 + half} ${y}L${480 + half + 44} ${y + 212}L${480 - half - 44} ${y + 212}Z`)
    x.save()
    x.clip(rock)
    x.fillStyle = ramp(x, 0, y, 0, y + 210, ['#e9d3a0', '#b99a68', '#8f7a5a'])
    x.fillRect(0, y, 960, 220)
    for (let j = 1; j < 6; j++) {
      t.line(`M0 ${y + 44 + j * 28}L960 ${y + 44 + j * 28}`, alpha('#4a3220', 0.32), 2)
      // Odd courses begin 40 further on, half a stone, so the joints don't line up. The clip cuts
      // the courses to the slanting sides of the block.
      for (let px = (j % 2) * 40; px < 960; px += 80) t.line(`M${px} ${y + 44 + j * 28}l0 28`, alpha('#4a3220', 0.26), 2)
    }
    x.fillStyle = '#f6e6b8'
    x.fillRect(0, y, 960, 34)
    x.restore()
    x.strokeStyle = '#3a2418'
    x.lineWidth = 3
    x.stroke(rock)
    t.line(`M${480 - half - 6} ${y + 38}L${480 + half + 6} ${y + 38}`, i ? C.gold : '#e0a030', 6)
    for (const s of [-1, 1]) {
      const px = 480 + s * (half + 20)
      // The pines stand at about the level of the next terrace's top, so the lowest terrace, which
      // has none below it, gets none.
      if (i < 3) pine(x, px + s * 40, y + 208, 0.9, m)
      t.cut(box(px - 15 - s * 12, y - 26, 24, 36, 3), '#d9bf8c', { rim: 1.8 })
      t.pom(px - 3 - s * 12, y - 32, 9, C.gold)
    }
  }
  mist(x, 960, LINE - 20, 130, m.mist, 0.55, 'summit3')
}

/** Peach trees in blossom, where three swore to each other. */
const orchard = (x: Pen) => {
  const m = BLOSSOM
  const r = rng('orchard')
  const t = tools(x)
  sky(x, 960, 1000, m, { sun: [0.5, 0.42, 120], seed: 'orchard' })
  range(x, 'orchard1', 960, 800, 300, m, { depth: 0.55, count: 5 })
  mist(x, 960, 780, 210, m.mist, 0.85, 'orchard')
  range(x, 'orchard2', 960, 880, 170, m, { depth: 0.3, count: 5 })
  mist(x, 960, 860, 130, m.mist, 0.85, 'orchard2')
  ground(x, 960, 850, 650, m, 'orchard')
  const tree = (cx: number, foot: number, s: number) => {
    x.save()
    x.translate(cx, foot)
    x.scale(s, s)
    t.line('M0 0C-12-50 14-90-4-150M-2-92C34-112 56-130 76-168M-2-120C-36-136-54-156-72-190M-4-150C4-176 18-196 16-224', '#4a2a24', 15)
    for (let i = 0; i < 150; i++) {
      // The square root spreads the blossom evenly over the crown. Half the radius holds a quarter
      // of the area, and a draw of 0.25 gives just that half; without the root the dots would
      // crowd in the middle.
      const [a, k] = [r() * TAU, Math.sqrt(r())]
      const [px, py] = [4 + Math.cos(a) * 124 * k, -206 + Math.sin(a) * 78 * k]
      t.dot(px, py, r.range(8, 17), alpha(r.pick(['#e58f92', '#d96a74', '#f3b9b4', '#fbdcd2', '#f0a0a4']), 0.92))
    }
    // The small light dots come after the large ones and within a slightly smaller crown, so they
    // lie on the blossom and not around it.
    for (let i = 0; i < 60; i++) {
      const [a, k] = [r() * TAU, Math.sqrt(r())]
      t.dot(4 + Math.cos(a) * 118 * k, -206 + Math.sin(a) * 74 * k, r.range(2, 4), '#fff2e4')
    }
    x.restore()
  }
  // The trees go from far to near, both lower and larger as they come. Near ones overlap those
  // behind them. All draw from one generator, so a tree put in earlier changes the blossom of
  // those that follow.
  for (const [cx, y, s] of [
    [330, 900, 0.6],
    [640, 904, 0.62],
    [150, 940, 0.95],
    [820, 950, 1],
    [20, 1070, 1.5],
    [950, 1080, 1.55],
  ] as const)
    tree(cx, y, s)
  for (let i = 0; i < 190; i++) {
    // One draw sets both place and size, so the petals grow as they near the viewer: 3 by 2 at
    // 930, up to 8 by 4.6 at 1490.
    const k = r()
    x.fillStyle = alpha(r.pick(['#e58f92', '#f3b9b4', '#fbdcd2']), 0.85)
    x.beginPath()
    x.ellipse(r() * 960, 930 + k * 560, 3 + k * 5, 2 + k * 2.6, r() * 3, 0, TAU)
    x.fill()
  }
  // the table of the oath
  t.cut('M360 1000L600 1000L590 1030L370 1030Z', '#8a3a22', { rim: 3 })
  t.line('M386 1030L380 1070M574 1030L580 1070', '#5a2418', 12)
  // The table top comes after the legs and the front, hiding where they join. The vessels follow,
  // so they stand before it.
  t.cut('M356 990L604 990L600 1006L360 1006Z', '#b8502c', { rim: 2.4 })
  emblem(x, 'tripod', 480, 950, 96)
  emblem(x, 'cups', 408, 972, 50)
  emblem(x, 'peach', 552, 970, 54)
}

/** The pass that nobody takes: a gate in the jaws of a tiger. */
const pass = (x: Pen) => {
  const m = SIEGE
  const t = tools(x)
  x.fillStyle = ramp(x, 0, 0, 0, 900, m.sky)
  x.fillRect(0, 0, 960, 1000)
  texture(x, 960, 900, '#14080c', { seed: 'pass', n: 512, cell: 128, octaves: 5, sx: 3, lo: 0.42, hi: 0.8, max: 0.6, scale: 1.8 })
  glow(x, 480, 640, 480, '#ffb050', 0.7)
  range(x, 'pass1', 960, 800, 520, m, { depth: 0.25, count: 5, steep: 2.4, gap: [480, 250] })
  mist(x, 960, 780, 200, m.mist, 0.5, 'pass')
  const foot = 1010
  const wall = new Path2D()
  wall.moveTo(-20, foot)
  // Each round of 64 makes one tooth, 36 wide and 34 high, then a gap of 28, which is drawn by the
  // line to the next round's first point. The path starts and ends beyond the sheet so that its
  // sides don't show.
  for (let px = -20; px < 980; px += 64) {
    wall.lineTo(px, foot - 300)
    wall.lineTo(px, foot - 334)
    wall.lineTo(px + 36, foot - 334)
    wall.lineTo(px + 36, foot - 300)
  }
  wall.lineTo(980, foot)
  wall.closePath()
  x.fillStyle = ramp(x, 0, foot - 330, 0, foot, ['#8a5a44', '#4a2a26'])
  x.fill(wall)
  x.save()
  x.clip(wall)
  // Twelve courses of 28 reach 336, just over the 334 of the teeth. The clip cuts away the joints
  // that would otherwise hang in the gaps between them.
  for (let j = 0; j < 12; j++) {
    t.line(`M0 ${foot - j * 28}L960 ${foot - j * 28}`, alpha('#1e0e10', 0.5), 2.4)
    for (let px = (j % 2) * 36; px < 960; px += 72) t.line(`M${px} ${foot - j * 28}l0-28`, alpha('#1e0e10', 0.4), 2)
  }
  x.restore()
  // The outline waits until the clip is gone. A stroke lies half on either side of its path, so
  // the clip would have taken its outer half.
  t.line(wall, '#1a0c0e', 4)
  lit(
    x,
    960,
    1500,
    true,
    [480, foot - 320],
    (w) => {
      for (const s of [-1, 1]) {
        storey(w, s * 126, 0, 76, 30, 4)
        roof(w, s * 126, -28, 110, 30, '#5c2a24', 0.4)
      }
      storey(w, 0, 0, 150, 40, 6)
      roof(w, 0, -38, 206, 30, '#6a2a20', 0.62)
      storey(w, 0, -66, 104, 26, 5)
      roof(w, 0, -90, 160, 40, '#6a2a20', 0.4)
    },
    { shade: alpha('#2a0e10', 0.34), scale: 1.9 },
  )
  // the tiger
  x.save()
  x.translate(480, foot)
  // The tiger has its own measure, with zero at the middle of the chin and up being negative. The
  // right and left halves are made by multiplying x with `s`. The ears come first, so the head
  // covers their roots.
  x.scale(1.3, 1.3)
  for (const s of [-1, 1]) t.cut(disc(s * 104, -212, 30), '#c8823a', { rim: 3 })
  t.cut('M-150-10C-172-90-150-190-90-222C-40-244 40-244 90-222C150-190 172-90 150-10L84-4L84-60C80-120-80-120-84-60L-84-4Z', '#d8943e', {
    rim: 4,
    cut: 2,
    motif: () => {
      for (const s of [-1, 1]) {
        t.line(
          `M${s * 146}-60Q${s * 112}-64 ${s * 100}-50M${s * 156}-104Q${s * 116}-108 ${s * 100}-88M${s * 146}-150Q${s * 120}-146 ${s * 108}-130`,
          '#2a1210',
          12,
        )
        t.line(`M${s * 22}-236Q${s * 20}-214 ${s * 34}-202M${s * 58}-230Q${s * 56}-212 ${s * 70}-200`, '#2a1210', 11)
      }
    },
  })
  text(x, '王', 0, -204, { size: 40, font: 'Heavy', color: '#2a1210', align: 'center' })
  for (const s of [-1, 1]) {
    t.cut(`M${s * 32}-168Q${s * 60}-192 ${s * 92}-170Q${s * 66}-146 ${s * 32}-168Z`, '#fff0b8', { rim: 3, cut: 0, shade: false })
    t.dot(s * 60, -168, 9, '#c02a1a')
    t.dot(s * 60, -168, 4, '#1a0808')
  }
  t.cut('M-24-152L24-152L12-128L-12-128Z', '#3a1614', { rim: 2 })
  const mouth = P('M-78 0L-78-60C-70-112 70-112 78-60L78 0Z')
  x.fillStyle = '#170a0a'
  x.fill(mouth)
  x.save()
  // The fire inside is clipped to the mouth, so its light doesn't spill over the face. The clip is
  // lifted before the fangs, which are then free to overlap the lip.
  x.clip(mouth)
  glow(x, 0, -6, 110, '#ff7a2c', 0.9)
  x.restore()
  for (const s of [-1, 1]) {
    t.cut(`M${s * 58}-92L${s * 30}-100L${s * 42}-52Z`, '#fff4d8', { rim: 2, cut: 0 })
    t.cut(`M${s * 76} 0L${s * 50} 0L${s * 64}-36Z`, '#fff4d8', { rim: 2, cut: 0 })
  }
  x.restore()
  // The ground begins 26 above the foot of the wall and comes after wall and tiger, so it buries
  // their lower edge. Its height is reckoned so that it ends exactly at 1500.
  ground(x, 960, foot - 26, 1500 - foot + 26, m, 'pass')
  for (const s of [-1, 1]) standard(x, 480 + s * 330, foot + 30, 330, '#7a1c16', '虎', 1.2)
  glow(x, 480, foot + 40, 330, '#ff9a4a', 0.5)
  lampLight(x, 960, 1500, { cy: 0.6, edge: 0.4, warm: 0.1 })
}

/** A plain at dusk where beacons burn from hill to hill. */
const beacons = (x: Pen) => {
  // The cast keeps the two ground colours a pair; TypeScript would otherwise widen them to a list
  // of strings of any length.
  const m = { ...MOOD.dusk, ground: ['#c9925a', '#7a4a34'] as [string, string] }
  const t = tools(x)
  sky(x, 960, 900, m, { sun: [0.5, 0.62, 150], seed: 'beacons' })
  range(x, 'beacons1', 960, 760, 280, m, { depth: 0.45, count: 6 })
  mist(x, 960, 740, 170, m.mist, 0.7, 'beacons')
  range(x, 'beacons2', 960, 850, 190, m, { depth: 0.15, count: 5, gap: [480, 230] })
  for (const [px, y, s] of [
    [300, 690, 0.5],
    [690, 700, 0.55],
    [110, 800, 1],
    [850, 806, 1.05],
  ] as const) {
    // The two small beacons are painted first, then the two near ones. Each is drawn from its own
    // zero near the foot, with the glow first so that tower and flames stand before it.
    x.save()
    x.translate(px, y)
    x.scale(s, s)
    glow(x, 0, -190, 150, '#ff8a3a', 0.9)
    t.cut('M-52 20L-38-130L38-130L52 20Z', '#8a6248', {
      rim: 3,
      motif: () => {
        for (let j = 0; j < 6; j++) t.line(`M-60 ${-j * 24}L60 ${-j * 24}`, alpha('#2a1410', 0.5), 3)
      },
    })
    t.cut('M-50-128L50-128L46-150L-46-150Z', '#a87a54', { rim: 2.4 })
    t.fill('M-30-148C-40-190-14-204-8-236C14-214 8-200 20-196C34-180 32-160 28-148Z', '#ff9a3c')
    t.fill('M-14-148C-18-172-4-182 0-200C12-184 16-164 12-148Z', '#ffe9a8')
    x.restore()
  }
  ground(x, 960, 830, 670, m, 'beacons')
  // Each side has two standards, the outer one larger, lower and painted second, so it comes
  // before its neighbour. At x 60 the crossbar reaches 36 * 1.2 = 43 to the side and still stays
  // on the sheet.
  for (const s of [-1, 1]) {
    // Below the buttons at the screen's edge, also on the lowest one.
    standard(x, 480 + s * 300, 1200, 280, s < 0 ? '#2c5f88' : '#a3321f', s < 0 ? '征' : '夺', 1)
    standard(x, 480 + s * 420, 1256, 280, s < 0 ? '#2c5f88' : '#a3321f', s < 0 ? '讨' : '魁', 1.2)
  }
  lampLight(x, 960, 1500, { cy: 0.6, edge: 0.4, warm: 0.1 })
}

/** A cave with an old seal, where one alone is lost. */
const cave = (x: Pen) => {
  const m = { ...MOOD.night, sky: ['#0c1420', '#173040', '#2f5f6a', '#6fa49a'], ground: ['#4a6a68', '#1a2c34'] as [string, string] }
  const t = tools(x)
  const r = rng('cave')
  x.fillStyle = ramp(x, 0, 0, 0, 1100, m.sky)
  x.fillRect(0, 0, 960, 1500)
  glow(x, 480, 700, 460, '#a8ecd0', 0.6)
  range(x, 'cave1', 960, 900, 420, m, { depth: 0.35, count: 5, steep: 2.6 })
  mist(x, 960, 860, 260, '#a8d8c8', 0.6, 'cave')
  // Both rings share one middle, and `s` sets the radius: 210 for the wide faint one and about 193
  // for the thin bright one.
  const seal = (s: number, color: string, wide: number) => {
    x.strokeStyle = color
    x.lineWidth = wide
    x.stroke(disc(480, 620, 210 * s))
  }
  seal(1, alpha('#d8fff0', 0.35), 10)
  seal(0.92, alpha('#d8fff0', 0.6), 3)
  x.globalAlpha = 0.55
  emblem(x, 'bagua', 480, 620, 420)
  // The alpha is put back by hand, as there is no save around the emblem. Without this line the
  // ground and the rocks would be half transparent too.
  x.globalAlpha = 1
  ground(x, 960, 880, 620, m, 'cave')
  // the rocks that frame it
  for (const s of [-1, 1]) {
    const d = [`M${480 + s * 500}-20`]
    // The inner edge goes down in steps of 84, wavering by a sine and a draw. The two `Math.max`
    // terms bend it: at the top it leans in by up to 4 * 34 = 136, at the foot it draws back by as
    // much. Adding `s` to the sine keeps the two sides from being mirror images.
    for (let i = 0; i <= 14; i++)
      d.push(
        `L${480 + s * (330 + 26 * Math.sin(i * 1.7 + s) + r.range(-22, 22) + Math.max(0, i - 10) * 34 - Math.max(0, 4 - i) * 34)} ${i * 84}`,
      )
    t.cut(`${d.join('')}L${480 + s * 500} 1240Z`, '#22343c', { rim: 4, cut: 2, lit: '#7fb0a4' })
  }
  for (let i = 0; i < 16; i++) {
    const [px, long] = [i * 62 + r.range(-14, 14), r.range(50, 190)]
    // The spikes hang from above the sheet, so their flat tops aren't seen. They are 68 wide and
    // set 62 apart before the shift, so many of them overlap.
    t.cut(`M${px - 34}-20L${px + 34}-20L${px + r.range(-6, 6)} ${long}Z`, '#2a3e46', { rim: 3, cut: 1.4, lit: '#7fb0a4' })
  }
  for (const [px, y, s] of [
    [150, 1040, 1.1],
    [800, 1050, 1.1],
  ] as const) {
    glow(x, px, y - 60, 150, '#8fe8c8', 0.7)
    // The three crystals turn around one shared foot, the outer two leaning by 0.4 and 0.45
    // radians. The middle one is the tallest, 110 * 1.1 = 121.
    for (const [a, h] of [
      [-0.4, 70],
      [0, 110],
      [0.45, 80],
    ] as const) {
      x.save()
      x.translate(px, y)
      x.rotate(a)
      x.scale(s, s)
      t.cut(`M-14 0L-16 ${-h * 0.7}L0 ${-h}L16 ${-h * 0.7}L14 0Z`, '#7fd8c0', { rim: 2.4, cut: 1.4 })
      x.restore()
    }
  }
  lampLight(x, 960, 1500, { cy: 0.5, edge: 0.5, warm: 0.05 })
}

/** The sky's palace; its light tells how high one has come. */
const TIERS = ['#8a6a4a', '#6f8a94', '#c9942f', '#3f9a84', '#4a7ac0', '#8a56b0', '#c23a2a'] as const
/**
 * `n` has to be a whole number from 1 to 7, the number of colours in TIERS; the mark after the
 * lookup only quiets the type check. Sky, hills, mist, roofs and clouds take their colours from
 * that one tint, so a new tier needs just one more entry there.
 */
export const heights = (x: Pen, n: number) => {
  const tint = TIERS[n - 1]!
  const m: Mood = {
    sky: [dark(tint, 0.72), dark(tint, 0.35), light(tint, 0.3), light(tint, 0.72)],
    top: dark(tint, 0.45),
    body: mix(tint, '#8a9a9a', 0.3),
    foot: light(tint, 0.5),
    line: dark(tint, 0.8),
    mist: light(tint, 0.8),
    ground: [light(tint, 0.6), light(tint, 0.2)],
    sun: '#fff3c8',
  }
  const r = rng(`heights${n}`)
  x.fillStyle = ramp(x, 0, 0, 0, 1000, m.sky)
  x.fillRect(0, 0, 960, 1500)
  for (let i = 0; i < 90; i++) tools(x).dot(r() * 960, r() ** 1.5 * 460, r.range(0.8, 2.4), alpha('#fff3d6', r.range(0.3, 0.95)))
  glow(x, 480, 560, 430, '#fff0c0', 0.8)
  range(x, 'heights1', 960, 800, 250, m, { depth: 0.4, count: 6, gap: [480, 210] })
  mist(x, 960, 770, 200, m.mist, 0.8, 'heights')
  // The palace grows with the tier. At 1 the side halls have one floor and the middle one two; at
  // 7 the sides have 1 + 2 = 3, and the middle would have 1 + 4 = 5 but is held to four by the
  // limit below. The middle hall comes last, so it stands in front.
  for (const [cx, y, s, floors] of [
    [180, 700, 1.1 + n * 0.05, 1 + Math.floor(n / 3)],
    [780, 700, 1.1 + n * 0.05, 1 + Math.floor(n / 3)],
    [480, 730, 1.5 + n * 0.1, 1 + Math.ceil(n / 2)],
  ] as const)
    hall(x, cx, y, s, { floors: Math.min(4, floors), bays: 5, roof: dark(tint, 0.25), wall: dark(tint, 0.7) })
  x.fillStyle = ramp(x, 0, 740, 0, 1500, [m.mist, light(tint, 0.45), mix(tint, '#3a2a2a', 0.3)])
  x.fillRect(0, 760, 960, 800)
  for (let row = 0; row < 8; row++) {
    // The rows of cloud go from far to near: the power of 1.35 widens their distance, and their
    // size grows from 1.1 to 3.48.
    const [y, s] = [746 + row ** 1.35 * 44, 1.1 + row * 0.34]
    const pale = mix(light(tint, 0.88), mix(tint, '#fff3d6', 0.35), row / 9)
    // Before its clouds, each row lays a veil that starts clear at its own height and thickens
    // downward. It pales the lower parts of the rows behind, so the near clouds stand out from
    // them.
    x.fillStyle = ramp(x, 0, y, 0, y + 150, [alpha(pale, 0), alpha(pale, 0.75)])
    x.fillRect(0, y, 960, 760)
    for (let i = -1; i < 8; i++)
      cloud(
        x,
        (i + (row % 2) / 2 + r.range(0, 0.4)) * 150 * s * 0.9,
        y,
        s * r.range(0.9, 1.2),
        light(pale, 0.3),
        alpha(dark(tint, 0.3), 0.42),
      )
  }
  lampLight(x, 960, 1500, { cy: 0.5, edge: 0.35, warm: 0.12 })
}

/** A hall for those who were first: gold behind the middle, red pillars beside it. */
const fame = (x: Pen) => {
  const t = tools(x)
  // This ground is drawn in a measure 700 wide, moved down by 380 and scaled by about 1.37, so the
  // sheet reaches from -277 to 817 and the first fill covers it with a little to spare. The change
  // is not undone at the end, so the caller gets the pen back still moved and scaled.
  x.translate(0, 380)
  x.scale(960 / 700, 960 / 700)
  x.fillStyle = ramp(x, 0, -280, 0, 800, ['#2a0a0c', '#7a2018', '#4a1512'])
  x.fillRect(0, -290, 700, 1110)
  for (let i = 0; i < 8; i++)
    for (let j = -3; j < 5; j++) t.curl(40 + i * 92 + (j % 2) * 40, 110 + j * 104, 1.5, (i + j) % 2 ? 1 : -1, '#a8402a')
  glow(x, 350, 330, 400, '#ffcf7a', 0.9)
  t.cut('M190 560L190 190Q350 70 510 190L510 560Z', '#c98f2e', { rim: 5, cut: 2 })
  t.cut('M212 560L212 206Q350 104 488 206L488 560Z', '#f0c860', { rim: 3, cut: 2 })
  for (let i = 0; i < 15; i++) {
    const a = Math.PI + (i / 14) * Math.PI
    t.line(`M350 400L${350 + Math.cos(a) * 300} ${400 + Math.sin(a) * 300}`, alpha('#fff6d0', 0.28), 9)
  }
  x.fillStyle = ramp(x, 0, 560, 0, 820, ['#6c241a', '#2a0d0c'])
  x.fillRect(0, 560, 700, 270)
  t.fill('M290 562L410 562L500 830L200 830Z', '#a5321f')
  t.line('M294 562L210 830M406 562L490 830', C.gold, 4)
  t.line('M0 562L700 562', C.gold, 5)
  for (const px of [34, 150, 550, 666]) {
    // The colours run across the pillar, brightest in the middle, which makes it look round. The
    // pillars reach 30 below the floor's edge at 560, so they stand on the floor and not at its
    // rim.
    x.fillStyle = ramp(x, px - 22, 0, px + 22, 0, ['#5a1410', '#c23a2a', '#6a1812'])
    x.fillRect(px - 22, -290, 44, 880)
    t.line(`M${px - 22} -290L${px - 22} 590M${px + 22} -290L${px + 22} 590`, '#2a0d0c', 3)
    for (const y of [70, 560]) t.cut(box(px - 28, y, 56, 26, 5), C.gold, { rim: 2.4, cut: 1.4 })
  }
  // The beams come after the pillars and cross in front of them. The discs hang 54 below each
  // beam's top with a radius of 13, so they overlap its lower edge by 3.
  for (const y of [-150, 0]) {
    t.cut(box(-8, y, 716, 44), '#2c5f5c', { rim: 3, cut: 2 })
    for (let i = 0; i < 18; i++) t.cut(disc(20 + i * 39, y + 54, 13), i % 2 ? C.gold : '#3f8468', { rim: 2, cut: 0 })
  }
  // The two ropes meet at 350, 76 and end at the outer pillars. Five parts give four lamps each,
  // with none at the meeting point.
  garland(x, [34, 96], [350, 76], 26, 5, 1.3)
  garland(x, [350, 76], [666, 96], 26, 5, 1.3)
}

/**
 * Each of these takes only the pen and paints a whole ground, so they can be called alike by key.
 * `heights` is exported by itself because it also needs a tier.
 */
export const GROUNDS = { fame, ring, court, summit, orchard, pass, beacons, cave }
