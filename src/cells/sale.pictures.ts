import { painters, pictures } from '#framework/pictures'

/** How much of such a scene always shows, and how much higher it is. */
export const BILL = 400
export const SKY = 600
/** In what passes, funds, cards and packs are dressed: a colour, and what stands around in its scenes. */
const TONES: Record<string, { color: string; around: string }> = {
  gold: { color: '#a5661c', around: 'lanterns' },
  red: { color: '#9a2c20', around: 'banners' },
  blue: { color: '#27608f', around: 'waves' },
  green: { color: '#2f7055', around: 'pines' },
  plum: { color: '#6a3a6e', around: 'blossoms' },
  bronze: { color: '#3f6d66', around: 'pines' },
  ink: { color: '#3a4256', around: 'none' },
}
const dress = (tone = '') => TONES[tone] ?? TONES.red!
const color = (tone?: string) => dress(tone).color
/** "guanyu-tally-gold": who speaks for it, what it is about, its colour. */
export const scene = (look: string) => {
  const [hero, emblem, tone] = look.split('-')
  return { hero, emblem: emblem || undefined, ...dress(tone) }
}
painters({
  shopWall: { ground: 'lacquer', cover: true },
  pageWall: { grid: [2, 2, 2, 2], ground: 'lacquer', cover: true },
})
export const salePictures = pictures({
  'sale/bg/wall.jpg': ['shopWall', 960, 1600],
  'sale/bg/page.jpg': ['pageWall', 720, 1280],
  /** Who speaks for it, what it is about, its colour: "guanyu-tally-gold", "-chest-blue". Its sky shows where there is little to sell. */
  'sale/bill/*.png': (look) => ['herald', 960, BILL + SKY, { ...scene(look), above: SKY, at: 0.69 }],
  /** The same for a page with little else on it. */
  'sale/scene/*.png': (look) => ['herald', 960, 900, { ...scene(look), above: 100, at: 0.62 }],
  /** The same, as high as the highest screen leaves above what it stands on; the lowest one still shows whoever is in it. */
  'sale/hall/*.png': (look) => ['herald', 960, 1200, { ...scene(look), above: 550, at: 0.64 }],
  /** The same as a poster that hangs in a window. */
  'sale/poster/*.png': (look) => ['salePoster', 620, 250, { ...scene(look), at: 0.76 }],
  'sale_json.glint': ['saleGlint', 48, 48],
  'sale_json.chosen': ['halo', 96, 96],
  'sale_json.tag': ['saleTag', 92, 40],
  'sale_json.pack_*': (tone) => ['passRow', 700, 164, { color: color(tone), free: 0, way: 0 }],
  /** What a pack or a card is about, in its light: "gift-gold". */
  'sale_json.thing_*': (look) => {
    const [emblem, tone] = look.split('-')
    return ['litThing', 130, 146, { emblem, color: color(tone) }]
  },
  /** A card: what it is about, its colour and how long it lasts: "plaque-red-月卡". */
  'sale_json.card_*': (look) => {
    const [emblem, tone, text] = look.split('-')
    return ['rightsCard', 112, 164, { emblem, color: color(tone), text }]
  },
  'sale_json.step_*': (tone) => ['passRow', 700, 126, { color: color(tone) }],
  'sale_json.narrow_*': (tone) => ['passRow', 620, 126, { color: color(tone) }],
  'sale_json.rung_*': (tone) => ['passRow', 700, 126, { color: color(tone), free: 0 }],
  /** One of a pass's two tracks, and what everybody gets beside them. */
  'sale_json.track_*': (tone) => ['passRow', 236, 126, { color: color(tone), free: 0, way: 0 }],
  'sale_json.free': ['passRow', 116, 126, { color: '#6d5236', free: 0, way: 0 }],
  /** Of a calendar. */
  'sale_json.leaf_*': (tone) => ['dayLeaf', 128, 168, { color: color(tone) }],
  'sale_json.lock': ['content', 40, 40, { id: 'padlock' }],
  'sale_json.way0': ['passWay', 18, 126],
  'sale_json.way1': ['passWay', 18, 126, { on: true }],
  /** A shape and a colour: "seal-gold". */
  'sale_json.badge_*': (look) => {
    const [shape, tone] = look.split('-')
    return ['passBadge', 92, 92, { shape, color: color(tone), on: true }]
  },
  'sale_json.dull_*': (look) => ['passBadge', 92, 92, { shape: look.split('-')[0] }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof salePictures, unknown> {}
}
