// The places of the year's feasts. What matters lies in the middle three quarters: a phone shows no more.

import { lantern, lotus, ripples } from '../chance/parts'
import { alpha, dark, glow, layer, P, type Pen, ramp, rng, tools } from '../kit'
import { birds, cityWall, cloud, ground, hall, lampLight, MOOD, type Mood, mist, pine, range, rimmed, sky } from '../scene'
import { disc } from '../shapes'
import { dragonBoat, firework, lanterns, leaning, pennants } from './parts'

type Paint = (x: Pen, w: number, h: number) => void
/**
 * `h` is the y of the lower edge, not the height of the water, which is `h - y`. The colours run
 * from the shore down to that edge. The fill is solid, so calling this after the hills and halls
 * hides their feet and makes the shore line.
 */
const water = (x: Pen, w: number, y: number, h: number, colors: string[], shine: string, seed: string) => {
  x.fillStyle = ramp(x, 0, y, 0, h, colors)
  x.fillRect(0, y, w, h - y)
  ripples(x, w, y + 8, h - y, shine, seed, 190)
}
/**
 * The glow goes over the finished hall, like light from its windows, and grows with it: at size 2
 * it sits 40 above the base with a radius of 140.
 */
const snowy = (x: Pen, cx: number, base: number, s: number, floors: number, bays: number) => {
  hall(x, cx, base, s, { floors, bays, roof: '#e9eeee', wall: '#4a2a22' })
  glow(x, cx, base - 20 * s, 70 * s, '#ffc46a', 0.4)
}

const RIVER: Mood = {
  sky: ['#3b8ea5', '#86c5bd', '#dcebcb', '#f9e3b4'],
  top: '#1f6f80',
  body: '#5fae95',
  foot: '#d3d9ac',
  line: '#25403c',
  mist: '#f9f2d6',
  ground: ['#a9cfc0', '#3f8388'],
  sun: '#ef8a5c',
}
/**
 * The spread comes first so that the colours listed after it win. What is not listed here,
 * `ground` and `sun`, stays as the night has it; the other moods built this way follow the same
 * rule.
 */
const MOONLIT: Mood = {
  ...MOOD.night,
  sky: ['#0c1434', '#1d2c60', '#4b4a84', '#b0788e'],
  top: '#16244c',
  body: '#2c3c70',
  foot: '#6a5a86',
  mist: '#8f86b0',
  line: '#e6c27a',
}
const WINTER: Mood = {
  ...MOOD.snow,
  sky: ['#4f7390', '#8fb0c0', '#d5e2e4', '#f9e6d2'],
  top: '#4a708a',
  body: '#9fbcc8',
  foot: '#eef0ec',
  ground: ['#f6f3ea', '#b9cdd6'],
  sun: '#f0825a',
}
const AUTUMN: Mood = {
  sky: ['#c4622f', '#eba050', '#f9dc98', '#f8e8c0'],
  top: '#9a4a2c',
  body: '#cf8444',
  foot: '#ecc476',
  line: '#4a2214',
  mist: '#fbe6b4',
  ground: ['#eac064', '#b97a2c'],
  sun: '#f6e2a0',
}
const NEW_YEAR: Mood = {
  ...MOOD.dusk,
  sky: ['#0e0a26', '#281242', '#5f1f48', '#bf4c34'],
  top: '#1a1030',
  body: '#3a1c40',
  foot: '#7a2c46',
  mist: '#c05a5a',
  line: '#f0b060',
}
const SPRING: Mood = {
  ...MOOD.dawn,
  sky: ['#dc8f94', '#f3c3b4', '#fbe6cc', '#f9efd4'],
  top: '#3f7f92',
  body: '#7fb59c',
  foot: '#d9dcae',
  mist: '#fdf2e0',
  ground: ['#dbe0aa', '#8fae6a'],
  sun: '#ea6a52',
}
const UNION: Mood = { ...MOOD.dawn, sky: ['#4f93b4', '#a5cfc8', '#f8e8c0', '#fbd9a4'], mist: '#fdf3d8', sun: '#f6a05a' }
const SAND: Mood = { ...MOOD.dusk, ground: ['#edcb90', '#b5763f'] }

/**
 * Each scene paints from back to front, straight on the pen it is given. Places are mostly shares
 * of `w` and `h`, but many sizes are fixed numbers, such as the moon's radius of 208, so a scene
 * looks different on a much smaller canvas. `satisfies` checks the form of the painters and still
 * keeps their names, from which `Season` is made.
 */
const SEASON = {
  /** Dragon boats race on the river. */
  boats: (x, w, h) => {
    const shore = h * 0.3
    sky(x, w, shore * 1.1, RIVER, { sun: [0.7, 0.42, 58], seed: 'boats' })
    range(x, 'boats1', w, shore * 0.98, shore * 0.46, RIVER, { depth: 0.6, count: 5 })
    mist(x, w, shore * 0.9, shore * 0.24, RIVER.mist, 0.9, 'boats')
    range(x, 'boats2', w, shore * 1.03, shore * 0.24, RIVER, { depth: 0.2, count: 7 })
    hall(x, w * 0.27, shore, 1.5, { floors: 3, bays: 3, roof: '#2f6a70' })
    hall(x, w * 0.4, shore * 1.01, 0.9, { floors: 1, bays: 5 })
    // Covers the feet of the hills, which reach a little below the shore. The mist after it
    // softens the hard line this leaves.
    water(x, w, shore, h, ['#cdeadb', '#6cbab0', '#2f8790', '#124a58'], '#f7fbe8', 'river')
    mist(x, w, shore, 50, RIVER.mist, 0.8, 'boats2')
    // The farther boat comes first, is smaller and lies higher on the water, so the nearer one may
    // overlap it.
    dragonBoat(x, w * 0.5, h * 0.312, 0.19, { color: '#2f7a9a' })
    dragonBoat(x, w * 0.6, h * 0.322, 0.23, { color: '#c8862a' })
    pennants(x, [60, -10], [w - 60, -10], 46, 17, ['#d8402a', '#f0b040', '#2f8790', '#f6ead0'], 1.1)
    const r = rng('reeds')
    for (let i = 0; i < 70; i++) {
      const side = i % 2 ? 1 : 0
      // The power of 1.5 crowds the reeds towards the edges: a draw of 0.25 gives 0.125, and so
      // 0.0375 of the width in place of 0.075. They stand in the outer 30 percent on each side,
      // which keeps the middle open.
      const px = side ? w - r() ** 1.5 * w * 0.3 : r() ** 1.5 * w * 0.3
      const [top, lean] = [h - r.range(70, 260), r.range(-30, 30)]
      tools(x).line(`M${px} ${h}Q${px} ${(top + h) / 2} ${px + lean} ${top}`, r.pick(['#1f5a48', '#2f7458', '#4a8a5a']), r.range(4, 9))
    }
    for (const [px, py, s] of [
      [0.24, 0.95, 46],
      [0.72, 0.97, 54],
      [0.5, 0.985, 38],
    ] as const)
      lotus(x, w * px, h * py, s)
  },
  /** A full moon over the lake, where lanterns float. */
  moon: (x, w, h) => {
    const shore = h * 0.47
    // The sun is tiny and set above the upper edge, out of sight. The moon is painted by hand
    // below, in its place.
    sky(x, w, shore * 1.1, MOONLIT, { sun: [0.5, -0.5, 4], seed: 'moon' })
    const [mx, my, r0] = [w / 2, h * 0.2, 208]
    glow(x, mx, my, 470, '#ffe6b0', 0.75, r0 * 0.9)
    x.fillStyle = ramp(x, 0, my - r0, 0, my + r0, ['#fffbe6', '#fbe6b0'])
    x.fill(disc(mx, my, r0))
    // Offsets are shares of the moon's radius, so the spots move along if it grows. Their own
    // sizes are fixed; the outermost reaches about 146 of 208 and stays on the disc.
    for (const [px, py, s] of [
      [-0.4, 0.1, 60],
      [0.3, -0.36, 42],
      [0.44, 0.3, 34],
      [-0.1, 0.52, 30],
    ] as const) {
      x.fillStyle = alpha('#d9b478', 0.26)
      x.fill(disc(mx + px * r0, my + py * r0, s, s * 0.8))
    }
    // After the moon, so that the clouds drift across it.
    for (const [px, py, s] of [
      [0.26, 0.15, 1.5],
      [0.75, 0.24, 1.8],
      [0.5, 0.33, 1.3],
    ] as const)
      cloud(x, w * px, h * py, s, alpha('#6a5f96', 0.82), alpha('#ffdf9a', 0.6))
    range(x, 'moon1', w, shore, h * 0.12, MOONLIT, { depth: 0.35, count: 6 })
    hall(x, w * 0.21, shore, 1.7, { floors: 3, bays: 3, roof: '#2f3a6a' })
    hall(x, w * 0.8, shore, 1.4, { floors: 2, bays: 3, roof: '#2f3a6a' })
    water(x, w, shore, h, ['#7a6c98', '#3a3f78', '#1a2352', '#0a1030'], '#ffe9b8', 'lake')
    const r = rng('glitter')
    // The moon's track on the water. `k` is 0 at the shore and 1 at the bottom, and it drives
    // everything: the track widens from 60 to 210 on either side, the glints grow longer, and they
    // fade to 0.4 of their strength.
    for (let i = 0; i < 120; i++) {
      const k = r()
      const [px, py, l] = [w / 2 + r.range(-1, 1) * (60 + 150 * k), shore + k * (h - shore), r.range(14, 60) * (0.4 + k)]
      x.fillStyle = alpha('#fff0c0', r.range(0.15, 0.5) * (1 - k * 0.6))
      x.fill(disc(px, py, l, 2 + 2 * k))
    }
    for (let i = 0; i < 26; i++) {
      // The same `k` sets height and size, so lanterns near the shore are small, from 12, and
      // those at the bottom large, up to 46. The slight power puts more of them far off.
      const k = r() ** 1.2
      const [px, py, s] = [r() * w, shore + 24 + k * (h - shore), 12 + 34 * k]
      // A wide halo under the flower, then a small bright light above it, so that the lotus seems
      // lit from within.
      glow(x, px, py, s * 2.6, '#ff9a4a', 0.6)
      lotus(x, px, py, s)
      glow(x, px, py - s * 0.4, s * 0.8, '#fff0a0', 0.9)
    }
    leaning(x, -52, h * 0.34, 1.16, { colors: ['#243a4a', '#2f4a52', '#d9a03a'], bark: '#1a1626', seed: 'osmanthus' })
    leaning(x, w + 52, h * 0.3, -1.02, { colors: ['#243a4a', '#2f4a52', '#d9a03a'], bark: '#1a1626', seed: 'osmanthus' })
  },
  /** Snow on the roofs, plum blossoms, and lanterns for the end of the year. */
  snow: (x, w, h) => {
    const y = h * 0.38
    sky(x, w, y * 1.1, WINTER, { sun: [0.66, 0.42, 56], seed: 'winter' })
    range(x, 'snow1', w, y * 0.9, y * 0.5, WINTER, { depth: 0.5, count: 5 })
    mist(x, w, y * 0.84, y * 0.24, WINTER.mist, 0.8, 'winter')
    range(x, 'snow2', w, y * 0.98, y * 0.24, WINTER, { depth: 0.2, count: 6 })
    ground(x, w, y * 0.92, h - y * 0.92, WINTER, 'winter')
    snowy(x, w * 0.5, y * 1.02, 2, 3, 5)
    snowy(x, w * 0.24, y * 1.05, 1.4, 2, 3)
    snowy(x, w * 0.77, y * 1.05, 1.4, 2, 3)
    // hills of snow, nearer and nearer
    const r = rng('drifts')
    // Every drift fades to nothing at 190 below its line, while its shape goes on to 220, so its
    // lower edge does not show. The far ones come first and the nearer ones roll over them. The
    // halls are painted before, so the first drift can bury their feet.
    for (let i = 0; i < 6; i++) {
      const py = y * 1.08 + ((h - y) * i) / 6
      x.fillStyle = ramp(x, 0, py - 50, 0, py + 190, ['#fffdf6', '#d5e2e6', alpha('#a9c2ce', 0)])
      x.fill(
        P(
          `M0 ${py + 30}C${w * r.range(0.1, 0.3)} ${py - 60} ${w * 0.4} ${py + 50} ${w * 0.6} ${py}C${w * 0.75} ${py - 50} ${w * 0.9} ${py + 20} ${w} ${py - 20}L${w} ${py + 220}L0 ${py + 220}Z`,
        ),
      )
    }
    pine(x, w * 0.13, y * 1.3, 1.7, WINTER)
    pine(x, w * 0.9, y * 1.24, 1.5, WINTER)
    leaning(x, -30, h * 0.3, 1.1, { colors: ['#c8302a', '#e2564a', '#f4a49a'], bark: '#3a2620', bare: true, seed: 'plum' })
    leaning(x, w + 30, h * 0.27, -0.95, { colors: ['#c8302a', '#e2564a', '#f4a49a'], bark: '#3a2620', bare: true, seed: 'plum' })
    lanterns(x, [100, -20], [w - 100, -20], 40, 7, 0.62, ['#d8402a'])
  },
  /** Terraces of ripe grain between maples. */
  harvest: (x, w, h) => {
    const y = h * 0.33
    sky(x, w, y * 1.1, AUTUMN, { sun: [0.5, 0.44, 110], seed: 'harvest' })
    // The gap lies around the middle of the width, where the sun stands, as in the scenes of the
    // contest and the union.
    range(x, 'harvest1', w, y * 0.96, y * 0.42, AUTUMN, { depth: 0.5, count: 5, gap: [w / 2, w * 0.14] })
    mist(x, w, y * 0.9, y * 0.22, AUTUMN.mist, 0.85, 'harvest')
    range(x, 'harvest2', w, y * 1.03, y * 0.2, AUTUMN, { depth: 0.1, count: 7 })
    hall(x, w * 0.3, y * 1.01, 1.2, { floors: 1, bays: 5, roof: '#7a3f28' })
    hall(x, w * 0.68, y * 1.0, 1.4, { floors: 2, bays: 3, roof: '#7a3f28' })
    const r = rng('terraces')
    const gold = ['#f4cf6a', '#e6b548', '#f8dc84', '#d89c38', '#efc25a']
    for (let i = 0; i < 9; i++) {
      // The power makes the terraces wider as they come nearer: with h 1560 the first step down is
      // about 80 and the last about 166. The ninth begins just past the lower edge, and just its
      // raised side looks in.
      const py = y + ((h - y) * i ** 1.25) / 13
      const lift = 18 + i * 7
      // The slope changes sides from one terrace to the next, so the edges do not run parallel.
      const [a, b] = [i % 2 ? lift : -lift, i % 2 ? -lift : lift]
      const edge = `M0 ${py + a}C${w * 0.3} ${py + b} ${w * 0.65} ${py + a} ${w} ${py + b}`
      const color = gold[i % gold.length]!
      x.fillStyle = ramp(x, 0, py - lift, 0, py + 260, [color, dark(color, 0.3)])
      // Each terrace is filled down to the bottom and the next one is laid over it. Stalks that
      // fall too low are hidden in the same way, so the loop must go from far to near, with the
      // stalks inside it.
      x.fill(P(`${edge}L${w} ${h}L0 ${h}Z`))
      tools(x).line(edge, '#7a4a1c', 4 + i * 0.4)
      for (let k = 0; k < 90; k++) {
        const [gx, gy, s] = [r() * w, py + lift + 8 + r() * (46 + 12 * i), 5 + i * 1.9]
        tools(x).line(
          `M${gx} ${gy + s}L${gx + 1} ${gy}M${gx + 1} ${gy}L${gx + s * 0.5} ${gy - s * 0.3}`,
          r.pick(['#fbe8a4', '#a8691f', '#c98a2c']),
          1 + i * 0.24,
        )
      }
    }
    const leaves = ['#c8442a', '#e0702c', '#f0a03a', '#a8301f']
    leaning(x, -10, h * 0.4, 1.16, { colors: leaves, seed: 'maple' })
    leaning(x, w + 10, h * 0.36, -1.05, { colors: leaves, seed: 'maple' })
    birds(x, w * 0.5, y * 0.3, 1.5, '#5a2a1a', 6, 'harvest')
  },
  /** Fireworks over the palace on New Year's Eve. */
  fireworks: (x, w, h) => {
    const y = h * 0.5
    sky(x, w, y * 1.1, NEW_YEAR, { sun: [0.5, -0.5, 4], seed: 'newyear' })
    // Painted before the hills and the palace, so the bursts stay behind the roofs.
    for (const [px, py, far, color] of [
      [0.3, 0.15, 170, '#ff7a4a'],
      [0.7, 0.11, 140, '#ffd05a'],
      [0.52, 0.25, 120, '#6ac8ff'],
      [0.17, 0.3, 96, '#ff8ac0'],
      [0.84, 0.28, 104, '#a0f0a0'],
    ] as const)
      firework(x, w * px, h * py, far, color)
    range(x, 'newyear1', w, y, h * 0.09, NEW_YEAR, { depth: 0.2, count: 7 })
    hall(x, w * 0.5, y * 1.02, 3, { floors: 3, bays: 5, roof: '#4a2a5a', color: '#c8402c', wall: '#3a1226' })
    hall(x, w * 0.2, y * 1.03, 2, { floors: 2, bays: 3, roof: '#4a2a5a', color: '#c8402c', wall: '#3a1226' })
    hall(x, w * 0.8, y * 1.03, 2, { floors: 2, bays: 3, roof: '#4a2a5a', color: '#c8402c', wall: '#3a1226' })
    x.fillStyle = ramp(x, 0, y, 0, h, ['#6a2844', '#3c162e', '#190a18'])
    x.fillRect(0, y * 1.02, w, h)
    x.fillStyle = ramp(x, 0, y, 0, h, ['#d8442c', '#8a1c1a', '#4a0e12'])
    // The carpet spreads from 0.12 of the width at the palace to 0.72 at the bottom, which gives
    // the courtyard its depth. The gold lines run a little inside its edges.
    x.fill(P(`M${w * 0.44} ${y * 1.02}L${w * 0.56} ${y * 1.02}L${w * 0.86} ${h}L${w * 0.14} ${h}Z`))
    tools(x).line(`M${w * 0.445} ${y * 1.02}L${w * 0.165} ${h}M${w * 0.555} ${y * 1.02}L${w * 0.835} ${h}`, '#f0b850', 7)
    for (const side of [-1, 1])
      for (const [i, k] of [0.05, 0.18, 0.4, 0.74].entries()) {
        // `k` tells how near a lamp is and sets its size, its distance from the middle and its
        // height alike: 0.05 gives a size of about 0.5, 0.74 about 1.5. The arm points towards the
        // carpet because `side` is taken away from x.
        const s = 0.42 + k * 1.5
        const [px, py] = [w / 2 + side * w * (0.1 + k * 0.42), y * 1.02 + k * (h - y)]
        tools(x).line(`M${px} ${py + 60 * s}L${px} ${py - 70 * s}L${px - side * 30 * s} ${py - 70 * s}`, '#2a0f14', 8 * s)
        lantern(x, px - side * 30 * s, py - 26 * s, s * 0.7, i % 2 ? '#e8912e' : '#e0442c')
      }
  },
  /** Peach trees in blossom beside a stream. */
  spring: (x, w, h) => {
    const y = h * 0.36
    sky(x, w, y * 1.1, SPRING, { sun: [0.32, 0.36, 60], seed: 'spring' })
    range(x, 'spring1', w, y * 0.94, y * 0.46, SPRING, { depth: 0.55, count: 5 })
    mist(x, w, y * 0.86, y * 0.26, SPRING.mist, 0.9, 'spring')
    range(x, 'spring2', w, y * 1.0, y * 0.24, SPRING, { depth: 0.15, count: 6 })
    ground(x, w, y * 0.94, h - y * 0.94, SPRING, 'spring')
    hall(x, w * 0.66, y * 1.03, 1.6, { floors: 2, bays: 3, roof: '#3f7a6a' })
    x.fillStyle = ramp(x, 0, y, 0, h, ['#cfe8dc', '#7fc0bc', '#3f8f98'])
    // The stream is 0.05 of the width at the far end and 0.46 at the bottom, so it seems to flow
    // towards the viewer.
    x.fill(
      P(
        `M${w * 0.4} ${y}C${w * 0.5} ${y * 1.3} ${w * 0.24} ${y * 1.6} ${w * 0.34} ${h}L${w * 0.8} ${h}C${w * 0.68} ${y * 1.7} ${w * 0.62} ${y * 1.3} ${w * 0.45} ${y}Z`,
      ),
    )
    const pink = ['#f4a4a4', '#f9c8c0', '#e87f86', '#fde2d8']
    leaning(x, w * 0.1, y * 1.24, 0.8, { colors: pink, seed: 'peach' })
    leaning(x, w * 0.94, y * 1.32, -1, { colors: pink, seed: 'peach' })
    leaning(x, -40, h * 0.34, 1.3, { colors: pink, seed: 'peach2' })
    leaning(x, w + 40, h * 0.26, -1.1, { colors: pink, seed: 'peach2' })
    const r = rng('fallen')
    // Strewn after the trees, so petals lie on grass, water and trunks alike, from just below the
    // horizon down.
    for (let i = 0; i < 150; i++) {
      x.fillStyle = alpha(r.pick(pink), 0.9)
      x.fill(disc(r() * w, y * 1.1 + r() * (h - y), r.range(3, 8), r.range(2, 4)))
    }
    birds(x, w * 0.5, y * 0.24, 1.4, '#5a3a3a', 5, 'spring')
  },
  /** A ring of sand between two rows of banners. */
  contest: (x, w, h) => {
    const y = h * 0.4
    sky(x, w, y * 1.1, SAND, { sun: [0.5, 0.46, 120], seed: 'contest' })
    range(x, 'contest1', w, y * 0.98, y * 0.4, SAND, { depth: 0.4, count: 6, gap: [w / 2, w * 0.12] })
    ground(x, w, y * 0.94, h - y * 0.94, SAND, 'contest')
    hall(x, w * 0.5, y * 1.02, 2.1, { floors: 2, bays: 7, roof: '#5a2f3a' })
    for (const side of [-1, 1])
      for (const [i, k] of [0.02, 0.12, 0.28, 0.52].entries()) {
        const s = 0.6 + k * 2
        // As with the lamps of the palace, `k` drives place and size together. The 0.7 holds the
        // rows back: the nearest banner stands at 0.364 of the ground, with the ring on the sand
        // before it.
        const [px, py] = [w / 2 + side * w * (0.2 + k * 0.5), y * 1.02 + k * (h - y) * 0.7]
        const t = tools(x)
        t.line(`M${px} ${py}L${px} ${py - 230 * s}`, '#3a1a12', 7 * s)
        t.cut(
          `M${px} ${py - 226 * s}L${px - side * 62 * s} ${py - 218 * s}L${px - side * 56 * s} ${py - 96 * s}L${px - side * 30 * s} ${py - 74 * s}L${px} ${py - 92 * s}Z`,
          ['#b9301f', '#2c6796', '#c98a2a', '#3f8468'][i]!,
          { rim: 2, cut: 1.4 },
        )
      }
    x.strokeStyle = alpha('#fbe8b4', 0.6)
    x.lineWidth = 7
    // A circle seen from low down, so it is far flatter than wide: on 960 by 1560 it measures
    // about 403 by 187 from its middle.
    x.stroke(disc(w / 2, h * 0.7, w * 0.42, h * 0.12))
  },
  /** The seventh night of the seventh month: magpies build a bridge below the river of stars. */
  stars: (x, w, h) => {
    x.fillStyle = ramp(x, 0, 0, 0, h, ['#0d0a30', '#231a5c', '#4a2f7c', '#8a4a8c', '#3a2350'])
    x.fillRect(0, 0, w, h)
    const r = rng('milky')
    x.save()
    x.translate(w / 2, h * 0.2)
    // Tilts the river so that its right end rises by about 29 degrees. Glows and stars are
    // scattered around the new origin; the restore has to come before the loose stars, which are
    // spread over the upright sky.
    x.rotate(-0.5)
    for (let i = 0; i < 26; i++)
      glow(x, r.range(-1, 1) * w * 0.7, r.range(-70, 70), r.range(90, 200), r.pick(['#9a8af0', '#f0a8e0', '#8ad0ff']), 0.18)
    for (let i = 0; i < 620; i++) {
      x.fillStyle = alpha(r.pick(['#ffffff', '#ffe9b0', '#cfe0ff']), r.range(0.3, 1))
      // Three draws added up and less 1.5 lie between -1.5 and 1.5 but mostly near 0, so the stars
      // thicken along the middle of the river and thin out towards 225 on either side.
      x.fill(disc(r.range(-1, 1) * w * 0.8, (r() + r() + r() - 1.5) * 150, r.range(0.8, 3)))
    }
    x.restore()
    for (let i = 0; i < 160; i++) {
      x.fillStyle = alpha('#fff6dc', r.range(0.2, 0.9))
      x.fill(disc(r() * w, r() * h * 0.5, r.range(0.8, 2.4)))
    }
    for (const [px, py, s] of [
      [0.2, 0.47, 2.2],
      [0.82, 0.46, 2.2],
      [0.5, 0.56, 2.6],
      [0.12, 0.6, 2.4],
      [0.9, 0.62, 2.6],
    ] as const)
      cloud(x, w * px, h * py, s, alpha('#7a5aa8', 0.9), alpha('#ffd0e8', 0.7))
    // `u` runs from 0 at the left end of the bridge to 1 at the right. The ends lie at 0.44 of the
    // height and the crown at 0.34, or about 686 and 530 for a height of 1560.
    const arch = (u: number) => h * (0.44 - 0.1 * Math.sin(u * Math.PI))
    for (let i = 0; i < 120; i++) {
      // magpies, wing to wing
      const u = r()
      const [px, py, s, up] = [w * (0.08 + 0.84 * u), arch(u) + r.range(-10, 22), r.range(0.7, 1.15), r.range(-14, -6)]
      const t = tools(x)
      // One closed stroke makes both wings; `up` is negative and so lifts them. Two birds in three
      // are dark, and the pale third keeps the swarm from melting into one bar.
      t.fill(
        `M${px - 22 * s} ${py}C${px - 8 * s} ${py + up * s} ${px - 4 * s} ${py + up * s} ${px} ${py + 3}C${px + 4 * s} ${py + up * s} ${px + 12 * s} ${py + up * s} ${px + 24 * s} ${py - 2}C${px + 8 * s} ${py + 8 * s} ${px - 8 * s} ${py + 8 * s} ${px - 22 * s} ${py}Z`,
        i % 3 ? '#15122c' : '#e9ecff',
      )
    }
    // Begins fully clear at 0.6 of the height, so the dark rises without an edge.
    x.fillStyle = ramp(x, 0, h * 0.6, 0, h, [alpha('#3a2350', 0), '#2a1844', '#140a24'])
    x.fillRect(0, h * 0.6, w, h * 0.4)
  },
  /** Two cities, and a bridge that makes one of them. */
  union: (x, w, h) => {
    const y = h * 0.34
    sky(x, w, y * 1.1, UNION, { sun: [0.5, 0.6, 84], seed: 'union' })
    range(x, 'union1', w, y * 0.98, y * 0.4, UNION, { depth: 0.5, count: 6, gap: [w / 2, w * 0.16] })
    mist(x, w, y * 0.94, y * 0.24, UNION.mist, 0.9, 'union')
    for (const [px, roof, color] of [
      [0.25, '#2f6a8a', '#2c6796'],
      [0.75, '#8a3a2a', '#b9301f'],
    ] as const) {
      hall(x, w * px, y * 0.96, 1.9, { floors: 3, bays: 3, roof })
      // The side decides which stretch the wall takes: from beyond the left edge to 0.36, or from
      // 0.64 to beyond the right. The bridge goes from 0.28 to 0.72 and thus rests on both.
      const [a, b] = px < 0.5 ? [-10, w * 0.36] : [w * 0.64, w + 10]
      cityWall(x, a, b, y * 1.1, 74, UNION)
      for (const k of [0.3, 0.6, 0.9]) {
        const fx = a + (b - a) * k
        tools(x).line(`M${fx} ${y * 1.0}L${fx} ${y * 0.86}`, '#3a1a12', 5)
        tools(x).cut(`M${fx} ${y * 0.86}L${fx + 40} ${y * 0.88}L${fx + 28} ${y * 0.9}L${fx + 40} ${y * 0.925}L${fx} ${y * 0.93}Z`, color, {
          rim: 1.4,
          cut: 0.9,
        })
      }
    }
    water(x, w, y * 1.1, h, ['#e0ead0', '#86bcb8', '#3f8490', '#1c4c5c'], '#fbfae0', 'strait')
    const t = tools(x)
    // After the water, since it spans it. Ends at 1.12 with controls at 0.92 put the crown at 0.97
    // of `y`. By the same sum the red rail peaks at 0.9275, which is why the knot sits at 0.926;
    // move the rail and the knot must follow.
    t.cut(
      `M${w * 0.28} ${y * 1.12}C${w * 0.4} ${y * 0.92} ${w * 0.6} ${y * 0.92} ${w * 0.72} ${y * 1.12}L${w * 0.68} ${y * 1.16}C${w * 0.6} ${y * 1.02} ${w * 0.4} ${y * 1.02} ${w * 0.32} ${y * 1.16}Z`,
      '#d8c09a',
      { rim: 2.4, cut: 1.4 },
    )
    t.line(`M${w * 0.29} ${y * 1.07}C${w * 0.4} ${y * 0.88} ${w * 0.6} ${y * 0.88} ${w * 0.71} ${y * 1.07}`, '#c8301f', 9)
    t.pom(w / 2, y * 0.926, 17, '#e0402c')
    birds(x, w * 0.5, y * 0.4, 1.7, '#fff8e8', 9, 'union')
    lanterns(x, [60, -20], [w - 60, -20], 44, 8, 0.6, ['#d8402a', '#2c7aa0'])
  },
} satisfies Record<string, Paint>

type Season = keyof typeof SEASON
export const SEASONS = {
  /** Where a feast of the year is held. */
  feastGround: (w: number, h: number, { season = 'spring' }: { season?: Season } = {}) =>
    layer(w, h, (x) => {
      // There is no fallback for a name that is not in the table: the call would throw, and just
      // the type keeps such a name out. The lamp light comes after the scene so that it tints
      // everything in it.
      SEASON[season](x, w, h)
      lampLight(x, w, h, { cy: 0.42, edge: 0.4, warm: 0.12 })
    }),
  /** A piece of it in a gold line, for a window: `from` is how far down it begins, `of` how much of its width shows. */
  feastView: (w: number, h: number, { season = 'spring', from = 0.1, of = 0.75 }: { season?: Season; from?: number; of?: number } = {}) => {
    // Size of the whole scene when `of` of its width fills the window; 1.625 is 1560 / 960, so
    // nothing is stretched. A window 300 wide with the defaults gets a scene of 400 by 650, moved
    // 50 to the left and 65 up. That leaves 585 to show below the start; a taller window would run
    // past the scene's lower edge.
    const [wide, high] = [w / of, (w / of) * 1.625]
    // Drawn at full size and then shrunk. Painting straight at the size of the window would leave
    // the fixed sizes in the scenes far too large.
    const scene = SEASONS.feastGround(960, 1560, { season })
    return rimmed(
      w,
      h,
      layer(w, h, (x) => x.drawImage(scene, (w - wide) / 2, -from * high, wide, high)),
    )
  },
}
