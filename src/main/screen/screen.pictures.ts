/*
 * Draws up the table of the main screen's pictures: each name leads to a kind of drawing, its
 * width and height and, where needed, some options. The regular families, namely buildings,
 * entrance discs and pieces of the town, are computed from short lists and then joined with the
 * entries written out by hand. The declaration at the end merges the table's keys into the
 * framework's `Pictures`, so a name added here is known to the type checker as well.
 */
import { type Entry, pictures } from '#framework/pictures'

const BUILDINGS = ['tower', 'terrace', 'gate', 'arena', 'mansion', 'forge', 'tavern', 'wander', 'shop', 'stable', 'crystal'] as const
/**
 * One name makes two entries: `tower` gives `mainCity_json.tower` and, with `night: true`,
 * `mainCity_json.tower_dark`. `Object.fromEntries` knows its keys only as strings, so the cast
 * restores the exact names, which it can do because `BUILDINGS` is `as const`.
 */
const buildings = Object.fromEntries<Entry>(
  BUILDINGS.flatMap((of) => [
    [`mainCity_json.${of}`, ['building', 224, 224, { of }]],
    [`mainCity_json.${of}_dark`, ['building', 224, 224, { of, night: true }]],
  ]),
) as Record<`mainCity_json.${(typeof BUILDINGS)[number]}${'' | '_dark'}`, Entry>

const emblem = (emblem: string) => ['currency', 84, 84, { emblem }] as const
/** An entrance's disc with the place of its name: an emblem and a family, see the docs on the look. */
const disc = (look: string) => {
  // `ingot-wealth` becomes the emblem `ingot` and the tone `wealth`. Without a dash the tone would
  // be undefined.
  const [emblem, tone] = look.split('-')
  return ['seat', 92, 88, { emblem, tone, plaque: true }] as const
}
/** The usual ones lie in one sheet. Any other pair of emblem and family is a file of its own. */
const DISCS =
  'ingot-wealth lantern-feast wheel-feast chest-wealth tally-wealth medal-war sword-war banner-people coin-wealth star-feast slips-people gourd-wealth jade-wealth duel-war target-war book-people helmet-people lotus-feast brush-feast cart-wealth map-land mountain-land pickaxe-land pouch-wealth fish-land cups-feast letter-people cups-people crown-people packet-wealth pouch-land calendar-feast horse-land scroll-people gift-feast clock-people star-war'
/**
 * The look is both the end of the key and the argument of `disc`, so a new look needs no more than
 * its word in the list.
 */
const discs = Object.fromEntries<Entry>(DISCS.split(' ').map((look) => [`functionIcon_json.${look}`, disc(look)]))

/** The town's ground comes in pieces, which lie in one pack too. */
export const TOWN = { width: 946, height: 1284 }
const ACROSS = 438
const DOWN = 702
/**
 * The pieces run row by row, cut at x 438 and y 702; the right and lower ones take what is left of
 * `TOWN`. Piece 3 starts at 438, 702 and measures 946 - 438 = 508 by 1284 - 702 = 582.
 */
export const PIECES = [0, 1, 2, 3].map((i) => {
  const [x, y] = [i % 2 && ACROSS, i > 1 ? DOWN : 0]
  return { x, y, width: (x ? TOWN.width : ACROSS) - x, height: (y ? TOWN.height : DOWN) - y }
})
/**
 * `from` carries the piece's own corner within the town, so that the four drawings join at the
 * cuts. `i` must be 0 to 3.
 */
const piece = (i: number): Entry => {
  const { x, y, width, height } = PIECES[i]!
  return ['town', width, height, { from: [x, y] }]
}

/**
 * A key with a star has a function in place of an entry, which builds the entry from a string, as
 * `disc` does from a look.
 */
export const screenPictures = pictures({
  ...buildings,
  'copy/bg/bg_1.jpg': piece(0),
  'copy/bg/bg_2.jpg': piece(1),
  'copy/bg/bg_3.jpg': piece(2),
  'copy/bg/bg_4.jpg': piece(3),
  'copy/bg/sky.png': ['heaven', 946, 420],
  /** The page draws it beside the stage. */
  'copy/bg/side.png': ['land', 960, 800, { seed: 'side' }],
  'mainCity_json.sun': ['sun', 150, 150],
  'mainCity_json.moon': ['sun', 150, 150, { moon: true }],
  'mainCity_json.cloud': ['cloudBank', 620, 400],
  'mainCity_json.sign': ['sign', 96, 40],
  'copy/bg/folk.png': ['folk', 384, 352],
  'mainCity_json.bubble': ['bubble', 120, 64],
  'mainCity_json.veil': ['veilTop', 40, 160],
  'mainMenu/bg/Combat_power2.png': ['strip', 574, 90],
  /** Where those who ask for a fight wait for it. */
  'mainMenu/bg/camp.png': ['vista', 620, 150, { of: 'camp', mood: 'dusk' }],
  /** Tasks, the tower, the copies of the day and the arena: a table names them. */
  'stopTip_json.T_001': ['func', 92, 92, { emblem: 'scroll', tone: 'people' }],
  'stopTip_json.T_002': ['func', 92, 92, { emblem: 'tower', tone: 'land' }],
  'stopTip_json.T_003': ['func', 92, 92, { emblem: 'map', tone: 'wealth' }],
  'stopTip_json.T_004': ['func', 92, 92, { emblem: 'duel', tone: 'war' }],
  'notebook/*.png': (emblem) => ['func', 112, 112, { emblem, tone: 'land' }],
  'mainMenu_json.count': ['dot', 38, 38],
  'mainMenu_json.corner': ['ribbonTag', 52, 34],
  'mainMenu_json.glow': ['halo', 92, 92],
  'mainMenu_json.task': ['halo', 416, 64, { square: true }],
  'mainMenu_json.battle': ['battleSeal', 156, 156],
  'mainMenu_json.strip': ['scroll', 1080, 117],
  'mainMenu_json.node0': ['node', 24, 24],
  'mainMenu_json.node1': ['node', 24, 24, { state: 1 }],
  'mainMenu_json.node2': ['node', 38, 38, { state: 2 }],
  'mainMenu_json.fold': ['seal', 52, 52, { glyph: 'next', color: '#4a3226' }],
  'mainMenu_json.tabOn': ['tabOn', 110, 118],
  'mainMenuBtn_json.coin': emblem('coin'),
  'mainMenuBtn_json.jadeCoin': emblem('jadeCoin'),
  'mainMenuBtn_json.chest': emblem('chest'),
  'mainMenuBtn_json.chat': emblem('chat'),
  'mainMenuBtn_json.gate': emblem('gate'),
  'mainMenuBtn_json.helmet': emblem('helmet'),
  'mainMenuBtn_json.tally': emblem('tally'),
  'mainMenuBtn_json.drum': emblem('drum'),
  'mainMenuBtn_json.tower': emblem('tower'),
  'mainMenuBtn_json.banner': emblem('banner'),
  'mainMenuBtn_json.rice': emblem('rice'),
  ...(discs as Record<'functionIcon_json.lantern-feast', Entry>),
  'functionIcon_json.blank': ['seat', 92, 88, { tone: 'wealth', plaque: true }],
  'functionIcon_json.*': disc,
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof screenPictures, unknown> {}
}
