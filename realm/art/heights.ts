// Places high up: peaks for towers, the sky around their stairs.

import { crag, FOOT, far, HIGH, haze, heaven, LEFT, lamp, moon, sea, TOP, WIDE } from './ground'
import { alpha, C, dark, glow, light, P, Path2D, type Pen, ramp, rng, TAU, texture, tools } from './kit'
import { birds, MOOD, type Mood, pine } from './scene'

/** Where the trial towers have their feet. */
const PEAKS: [x: number, y: number, wide: number, deep: number][] = [
  [116, 474, 190, 250],
  [604, 474, 190, 250],
  [360, 706, 300, 330],
  [116, 862, 200, 270],
  [604, 862, 200, 270],
  [360, 1070, 210, 230],
]
/**
 * Keyed by camp number. Moods are spread into new objects, so a colour changed here does not reach
 * the other scenes that use them.
 */
const HEAVENS: Record<number, { sky: string[]; sun: string; m: Mood }> = {
  1: { sky: ['#16305a', '#3f6f9a', '#c9a58a', '#f3c98a'], sun: '#f8e6b4', m: MOOD.dawn },
  2: { sky: ['#3a5a78', '#7f9fb0', '#cfdcdc', '#eef0e8'], sun: '#f4efe0', m: MOOD.snow },
  3: { sky: ['#2f6a62', '#7fb58a', '#d9e2a8', '#f3e6b8'], sun: '#f8f0c0', m: { ...MOOD.dawn, top: '#2f7a5a', body: '#6fae7a' } },
  4: { sky: ['#4a1a22', '#a8402a', '#e8903f', '#f6cc80'], sun: '#f8dc9a', m: MOOD.dusk },
  6: {
    sky: ['#8a5a1c', '#d9a13c', '#f6dc96', '#fbf0cc'],
    sun: '#fffbe6',
    m: { ...MOOD.dawn, top: '#b9863a', body: '#e0bd74', foot: '#f3e0ac' },
  },
  7: {
    sky: ['#140a26', '#3a1f5a', '#7a3f8a', '#c07a9a'],
    sun: '#e6b4e0',
    m: { ...MOOD.night, top: '#24143a', body: '#4a2f66', foot: '#7a5a8a', mist: '#9a7aa8' },
  },
}

/** A few of the figures that are seen in the stars. */
const SIGNS = {
  ladle: [
    [0, 60],
    [46, 44],
    [84, 62],
    [128, 70],
    [140, 122],
    [204, 118],
    [212, 62],
    [128, 70],
  ],
  bow: [
    [0, 0],
    [40, 46],
    [44, 104],
    [8, 150],
    [70, 74],
    [150, 70],
  ],
  net: [
    [0, 0],
    [52, -34],
    [108, -8],
    [96, 52],
    [36, 62],
    [0, 0],
    [96, 52],
  ],
} as const
/**
 * The painters here draw straight onto the pen they are given, in points of the stage, and return
 * nothing. `heaven` has to come first because it fills the whole ground, and `lamp` last because
 * it lights everything below it; between them the order is from far to near.
 */
export const HEIGHTS = {
  /** Above a sea of clouds, a rock for each tower. */
  peaks(x: Pen) {
    const m = { ...MOOD.dawn, mist: '#fdeedd' }
    heaven(x, ['#1d4a7a', '#4a86a8', '#a8c8b8', '#f6dfb2', '#f2b98a', '#e89a7a'], 'peaks')
    moon(x, 360, 400, 196, '#fbe6b0', 0.85)
    far(x, 'peaks1', 640, 250, m, { depth: 0.7, count: 7, steep: 1.3 })
    sea(x, 566, 640, 2, alpha('#fff4dd', 0.82), alpha('#c98f5a', 0.45), 'peaks1')
    // `PEAKS` is sorted from high to low so that a nearer rock covers the foot of the one behind.
    // The third reaches from 706 down to 1036, past the tops of the next two at 862.
    for (const [i, [cx, y, wide, deep]] of PEAKS.entries()) {
      crag(x, cx, y, wide, deep, m, `crag${i}`)
      pine(x, cx - wide * 0.4, y + 10, 0.62, m)
      if (i % 2) pine(x, cx + wide * 0.42, y + 14, 0.5, m)
      // Clouds go over each rock before the next one is painted, hiding its fading foot: for the
      // third they lie between about 911 and 1003.
      sea(x, y + deep * 0.62, y + deep * 0.9, 2, alpha('#fff2da', 0.9), alpha('#c98f5a', 0.5), `sea${i}`)
    }
    sea(x, 1240, FOOT, 4, '#fff0d6', alpha('#c98f5a', 0.5), 'near')
    birds(x, 520, 190, 1.3, alpha(m.line, 0.6), 7, 'peaks')
    lamp(x, { cy: 0.36, edge: 0.42 })
  },
  /** Around the stairs of a tower: each camp has weather of its own. */
  climb(x: Pen, { camp = 1 }: { camp?: number }) {
    // A camp without an entry, such as 5, borrows the colours of camp 1. Its seeds and the side of
    // its moon still follow its own number.
    const { sky, sun, m } = HEAVENS[camp] ?? HEAVENS[1]!
    heaven(x, sky, `climb${camp}`)
    moon(x, camp % 2 ? 600 : 120, 130, 84, sun)
    far(x, `climb${camp}`, 1180, 420, m, { depth: 0.5, count: 6, steep: 1.3, gap: [480, 130] })
    // Three banks of cloud from top to bottom, each denser than the last: 0.5, 0.62 and 0.95. The
    // lowest reaches `FOOT` and buries the feet of the mountains.
    sea(x, 300, 420, 2, alpha(m.mist, 0.5), alpha(m.line, 0.25), `climb${camp}a`)
    sea(x, 760, 900, 2, alpha(m.mist, 0.62), alpha(m.line, 0.3), `climb${camp}b`)
    sea(x, 1160, FOOT, 4, alpha(m.mist, 0.95), alpha(m.line, 0.35), `climb${camp}c`)
    lamp(x, { cy: 0.4, edge: 0.5 })
  },
  /** The sky over an observatory. `kind` 2: when the sun's own stars are read, at dawn. */
  stars(x: Pen, { kind = 1 }: { kind?: number }) {
    // Every other kind is painted as night.
    const isDawn = kind === 2
    heaven(
      x,
      isDawn
        ? ['#1d1038', '#4a1f58', '#8f3a5a', '#d9764a', '#f3b46a', '#8a4a4a']
        : ['#050a20', '#0e1c44', '#1f3a6a', '#34608a', '#5a8a9a', '#1c3350'],
      `stars${kind}`,
    )
    const r = rng(`stars${kind}`)
    // the river of heaven
    x.save()
    x.translate(360, 420)
    // The river is laid out upright around its own centre and then tilted as a whole, so below x
    // is the distance across it and y the way along.
    x.rotate(isDawn ? 0.7 : -0.62)
    // Each glow is very faint; where they overlap they add up to an uneven band of light.
    for (let i = 0; i < 26; i++) glow(x, r.range(-90, 90), r.range(-820, 820), r.range(60, 190), isDawn ? '#ffb890' : '#9ab8f0', 0.13)
    for (let i = 0; i < 620; i++) {
      x.fillStyle = alpha(r.pick(['#fff6dc', '#cfe0ff', '#ffe0b0']), r.range(0.2, 0.9))
      x.beginPath()
      // The sum of three random numbers less 1.5 gathers around zero, so stars crowd along the
      // middle of the river and thin out to 285 on either side. Draws of 0.2, 0.5 and 0.6 give
      // -38.
      x.arc((r() + r() + r() - 1.5) * 190, r.range(-900, 900), r.range(0.6, 2), 0, TAU)
      x.fill()
    }
    x.restore()
    for (let i = 0; i < 240; i++) {
      x.fillStyle = alpha('#fff6dc', r.range(0.2, 0.9))
      x.beginPath()
      // Loose stars end at 970, above the terrace.
      x.arc(LEFT + r() * WIDE, TOP + r() * 1180, r.range(0.7, 2.4), 0, TAU)
      x.fill()
    }
    const t = tools(x)
    for (const [cx, cy, s, figure] of [
      [40, 40, 1, SIGNS.ladle],
      [560, -60, 1, SIGNS.bow],
      [640, 900, 0.9, SIGNS.net],
      [-40, 820, 1, SIGNS.bow],
    ] as const)
      for (const [i, [px, py]] of figure.entries()) {
        // Each star is joined to the one after it, and the last has none. A figure closes by
        // naming a point again, as the ladle does with 128, 70; such a star glows twice and looks
        // brighter.
        const next = figure[i + 1]
        if (next) t.line(`M${cx + px * s} ${cy + py * s}L${cx + next[0] * s} ${cy + next[1] * s}`, alpha(C.gold, 0.5), 1.6)
        glow(x, cx + px * s, cy + py * s, 14, '#fff0c0', 0.9)
        t.dot(cx + px * s, cy + py * s, 3, '#fffbe8')
      }
    const m = isDawn
      ? { ...MOOD.dusk, top: '#3a1838', body: '#6a2f48', foot: '#a8583f', mist: '#e8a070' }
      : { ...MOOD.night, top: '#0c1a38', body: '#1c3a5a', foot: '#3f6a80' }
    far(x, `stars${kind}`, 1130, 210, m, { depth: 0.25, count: 7 })
    haze(x, 1120, 130, m.mist, 0.6, 'stars')
    // the terrace
    const [edge, stone] = [1090, isDawn ? '#6a3c40' : '#33506a']
    x.fillStyle = ramp(x, 0, edge, 0, FOOT, [light(stone, 0.25), stone, dark(stone, 0.6)])
    // The rim is a shallow arch: 1160 at both ends and 1100 in the middle, halfway to its control
    // point at 1040. The gold line and the steps below repeat these numbers and must change with
    // them.
    x.fill(P(`M${LEFT} ${edge + 70}Q360 ${edge - 50} ${LEFT + WIDE} ${edge + 70}L${LEFT + WIDE} ${FOOT}L${LEFT} ${FOOT}Z`))
    t.line(`M${LEFT} ${edge + 70}Q360 ${edge - 50} ${LEFT + WIDE} ${edge + 70}`, C.gold, 5)
    // Six steps, each the same arch moved down by another 56.
    for (let j = 1; j < 7; j++)
      t.line(`M${LEFT} ${edge + 70 + j * 56}Q360 ${edge - 50 + j * 56} ${LEFT + WIDE} ${edge + 70 + j * 56}`, alpha('#0a1020', 0.35), 2)
    lamp(x, { cy: 0.45, edge: 0.55, warm: 0.05 })
  },
  /** Rebels hold these cliffs, and a storm helps them. */
  storm(x: Pen) {
    const m: Mood = { ...MOOD.night, top: '#231f33', body: '#4a4358', foot: '#7d6a70', line: '#14101c', mist: '#8f8294' }
    heaven(x, ['#120f1e', '#2c2740', '#5a4a5e', '#94655a', '#5d4248', '#241b26'], 'storm', '#0a0814', 0.5)
    const r = rng('storm')
    for (let i = 0; i < 34; i++) {
      // The power of 1.4 gathers clouds near the top: 0.5 becomes 0.38, which puts the cloud at
      // about y = 2 rather than 70.
      const [cx, cy, s] = [LEFT + r() * WIDE, TOP + r() ** 1.4 * 560, r.range(90, 240)]
      x.save()
      x.translate(cx, cy)
      // Flattens the round glow into a cloud: 100 across from the middle is only 40 in height.
      x.scale(1, 0.4)
      glow(x, 0, 0, s, i % 3 ? '#15111f' : '#7a6478', i % 3 ? 0.6 : 0.3)
      x.restore()
    }
    // it strikes behind the highest fort
    glow(x, 520, 40, 380, '#e8d8ff', 0.5)
    // Walks down in random steps until it has passed `to`, so it may end up to 60 lower. A step is
    // at least 26, so the loop ends. The same path is then stroked from wide and faint to thin and
    // white, which gives the bolt its halo.
    const bolt = (px: number, py: number, to: number, wide: number) => {
      const p = new Path2D()
      p.moveTo(px, py)
      for (let y = py; y < to; ) {
        y += r.range(26, 60)
        px += r.range(-38, 34)
        p.lineTo(px, y)
      }
      for (const [w, color] of [
        [wide * 5, alpha('#b89aff', 0.25)],
        [wide * 2.2, alpha('#dcccff', 0.6)],
        [wide, '#ffffff'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = w
        x.lineJoin = 'round'
        x.stroke(p)
      }
    }
    // The bolts must come before the mountains, which hide their lower ends.
    bolt(540, TOP, 330, 4)
    bolt(560, -60, 190, 2.2)
    // Three ranges from far to near, each standing lower than the one before. The haze after each
    // veils its foot and sets it apart from the next.
    far(x, 'storm1', 520, 420, m, { depth: 0.42, count: 5, steep: 1.15 })
    haze(x, 556, 260, '#6f5c68', 0.95, 'storm')
    far(x, 'storm2', 900, 460, m, { depth: 0.16, count: 4, steep: 1.1, gap: [480, 160] })
    haze(x, 950, 290, '#5f4a52', 0.95, 'storm2')
    far(x, 'storm3', 1330, 470, m, { depth: 0, count: 4, steep: 1.05, gap: [480, 200] })
    haze(x, 1390, 340, '#2c2029', 0.95, 'storm3')
    x.strokeStyle = alpha('#d8d0e8', 0.2)
    x.lineWidth = 1.6
    for (let i = 0; i < 230; i++) {
      const [px, py, l] = [LEFT + r() * WIDE, TOP + r() * HIGH, r.range(24, 70)]
      // Rain slants to the left: a drop 50 long falls 50 and drifts 15.
      x.stroke(P(`M${px} ${py}l${-l * 0.3} ${l}`))
    }
    lamp(x, { cy: 0.34, edge: 0.62, warm: 0.04 })
  },
  /** A ring of stones in a gorge where the earth still glows. */
  embers(x: Pen) {
    heaven(x, ['#1a0a10', '#4a1618', '#a83a20', '#f08a3c', '#7a2a1c', '#2a0f10'], 'embers', '#180608', 0.45)
    glow(x, 360, 430, 470, '#ffc060', 0.85)
    const r = rng('embers')
    // One side of the gorge: `s` is -1 for left and 1 for right, and `inner` is how far its face
    // stands from the middle. The outer edge at -160 or 880 lies beyond the ground, so the border
    // there stays out of sight.
    const wall = (s: number, inner: number, color: string, seed: string) => {
      const w = rng(seed)
      const p = new Path2D()
      const out = 360 + s * 520
      p.moveTo(out, TOP)
      for (let i = 0; i <= 16; i++) {
        const t = i / 16
        // A wave and a random part make the face rough. In its lower half it also draws back, by
        // up to 60 at the end, which opens the gorge towards the floor.
        p.lineTo(360 + s * (inner + Math.sin(t * 9 + inner) * 16 + w.range(-14, 14) + (t > 0.5 ? (t - 0.5) * 120 : 0)), TOP + t * 1010)
      }
      p.lineTo(out, 820)
      p.closePath()
      x.fillStyle = ramp(x, 360 + s * inner, 0, out, 0, [light(color, 0.22), color, dark(color, 0.6)])
      x.fill(p)
      x.save()
      // The layers of rock start 100 from the middle, in the open gorge, and the clip trims them
      // to the rough face.
      x.clip(p)
      for (let j = 0; j < 26; j++) {
        const y = TOP + j * 40 + w.range(-8, 8)
        x.strokeStyle = alpha(j % 3 ? '#1a0608' : '#f0a060', j % 3 ? 0.35 : 0.16)
        x.lineWidth = w.range(2, 9)
        x.stroke(P(`M${360 + s * 100} ${y}Q${360 + s * 300} ${y + w.range(-20, 20)} ${out} ${y + w.range(-16, 16)}`))
      }
      x.restore()
      // The glowing edge is stroked after the clip is lifted, or half its width would be cut away.
      x.strokeStyle = alpha('#ffb060', 0.5)
      x.lineWidth = 3
      x.stroke(p)
    }
    // The far pair stands closer to the middle than the near pair, so both remain visible, with
    // haze between them.
    for (const s of [-1, 1]) wall(s, 196, '#8a3a24', `a${s}`)
    haze(x, 560, 300, '#f0a050', 0.45, 'embers')
    for (const s of [-1, 1]) wall(s, 300, '#4f1f1a', `b${s}`)
    // The floor starts transparent at 560 and thickens downward, so it blends into the feet of the
    // walls without a hard edge.
    x.fillStyle = ramp(x, 0, 560, 0, FOOT, [alpha('#c06a3a', 0), '#9a4a2c', '#5a2620', '#240e10'])
    x.fillRect(LEFT, 560, WIDE, FOOT - 560)
    x.save()
    // The grain starts 80 below the floor's upper edge, leaving the most transparent part plain.
    x.translate(LEFT, 640)
    texture(x, WIDE, FOOT - 640, '#1c0a0a', { seed: 'embers', cell: 64, octaves: 5, sx: 3, lo: 0.45, hi: 0.8, max: 0.5, n: 512 })
    x.restore()
    // cracks in which it glows
    for (let i = 0; i < 22; i++) {
      let [px, py] = [r.range(LEFT, LEFT + WIDE), r.range(700, 1420)]
      const p = new Path2D()
      p.moveTo(px, py)
      for (let k = 0; k < 5; k++) {
        // A crack runs to the right in five short steps, 50 to 230 in all, while it wavers up and
        // down.
        px += r.range(10, 46)
        py += r.range(-14, 14)
        p.lineTo(px, py)
      }
      // The same crack is drawn three times, from a wide dim glow to a thin bright core.
      for (const [w, color] of [
        [12, alpha('#ff6a20', 0.25)],
        [4, '#ff8a30'],
        [1.6, '#ffe9a0'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = w
        x.stroke(p)
      }
    }
    const ring = new Path2D()
    ring.ellipse(360, 800, 330, 128, 0, 0, TAU)
    x.fillStyle = alpha('#e08a4a', 0.16)
    x.fill(ring)
    // All circles keep the proportions of the filled one, 330 by 128, so they seem to lie flat on
    // the floor; the innermost is 132 by 51.
    for (const [k, w] of [
      [1, 6],
      [0.86, 2.4],
      [0.4, 3],
    ] as const) {
      const one = new Path2D()
      one.ellipse(360, 800, 330 * k, 128 * k, 0, 0, TAU)
      x.strokeStyle = alpha('#ffca80', 0.55)
      x.lineWidth = w
      x.stroke(one)
    }
    lamp(x, { cy: 0.42, edge: 0.6, warm: 0.1 })
  },
}
