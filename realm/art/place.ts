// Landscapes with a subject: a place, an hour or season, and what it is about in the light.
import { type EmblemName, emblem } from './emblem'
import { cavern } from './ground'
import { hero } from './heroes'
import { alpha, C, dark, glow, layer, light, mix, P, Path2D, type Pen, type Random, ramp, rng, TAU, texture, tools } from './kit'
import { stand } from './portrait'
import { birds, cloud, ground, lampLight, MOOD, type Mood, type MoodName, mist, pine, range, rimmed, type Scene, sky } from './scene'
import { type BuildingName, building } from './town'

/** What stands there: how far from the middle, how far in front of the horizon, and how large. Four units reach to the edge of a phone. */
type Stands<Name> = readonly (readonly [what: Name, x: number, y: number, size: number])[]
/**
 * All is optional: `paint` takes a field for a missing land and empty lists for missing halls and
 * things, so `valley` can be an empty entry.
 */
interface Spot {
  land?: 'field' | 'water' | 'road' | 'room' | 'library' | 'cave'
  /** On which its things lie. */
  on?: keyof typeof FURNITURE
  /**
   * Drawn before the things, so a hall never covers one, whatever their y. Within a list the later
   * entry covers the earlier.
   */
  halls?: Stands<BuildingName>
  things?: Stands<EmblemName>
}
/** A new place is one line: where it lies, its buildings, and its things from back to front. */
export const SPOTS = {
  valley: {},
  river: {
    land: 'water',
    things: [
      ['lotus', -2.6, 1.6, 1.5],
      ['lotus', 2.9, 2, 1.8],
    ],
  },
  road: {
    land: 'road',
    halls: [['gate', 0, 0.1, 2.4]],
    things: [
      ['banner', -3.4, 1.2, 2.2],
      ['horse', 2.8, 1.4, 2.2],
    ],
  },
  camp: {
    things: [
      ['tent', -3.6, 0.2, 2.6],
      ['tent', 3.6, 0.2, 2.6],
      ['tent', 0, 0, 3.4],
      ['banner', -2, 0.8, 2.6],
      ['banner', 2, 0.8, 2.6],
      ['drum', -3.2, 1.6, 1.6],
      ['flame', 3, 1.6, 1.5],
    ],
  },
  gate: {
    land: 'road',
    halls: [['gate', 0, 0.4, 4.2]],
    things: [
      ['drum', -3.6, 1.4, 1.6],
      ['drum', 3.6, 1.4, 1.6],
    ],
  },
  arena: {
    halls: [['arena', 0, 0.8, 4.2]],
    things: [
      ['banner', -4, 0.8, 2.6],
      ['banner', 4, 0.8, 2.6],
    ],
  },
  market: {
    halls: [
      ['tavern', -3.4, 0.3, 3],
      ['wander', 3.4, 0.5, 2.8],
      ['shop', 0, 0.8, 3.6],
    ],
  },
  tavern: {
    halls: [['tavern', 0, 0.5, 4.2]],
    things: [
      ['wine', -3.2, 1.3, 1.7],
      ['lantern', 3.2, 0, 2],
    ],
  },
  palace: {
    land: 'road',
    halls: [
      ['mansion', -3.8, 0, 2.4],
      ['mansion', 3.8, 0, 2.4],
      ['terrace', 0, 0.5, 4.4],
    ],
  },
  mansion: { halls: [['mansion', 0, 0.5, 4.2]] },
  pagoda: {
    halls: [['tower', 0, 0.4, 4.6]],
    things: [
      ['lotus', -3.4, 1.4, 1.6],
      ['lotus', 3.4, 1.4, 1.6],
    ],
  },
  workshop: {
    halls: [['forge', 0, 0.6, 4.2]],
    things: [
      ['anvil', -3.6, 1.4, 1.7],
      ['ore', 3.6, 1.4, 1.6],
    ],
  },
  stable: { halls: [['stable', -1.2, 0.4, 3.8]], things: [['hay', 3, 1, 1.8]] },
  vault: {
    land: 'cave',
    things: [
      ['bronzeChest', -3, 0.4, 2],
      ['bronzeChest', 3, 0.4, 2],
      ['ingot', -1.9, 1.3, 1.4],
      ['coins', 2, 1.4, 1.5],
      ['royalChest', 0, 0.9, 3.4],
    ],
  },
  study: {
    land: 'library',
    on: 'table',
    things: [
      ['slips', -2.7, 0.2, 1.9],
      ['scroll', 2.9, 0.2, 1.9],
      ['brush', 1.6, 0.2, 1.3],
      ['annals', 0, 0.2, 2.6],
    ],
  },
  shrine: {
    land: 'room',
    things: [
      ['lantern', -3, -0.8, 1.8],
      ['lantern', 3, -0.8, 1.8],
      ['censer', 0, 0.9, 2.6],
    ],
  },
  armoury: {
    land: 'room',
    on: 'rack',
    things: [
      ['halberd', -2.7, 0, 2.8],
      ['spear', 2.7, 0, 2.8],
      ['shield', -1.8, 0.6, 2],
      ['arrows', 1.9, 0.6, 2],
      ['armour', 0, 0.6, 3],
    ],
  },
  /** Empty, for pictures on which the screen itself puts things. */
  chamber: { land: 'room' },
  grotto: {
    land: 'cave',
    things: [
      ['coins', -3, 1.7, 1.4],
      ['ingot', 3, 1.8, 1.4],
    ],
  },
  hall: {
    land: 'room',
    things: [
      ['plaque', 0, -2.6, 1.8],
      ['drum', -3.2, 0.8, 1.8],
      ['gong', 3.2, 0.8, 1.8],
    ],
  },
  feast: {
    land: 'room',
    on: 'table',
    things: [
      ['lantern', -3, -1.6, 1.8],
      ['lantern', 3, -1.6, 1.8],
      ['cups', -2.6, 0.2, 1.7],
      ['wine', 2.6, 0.2, 1.9],
      ['goblet', 0, 0.2, 2.2],
    ],
  },
} satisfies Record<string, Spot>
/**
 * The entries are checked with `satisfies`, which keeps their own keys as the type; a name in
 * WORDS or OPEN without an entry above doesn't compile.
 */
export type PlaceName = keyof typeof SPOTS
/** What the name of a screen says of its place. */
const WORDS: readonly (readonly [words: string, of: PlaceName])[] = [
  ['宝藏宝箱福利财礼奖充值', 'vault'],
  ['商店兑换集市', 'market'],
  ['炉匠锻熔', 'workshop'],
  ['志册攻略列传史书谋', 'study'],
  ['背包装备军械', 'armoury'],
  ['征途路程', 'road'],
  ['招募点将名将武将转换', 'hall'],
  ['宴酒聊友会', 'feast'],
  ['魂神兽灵', 'shrine'],
  ['塔楼', 'pagoda'],
  ['马骑', 'stable'],
  ['竞技擂台', 'arena'],
  ['军团试炼战', 'camp'],
  ['任务官府俸', 'mansion'],
]
/**
 * One shared sign is enough, and the first row that has one wins: 竞技商店 gives the market, whose row
 * stands before the arena's. Signs up to U+2E80, such as Latin letters and digits, are passed
 * over. Without a match the result is undefined and `paint` goes on to chance.
 */
const placeOf = (name: string) => WORDS.find(([words]) => [...name].some((sign) => sign > '\u2e80' && words.includes(sign)))?.[1]
/**
 * What chance may choose when neither `of` nor the seed names a place. All of these lie under the
 * sky; a room or cave has to be asked for.
 */
const OPEN: PlaceName[] = ['valley', 'road', 'camp', 'gate', 'market', 'palace', 'mansion', 'pagoda', 'river', 'tavern']

/**
 * Seed, mood and horizon come with Scene; `paint` has a default for whichever is left out, so an
 * empty object is a valid place.
 */
export interface Place extends Scene {
  /** Without one the words of the seed choose, or chance. */
  of?: PlaceName
  /** What all is about: it stands in the light, in front of everything. */
  thing?: EmblemName
  /**
   * Drawn after `thing`, and so in front of it when both are given.
   */
  hero?: string
  /** How large all stands there. */
  size?: number
}

/**
 * A mood without a row grows pines and drops no leaves. Adding a row changes both the trees and
 * the weather.
 */
const LEAVES: Partial<Record<MoodName, readonly string[]>> = {
  spring: ['#f6c9bf', '#efa59e', '#fbe3d8', '#e58f86'],
  summer: ['#4f9a5a', '#6fae5c', '#357a52', '#8fbf6a'],
  autumn: ['#c8402a', '#e0762c', '#e8a33c', '#a93222'],
}
/** A crown of leaves or blossom; where nothing of the kind grows, a pine. */
const tree = (x: Pen, cx: number, foot: number, s: number, mood: MoodName, r: Random) => {
  const leaves = LEAVES[mood]
  // This way out takes nothing from `r`, while a crown takes hundreds of draws. With the same
  // seed, then, birds and clouds may lie elsewhere in another mood.
  if (!leaves) return pine(x, cx, foot, s, MOOD[mood])
  const t = tools(x)
  x.save()
  x.translate(cx, foot)
  // From here on the tree has its own measures: foot at 0, middle of the crown 92 above it. The
  // scale also widens the strokes and dots.
  x.scale(s, s)
  t.line('M0 0C-6-26 10-40 2-66M3-40C20-48 30-54 42-72M0-50C-16-56-26-66-36-82M2-66C0-80 6-92 4-104', '#3d2219', 6)
  for (let i = 0; i < 150; i++) {
    const [a, k] = [r() * TAU, Math.sqrt(r())]
    const [px, py] = [3 + Math.cos(a) * 62 * k, -92 + Math.sin(a) * 36 * k]
    // Darker towards the bottom, so the crown looks round. At its top, -128, the shade lies
    // between 0 and 0.25; at its bottom, -56, between 0.3 and 0.55.
    t.dot(px, py, r.range(5, 9), dark(r.pick(leaves), 0.25 + (0.3 * (py + 128)) / 72 - 0.25 * r()))
  }
  // Small leaves in their plain colours, a little higher than the dark mass. They must come second
  // to look lit from above.
  for (let i = 0; i < 70; i++) {
    const [a, k] = [r() * TAU, Math.sqrt(r())]
    t.dot(Math.cos(a) * 58 * k, -98 + Math.sin(a) * 30 * k, r.range(3, 5.5), r.pick(leaves))
  }
  x.restore()
}
/** What the season lets fall, the larger the nearer. */
const weather = (x: Pen, w: number, h: number, mood: MoodName, s: number) => {
  // Seeded by the mood alone: two places of equal size and mood get the same fall, whatever their
  // own seed.
  const r = rng(`weather${mood}`)
  // Summer has leaves for its trees but lets none fall.
  const leaves = mood === 'summer' ? undefined : LEAVES[mood]
  // Larger flakes, fewer of them. At 1080 by 1920 a scale of 1 gives 230 and a scale of 2 gives
  // 58; the floor of 0.4 stops small pictures from filling up, at 576 for a scale of 0.5.
  const count = Math.round((w * h) / (9000 * Math.max(0.4, s * s)))
  for (let i = 0; i < count; i++) {
    const [px, py, k] = [r() * w, r() * h, r.range(0.6, 1.5) * s]
    if (leaves) {
      x.fillStyle = alpha(r.pick(leaves), r.range(0.6, 0.95))
      x.beginPath()
      x.ellipse(px, py, 6 * k, 3.4 * k, r() * TAU, 0, TAU)
      x.fill()
    } else if (mood === 'snow') glow(x, px, py, 7 * k, '#ffffff', 0.9)
    else if (mood === 'storm') {
      x.strokeStyle = alpha('#e6ead8', 0.34)
      x.lineWidth = 1.6 * k
      x.beginPath()
      x.moveTo(px, py)
      x.lineTo(px - 10 * k, py + 40 * k)
      x.stroke()
    } else if (mood === 'night' && i % 3 === 0) glow(x, px, py, 9 * k, '#ffe6a0', 0.75)
  }
}

/**
 * Here `h` is the lower edge of the picture, not the height of the water.
 */
const water = (x: Pen, w: number, y: number, h: number, m: Mood, r: Random, s: number) => {
  const [near, far] = [mix(m.top, m.body, 0.45), mix(m.body, m.mist, 0.55)]
  // Clear at the very top and full a tenth of the way down, so the far shore has no hard edge.
  x.fillStyle = ramp(x, 0, y, 0, h, [
    [0, alpha(far, 0)],
    [0.1, far],
    [1, near],
  ])
  x.fillRect(0, y, w, h - y)
  for (let i = 0; i < 90; i++) {
    // The power crowds the waves towards the horizon, and the same number makes them longer and
    // thicker as they come nearer. A draw of 0.5 becomes 0.41: 45 percent of the way down and
    // about 48 long at scale 1.
    const k = r() ** 1.3
    const [px, py, l] = [r() * w, y + (h - y) * (0.08 + 0.92 * k), (16 + 80 * k) * s]
    x.strokeStyle = alpha(light(m.mist, 0.3), 0.5)
    x.lineWidth = (0.8 + 1.8 * k) * s
    x.stroke(P(`M${px - l / 2} ${py}Q${px} ${py - 4 * s} ${px + l / 2} ${py}`))
  }
}
/** A road that comes from the horizon and is lost in the grass. */
const road = (x: Pen, w: number, y: number, h: number, m: Mood) => {
  // On a high canvas the road ends before the lower edge: with the horizon at 360 of 1000 it is
  // gone at 684. The last colour is clear, so it has no visible end.
  const foot = Math.min(h, y * 1.9)
  const [a, b] = [w * 0.03, w * 0.16]
  x.fillStyle = ramp(x, 0, y, 0, foot, [
    [0, alpha(light(m.ground[0], 0.5), 0.95)],
    [0.5, alpha(light(m.ground[0], 0.45), 0.8)],
    [1, alpha(m.ground[0], 0)],
  ])
  x.fill(
    P(
      `M${w / 2 - a} ${y}C${w / 2 - a * 1.2} ${y + (foot - y) * 0.4} ${w / 2 - b} ${y + (foot - y) * 0.6} ${w / 2 - b * 1.5} ${foot}L${w / 2 + b * 1.3} ${foot}C${w / 2 + b * 0.9} ${y + (foot - y) * 0.6} ${w / 2 + a * 1.3} ${y + (foot - y) * 0.4} ${w / 2 + a} ${y}Z`,
    ),
  )
}
/** Scrolls and books, shelf above shelf. */
const shelf = (x: Pen, cx: number, top: number, half: number, high: number, r: Random) => {
  const t = tools(x)
  x.fillStyle = '#2b140d'
  x.fillRect(cx - half, top, 2 * half, high)
  const rows = 5
  for (let row = 0; row < rows; row++) {
    // Where the books of this row stand, 5 above the division, which leaves room for the board.
    const foot = top + ((row + 1) * high) / rows - 5
    // A number here, not the `room` below: the clear height of one row. A row of 100 leaves 88,
    // and its books are 55 to 84 high.
    const room = high / rows - 12
    // Has no step of its own; the book's width, added at the end, moves it on. That width is a
    // share of `half`, so `half` must be above zero or the loop never ends.
    for (let px = cx - half + 6; px < cx + half - 10; ) {
      const wide = r.range(0.09, 0.17) * half
      const tall = room * r.range(0.62, 0.96)
      const color = r.pick(['#a8412c', '#2f6a76', '#c9a15a', '#5c7a4a', '#8a5a34', '#e0cda0'])
      x.fillStyle = ramp(x, px, 0, px + wide, 0, [dark(color, 0.25), light(color, 0.15), dark(color, 0.35)])
      x.fillRect(px, foot - tall, wide - 2, tall)
      x.fillStyle = alpha(C.gold, 0.8)
      x.fillRect(px, foot - tall * 0.8, wide - 2, 3)
      px += wide
    }
    t.line(`M${cx - half} ${foot + 3}L${cx + half} ${foot + 3}`, '#8a4a28', 6)
  }
  x.strokeStyle = '#6a3420'
  x.lineWidth = 8
  x.strokeRect(cx - half, top, 2 * half, high)
}
/** Behind a roof: pillars, boards, and lattice that the light shines through, or else shelves. */
const room = (x: Pen, w: number, y: number, h: number, m: Mood, seed: string, shelves: boolean) => {
  // Half the hour's sky and half lamp, so the mood still tints windows, wall and floor although no
  // sky is drawn. It needs a mood with at least three sky colours.
  const lamp = mix(m.sky[2]!, C.lamp, 0.5)
  x.fillStyle = ramp(x, 0, 0, 0, y, [dark('#5a2a1a', 0.55), '#5a2a1a'])
  x.fillRect(0, 0, w, y + 2)
  texture(x, w, y, '#170b0a', { seed, cell: 64, octaves: 5, lo: 0.4, hi: 0.85, max: 0.5, n: 512 })
  glow(x, w / 2, y * 0.86, y * 1.15, lamp, 0.95)
  const [t, r] = [tools(x), rng(`shelf${seed}`)]
  for (const side of [-1, 1])
    for (const at of [0.16, 0.34]) {
      // Two openings on either side, covering 0.09 to 0.23 and 0.27 to 0.41 of the width from the
      // middle. The pillars at 0.25 and 0.455 stand beside them, and the centre stays free for the
      // subject. Change one set of shares and the other must follow.
      const [cx, a, b] = [w / 2 + side * w * at, w * 0.07, y * 0.16]
      if (shelves) {
        // Starts at 0.16 of the wall and is 0.84 high, so it stands on the floor. All four draw
        // from one `r` in turn and so hold different books.
        shelf(x, cx, b, a, y * 0.84, r)
        continue
      }
      x.fillStyle = ramp(x, 0, b, 0, y * 0.82, [light(lamp, 0.4), lamp])
      x.fillRect(cx - a, b, 2 * a, y * 0.66)
      // Four steps of half `a` span the window's full width, and below, five steps of 0.132 its
      // height of 0.66.
      for (let i = 0; i <= 4; i++) t.line(`M${cx - a + (i * a) / 2} ${b}L${cx - a + (i * a) / 2} ${y * 0.82}`, '#4b2418', 4)
      for (let i = 0; i <= 5; i++) t.line(`M${cx - a} ${b + i * y * 0.132}L${cx + a} ${b + i * y * 0.132}`, '#4b2418', 4)
    }
  x.fillStyle = ramp(x, 0, y, 0, h, ['#8a4a2c', '#3f1c14'])
  x.fillRect(0, y, w, h - y)
  // Boards run towards the viewer: 0.07 of the width apart at the wall, 0.15 at the lower edge.
  // The outermost end beyond the picture, which leaves no bare corner.
  for (let i = -9; i <= 9; i++) t.line(`M${w / 2 + i * w * 0.07} ${y}L${w / 2 + i * w * 0.15} ${h}`, alpha('#1c0d0a', 0.55), 2)
  glow(x, w / 2, y, y * 0.9, lamp, 0.5)
  for (const side of [-1, 1])
    for (const at of [0.25, 0.455]) {
      const [cx, a] = [w / 2 + side * w * at, w * 0.018]
      x.fillStyle = ramp(x, cx - a, 0, cx + a, 0, ['#5c120e', '#c23a2a', '#7d1f18', '#3a0c0a'])
      x.fillRect(cx - a, 0, 2 * a, y * 1.06)
      x.fillStyle = C.gold
      x.fillRect(cx - a * 1.2, y * 1.03, a * 2.4, y * 0.045)
    }
}
/** Coins in a heap, and a few gems among them. */
const hoard = (x: Pen, cx: number, foot: number, half: number, high: number, seed: string) => {
  // Its own seed, so a heap looks the same whatever was drawn before it; `cave` puts side and
  // distance into the seed to make its four heaps differ.
  const [t, r] = [tools(x), rng(seed)]
  const heap = P(
    `M${cx - half} ${foot}C${cx - half * 0.62} ${foot - high * 0.3} ${cx - half * 0.5} ${foot - high} ${cx - half * 0.06} ${foot - high}C${cx + half * 0.46} ${foot - high} ${cx + half * 0.6} ${foot - high * 0.4} ${cx + half} ${foot}Q${cx} ${foot + high * 0.16} ${cx - half} ${foot}Z`,
  )
  glow(x, cx, foot - high * 0.5, half * 1.3, '#ffca5a', 0.6)
  x.fillStyle = ramp(x, 0, foot - high, 0, foot, ['#ffe08a', '#d99a34', '#7a4616'])
  x.fill(heap)
  x.save()
  // The coins are strewn over the whole width at every height, even where the heap is narrow; this
  // cuts them to its outline.
  x.clip(heap)
  const size = half * 0.075
  for (let i = 0; i < 260; i++) {
    // Climbs from 0 to nearly 1, laying coins from the top down, so that lower and nearer ones
    // overlap those behind. Coin 130 lies at half the height.
    const k = i / 260
    const [px, py] = [cx + r.range(-1, 1) * half, foot - high * (1 - k) + r.range(-4, 4)]
    const coin = new Path2D()
    coin.ellipse(px, py, size, size * r.range(0.4, 0.8), r.range(-0.5, 0.5), 0, TAU)
    x.fillStyle = r.pick(['#ffd977', '#f0b848', '#d9942c', '#ffe9a8'])
    x.fill(coin)
    x.strokeStyle = alpha('#5a300c', 0.75)
    x.lineWidth = 1.6
    x.stroke(coin)
  }
  for (let i = 0; i < 7; i++) {
    const [px, py, a] = [cx + r.range(-0.6, 0.6) * half, foot - high * r.range(0.1, 0.5), size * 1.1]
    t.cut(
      P(`M${px} ${py - a}L${px + a} ${py - a * 0.2}L${px} ${py + a}L${px - a} ${py - a * 0.2}Z`),
      r.pick(['#c23a5a', '#3f8fc0', '#4ca07a']),
      { rim: 1.2, cut: 0.8 },
    )
  }
  // The clip must be gone before the outline is drawn, or the outer half of the stroke would be
  // lost.
  x.restore()
  x.strokeStyle = alpha('#3a1c08', 0.8)
  x.lineWidth = 2.4
  x.stroke(heap)
}
/** Rock around a glow, with gold at its foot. */
const cave = (x: Pen, w: number, y: number, h: number, seed: string) => {
  x.fillStyle = ramp(x, 0, 0, 0, y * 1.2, ['#1c0f12', '#4a2a22', '#8a5426'])
  x.fillRect(0, 0, w, h)
  texture(x, w, y * 1.2, '#170b0a', { seed, cell: 64, octaves: 5, lo: 0.4, hi: 0.85, max: 0.5, n: 512 })
  glow(x, w / 2, y * 0.8, y * 1.1, '#ffc65a', 0.95)
  cavern(x, w, y, ['#6a4434', '#45292a', '#22141a'], '#ffd08a', seed)
  // The ground fades in over its first 8 percent, so the rock passes into it without a line.
  x.fillStyle = ramp(x, 0, y, 0, h, [
    [0, 'rgba(160,110,56,0)'],
    [0.08, '#a06e38'],
    [1, '#2a1812'],
  ])
  x.fillRect(0, y, w, h - y)
  // On each side the far heap comes first, since the near one is larger, lies lower and partly
  // covers it.
  for (const side of [-1, 1]) {
    hoard(x, w / 2 + side * w * 0.26, y * 1.14, w * 0.13, y * 0.27, `far${seed}${side}`)
    hoard(x, w / 2 + side * w * 0.38, y * 1.42, w * 0.17, y * 0.42, `near${seed}${side}`)
  }
}
/** What carries the things of a room: a table with a runner, or a stand for arms. */
const FURNITURE = {
  // Measured in units from the horizon and built from back to front: legs, front board, top,
  // runner. The top lies between 0.1 and 0.56 below the horizon, which is why things on a table
  // have a y of 0.2.
  table(x: Pen, cx: number, y: number, u: number) {
    const t = tools(x)
    for (const side of [-1, 1])
      t.cut(
        P(
          `M${cx + side * 3.9 * u} ${y + 0.6 * u}L${cx + side * 3.5 * u} ${y + 0.6 * u}L${cx + side * 3.62 * u} ${y + 1.8 * u}L${cx + side * 4.1 * u} ${y + 1.8 * u}Z`,
        ),
        '#5a2a1a',
        { rim: 2 },
      )
    t.cut(
      P(
        `M${cx - 4 * u} ${y + 0.5 * u}L${cx + 4 * u} ${y + 0.5 * u}L${cx + 3.8 * u} ${y + u}Q${cx} ${y + 0.7 * u} ${cx - 3.8 * u} ${y + u}Z`,
      ),
      '#7a3a22',
      { rim: 2 },
    )
    // Wider than the board beneath it and drawn later, so it hides the upper ends of the legs.
    t.cut(
      P(`M${cx - 3.9 * u} ${y + 0.1 * u}L${cx + 3.9 * u} ${y + 0.1 * u}L${cx + 4.2 * u} ${y + 0.56 * u}L${cx - 4.2 * u} ${y + 0.56 * u}Z`),
      '#a85a34',
      { rim: 2.4 },
    )
    t.cut(
      P(
        `M${cx - 1.3 * u} ${y + 0.1 * u}L${cx + 1.3 * u} ${y + 0.1 * u}L${cx + 1.4 * u} ${y + 1.4 * u}L${cx} ${y + 1.7 * u}L${cx - 1.4 * u} ${y + 1.4 * u}Z`,
      ),
      '#a3281c',
      { rim: 2, cut: 2 },
    )
  },
  // Posts and feet, then two bars across them at 2.1 and 0.2 units above the horizon, then a stand
  // in the middle. The arms are drawn afterwards and lean in front of it all.
  rack(x: Pen, cx: number, y: number, u: number) {
    const t = tools(x)
    for (const side of [-1, 1]) {
      t.cut(
        P(
          `M${cx + side * 3.5 * u} ${y - 2.6 * u}L${cx + side * 3.3 * u} ${y - 2.6 * u}L${cx + side * 3.3 * u} ${y + 0.8 * u}L${cx + side * 3.5 * u} ${y + 0.8 * u}Z`,
        ),
        '#7a3a22',
        { rim: 2 },
      )
      t.cut(
        P(
          `M${cx + side * 3.9 * u} ${y + u}L${cx + side * 2.9 * u} ${y + u}L${cx + side * 3.1 * u} ${y + 0.7 * u}L${cx + side * 3.7 * u} ${y + 0.7 * u}Z`,
        ),
        '#5a2a1a',
        { rim: 2 },
      )
    }
    for (const up of [2.1, 0.2])
      t.cut(
        P(
          `M${cx - 3.8 * u} ${y - up * u}L${cx + 3.8 * u} ${y - up * u}L${cx + 3.8 * u} ${y - (up - 0.22) * u}L${cx - 3.8 * u} ${y - (up - 0.22) * u}Z`,
        ),
        '#a85a34',
        { rim: 2 },
      )
    t.cut(
      P(
        `M${cx - 0.12 * u} ${y - 1.6 * u}L${cx + 0.12 * u} ${y - 1.6 * u}L${cx + 0.12 * u} ${y + 1.2 * u}L${cx + 0.9 * u} ${y + 1.45 * u}L${cx - 0.9 * u} ${y + 1.45 * u}L${cx - 0.12 * u} ${y + 1.2 * u}Z`,
      ),
      '#7a3a22',
      { rim: 2 },
    )
  },
}
/** Rays and a round of stone for what all is about. */
const shine = (x: Pen, cx: number, cy: number, size: number) => {
  glow(x, cx, cy, size * 1.15, C.lamp, 0.95)
  // A fixed seed: the rays are the same in every picture, only larger or smaller.
  const r = rng('shine')
  for (let i = 0; i < 18; i++) {
    // A ray about every 20 degrees, moved by up to 0.1 radian so the round isn't stiff. `wide` is
    // half its angle, as it is taken off on one side and added on the other.
    const [a, wide, far] = [(i / 18) * TAU + r.range(-0.1, 0.1), r.range(0.03, 0.08), size * r.range(0.8, 1.1)]
    x.fillStyle = alpha('#fff3c8', 0.3)
    x.fill(
      P(
        `M${cx} ${cy}L${cx + Math.cos(a - wide) * far} ${cy + Math.sin(a - wide) * far}L${cx + Math.cos(a + wide) * far} ${cy + Math.sin(a + wide) * far}Z`,
      ),
    )
  }
}

/**
 * Settles place, mood and measures first, then paints from back to front: ground, halls, furniture
 * or shadows, things, subject, weather, light. All chance comes from the seed, but in order:
 * giving `of` or `mood` saves a draw and so shifts the sun, the trees and whatever else draws
 * after it.
 */
const paint = (w: number, h: number, { seed = 'place', mood, of, thing, hero: who, horizon = 0.36, size: scale = 1 }: Place) => {
  const r = rng(`place${seed}`)
  const at: PlaceName = of ?? placeOf(`${seed}`) ?? r.pick(OPEN)
  const { land = 'field', on, halls = [], things = [] } = SPOTS[at] as Spot
  // Chance knows five moods; night, snow and storm come only when asked for.
  const now: MoodName = mood ?? r.pick(['dawn', 'spring', 'summer', 'autumn', 'dusk'] as const)
  const m = MOOD[now]
  const y = h * horizon
  // The measure of all that stands here, from the tighter of height above the horizon and width.
  // At 1080 by 1920 it is 108, a tenth of the width; at 1920 by 1080 it is 88, from the horizon at
  // 389.
  const unit = Math.min(y / 4.4, w / 10) * scale
  // Sideways distance has its own measure: 108 in the high picture, 133 in the wide one, where
  // things spread further without growing. Capped at a tenth of the width, an x of 4 stays within
  // 0.4 of it from the middle, even with a large `size`.
  const across = Math.min(w / 10, unit * 1.5) // phones cut the sides of a whole screen's ground
  const s = unit / 100
  return layer(w, h, (x) => {
    const isInside = land === 'room' || land === 'library' || land === 'cave'
    if (land === 'cave') cave(x, w, y, h, `${seed}`)
    else if (isInside) room(x, w, y, h, m, `${seed}`, land === 'library')
    else {
      // The sun stands left or right, never in the middle, where the subject goes.
      sky(x, w, y * 1.3, m, { sun: [r.pick([0.24, 0.76]), 0.3, Math.min(60, 20 + s * 20)], seed: `${seed}` })
      range(x, `${seed}1`, w, y * 0.96, y * 0.62, m, { depth: 0.62, count: 5 })
      mist(x, w, y * 0.86, y * 0.4, m.mist, 0.75, `${seed}`)
      range(x, `${seed}2`, w, y * 1.05, y * 0.42, m, { depth: 0.2, count: 4, gap: [w / 2, w * 0.24] })
      mist(x, w, y * 1.04, y * 0.3, m.mist, 0.9, `${seed}b`)
      // Both begin a little above the horizon, over the feet of the hills. They are measured
      // differently: `water` is given the lower edge, `ground` a height.
      if (land === 'water') water(x, w, y * 0.94, h, m, r, Math.max(0.5, s))
      else ground(x, w, y * 0.94, h - y * 0.94, m, `${seed}`)
      if (land === 'road') road(x, w, y, h, m)
      // At least 0.29 of the width from the middle, so the trees frame the halls, which are
      // painted later and cover them where they meet.
      for (const side of [-1, 1]) tree(x, w / 2 + side * w * r.range(0.29, 0.37), y * r.range(1.08, 1.16), 0.9 * s + 0.5, now, r)
      birds(x, w * r.range(0.3, 0.6), y * 0.3, 1, alpha(m.line, 0.7), 6, `${seed}`)
      cloud(x, w * r.range(0.15, 0.4), y * 0.2, 0.7 + s * 0.3, alpha(m.mist, 0.7), alpha(m.line, 0.35))
    }
    const night = now === 'night'
    for (const [what, dx, dy, size] of halls) building(x, what, w / 2 + dx * across, y + dy * unit, (size * unit) / 200, night)
    // Furniture takes the place of the shadows below: what lies on a table casts none on the
    // floor.
    if (on) FURNITURE[on](x, w / 2, y, unit)
    else
      for (const [, dx, dy, size] of things) {
        if (dy < 0) continue // it hangs
        x.fillStyle = 'rgba(30,14,8,.3)'
        x.beginPath()
        // The shadow lies 0.11 of the thing's size above its lower edge, and must be painted
        // before the things themselves.
        x.ellipse(w / 2 + dx * across, y + (dy + 0.4 - 0.11 * size) * unit, size * unit * 0.36, size * unit * 0.06, 0, 0, TAU)
        x.fill()
      }
    // `emblem` is given a middle, while y in the list says where a thing stands. Size 2 at y 1 has
    // its middle 0.4 units below the horizon; a larger size grows upwards from the same foot.
    for (const [what, dx, dy, size] of things) emblem(x, what, w / 2 + dx * across, y + (dy - size / 2 + 0.4) * unit, size * unit)
    const middle = y * 0.9
    if (thing || who) shine(x, w / 2, middle, unit * 3)
    if (thing) emblem(x, thing, w / 2, middle, unit * 3.2)
    if (who) {
      const figure = stand(hero(who), unit * 5, unit * 4.75)
      // Centred, with the lower edge of the figure 1.1 units below the horizon.
      x.drawImage(figure, w / 2 - unit * 2.5, y + unit * 1.1 - unit * 4.75)
    }
    // Over everything, the subject too, so that leaves and snow fall in front; a roof or rock
    // keeps them out.
    if (!isInside) weather(x, w, h, now, Math.max(0.5, s))
    lampLight(x, w, h, { cy: 0.45, edge: 0.4 })
  })
}

export const PLACE = {
  /** Mountains as a brush leaves them on paper, gone towards the top: for the foot of a sheet that isn't full. */
  inkScene: (w: number, h: number) =>
    layer(w, h, (x) => {
      // A copy of the dawn with paler colours. The spread comes first so that these win, and the
      // shared mood stays as it is.
      const wash: Mood = { ...MOOD.dawn, top: '#7d8f88', body: '#a9ad98', foot: '#dccba4', line: '#5a4a38', mist: '#ead9b4' }
      range(x, 'ink1', w, h * 0.72, h * 0.56, wash, { depth: 0.5, count: 4 })
      mist(x, w, h * 0.7, h * 0.34, wash.mist, 0.9, 'ink')
      range(x, 'ink2', w, h * 0.94, h * 0.42, wash, { depth: 0.16, count: 4, gap: [w / 2, w * 0.2] })
      mist(x, w, h * 0.96, h * 0.26, wash.mist, 0.9, 'ink2')
      pine(x, w * 0.13, h * 0.94, 1.1, wash)
      birds(x, w * 0.55, h * 0.3, 1.2, alpha(wash.line, 0.6), 6, 'ink')
      // From here on a fill adds no colour; it keeps what is there by its own strength. The first
      // thins the picture towards the top, the second towards the sides, and the two multiply.
      // Anything to be seen must be painted before this line.
      x.globalCompositeOperation = 'destination-in'
      x.fillStyle = ramp(x, 0, 0, 0, h, [
        [0, 'rgba(0,0,0,0)'],
        [0.45, 'rgba(0,0,0,.5)'],
        [0.9, 'rgba(0,0,0,.62)'],
        [1, 'rgba(0,0,0,0)'],
      ])
      x.fillRect(0, 0, w, h)
      x.fillStyle = ramp(x, 0, 0, w, 0, ['rgba(0,0,0,0)', [0.12, '#000'], [0.88, '#000'], 'rgba(0,0,0,0)'] as never)
      x.fillRect(0, 0, w, h)
    }),
  /** Behind a whole screen or above a sheet of paper. */
  site: (w: number, h: number, of: Place) => paint(w, h, of),
  /** A strip of it in a gold line. */
  vista: (w: number, h: number, of: Place) => rimmed(w, h, paint(w, h * 1.25, { horizon: 0.56, ...of })),
}
