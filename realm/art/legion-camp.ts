// The legion's home in the evening: a camp of friends behind its palisade, lit from within.
import { type EmblemName, emblem } from './emblem'
import { hero } from './heroes'
import { alpha, C, foil, glow, layer, outline, P, Path2D, type Pen, ramp, rng, TAU, text, tools } from './kit'
import { ACTION, cutParts, drawPuppet } from './puppet'
import { ground, MOOD, type Mood, mist, pine, range } from './scene'
import { base, flag, lantern, lit, roof, storey, type Work, walkers } from './town'

const RED = '#a3321f'
const TEAL = '#2c5f5c'
const BLUE = '#2f5478'
const THATCH = '#b98a48'
const LOG = '#7a4a2a'
/** What the evening lays over everything that gives no light. */
const DUSK = alpha('#2b1c46', 0.3)

/**
 * The board is centred on (cx, cy) and grows with the lettering. Three characters at size 17 give
 * 3 * 17 + 16 = 67 across and 1.6 * 17 = 27.2 high.
 */
export const plaque = ({ t, x }: Work, cx: number, cy: number, words: string, size = 15) => {
  // Spreading the string counts code points, so a character stored as two UTF-16 units still takes
  // one place.
  const w = size * [...words].length + 16
  t.cut(
    `M${cx - w / 2} ${cy - size * 0.8}L${cx + w / 2} ${cy - size * 0.8}L${cx + w / 2} ${cy + size * 0.8}L${cx - w / 2} ${cy + size * 0.8}Z`,
    '#2a120d',
    {
      rim: 1.6,
    },
  )
  text(x, words, cx, cy, { size, font: 'Heavy', color: C.goldLight, align: 'center' })
}
/** Sharpened logs, side by side. */
export const palisade = ({ t }: Work, from: number, to: number, y: number, h: number, wide = 12) => {
  for (let px = from; px < to; px += wide) {
    // Uneven tops without a random source: the same px gives the same height on every drawing. The
    // remainder takes the sign of px, so logs left of zero come out shorter than `h` and logs
    // right of it taller. At px -138 and h 74 the result is 73.
    const up = h + ((px * 7) % 5)
    t.cut(`M${px} ${y}L${px} ${y - up + 8}L${px + wide / 2} ${y - up}L${px + wide} ${y - up + 8}L${px + wide} ${y}Z`, LOG, {
      rim: 1.2,
      cut: 0.6,
    })
  }
  // The two rails are drawn after the logs so that they lie across them, at 0.3 and 0.72 of the
  // plain height `h`.
  for (const at of [0.3, 0.72]) t.line(`M${from} ${y - h * at}L${to} ${y - h * at}`, '#d9b06a', 3)
}
/**
 * Gives a fresh closed path that can be filled, cut, stroked or clipped. With `ry` left out it is
 * a circle; `turn` is in radians. The radii must not be negative, since `ellipse` throws on that.
 */
export const ring = (cx: number, cy: number, rx: number, ry = rx, turn = 0) => {
  const p = new Path2D()
  p.ellipse(cx, cy, rx, ry, turn, 0, TAU)
  return p
}
/**
 * The sides are quadratic curves, which reach only half way to their control points: 9 at the ends
 * and 14 at the control give a belly of 11.5, times `s`.
 */
const barrel = ({ t }: Work, cx: number, y: number, s = 1) => {
  t.cut(
    `M${cx - 9 * s} ${y}Q${cx - 14 * s} ${y - 13 * s} ${cx - 9 * s} ${y - 26 * s}L${cx + 9 * s} ${y - 26 * s}Q${cx + 14 * s} ${y - 13 * s} ${cx + 9 * s} ${y}Z`,
    LOG,
    {
      rim: 1.4,
      motif: () => {
        for (const at of [7, 19]) t.line(`M${cx - 14 * s} ${y - at * s}L${cx + 14 * s} ${y - at * s}`, C.gold, 2)
      },
    },
  )
}

/** Feet at (0, 0), all drawn 300 wide. */
const CAMP = {
  /** Everybody's hall: the widest roof, the most light. */
  hall(w: Work) {
    // Painted from back to front: the two wings come first, so the middle body laid over them
    // hides their inner edges. Moving the wings down would put them in front of the hall.
    const { t } = w
    base(w, 0, 0, 286, 16)
    // `s` mirrors a part by multiplying its x. In the paths below a minus sign also parts two
    // numbers, as in `34}-170`; a y that turns positive there needs a space before it.
    for (const s of [-1, 1]) {
      storey(w, s * 104, -16, 74, 38, 3)
      roof(w, s * 106, -52, 96, 26, TEAL, 0.6)
    }
    base(w, 0, 4, 164, 24, '#cdb286', 64)
    // The heights are stacked by hand. The base ends at 4 - 24 = -20, where this storey starts;
    // the storey ends at -20 - 48 = -68 and its roof starts at -66, so 2 overlap and no gap shows.
    // Change one height and everything above it has to move along.
    storey(w, 0, -20, 152, 48, 5, RED, 2)
    roof(w, 0, -66, 218, 34, TEAL, 0.62)
    storey(w, 0, -98, 106, 26, 5)
    roof(w, 0, -122, 180, 44, TEAL, 0.42)
    plaque(w, 0, -84, '聚义堂', 17)
    for (const s of [-1, 1]) {
      lantern(w, s * 146, -44, 0.9)
      // fish on the ridge
      t.cut(`M${s * 34}-170C${s * 38}-184 ${s * 50}-186 ${s * 52}-196C${s * 58}-184 ${s * 52}-172 ${s * 44}-166Z`, C.gold, {
        rim: 1.2,
        cut: 0,
      })
    }
  },
  /** A workshop with a globe of rings on its roof. */
  works(w: Work) {
    const { t } = w
    base(w, 0, 0, 196, 12)
    storey(w, 0, -12, 170, 44, 5, BLUE, 2)
    roof(w, 0, -54, 222, 30, BLUE, 0.66)
    t.cut('M-66-82L66-82L60-96L-60-96Z', '#c7ab78', { rim: 1.6 })
    // Eleven posts, 12 apart, from -60 to 60, standing just above the terrace and held together by
    // the rail at -107.
    for (let i = -5; i <= 5; i++) t.line(`M${i * 12}-94L${i * 12}-106`, RED, 3)
    t.line('M-64-107L64-107', RED, 4)
    t.line('M-20-96L0-114L20-96M0-114L0-124', '#6b3f1c', 6)
    // Four ellipses round the same centre, with different radii and tilts, read as one globe. Each
    // is finished before the next begins, so later rings cross over earlier ones.
    for (const [rx, ry, turn] of [
      [42, 42, 0],
      [42, 15, 0.5],
      [42, 15, -0.6],
      [15, 42, 0.2],
    ] as const) {
      // The dark stroke of 7 under the gold one of 4.2 leaves an edge of 1.4 on both sides. The
      // order of the two lines matters.
      t.line(ring(0, -160, rx, ry, turn), '#4a2a12', 7)
      t.line(ring(0, -160, rx, ry, turn), C.gold, 4.2)
    }
    t.pom(0, -160, 9, '#e9c15e')
    // the wheel beside it
    const [cx, cy, r] = [108, -38, 36]
    for (let i = 0; i < 8; i++) {
      const [a, b] = [Math.cos((i * TAU) / 8), Math.sin((i * TAU) / 8)]
      t.line(`M${cx} ${cy}L${cx + a * r} ${cy + b * r}`, LOG, 5)
      t.cut(ring(cx + a * r, cy + b * r, 7), '#c08a4a', { rim: 1.2, cut: 0 })
    }
    // The rim is laid over the spokes and buckets once the loop is done, and the hub over the
    // spokes' meeting point. Inside the loop, later spokes would cut across the rim.
    t.line(ring(cx, cy, r - 3), '#3a2015', 8)
    t.line(ring(cx, cy, r - 3), '#a9713c', 5)
    t.dot(cx, cy, 6, C.gold)
    emblem(w.x, 'scroll', -96, -22, 46)
    lantern(w, -106, -48)
  },
  /** The gate towards the enemy. */
  gate(w: Work) {
    const { t, lamp, x } = w
    // The stakes come before the towers, which then cover the inner end of the left row: its last
    // log reaches -54 and the tower stands from -74 to -44.
    palisade(w, -138, -62, 0, 74)
    palisade(w, 64, 138, 0, 74)
    for (const s of [-1, 1]) {
      t.cut(`M${s * 44} 0L${s * 74} 0L${s * 70}-118L${s * 48}-118Z`, LOG, {
        motif: () => {
          // Seven cross beams from 15 to 105 up, all below the tower's top at 118. They run from
          // 40 to 78, wider than the tower, so that no beam stops short of its slanting sides.
          for (let i = 1; i < 8; i++) t.line(`M${s * 40} ${-i * 15}L${s * 78} ${-i * 15}`, alpha('#2b1511', 0.5), 2)
        },
      })
      t.cut(`M${s * 36}-118L${s * 82}-118L${s * 82}-136L${s * 36}-136Z`, '#9a6a3c', { rim: 1.5 })
      lamp(`M${s * 46}-136L${s * 72}-136L${s * 72}-152L${s * 46}-152Z`)
      t.line(`M${s * 42}-134L${s * 42}-156M${s * 76}-134L${s * 76}-156`, RED, 5)
      roof(w, s * 59, -152, 72, 24, '#7c2a1c', 0.34)
    }
    // The dark opening is 12 wider on each side than the light set into it by the next line, and
    // that difference is the door frame.
    t.cut('M-46 0L-46-84L46-84L46 0Z', '#1d0f10', { rim: 2, cut: 0 })
    lamp('M-34 1L-34-50C-30-72 30-72 34-50L34 1Z', '#f0a050')
    t.cut('M-64-84L64-84L58-104L-58-104Z', '#8a3a22', { rim: 1.8 })
    plaque(w, 0, -94, '辕门', 16)
    emblem(x, 'duel', 0, -134, 70)
    for (const s of [-1, 1]) {
      // `s` places the flag, chooses its character and is passed on as the last argument. The
      // characters themselves are not mirrored.
      flag(w, s * 112, -52, 92, RED, s < 0 ? '军' : '战', s)
      emblem(x, 'drum', s * 104, -18, 46)
    }
  },
  /** Round granaries under straw, and what has just been brought. */
  store(w: Work) {
    const { t, lamp, x } = w
    // The smaller granary stands further back and must come first. Its roof reaches right to about
    // -1, that of the larger one reaches left to about -25, so the nearer roof covers the farther
    // one between them.
    for (const [cx, y, s] of [
      [-58, -22, 0.86],
      [46, -16, 1.08],
    ] as const) {
      t.cut(
        `M${cx - 50 * s} ${y}L${cx - 46 * s} ${y - 74 * s}L${cx + 46 * s} ${y - 74 * s}L${cx + 50 * s} ${y}Q${cx} ${y + 14 * s} ${cx - 50 * s} ${y}Z`,
        '#dcb878',
        {
          rim: 2,
          motif: () => {
            // The bands bend downwards in the middle by 6 * s, half of the 12 by which the control
            // point is lower. That nearly matches the rounded foot, which drops by 7 * s.
            for (const at of [16, 34, 52])
              t.line(`M${cx - 52 * s} ${y - at * s}Q${cx} ${y - (at - 12) * s} ${cx + 52 * s} ${y - at * s}`, '#8a5a2c', 2.4)
          },
        },
      )
      lamp(`M${cx - 13 * s} ${y - 26 * s}L${cx - 13 * s} ${y - 56 * s}L${cx + 13 * s} ${y - 56 * s}L${cx + 13 * s} ${y - 26 * s}Z`)
      t.cut(
        `M${cx - 66 * s} ${y - 66 * s}Q${cx - 24 * s} ${y - 92 * s} ${cx} ${y - 136 * s}Q${cx + 24 * s} ${y - 92 * s} ${cx + 66 * s} ${y - 66 * s}Q${cx} ${y - 50 * s} ${cx - 66 * s} ${y - 66 * s}Z`,
        THATCH,
        {
          rim: 2,
          motif: () => {
            // Thirteen straws fan out from the tip. The outer ones end at 6 * 11 = 66 times `s`,
            // the same half width as the eaves.
            for (let i = -6; i <= 6; i++)
              t.line(`M${cx} ${y - 138 * s}Q${cx + i * 5 * s} ${y - 92 * s} ${cx + i * 11 * s} ${y - 56 * s}`, alpha('#5a3413', 0.55), 1.6)
          },
        },
      )
      t.pom(cx, y - 136 * s, 6 * s, C.cinnabar)
    }
    flag(w, -104, -4, 120, '#d9a13c', '粮', -1)
    // Two sacks side by side and a third above them: -19 is the middle of -34 and -4. It is last
    // in the list so that it lies on top.
    for (const [cx, y] of [
      [-34, 8],
      [-4, 12],
      [-19, -8],
    ] as const)
      emblem(x, 'rice', cx, y - 14, 44)
    emblem(x, 'chest', 46, -6, 52)
    barrel(w, 92, 4, 1.2)
    barrel(w, 114, 8)
    lantern(w, 96, -74)
  },
  /** Always being built: the legion grows. */
  site(w: Work) {
    const { t, x } = w
    base(w, 0, 0, 176, 16)
    storey(w, 0, -16, 142, 40, 5, RED, 2)
    roof(w, 0, -54, 196, 26, '#4f7d5c', 0.68)
    storey(w, 0, -78, 104, 34, 4)
    // Bare posts of a floor to come. They start at -112, exactly where the storey below ends: -78
    // - 34.
    t.line('M-46-112L-46-150M46-112L46-150M0-112L0-158', RED, 7)
    t.line('M-60-150L60-150M-48-132L48-132', '#b98a4a', 6)
    // its scaffold
    for (const px of [-98, -74, 74, 98]) t.line(`M${px} 2L${px}-168`, '#caa060', 5)
    // Three decks on both sides. A brace climbs 42 from the outer pole to the inner one under each
    // deck, from -2 to -44 for the lowest, while the decks lie 44 apart, so the braces nearly meet
    // the deck below.
    for (const y of [-44, -88, -132]) {
      t.line(`M-106 ${y}L-66 ${y}M66 ${y}L106 ${y}`, '#8a5a2c', 7)
      t.line(`M-98 ${y + 42}L-74 ${y}M98 ${y + 42}L74 ${y}`, '#caa060', 3.4)
    }
    // The arm starts at the top of the right inner pole. The rope hangs at x 12, the middle of the
    // beam that spans -14 to 38; shift one and the other must follow.
    t.line('M74-168L4-190M74-140L40-178', '#8a5a2c', 7)
    t.line('M12-188L12-160', '#3a2015', 2)
    t.cut('M-14-160L38-160L38-150L-14-150Z', '#b98a4a', { rim: 1.4 })
    emblem(x, 'wood', -70, -10, 50)
    emblem(x, 'anvil', 66, -10, 44)
    lantern(w, -86, -84)
    lantern(w, 86, -84)
  },
  /** Wishes hang from an old tree beside an open pavilion. */
  wishes(w: Work) {
    const { t, lamp, x } = w
    base(w, 46, 0, 150, 16, '#cdb286', 40)
    // The pavilion is built round x 46, not 0, to leave the left side to the tree. This dark back
    // shows as a frame of 6 at the sides round the light painted into it.
    t.cut('M104-16L-12-16L-12-66L104-66Z', '#5a2f22', { rim: 0, cut: 0 })
    lamp('M98-18L-6-18L-6-64L98-64Z', '#ffce84')
    for (const px of [-14, 22, 70, 106]) t.line(`M${px}-14L${px}-70`, RED, 7)
    t.line('M104-30L72-30M20-30L-12-30', RED, 4)
    roof(w, 46, -66, 176, 40, '#7a4a86', 0.3)
    roof(w, 46, -104, 84, 32, '#7a4a86', 0.16)
    t.pom(46, -144, 7, C.gold)
    emblem(x, 'censer', 46, -34, 40)
    t.line(
      'M-92 4C-84-30-98-56-84-92M-86-70C-104-82-116-88-126-106M-84-88C-70-104-62-112-58-126M-88-40C-104-48-118-48-130-58',
      '#4a2a20',
      11,
    )
    // Overlapping crowns in painting order: a later one covers the edge of an earlier one, and all
    // of them cover the ends of the boughs drawn above.
    for (const [px, py, r] of [
      [-88, -146, 40],
      [-52, -124, 28],
      [-120, -122, 32],
      [-124, -78, 26],
      [-102, -104, 34],
    ] as const) {
      t.cut(ring(px, py, r, r * 0.72), '#c9564e', {
        rim: 1.4,
        cut: 0.8,
        motif: () => {
          // A turn of 2.4 radians between dots, with four distances in rotation, scatters them
          // evenly without a random source. The farthest lie at 0.8 of `r` across and 0.64 down,
          // inside the crown's 1 by 0.72. Every third dot is the pale one.
          for (let i = 0; i < 14; i++)
            t.dot(
              px + Math.cos(i * 2.4) * r * (0.2 + (i % 4) * 0.2),
              py + Math.sin(i * 2.4) * r * 0.16 * (1 + (i % 4)),
              3.4,
              i % 3 ? '#f3b9a8' : '#fbe3d8',
            )
        },
      })
    }
    for (const [px, py, s] of [
      [-54, -98, 1],
      [-84, -108, 1.15],
      [-112, -90, 1],
      [-128, -54, 0.9],
    ] as const)
      lantern(w, px, py, s)
    // Ribbons alternate by index: even ones are red and lean left, odd ones are gold, lean right
    // and hang 8 lower. The lower case `l` makes the second point relative to the first.
    for (const [i, px] of [-66, -76, -98, -118].entries())
      t.line(`M${px} ${-96 + (i % 2) * 8}l${i % 2 ? 2 : -2} 30`, i % 2 ? C.gold : '#e2463a', 3.4)
  },
}
/**
 * Taken from the keys, so a building added to `CAMP` can at once be asked for through `campHouse`.
 */
export type CampName = keyof typeof CAMP

/** The hour between day and night. */
export const EVENING: Mood = {
  sky: ['#18213f', '#3d3a63', '#8a5160', '#e2935a'],
  top: '#27405f',
  body: '#46566c',
  foot: '#a0665c',
  line: '#1a1526',
  mist: '#d58f66',
  ground: ['#8a6250', '#43344a'],
  sun: '#ffe0a0',
}
/** A warm spot on the ground. */
export const pool = (x: Pen, cx: number, cy: number, r: number, a = 0.5, color = '#ffb259') => {
  x.save()
  // Moving comes before squeezing. The other way round, cy would shrink to 0.4 of itself and the
  // light would land too high. A radius of 100 becomes a spot reaching 100 sideways and 40 up and
  // down.
  x.translate(cx, cy)
  x.scale(1, 0.4)
  glow(x, 0, 0, r, color, a)
  x.restore()
}
/**
 * Drawn round its own foot at (0, 0), then placed and sized by the context, so line widths grow
 * with `s` as well. The context is handed back as it came.
 */
const tent = (x: Pen, cx: number, y: number, s: number, color: string) => {
  const t = tools(x)
  x.save()
  x.translate(cx, y)
  x.scale(s, s)
  t.cut('M-46 0L-30-40Q0-62 30-40L46 0Z', color, {
    rim: 1.8,
    motif: () => {
      // Seams start spread along the hem and draw together near the top: the outer left one runs
      // from -38.4 at the foot to -4.8 at 58 up.
      for (const i of [-24, -8, 8, 24]) t.line(`M${i * 1.6} 2Q${i}-30 ${i * 0.2}-58`, alpha('#2b1a26', 0.4), 2)
    },
  })
  t.fill('M-10 0L0-34L10 0Z', '#ffc877')
  t.line('M0-52L0-66', '#2b1a26', 3)
  t.cut('M0-66L18-60L0-54Z', C.cinnabar, { rim: 1, cut: 0 })
  x.restore()
}
/** The place around the fire, and from it to all doors. */
const FIRE = [372, 906] as const
/**
 * Written in the same coordinates as `FIRE`, whose 372 906 is repeated inside the strings: moving
 * the fire means editing them too. The second path ends at 452 540, a point of the first, and so
 * joins it. The outer ends lie at or near the pools of light that `campGround` sets before the
 * doors.
 */
const PATHS = [
  'M152 430C170 500 440 470 452 540C462 640 480 720 440 780C420 820 372 850 372 906',
  'M556 446C540 500 470 490 452 540',
  'M226 716C250 790 330 800 372 906C372 1000 330 1060 350 1180C370 1300 350 1400 360 1500',
  'M590 700C580 770 470 790 400 870M588 996C500 1010 420 970 372 906M180 1028C270 1030 340 1000 372 906',
]

const WALKERS = ['shu_spearman', 'wei_swordsman', 'sunshangxiang', 'wu_spearman']
/** Who sits around the fire. */
const FRIENDS = ['zhangfei', 'diaochan', 'guojia', 'ganning']
/**
 * The later keys override the idle pose, and `y` brings the body down onto the log. One arm is
 * fixed here; `campFriend` adds the other arm and the head in a copy, so this shared object stays
 * as it is.
 */
const SITTING = { ...ACTION.idle.pose(0), y: 40, torso: 4, legF: 92, shinF: -88, legN: 74, shinN: -80, skirt: 40, armN: 30, foreN: 60 }

export const CAMP_ART = {
  /** A building of the camp, its feet 16 above the lower edge. */
  campHouse: (w: number, h: number, { of }: { of: CampName }) =>
    layer(w, h, (x) => lit(x, w, h, true, [w / 2, h - 16 * (w / 300)], CAMP[of], { shade: DUSK, scale: w / 300 })),
  /** What the camp stands on: 120 wider than the stage at each side, 210 higher above and below. */
  campGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The seed makes the picture come out alike each time, as long as the draws keep their
      // order. One more star would change the tents' cloth too, since they take from the same `r`
      // afterwards.
      const r = rng('legion')
      // Everything below is written for 960 by 1700: a stage of 720 by 1280 with 120 added at each
      // side and 210 above and below.
      x.scale(w / 960, h / 1700)
      const horizon = 560
      x.fillStyle = ramp(x, 0, 0, 0, horizon, EVENING.sky)
      x.fillRect(0, 0, 960, horizon)
      for (let i = 0; i < 90; i++) {
        x.fillStyle = alpha('#fff3d6', r.range(0.2, 0.9))
        x.beginPath()
        // The power of 1.6 crowds the stars towards the top: a draw of 0.5 lands at about 0.33 *
        // 380 = 125 instead of 190. None falls below 380, well over the horizon at 560.
        x.arc(r() * 960, r() ** 1.6 * 380, r.range(0.8, 2.4), 0, TAU)
        x.fill()
      }
      glow(x, 470, horizon - 60, 460, '#ffb066', 0.6)
      // From far to near: a range, its mist, a nearer range, its mist, then the ground, which
      // starts 20 above the horizon and hides the feet. 540 + 1160 brings the ground exactly to
      // the lower edge at 1700.
      range(x, 'legion1', 960, horizon - 40, 230, EVENING, { depth: 0.5, count: 6 })
      mist(x, 960, horizon - 60, 120, EVENING.mist, 0.7, 'legion')
      range(x, 'legion2', 960, horizon + 10, 130, EVENING, { depth: 0.15, count: 5 })
      mist(x, 960, horizon, 70, EVENING.mist, 0.7, 'legion2')
      ground(x, 960, horizon - 20, 1720 - horizon, EVENING, 'legion')
      // From here on positions are the stage's own, with (0, 0) at its upper left corner, which is
      // what `PATHS` and `FIRE` are written in. It is undone again before the last shade.
      x.translate(120, 210)
      // The paths are painted solid on a layer of their own and laid down once at 0.62. Stroked
      // half transparent straight onto the ground, they would grow darker wherever two of them
      // cross.
      const worn = layer(960, 1700, (g) => {
        g.translate(120, 210)
        g.lineCap = 'round'
        // The whole dark pass, 54 wide, goes before the whole light pass, 46 wide. That leaves an
        // edge of 4 along the paths and round the fire, and no edge runs across a junction.
        for (const [more, color] of [
          [8, '#4a3040'],
          [0, '#a87a60'],
        ] as const) {
          g.strokeStyle = g.fillStyle = color
          g.lineWidth = 46 + more
          for (const d of PATHS) g.stroke(P(d))
          g.fill(ring(FIRE[0], FIRE[1], 168 + more / 2, 72 + more / 2))
        }
        g.setLineDash([14, 12])
        g.strokeStyle = alpha('#4a3040', 0.35)
        g.lineWidth = 2
        for (const d of PATHS) g.stroke(P(d))
      })
      x.globalAlpha = 0.62
      // The layer already carries the shift of 120 and 210, so it is drawn at the negative of it;
      // otherwise the shift would count twice.
      x.drawImage(worn, -120, -210)
      x.globalAlpha = 1
      // `palisade` uses nothing but `t`, so an empty `lamp` is enough to make up a `Work`. The row
      // runs from -130 to 850, 10 past both edges of the picture.
      palisade({ x, t: tools(x), lamp: () => {} }, -130, 850, 372, 38, 11)
      // Tents and pines are collected with the y of their feet and drawn later in that order, so
      // that whatever stands lower in the picture covers what stands behind it.
      const things: [y: number, draw: () => void][] = []
      const cloth = ['#a9744f', '#8f6a5c', '#7f6470', '#b28a5a']
      for (const [cx, y, s] of [
        [-60, 430, 0.9],
        [20, 560, 0.8],
        [-70, 660, 1.1],
        [20, 730, 1],
        [-60, 800, 1.2],
        [372, 416, 0.62],
        [700, 470, 0.8],
        [790, 560, 1],
        [780, 720, 1.1],
        [770, 900, 1.2],
        [-70, 960, 1.2],
        [90, 1190, 1.25],
        [230, 1260, 1.3],
        [600, 1180, 1.25],
        [700, 1270, 1.4],
        [-40, 1300, 1.4],
        [500, 1330, 1.4],
      ] as const)
        things.push([
          y,
          () => {
            pool(x, cx, y + 6, 90 * s, 0.4)
            // The cloth is picked while drawing, that is in the order of y and not of the list.
            // Moving one tent up or down can therefore change the colours of others.
            tent(x, cx, y, s, r.pick(cloth))
          },
        ])
      for (const [cx, y, s] of [
        [-30, 600, 1],
        [700, 640, 0.9],
        [20, 1130, 1.2],
        [700, 1090, 1.1],
        [440, 1190, 1.1],
        [-90, 1100, 1.3],
        [800, 1050, 1.3],
        [160, 1400, 1.5],
        [620, 1420, 1.5],
      ] as const)
        things.push([y, () => pine(x, cx, y, s, { ...EVENING, line: '#d9b368', mist: '#d99a6a' })])
      // The sort is stable: at the same y, as with the tent and the pine at 1190, what was pushed
      // first is drawn first.
      for (const [, draw] of things.sort((a, b) => a[0] - b[0])) draw()
      // Light before the doors, painted after tents and trees so that it falls on them as well.
      for (const [cx, y, wide] of [
        [226, 720, 260],
        [152, 430, 200],
        [556, 446, 190],
        [590, 700, 160],
        [588, 1000, 160],
        [160, 1034, 180],
      ] as const)
        pool(x, cx, y, wide, 0.65)
      pool(x, ...FIRE, 330, 1, '#ff9a3c')
      // Back to the layer's own corner, since the closing shade is measured from there: clear at
      // 1150, darkest at 1700.
      x.translate(-120, -210)
      x.fillStyle = ramp(x, 0, 1150, 0, 1700, [alpha('#1a1226', 0), alpha('#1a1226', 0.75)])
      x.fillRect(0, 1150, 960, 550)
    }),
  campFolk: (w: number, h: number) => walkers(w, h, WALKERS.map(hero)),
  /** Sits on a log and looks to the right; `up`: raises the cup. */
  campFriend: (w: number, h: number, { n = 1, up = false }: { n?: number; up?: boolean }) =>
    layer(w, h, (x) => {
      // Laid out for a height of 222, with the seat's origin 22 above the lower edge. The width
      // only decides where the friend sits, at 0.42 of it.
      const scale = h / 222
      x.translate(w * 0.42, h - 22 * scale)
      const t = tools(x)
      x.save()
      x.scale(scale, scale)
      t.cut('M-34-34L26-34L26-10L-34-10Z', '#6b3f28', { rim: 2, cut: 0 })
      t.dot(26, -22, 11, '#d09a60')
      // The scale ends here because `cutParts` is given the same scale below. Left on, it would
      // enlarge the friend twice.
      x.restore()
      const pose = { ...SITTING, armF: up ? 96 : 34, foreF: up ? 46 : 70, head: up ? -8 : 2 }
      // `n` counts from 1 to 4, so 1 is 'zhangfei' and 4 is 'ganning'. The exclamation mark only
      // quiets the compiler and checks nothing. Weapon, flags and cape are dropped in a copy, not
      // in the hero.
      drawPuppet(x, cutParts({ ...hero(FRIENDS[n - 1]!), weapon: undefined, flags: false, cape: false }, scale), pose)
    }),
  /** A signboard on two cords, lettered by hand. */
  campSign: (w: number, h: number, { text: words }: { text: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The cords go down to 12 and the board starts at 8, so their ends vanish behind it. They
      // have to be drawn first.
      t.line(`M${w * 0.2} 0L${w * 0.2} 12M${w * 0.8} 0L${w * 0.8} 12`, '#d9b06a', 3)
      x.save()
      x.shadowColor = 'rgba(12,4,8,.7)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      x.fillStyle = ramp(x, 0, 8, 0, h, ['#6a2c1c', '#34130f'])
      // One outline serves for the fill and the gold edge. It is 8 narrower and 14 lower than the
      // picture; moved by (4, 8) it leaves 6 below for the shadow.
      const board = outline(w - 8, h - 14, 9, 'notch', 1)
      x.translate(4, 8)
      x.fill(board)
      x.restore()
      x.save()
      x.translate(4, 8)
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 2.4
      x.stroke(board)
      x.restore()
      text(x, words, w / 2, h / 2 + 2, { size: h * 0.56, font: 'Brush', color: C.goldLight, align: 'center', stroke: '#25110b', width: 4 })
    }),
  /** Hangs from its yard; the legion's own character comes upon it. */
  warFlag: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.cut(`M8 10L${w - 8} 10L${w - 8} ${h - 6}L${w / 2} ${h - 26}L8 ${h - 6}Z`, '#a5281d', {
        rim: 2,
        cut: 1.6,
        motif: () => {
          for (const s of [-1, 1]) t.curl(w / 2 + s * 15, h - 34, 1, s)
          t.line(`M18 18L${w - 18} 18L${w - 18} ${h - 24}M18 18L18 ${h - 24}`, C.gold, 2)
        },
      })
      // The disc's centre is fixed at y 62 while its radius follows the width. At w 100 it spans
      // 30 to 94; beyond a width of about 137 it would run over the gold line at 18.
      t.dot(w / 2, 62, w * 0.32, alpha('#f7e3b4', 0.95))
      t.line(ring(w / 2, 62, w * 0.32), C.goldDark, 2.4)
      // The yard comes last to cover the cloth's upper edge: 7 thick round y 9, it hides the edge
      // at 10.
      t.line(`M2 9L${w - 2} 9`, '#3a2015', 7)
      for (const px of [4, w - 4]) t.dot(px, 9, 5, C.gold)
    }),
  flagMast: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.save()
      x.translate(w / 2, h - 8)
      x.scale(1, 0.3)
      glow(x, 0, 0, w / 2, '#120a1a', 0.8)
      x.restore()
      t.line(`M${w / 2} 10L${w / 2} ${h - 8}`, '#2b1714', 8)
      t.line(`M${w / 2 - 1} 12L${w / 2 - 1} ${h - 10}`, '#8a5a3a', 2.4)
      t.pom(w / 2, 9, 8, C.gold)
    }),
  /** Over the camp, between two tassels. */
  nameCloth: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Here `s` is 0 or 1 and merely chooses the side, unlike the -1 and 1 used for mirroring
      // further down.
      for (const s of [0, 1]) {
        const px = s ? w - 16 : 16
        t.line(`M${px} 12L${px} ${h - 30}`, C.gold, 3)
        t.pom(px, h - 30, 8, C.cinnabar)
        t.line(
          `M${px - 4} ${h - 22}L${px - 6} ${h - 2}M${px} ${h - 22}L${px} ${h - 1}M${px + 4} ${h - 22}L${px + 6} ${h - 2}`,
          C.cinnabar,
          3,
        )
      }
      x.save()
      // The shadow is set for the cloth alone and ends with the restore; without that the curls,
      // yard and knobs would throw one too.
      x.shadowColor = 'rgba(12,4,8,.7)'
      x.shadowBlur = 8
      x.shadowOffsetY = 4
      t.cut(`M22 10Q${w / 2} 24 ${w - 22} 10L${w - 36} ${h - 24}Q${w / 2} ${h - 8} 36 ${h - 24}Z`, '#a5281d', { rim: 2.4, cut: 1.8 })
      x.restore()
      for (const s of [-1, 1]) t.curl(w / 2 + s * (w / 2 - 62), h * 0.54, 1.2, -s)
      t.line(`M4 10L${w - 4} 10`, '#3a2015', 8)
      for (const px of [5, w - 5]) t.dot(px, 10, 6, C.gold)
    }),
  /** What somebody at the fire has in mind. */
  campSays: (w: number, h: number, { of }: { of: EmblemName }) =>
    layer(w, h, (x) => {
      x.fillStyle = C.paper
      x.strokeStyle = '#3a2018'
      x.lineWidth = 4
      x.lineJoin = 'round'
      const p = new Path2D()
      // The arc runs clockwise from lower left over the top to lower right and leaves 0.24 of a
      // half turn open at the bottom, where the lines to the tip form the tail. The circle ends at
      // w - 3, so `h` must exceed `w` for a tail to show.
      p.arc(w / 2, w / 2, w / 2 - 3, 0.62 * Math.PI, 0.38 * Math.PI)
      p.lineTo(w / 2, h - 3)
      p.closePath()
      // Stroke first, fill second: the paper covers the inner half of the line and leaves 2 of its
      // 4 outside.
      x.stroke(p)
      x.fill(p)
      emblem(x, of, w / 2, w / 2, w * 0.74)
    }),
  /** The hall from within: friends at one table, made for 960 by 560. */
  campBanquet: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 960, h / 560)
      const t = tools(x)
      x.fillStyle = ramp(x, 0, 0, 0, 560, ['#1d0b0e', '#4a1f18', '#6e3420'])
      x.fillRect(0, 0, 960, 560)
      glow(x, 480, 250, 420, '#ffb862', 0.75)
      // The frame is 116 by 324, the light in it 104 by 312, which leaves 6 all round. Five bars
      // 17.3 apart make six nearly equal panes.
      for (const px of [110, 246, 620, 756]) {
        t.cut(`M${px - 6} 96L${px + 110} 96L${px + 110} 420L${px - 6} 420Z`, '#3a1810', { rim: 2, cut: 0 })
        x.fillStyle = ramp(x, 0, 96, 0, 420, ['#ffe3a0', '#f0a050'])
        x.fillRect(px, 102, 104, 312)
        for (let i = 1; i < 6; i++) t.line(`M${px + i * 17.3} 102L${px + i * 17.3} 414`, '#5a2a1a', 2.2)
        for (let i = 1; i < 17; i++) t.line(`M${px} ${102 + i * 19}L${px + 104} ${102 + i * 19}`, '#5a2a1a', 2.2)
      }
      for (const px of [84, 370, 590, 876]) {
        t.cut(`M${px - 17} 40L${px + 17} 40L${px + 17} 470L${px - 17} 470Z`, '#9c2a1c', { rim: 2.4, cut: 0 })
        t.line(`M${px - 8} 44L${px - 8} 470`, alpha('#ffd9a0', 0.4), 4)
        t.cut(`M${px - 24} 60L${px + 24} 60L${px + 18} 86L${px - 18} 86Z`, C.gold, { rim: 1.8 })
      }
      t.cut('M-10 0L970 0L970 52L-10 52Z', '#3a1410', {
        rim: 2,
        motif: () => {
          for (let i = 0; i < 16; i++) t.curl(20 + i * 62, 32, 1.3, i % 2 ? 1 : -1)
        },
      })
      t.line('M0 54L960 54', C.gold, 4)
      for (const [px, y] of [
        [168, 110],
        [298, 86],
        [662, 86],
        [792, 110],
        [30, 96],
        [930, 96],
      ] as const) {
        glow(x, px, y + 14, 74, '#ff9a3c', 0.75)
        t.line(`M${px} 52L${px} ${y - 10}`, '#2d1a12', 2.4)
        t.cut(ring(px, y + 12, 22, 25), '#d8432c', { rim: 2, cut: 0 })
        t.fill(ring(px, y + 12, 13, 19), '#ffd27a')
        t.line(`M${px} ${y + 38}L${px} ${y + 60}`, C.gold, 4)
      }
      const cheer = { ...ACTION.idle.pose(0), armF: 104, foreF: 40, head: -6 }
      const chat = { ...ACTION.idle.pose(0), armF: 48, foreF: 66, armN: 40, foreN: 60, torso: 6 }
      // The list goes from the outside inwards on the left, then on the right, so the inner
      // friends overlap the outer ones. Places mirror each other, 52 and 908 for instance, and the
      // right side is flipped to look to the middle.
      for (const [i, [who, px, pose, flip]] of (
        [
          ['ganning', 52, chat, false],
          ['zhangfei', 172, cheer, false],
          ['diaochan', 292, chat, false],
          ['guojia', 908, chat, true],
          ['sunshangxiang', 788, cheer, true],
          ['zhaoyun', 668, chat, true],
        ] as const
      ).entries()) {
        x.save()
        // `i % 3` starts again for the right side, so both sides stand at 526, 531 and 536, lower
        // towards the middle.
        x.translate(px, 526 + (i % 3) * 5)
        if (flip) x.scale(-1, 1)
        drawPuppet(x, cutParts({ ...hero(who), weapon: undefined, flags: false, cape: false }, 1.08), pose)
        x.restore()
      }
      // The table is painted over the friends and hides them from 438 down; their feet at 526 and
      // below are never seen.
      t.cut('M-20 452L980 452L980 580L-20 580Z', '#8a1f17', {
        rim: 2.4,
        cut: 0,
        motif: () => {
          for (let i = 0; i < 20; i++) t.line(`M${i * 50 + 10} 470L${i * 50 + 4} 580`, alpha('#3a0a08', 0.5), 5)
        },
      })
      t.cut('M-20 438L980 438L980 462L-20 462Z', '#6a3a1e', { rim: 2 })
      t.line('M0 468L960 468', C.gold, 4)
      for (const [i, of] of (
        ['wine', 'buns', 'fish', 'cups', 'peach', 'tripod', 'goblet', 'gourd', 'rice', 'wine', 'buns'] as const
      ).entries())
        emblem(x, of, 30 + i * 90, 424 + (i % 2) * 5, i === 5 ? 78 : 58)
      // Shade at both sides, clear between 0.2 and 0.8 of the width, that is from 192 to 768. The
      // cast switches off type checking for this list, so a wrong entry would not be reported.
      x.fillStyle = ramp(x, 0, 0, 960, 0, [
        alpha('#12060a', 0.6),
        [0.2, alpha('#12060a', 0)],
        [0.8, alpha('#12060a', 0)],
        alpha('#12060a', 0.6),
      ] as never)
      x.fillRect(0, 0, 960, 560)
    }),
  /** A member's office, on a ribbon that ends in a swallow's tail. */
  campOffice: (w: number, h: number, { text: words, color }: { text: string; color: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.cut(`M2 2L${w - 2} 2L${w - 12} ${h / 2}L${w - 2} ${h - 2}L2 ${h - 2}Z`, color, { rim: 1.6, cut: 1.2 })
      // The words sit 4 left of the middle to make up for the tail, whose notch takes 10 from the
      // right.
      text(x, words, w / 2 - 4, h / 2, { size: h * 0.62, font: 'Heavy', color: '#fff1cf', align: 'center' })
    }),
  /** Friends with their axes: a row for each, eight steps each. */
  campBuilders: (w: number, h: number) =>
    layer(w, h, (x) => {
      for (const [row, id] of ['zhoucang', 'ganning', 'zhangfei'].entries()) {
        // The parts are cut once for a row and used for its eight steps; only the pose changes.
        const parts = cutParts({ ...hero(id), weapon: 'axe', flags: false, cape: false }, 0.46)
        for (let i = 0; i < 8; i++) {
          x.save()
          x.beginPath()
          // Cells of 180 by 150, eight across and three down, are fixed and not scaled, so the
          // sheet needs 1440 by 450. The clip keeps a swinging axe out of the neighbouring step.
          x.rect(i * 180, row * 150, 180, 150)
          x.clip()
          x.translate(i * 180 + 62, row * 150 + 141)
          drawPuppet(x, parts, ACTION.attack.pose(i / 8))
          x.restore()
        }
      }
    }),
  /** A tower that grows in the morning mist; made for 960 by 520. */
  campSite: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = { ...MOOD.dawn, ground: ['#ead2a0', '#c49a66'] as [string, string] }
      // Height beyond 520 becomes sky above the scene. At h 600 everything moves down by 80 and
      // the sky is filled from -80, which is the picture's upper edge again.
      const above = h - 520
      x.translate(0, above)
      x.fillStyle = ramp(x, 0, 0, 0, 420, ['#8fb3b0', '#d9d3a8', '#f6e2b0'])
      x.fillRect(0, -above, w, above + 420)
      glow(x, 250, 180, 240, '#fff3d0', 0.9, 40)
      range(x, 'site1', 960, 370, 260, m, { depth: 0.5, count: 6 })
      mist(x, 960, 360, 140, m.mist, 0.9, 'site')
      ground(x, 960, 350, 200, m, 'site')
      const t = tools(x)
      palisade({ x, t, lamp: () => {} }, -10, 970, 398, 34, 12)
      // The same drawing as the camp's building site, but without the evening shade and at 2.1
      // times its size. Its highest point, 190 up, comes to 470 - 399 = 71, inside the layer.
      x.drawImage(
        layer(960, 520, (g) => lit(g, 960, 520, false, [480, 470], CAMP.site, { scale: 2.1 })),
        0,
        0,
      )
      for (const [of, px, y, size] of [
        ['wood', 190, 440, 110],
        ['wood', 150, 470, 110],
        ['ore', 770, 450, 100],
        ['wood', 820, 474, 110],
      ] as const)
        emblem(x, of, px, y, size)
    }),
}
