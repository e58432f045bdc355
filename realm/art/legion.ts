// The legion's home in the evening: a camp of friends behind its palisade, lit from within.
import { type EmblemName, emblem } from './emblem'
import { hero } from './heroes'
import { alpha, C, dark, foil, glow, layer, mix, outline, P, Path2D, type Pen, ramp, rng, TAU, text, texture, tools } from './kit'
import { CAMP as CAMPS } from './palette'
import { ACTION, cutParts, drawPuppet } from './puppet'
import { ground, lampLight, MOOD, type Mood, mist, pine, range, rimmed, SCENE } from './scene'
import { drawSteed } from './steed'
import { base, flag, lantern, lit, roof, storey, type Work, walkers } from './town'

const [RED, TEAL, BLUE, THATCH, LOG] = ['#a3321f', '#2c5f5c', '#2f5478', '#b98a48', '#7a4a2a']
/** What the evening lays over everything that gives no light. */
const DUSK = alpha('#2b1c46', 0.3)

const plaque = ({ t, x }: Work, cx: number, cy: number, words: string, size = 15) => {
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
const palisade = ({ t }: Work, from: number, to: number, y: number, h: number, wide = 12) => {
  for (let px = from; px < to; px += wide) {
    const up = h + ((px * 7) % 5)
    t.cut(`M${px} ${y}L${px} ${y - up + 8}L${px + wide / 2} ${y - up}L${px + wide} ${y - up + 8}L${px + wide} ${y}Z`, LOG, {
      rim: 1.2,
      cut: 0.6,
    })
  }
  for (const at of [0.3, 0.72]) t.line(`M${from} ${y - h * at}L${to} ${y - h * at}`, '#d9b06a', 3)
}
const ring = (cx: number, cy: number, rx: number, ry = rx, turn = 0) => {
  const p = new Path2D()
  p.ellipse(cx, cy, rx, ry, turn, 0, TAU)
  return p
}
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
    const { t } = w
    base(w, 0, 0, 286, 16)
    for (const s of [-1, 1]) {
      storey(w, s * 104, -16, 74, 38, 3)
      roof(w, s * 106, -52, 96, 26, TEAL, 0.6)
    }
    base(w, 0, 4, 164, 24, '#cdb286', 64)
    storey(w, 0, -20, 152, 48, 5, RED, 2)
    roof(w, 0, -66, 218, 34, TEAL, 0.62)
    storey(w, 0, -98, 106, 26, 5)
    roof(w, 0, -122, 180, 44, TEAL, 0.42)
    plaque(w, 0, -84, '聚义堂', 17)
    for (const s of [-1, 1]) {
      lantern(w, s * 86, -52, 1.25)
      lantern(w, s * 136, -42)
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
    for (let i = -5; i <= 5; i++) t.line(`M${i * 12}-94L${i * 12}-106`, RED, 3)
    t.line('M-64-107L64-107', RED, 4)
    t.line('M-20-96L0-114L20-96M0-114L0-124', '#6b3f1c', 6)
    for (const [rx, ry, turn] of [
      [42, 42, 0],
      [42, 15, 0.5],
      [42, 15, -0.6],
      [15, 42, 0.2],
    ] as const) {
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
    t.line(ring(cx, cy, r - 3), '#3a2015', 8)
    t.line(ring(cx, cy, r - 3), '#a9713c', 5)
    t.dot(cx, cy, 6, C.gold)
    emblem(w.x, 'scroll', -96, -22, 46)
    lantern(w, -78, -50)
  },
  /** The gate towards the enemy. */
  gate(w: Work) {
    const { t, lamp, x } = w
    palisade(w, -138, -62, 0, 74)
    palisade(w, 64, 138, 0, 74)
    for (const s of [-1, 1]) {
      t.cut(`M${s * 44} 0L${s * 74} 0L${s * 70}-118L${s * 48}-118Z`, LOG, {
        motif: () => {
          for (let i = 1; i < 8; i++) t.line(`M${s * 40} ${-i * 15}L${s * 78} ${-i * 15}`, alpha('#2b1511', 0.5), 2)
        },
      })
      t.cut(`M${s * 36}-118L${s * 82}-118L${s * 82}-136L${s * 36}-136Z`, '#9a6a3c', { rim: 1.5 })
      lamp(`M${s * 46}-136L${s * 72}-136L${s * 72}-152L${s * 46}-152Z`)
      t.line(`M${s * 42}-134L${s * 42}-156M${s * 76}-134L${s * 76}-156`, RED, 5)
      roof(w, s * 59, -152, 72, 24, '#7c2a1c', 0.34)
    }
    t.cut('M-46 0L-46-84L46-84L46 0Z', '#1d0f10', { rim: 2, cut: 0 })
    lamp('M-34 1L-34-50C-30-72 30-72 34-50L34 1Z', '#f0a050')
    t.cut('M-64-84L64-84L58-104L-58-104Z', '#8a3a22', { rim: 1.8 })
    plaque(w, 0, -94, '辕门', 16)
    emblem(x, 'duel', 0, -134, 70)
    for (const s of [-1, 1]) {
      flag(w, s * 112, -52, 92, RED, s < 0 ? '军' : '战', s)
      emblem(x, 'drum', s * 104, -18, 46)
    }
  },
  /** Round granaries under straw, and what has just been brought. */
  store(w: Work) {
    const { t, lamp, x } = w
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
            for (let i = -6; i <= 6; i++)
              t.line(`M${cx} ${y - 138 * s}Q${cx + i * 5 * s} ${y - 92 * s} ${cx + i * 11 * s} ${y - 56 * s}`, alpha('#5a3413', 0.55), 1.6)
          },
        },
      )
      t.pom(cx, y - 136 * s, 6 * s, C.cinnabar)
    }
    flag(w, -104, -4, 120, '#d9a13c', '粮', -1)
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
    t.line('M-46-112L-46-150M46-112L46-150M0-112L0-158', RED, 7)
    t.line('M-60-150L60-150M-48-132L48-132', '#b98a4a', 6)
    // its scaffold
    for (const px of [-98, -74, 74, 98]) t.line(`M${px} 2L${px}-168`, '#caa060', 5)
    for (const y of [-44, -88, -132]) {
      t.line(`M-106 ${y}L-66 ${y}M66 ${y}L106 ${y}`, '#8a5a2c', 7)
      t.line(`M-98 ${y + 42}L-74 ${y}M98 ${y + 42}L74 ${y}`, '#caa060', 3.4)
    }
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
    for (const [i, px] of [-66, -76, -98, -118].entries())
      t.line(`M${px} ${-96 + (i % 2) * 8}l${i % 2 ? 2 : -2} 30`, i % 2 ? C.gold : '#e2463a', 3.4)
  },
}
export type CampName = keyof typeof CAMP

/** The hour between day and night. */
const EVENING: Mood = {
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
const pool = (x: Pen, cx: number, cy: number, r: number, a = 0.5, color = '#ffb259') => {
  x.save()
  x.translate(cx, cy)
  x.scale(1, 0.4)
  glow(x, 0, 0, r, color, a)
  x.restore()
}
const tent = (x: Pen, cx: number, y: number, s: number, color: string) => {
  const t = tools(x)
  x.save()
  x.translate(cx, y)
  x.scale(s, s)
  t.cut('M-46 0L-30-40Q0-62 30-40L46 0Z', color, {
    rim: 1.8,
    motif: () => {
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
const PATHS = [
  'M152 430C170 500 440 470 452 540C462 640 480 720 440 780C420 820 372 850 372 906',
  'M556 446C540 500 470 490 452 540',
  'M226 716C250 790 330 800 372 906C372 1000 330 1060 350 1180C370 1300 350 1400 360 1500',
  'M590 700C580 770 470 790 400 870M588 996C500 1010 420 970 372 906M180 1028C270 1030 340 1000 372 906',
]

const WALKERS = ['shu_spearman', 'wei_swordsman', 'sunshangxiang', 'wu_spearman']
/** Who sits around the fire. */
const FRIENDS = ['zhangfei', 'diaochan', 'guojia', 'ganning']
const SITTING = { ...ACTION.idle.pose(0), y: 40, torso: 4, legF: 92, shinF: -88, legN: 74, shinN: -80, skirt: 40, armN: 30, foreN: 60 }

/** Whose camps are fought for, and who holds them: by the numbers of the heroes' camps. */
const FORTS: Record<number, [camp: keyof typeof CAMPS, general: string]> = {
  1: ['wei', 'zhangliao'],
  2: ['shu', 'guanyu'],
  3: ['wu', 'zhouyu'],
  5: ['shen', 'lingguan'],
  6: ['mo', 'lvbu'],
}
/** Feet in the middle, 240 wide: a gate in the camp's colours, its general before it. */
const fort = (w: Work, n: number) => {
  const { t, x, lamp } = w
  const [camp] = FORTS[n]!
  const { name, color, deep } = CAMPS[camp]
  for (const s of [-1, 1]) {
    t.line(`M${s * 100} 0L${s * 100}-318`, '#2d1a12', 6)
    t.pom(s * 100, -322, 6, C.gold)
    t.cut(`M${s * 100}-308L${s * 52}-304L${s * 56}-150L${s * 76}-164L${s * 100}-150Z`, color, { rim: 2, cut: 1.4 })
  }
  base(w, 0, 0, 214, 20)
  const wall = P(
    'M-98-20L-92-128L-80-128L-80-140L-62-140L-62-128L-42-128L-42-140L-22-140L-22-128L22-128L22-140L42-140L42-128L62-128L62-140L80-140L80-128L92-128L98-20Z',
  )
  t.cut(wall, '#b39a74', {
    motif: () => {
      for (let j = 1; j < 10; j++) t.line(`M-100 ${-20 - j * 13}L100 ${-20 - j * 13}`, alpha('#3a241a', 0.4), 1.2)
    },
  })
  t.cut('M-50-20L-50-84C-50-122 50-122 50-84L50-20Z', deep, { rim: 2.4 })
  lamp('M-38-20L-38-80C-38-108 38-108 38-80L38-20Z', '#f0b060')
  storey(w, 0, -134, 128, 42, 5, color)
  roof(w, 0, -174, 196, 40, mix(color, '#1c1411', 0.25), 0.5)
  for (const s of [-1, 1])
    text(x, name, s * 77, -262, { size: 36, font: 'Brush', color: '#fff1cf', align: 'center', stroke: deep, width: 5 })
}

/** A great old bough over the whole picture, full of red ribbons. */
const bough = (x: Pen, left: boolean) => {
  const [t, r] = [tools(x), rng(`bough${left}`)]
  x.save()
  if (!left) {
    x.translate(960, 0)
    x.scale(-1, 1)
  }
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
    for (let i = 0; i < 26 * s; i++)
      t.dot(px + r.range(-66, 56) * s, y + r.range(-40, 24) * s, r.range(3, 6), r.pick(['#f3b9a8', '#fbe3d8', '#e58f86']))
  }
  for (let i = 0; i < 16; i++) {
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
    glow(x, px, y + 30, 74 * s, '#ff9a3c', 0.7)
    t.line(`M${px} ${y - 20}L${px} ${y + 14}`, '#1a0f18', 2.4)
    t.cut(ring(px, y + 30, 15 * s, 18 * s), '#d8432c', { rim: 2, cut: 0 })
    t.fill(ring(px, y + 30, 9 * s, 13 * s), '#ffd27a')
  }
  x.restore()
}

/** A keep on its hill; 220 wide, its feet at (0, 0). */
const keep = (w: Work, color: string, deep: string, broken: boolean) => {
  const { t, x, lamp } = w
  t.cut('M-104 6C-92-26-60-38 0-40C60-38 92-26 104 6Q0 26-104 6Z', broken ? '#6f6450' : '#8f9a62', { rim: 1.8, cut: 0.8 })
  if (broken) {
    t.cut('M-74-10L-72-58L-60-52L-54-76L-40-64L-34-40L-18-46L-12-24L6-30L14-52L30-44L34-66L48-74L54-56L70-50L74-10Z', '#7a6a5a', {
      rim: 2,
      motif: () => {
        for (let j = 1; j < 7; j++) t.line(`M-80 ${-10 - j * 11}L80 ${-10 - j * 11}`, alpha('#1c1214', 0.5), 1.4)
      },
    })
    t.line('M-52-12L-20-84M-8-14L-34-70M24-10L58-92M44-12L20-62', '#2b1a16', 6)
    t.cut('M-70-8L-10-40L-2-28L-60 2Z', dark(color, 0.5), { rim: 1.6 })
    for (const [px, y, r] of [
      [-30, -30, 22],
      [34, -34, 26],
      [2, -16, 18],
    ] as const) {
      glow(x, px, y, r * 2, '#ff7a2c', 0.8)
      t.fill(
        `M${px - r * 0.4} ${y + 8}Q${px - r * 0.6} ${y - r * 0.4} ${px} ${y - r}Q${px + r * 0.6} ${y - r * 0.4} ${px + r * 0.4} ${y + 8}Z`,
        '#ffb04a',
      )
    }
    return
  }
  for (const s of [-1, 1]) {
    t.cut(`M${s * 56}-8L${s * 90}-8L${s * 86}-70L${s * 60}-70Z`, '#b8a07a', { rim: 1.6 })
    lamp(`M${s * 68}-34L${s * 78}-34L${s * 78}-54L${s * 68}-54Z`)
    roof(w, s * 73, -68, 46, 22, color, 0.2)
  }
  t.cut('M-58-6L-54-74L54-74L58-6Z', '#cbb48a', {
    rim: 2,
    motif: () => {
      for (let j = 1; j < 7; j++) t.line(`M-60 ${-6 - j * 11}L60 ${-6 - j * 11}`, alpha('#3a241a', 0.4), 1.2)
    },
  })
  t.cut('M-17-5L-17-32C-17-48 17-48 17-32L17-5Z', deep, { rim: 2, cut: 0 })
  storey(w, 0, -74, 84, 26, 4, color)
  roof(w, 0, -98, 128, 32, color, 0.46)
}
/** From one keep's gate to the next one's. */
const trail = (x: Pen, w: number, h: number) => {
  const d = P(`M20 20C${w * 0.24} ${h * 0.7} ${w * 0.7} ${h * 0.3} ${w - 20} ${h - 20}`)
  x.lineCap = 'round'
  for (const [wide, color] of [
    [30, alpha('#5a3a22', 0.4)],
    [23, '#f3e2b4'],
  ] as const) {
    x.strokeStyle = color
    x.lineWidth = wide
    x.stroke(d)
  }
  x.strokeStyle = alpha('#a5281d', 0.75)
  x.lineWidth = 5
  x.setLineDash([13, 15])
  x.stroke(d)
}

/** Rocks, each lit from the side where the torches burn. */
const crag = (x: Pen, seed: string, cx: number, foot: number, w: number, h: number, color: string) => {
  const [t, r] = [tools(x), rng(seed)]
  const d = [`M${-w / 2} ${h / 2}`]
  for (let i = 1; i < 18; i++) {
    const u = (i / 18) * 2 - 1
    d.push(`L${(u * w) / 2 + r.range(-0.02, 0.02) * w} ${h / 2 - h * (1 - Math.abs(u) ** 1.9) * r.range(0.86, 1.04)}`)
  }
  x.save()
  x.translate(cx, foot - h / 2)
  t.cut(`${d.join('')}L${w / 2} ${h / 2}Z`, color, {
    rim: 2.6,
    cut: 1.6,
    lit: '#a9b58a',
    motif: () => {
      for (let i = 0; i < 34; i++)
        t.line(`M${r.range(-0.45, 0.45) * w} ${r.range(-0.4, 0.4) * h}l${r.range(-20, 20)} ${r.range(30, 90)}`, alpha('#0d1614', 0.42), 3)
    },
  })
  x.restore()
}

/** What the legion's scholars look into. */
const STUDIES: EmblemName[] = ['heart', 'sword', 'shield', 'horse', 'flame', 'armour', 'target', 'feather', 'gourd']
const MANSIONS = '角亢氐房心尾箕斗牛女虚危室壁奎娄胃昴毕觜参井鬼柳星张翼轸'

/** What lies in front of the store: heaps, the largest things behind. */
const heap = (x: Pen, cx: number, foot: number, what: readonly EmblemName[], s = 1) => {
  pool(x, cx, foot, 150 * s, 0.7, '#4a1f12')
  const rows = [4, 3, 2, 1]
  let at = 0
  for (const [row, count] of rows.entries())
    for (let i = 0; i < count; i++)
      emblem(x, what[at++ % what.length]!, cx + (i - (count - 1) / 2) * 58 * s, foot - 30 * s - row * 42 * s, 74 * s)
}

export const LEGION = {
  /** Red paper with a golden seal, richer from 1 to 3; `empty`: without its seal, a sender's head comes there. */
  redPacket: (w: number, h: number, { n = 1, empty = false }: { n?: number; empty?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const body = new Path2D()
      body.roundRect(8, 8, w - 16, h - 20, 14)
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
      t.cut(`M-4-10L${w + 4}-10L${w + 4} ${h * 0.2}Q${w / 2} ${h * 0.52}-4 ${h * 0.2}Z`, '#c52f20', { rim: 2, cut: 2 })
      t.line(`M-4 ${h * 0.2 + 7}Q${w / 2} ${h * 0.52 + 7} ${w + 4} ${h * 0.2 + 7}`, C.gold, n + 1)
      x.restore()
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 3
      x.stroke(body)
      const [cx, cy, r] = [w / 2, h * 0.36, w * 0.21]
      if (n > 1 && !empty)
        for (const s of [-1, 1]) {
          t.line(`M${cx + s * r} ${cy}L${s > 0 ? w - 10 : 10} ${cy}`, C.gold, 4)
          if (n > 2) t.curl(cx + s * w * 0.3, h - 44, 1.4, s)
        }
      t.cut(ring(cx, cy, r), empty ? '#8a1a12' : '#e9b44c', { rim: 2.4, cut: empty ? 0 : 1.6 })
      if (!empty) text(x, '福禄寿'[n - 1]!, cx, cy, { size: r * 1.25, font: 'Brush', color: '#8a1a12', align: 'center' })
    }),
  /** Lanterns over a red evening: a feast among friends. */
  packetFeast: (w: number, h: number) =>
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
  depot: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = { ...MOOD.dusk, sky: ['#3a1f3a', '#8a3a34', '#d9804a', '#f6c87e'], ground: ['#e2b478', '#b9824e'] as [string, string] }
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
      const draw = (work: Work) => {
        base(work, 0, 0, 286, 12)
        storey(work, 0, -12, 262, 56, 7, RED, 3)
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
      heap(x, 30, 810, ['wood', 'ore', 'wood', 'wood'], 1.1)
      heap(x, 930, 810, ['wine', 'tea', 'wine', 'gourd'], 1.1)
    }),
  /** Drawn by an ox-like patient horse: what a friend brings. */
  supplyCart: (w: number, h: number, { step = 0 }: { step?: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 250, w / 250)
      x.save()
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
        const a = (i / 6) * TAU + step * (TAU / 24)
        t.line(`M${cx} ${cy}L${cx + Math.cos(a) * (r - 4)} ${cy + Math.sin(a) * (r - 4)}`, '#d9a860', 4)
      }
      t.dot(cx, cy, 5, C.gold)
    }),
  /** An offering on its altar, from plain to rich. */
  offering: (w: number, h: number, { n }: { n: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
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
      const far = w / 2 - 6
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
        x.rotate((i / MANSIONS.length) * TAU)
        text(x, house, 0, -far + 22, { size: 25, font: 'Heavy', color: C.goldLight, align: 'center' })
        x.rotate(TAU / MANSIONS.length / 2)
        t.dot(0, -far + 22, 3.4, C.gold)
        x.restore()
      }
    }),
  /** A field of study: a star that shines once it has been lit. */
  study: (w: number, h: number, { n, lit: on = false }: { n: number; lit?: boolean }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const [c, r] = [w / 2, w * 0.37]
      if (on) glow(x, c, c, w / 2, '#ffd27a', 0.95, r * 0.7)
      t.cut(ring(c, c, r), on ? '#b5782a' : '#25354f', { rim: 2.4, cut: 0 })
      x.fillStyle = ramp(x, 0, c - r, 0, c + r, on ? ['#ffe9a8', '#e0a23c'] : ['#3a5070', '#1a2840'])
      x.fill(ring(c, c, r - 6))
      t.line(ring(c, c, r - 4), on ? '#fff6d0' : '#7f97b5', 2.4)
      x.globalAlpha = on ? 1 : 0.5
      emblem(x, STUDIES[(n - 1) % STUDIES.length]!, c, c, w * 0.6)
    }),
  /** A cave in the mountains behind sharpened stakes; laid out like the camp's ground. */
  banditLair: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = {
        ...MOOD.night,
        sky: ['#10191f', '#28403f', '#5f7a5c', '#b9a66a'],
        top: '#1c3330',
        body: '#38534a',
        foot: '#6a7a5a',
        mist: '#8c9a72',
        ground: ['#5a6048', '#20281f'] as [string, string],
      }
      x.scale(w / 960, h / 1700)
      x.fillStyle = ramp(x, 0, 0, 0, 1100, m.sky)
      x.fillRect(0, 0, 960, 1100)
      texture(x, 960, 1100, '#0d1418', { seed: 'lair', n: 512, cell: 128, octaves: 5, sx: 3, lo: 0.42, hi: 0.8, max: 0.7, scale: 1.8 })
      x.translate(0, 260)
      range(x, 'lair1', 960, 640, 420, m, { depth: 0.35, count: 5 })
      mist(x, 960, 640, 200, m.mist, 0.7, 'lair')
      crag(x, 'lair1', 40, 900, 480, 640, '#33433c')
      crag(x, 'lair2', 930, 900, 480, 700, '#2f3e38')
      crag(x, 'lair3', 480, 900, 760, 720, '#45564a')
      const t = tools(x)
      t.fill('M236 900C226 600 320 452 480 440C640 452 734 600 724 900Z', '#0a0f0e')
      glow(x, 480, 760, 320, '#e2562a', 0.55)
      for (const s of [-1, 1]) {
        x.save()
        x.translate(480 + s * 130, 396)
        x.scale(-s, 1)
        emblem(x, 'axe', 0, 0, 150)
        x.restore()
      }
      emblem(x, 'skull', 480, 366, 190)
      ground(x, 960, 860, 840, m, 'lair')
      for (const [from, to] of [
        [-10, 210],
        [750, 970],
      ] as const) {
        x.save()
        x.translate((from + to) / 2, 930)
        palisade({ x, t, lamp: () => {} }, -110, 110, 0, 150, 22)
        x.restore()
      }
      for (const [px, y, side] of [
        [206, 930, 1],
        [754, 930, -1],
      ] as const) {
        x.save()
        x.translate(px, y)
        t.line('M0 0L0-330', '#1c1410', 9)
        t.cut(`M0-320L${-side * 84}-312L${-side * 66}-270L${-side * 88}-206L0-216Z`, '#5a7a3e', { rim: 2.4, cut: 1.6 })
        text(x, '匪', -side * 38, -266, { size: 52, font: 'Brush', color: '#f3e6c0', align: 'center', stroke: '#16200f', width: 6 })
        x.restore()
      }
      pool(x, 480, 960, 430, 0.7, '#ff8a3c')
      x.fillStyle = ramp(x, 0, 1050, 0, 1600, [alpha('#0a100e', 0), alpha('#0a100e', 0.8)])
      x.fillRect(0, 1050, 960, 550)
    }),
  /** A keep of the war between two legions: blue is one's own, red the enemy's. */
  warKeep: (w: number, h: number, { own = false, broken = false }: { own?: boolean; broken?: boolean }) =>
    layer(w, h, (x) => {
      const s = w / 220
      const [color, deep] = own ? ['#2c6796', '#12293f'] : ['#a93224', '#3c120e']
      lit(x, w, h, false, [w / 2, h - 24 * s], (work) => keep(work, color, deep, broken), { scale: s })
    }),
  warPennon: (w: number, h: number, { color }: { color: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.line(`M8 6L8 ${h}`, '#2d1a12', 5)
      t.pom(8, 7, 6, C.gold)
      t.cut(`M9 14C24 8 36 22 ${w - 3} 14L${w - 12} 34L${w - 3} 54C36 60 24 46 9 54Z`, color, { rim: 1.8, cut: 1.2 })
    }),
  warTrail: (w: number, h: number, { flip = false }: { flip?: boolean }) =>
    layer(w, h, (x) => {
      if (flip) {
        x.translate(w, 0)
        x.scale(-1, 1)
      }
      trail(x, w, h)
    }),
  /** The land of the war from above. Its pieces join one beneath the other. */
  warLand: (w: number, h: number) =>
    layer(w, h, (x) => {
      const [r, m] = [rng('war'), { ...MOOD.dawn, mist: '#d8c48e' }]
      x.fillStyle = '#d9c58c'
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#7f9a62', { seed: 'war', n: 512, cell: 128, octaves: 5, lo: 0.42, hi: 0.75, max: 0.6, scale: h / 512 })
      texture(x, w, h, '#8a6a3c', { seed: 'war2', n: 512, cell: 64, octaves: 5, lo: 0.5, hi: 0.9, max: 0.35, scale: h / 512 })
      const things: [y: number, draw: () => void][] = []
      const put = (y: number, draw: () => void) => {
        for (const shift of [-h, 0, h])
          things.push([
            y + shift,
            () => {
              x.save()
              x.translate(0, shift)
              draw()
              x.restore()
            },
          ])
      }
      for (let i = 0; i < 13; i++) {
        const [cx, y, wide] = [(i % 2 ? w * 0.86 : w * 0.06) + r.range(-70, 70), (i * h) / 13, r.range(170, 260)]
        put(y, () => {
          x.save()
          x.translate(cx - wide / 2, 0)
          range(x, `war${i}`, wide, y, r.range(90, 150), m, { depth: 0.12, count: 2 })
          x.restore()
          x.save()
          x.translate(cx, y + 14)
          x.scale(1, 0.16)
          glow(x, 0, 0, wide * 0.8, '#cfc08a', 1, wide * 0.4)
          x.restore()
        })
      }
      for (let i = 0; i < 26; i++) {
        const side = r.range(0.02, 0.3)
        const [cx, y, s] = [w * (i % 2 ? side : 1 - side), r() * h, r.range(0.45, 0.7)]
        put(y, () => {
          x.globalAlpha = 0.7
          pine(x, cx, y, s, m)
          x.globalAlpha = 1
        })
      }
      for (const [, draw] of things.sort((a, b) => a[0] - b[0])) draw()
    }),
  /** Two legions face each other: the left one blue, the right one red. */
  versus: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      for (const s of [0, 1]) {
        x.save()
        if (s) {
          x.translate(w, 0)
          x.scale(-1, 1)
        }
        const side = P(`M-4-4L${w / 2 + 14}-4L${w / 2 - 14} ${h - 12}L40 ${h - 12}L20 ${h - 30}L-4 ${h - 30}Z`)
        x.fillStyle = ramp(x, 0, 0, 0, h, s ? ['#b03526', '#4c130e'] : ['#2f6da6', '#12293f'])
        x.fill(side)
        x.save()
        x.clip(side)
        for (let i = 0; i < 5; i++) t.curl(118 + i * 62, h * 0.72, 1.5, i % 2 ? 1 : -1, s ? '#8f2a1c' : '#2a5a88')
        x.restore()
        x.strokeStyle = C.gold
        x.lineWidth = 3
        x.stroke(side)
        x.restore()
      }
      const disk = ring(w / 2, h / 2 - 6, 46)
      t.cut(disk, '#2a120d', { rim: 3 })
      t.line(disk, C.gold, 3.4)
      emblem(x, 'duel', w / 2, h / 2 - 6, 84)
    }),
  /** Two generals who will meet soon; made for 700 by 400. */
  warEve: (w: number, h: number) =>
    layer(w, h, (x) => {
      const s = w / 700
      x.scale(s, s)
      glow(x, 350, 200, 200, '#ffb662', 0.9)
      for (const [px, y, side] of [
        [150, 150, 1],
        [230, 110, 1],
        [470, 110, -1],
        [550, 150, -1],
      ] as const) {
        const t = tools(x)
        t.line(`M${px} ${y - 90}L${px} 380`, '#2d1a12', 6)
        t.cut(
          `M${px} ${y - 84}L${px - side * 62} ${y - 78}L${px - side * 48} ${y - 52}L${px - side * 62} ${y - 24}L${px} ${y - 30}Z`,
          side > 0 ? '#2c6796' : '#a93224',
          { rim: 2, cut: 1.4 },
        )
      }
      for (const [who, px, flip] of [
        ['zhangliao', 208, 1],
        ['lvbu', 492, -1],
      ] as const) {
        x.save()
        x.translate(px, 386)
        x.scale(flip, 1)
        x.shadowColor = 'rgba(20,8,4,.7)'
        x.shadowBlur = 14
        drawPuppet(x, cutParts(hero(who), 1.24), ACTION.skill.pose(0.2))
        x.restore()
      }
    }),
  /** How hard a keep is to take, from bronze to gold. */
  warBanner: (w: number, h: number, { n }: { n: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const color = ['#3f7d5c', '#2c6796', '#a5281d'][n - 1]!
      t.line(`M6 8L${w - 6} 8`, '#3a2015', 8)
      for (const px of [7, w - 7]) t.dot(px, 8, 6, C.gold)
      t.cut(`M14 10L${w - 14} 10L${w - 14} ${h - 34}L${w / 2} ${h - 6}L14 ${h - 34}Z`, color, {
        rim: 2.2,
        cut: 1.6,
        motif: () => {
          t.line(`M26 20L${w - 26} 20L${w - 26} ${h - 40}L${w / 2} ${h - 17}L26 ${h - 40}Z`, C.gold, 2.4)
        },
      })
      for (let i = 0; i < n; i++) emblem(x, 'sword', w / 2 + (i - (n - 1) / 2) * 26, 54, 62)
    }),
  /** The moon between two old trees; made for 960 by 1700, the stage 120 and 210 within it. */
  wishGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = { ...MOOD.night, mist: '#5a7a9a', ground: ['#2b3a5a', '#131a30'] as [string, string] }
      x.scale(w / 960, h / 1700)
      x.fillStyle = ramp(x, 0, 0, 0, 900, ['#0b1026', '#1d2a54', '#4a5486', '#7d7aa0'])
      x.fillRect(0, 0, 960, 900)
      const r = rng('wishes')
      for (let i = 0; i < 130; i++) {
        x.fillStyle = alpha('#fff3d6', r.range(0.2, 0.9))
        x.fill(ring(r() * 960, r() * 620, r.range(0.8, 2.6)))
      }
      glow(x, 480, 470, 420, '#cfe0f4', 0.75, 150)
      x.fillStyle = '#f6ecd0'
      x.fill(ring(480, 470, 196))
      x.save()
      x.clip(ring(480, 470, 196))
      texture(x, 960, 900, '#b9a988', { seed: 'moon', cell: 128, octaves: 5, lo: 0.45, hi: 0.85, max: 0.3 })
      x.restore()
      range(x, 'wish1', 960, 800, 200, m, { depth: 0.3, count: 6, gap: [480, 200] })
      mist(x, 960, 790, 120, m.mist, 0.7, 'wish')
      ground(x, 960, 780, 920, m, 'wish')
      for (const left of [true, false]) bough(x, left)
      x.fillStyle = ramp(x, 0, 760, 0, 1700, [alpha('#0b0d1e', 0), alpha('#0b0d1e', 0.8)])
      x.fillRect(0, 760, 960, 940)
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
  /** By day, when friends fight each other for practice. */
  practiceFort: (w: number, h: number, { n }: { n: number }) =>
    layer(w, h, (x) => {
      const s = w / 260
      pool(x, w / 2, h - 18 * s, w * 0.52, 0.6, '#4a2a1a')
      x.drawImage(
        layer(w, h, (g) => lit(g, w, h, false, [w / 2, h - 20 * s], (work) => fort(work, n), { scale: s })),
        0,
        0,
      )
      x.translate(w / 2 - 4 * s, h - 12 * s)
      x.shadowColor = 'rgba(20,8,4,.7)'
      x.shadowBlur = 12 * s
      drawPuppet(x, cutParts(hero(FORTS[n]![1]), 0.84 * s), ACTION.idle.pose(0.1))
    }),
  /** Sand between stands of weapons; as large as the camp's ground. */
  drillGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const m = { ...MOOD.dawn, ground: ['#efd6a2', '#cf9f66'] as [string, string] }
      x.scale(w / 960, h / 1700)
      x.drawImage(SCENE.battlefield(960, 1700, { mood: 'dawn', seed: 'practice', horizon: 0.36 }), 0, 0)
      ground(x, 960, 600, 1100, m, 'practice')
      x.translate(120, 210)
      const work = { x, t: tools(x), lamp: () => {} }
      palisade(work, -130, 850, 560, 60, 13)
      for (const [rx, ry, color] of [
        [420, 150, alpha('#8a5a34', 0.5)],
        [410, 144, '#f4e2b6'],
        [330, 112, alpha('#b3402c', 0.55)],
        [322, 108, '#f4e2b6'],
      ] as const) {
        x.fillStyle = color
        x.fill(ring(360, 880, rx, ry))
      }
      for (const s of [-1, 1])
        for (const [i, of] of (['target', 'drum', 'shield'] as const).entries()) {
          const [px, y] = [360 + s * [300, 310, 296][i]!, [770, 900, 1024][i]!]
          pool(x, px, y + 34, 60, 0.5, '#4a2a1a')
          emblem(x, of, px, y, 96)
        }
      lampLight(x, 720, 1280, { cy: 0.5, edge: 0 })
    }),
  /** Soldiers at their drill: a row for each camp, eight steps each. */
  drill: (w: number, h: number) =>
    layer(w, h, (x) => {
      for (const [row, camp] of ['wei', 'shu', 'wu'].entries()) {
        const parts = cutParts(hero(`${camp}_spearman`), 0.4)
        for (let i = 0; i < 8; i++) {
          x.save()
          x.beginPath()
          x.rect(i * 150, row * 116, 150, 116)
          x.clip()
          x.translate(i * 150 + 52, row * 116 + 108)
          drawPuppet(x, parts, ACTION.thrust.pose(i / 8))
          x.restore()
        }
      }
    }),
  /** A building of the camp, its feet 16 above the lower edge. */
  campHouse: (w: number, h: number, { of }: { of: CampName }) =>
    layer(w, h, (x) => lit(x, w, h, true, [w / 2, h - 16 * (w / 300)], CAMP[of], { shade: DUSK, scale: w / 300 })),
  /** What the camp stands on: 120 wider than the stage at each side, 210 higher above and below. */
  campGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const r = rng('legion')
      x.scale(w / 960, h / 1700)
      const horizon = 560
      x.fillStyle = ramp(x, 0, 0, 0, horizon, EVENING.sky)
      x.fillRect(0, 0, 960, horizon)
      for (let i = 0; i < 90; i++) {
        x.fillStyle = alpha('#fff3d6', r.range(0.2, 0.9))
        x.beginPath()
        x.arc(r() * 960, r() ** 1.6 * 380, r.range(0.8, 2.4), 0, TAU)
        x.fill()
      }
      glow(x, 470, horizon - 60, 460, '#ffb066', 0.6)
      range(x, 'legion1', 960, horizon - 40, 230, EVENING, { depth: 0.5, count: 6 })
      mist(x, 960, horizon - 60, 120, EVENING.mist, 0.7, 'legion')
      range(x, 'legion2', 960, horizon + 10, 130, EVENING, { depth: 0.15, count: 5 })
      mist(x, 960, horizon, 70, EVENING.mist, 0.7, 'legion2')
      ground(x, 960, horizon - 20, 1720 - horizon, EVENING, 'legion')
      x.translate(120, 210)
      const worn = layer(960, 1700, (g) => {
        g.translate(120, 210)
        g.lineCap = 'round'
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
      x.drawImage(worn, -120, -210)
      x.globalAlpha = 1
      palisade({ x, t: tools(x), lamp: () => {} }, -130, 850, 372, 38, 11)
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
      for (const [, draw] of things.sort((a, b) => a[0] - b[0])) draw()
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
      x.translate(-120, -210)
      x.fillStyle = ramp(x, 0, 1150, 0, 1700, [alpha('#1a1226', 0), alpha('#1a1226', 0.75)])
      x.fillRect(0, 1150, 960, 550)
    }),
  /** Six flames follow each other on the same logs. */
  campFire: (w: number, h: number, { n = 1 }: { n?: number }) =>
    layer(w, h, (x) => {
      const [t, r] = [tools(x), rng(`fire${n}`)]
      x.translate(w / 2, h - 16)
      x.scale(w / 100, w / 100)
      glow(x, 0, -34, 50, '#ff9a3c', 0.7)
      for (const [color, k] of [
        ['#d8452a', 1],
        ['#f58a2e', 0.76],
        ['#ffd166', 0.5],
        ['#fff6d0', 0.26],
      ] as const)
        for (const [at, high] of [
          [-17, 44],
          [17, 48],
          [0, 78],
        ] as const) {
          const [up, lean] = [high * k * r.range(0.82, 1.12), r.range(-9, 9)]
          const wide = 17 * k
          t.fill(
            `M${at * k - wide} 0C${at * k - wide * 1.3} ${-up * 0.4} ${at * k + lean * 0.2} ${-up * 0.6} ${at * k + lean} ${-up}C${at * k + lean * 0.6 + 4} ${-up * 0.6} ${at * k + wide * 1.3} ${-up * 0.4} ${at * k + wide} 0Z`,
            color,
          )
        }
      for (const a of [-0.32, 0.34, 0.02]) {
        x.save()
        x.rotate(a)
        t.cut('M-36-4L36-4L36 7L-36 7Z', '#5a3320', { rim: 1.6, cut: 0 })
        t.dot(36, 1.5, 5, '#d99a58')
        x.restore()
      }
    }),
  campFolk: (w: number, h: number) => walkers(w, h, WALKERS.map(hero)),
  /** Sits on a log and looks to the right; `up`: raises the cup. */
  campFriend: (w: number, h: number, { n = 1, up = false }: { n?: number; up?: boolean }) =>
    layer(w, h, (x) => {
      const scale = h / 222
      x.translate(w * 0.42, h - 22 * scale)
      const t = tools(x)
      x.save()
      x.scale(scale, scale)
      t.cut('M-34-34L26-34L26-10L-34-10Z', '#6b3f28', { rim: 2, cut: 0 })
      t.dot(26, -22, 11, '#d09a60')
      x.restore()
      const pose = { ...SITTING, armF: up ? 96 : 34, foreF: up ? 46 : 70, head: up ? -8 : 2 }
      drawPuppet(x, cutParts({ ...hero(FRIENDS[n - 1]!), weapon: undefined, flags: false, cape: false }, scale), pose)
    }),
  /** A signboard on two cords, lettered by hand. */
  campSign: (w: number, h: number, { text: words }: { text: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.line(`M${w * 0.2} 0L${w * 0.2} 12M${w * 0.8} 0L${w * 0.8} 12`, '#d9b06a', 3)
      x.save()
      x.shadowColor = 'rgba(12,4,8,.7)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      x.fillStyle = ramp(x, 0, 8, 0, h, ['#6a2c1c', '#34130f'])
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
      t.dot(w / 2, 62, w * 0.32, alpha('#f7e3b4', 0.95))
      t.line(ring(w / 2, 62, w * 0.32), C.goldDark, 2.4)
      t.line(`M2 9L${w - 2} 9`, '#3a2015', 7)
      for (const px of [4, w - 4]) t.dot(px, 9, 5, C.gold)
    }),
  mast: (w: number, h: number) =>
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
      p.arc(w / 2, w / 2, w / 2 - 3, 0.62 * Math.PI, 0.38 * Math.PI)
      p.lineTo(w / 2, h - 3)
      p.closePath()
      x.stroke(p)
      x.fill(p)
      emblem(x, of, w / 2, w / 2, w * 0.74)
    }),
  /** The hall from within: friends at one table, made for 960 by 560. */
  banquet: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 960, h / 560)
      const t = tools(x)
      x.fillStyle = ramp(x, 0, 0, 0, 560, ['#1d0b0e', '#4a1f18', '#6e3420'])
      x.fillRect(0, 0, 960, 560)
      glow(x, 480, 250, 420, '#ffb862', 0.75)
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
        x.translate(px, 526 + (i % 3) * 5)
        if (flip) x.scale(-1, 1)
        drawPuppet(x, cutParts({ ...hero(who), weapon: undefined, flags: false, cape: false }, 1.08), pose)
        x.restore()
      }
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
      x.fillStyle = ramp(x, 0, 0, 960, 0, [
        alpha('#12060a', 0.6),
        [0.2, alpha('#12060a', 0)],
        [0.8, alpha('#12060a', 0)],
        alpha('#12060a', 0.6),
      ] as never)
      x.fillRect(0, 0, 960, 560)
    }),
  /** A member's office, on a ribbon that ends in a swallow's tail. */
  office: (w: number, h: number, { text: words, color }: { text: string; color: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.cut(`M2 2L${w - 2} 2L${w - 12} ${h / 2}L${w - 2} ${h - 2}L2 ${h - 2}Z`, color, { rim: 1.6, cut: 1.2 })
      text(x, words, w / 2 - 4, h / 2, { size: h * 0.62, font: 'Heavy', color: '#fff1cf', align: 'center' })
    }),
  /** The way to one of the legion's fights, made for 690 by 300. */
  eventView: (w: number, h: number, { of }: { of: 'bandits' | 'practice' | 'war' }) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        x.scale(w / 690, w / 690)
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
          x.drawImage(LEGION.banditLair(672, 1190), 9, -560)
          figure('dongzhuo', 500, 1.16, -1)
        }
        if (of === 'practice') {
          x.drawImage(LEGION.drillGround(960, 1700), -135, -640)
          x.drawImage(LEGION.practiceFort(220, 300, { n: 2 }), 400, -24)
          for (const [i, id] of ['wei_spearman', 'shu_spearman', 'wu_spearman'].entries())
            figure(id, 330 + i * 70 - (i % 2) * 10, 0.62, 1, 'thrust', 0.55)
        }
        if (of === 'war') {
          x.drawImage(LEGION.warLand(960, 1280), -120, -300)
          x.drawImage(LEGION.warKeep(240, 175, { own: true }), 250, 40)
          x.drawImage(LEGION.warKeep(240, 175, {}), 450, 20)
          figure('zhangliao', 390, 1, 1, 'skill')
          figure('lvbu', 570, 1, -1, 'skill')
        }
        x.fillStyle = ramp(x, 0, 0, 380, 0, [alpha('#1a0b0a', 0.82), alpha('#1a0b0a', 0)])
        x.fillRect(0, 0, 380, 320)
      }),
    ),
  /** Friends who look for more friends, before their camp's gate; made for 960 by 420. */
  recruiting: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 960, w / 960)
      x.drawImage(LEGION.campGround(960, 1700), 0, -330)
      x.drawImage(LEGION.campHouse(470, 360, { of: 'gate' }), 245, 0)
      pool(x, 480, 380, 420, 0.7)
      const t = tools(x)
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
        drawPuppet(x, cutParts({ ...hero(id), weapon: undefined, flags: false, cape: false }, 0.82), {
          ...ACTION.idle.pose(0),
          armF: up,
          foreF: 46,
        })
        x.restore()
      }
    }),
}
