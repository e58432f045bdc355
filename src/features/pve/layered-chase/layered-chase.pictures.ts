/*
 * Describes the pictures of the hunt in one table, from skin name to a kind of drawing, its
 * measures and its options, and hands the table to `pictures`. Round buttons leave their
 * description to `disc`. The keys are then merged into the framework's `Pictures` interface, so a
 * skin added to the table becomes known to the type checker without a second list.
 */
import { disc, pictures } from '#framework/pictures'

/** What the hunt is made of: some are moments of a gallop, one beneath the other. */
export const GALLOP = 6

export const layeredChasePictures = pictures({
  'chaseDeer/bg/steppe.jpg': ['journey', 960, 1700, { of: 'steppe' }],
  'chaseDeer/bg/far.png': ['hills', 960, 220, { color: '#b0603c' }],
  'chaseDeer/bg/near.png': ['hills', 960, 170, { color: '#c98a3c', seed: 'near', trees: true }],
  'chaseDeer/bg/grass.png': ['tallGrass', 960, 130],
  'chaseDeer/bg/stag.png': ['stag', 250, 228],
  'chaseDeer/bg/rider.png': ['rider', 280, 264, { hero: 'zhaoyun', color: '#e8e0d0' }],
  'chaseDeer/bg/friend.png': ['rider', 230, 218, { hero: 'guanyu', color: '#9a3a24' }],
  'chaseDeer_json.tent1': ['huntersTent', 164, 140, { state: 1 }],
  'chaseDeer_json.tent2': ['huntersTent', 164, 140, { state: 2 }],
  'chaseDeer_json.tent3': ['huntersTent', 164, 140, { state: 3 }],
  'chaseDeer_json.chaseDeer_fight': ['func', 84, 84, { emblem: 'duel', tone: 'war' }],
  'chaseDeer_json.chaseDeer_df': ['func', 84, 84, { glyph: '过', tone: 'land' }],
  'chaseDeer_json.chaseDeer_lock': ['func', 84, 84, { emblem: 'padlock', tone: 'wealth' }],
  'chaseDeer_json.layer': ['word', 34, 36, { text: '层', size: 26 }],
  'chaseDeer_json.got': ['stamp', 54, 54, { text: '已领' }],
  'chaseDeer_json.box': disc('royalChest', 'wealth'),
  'chaseDeer_json.rank': disc('crown', 'people'),
  'chaseDeer_json.first': disc('medal', 'wealth'),
  'chaseDeer_json.next': disc('scroll', 'people'),
  'chaseDeer_json.gain': disc('pouch', 'feast'),
  'chaseDeer_json.hoof': ['content', 44, 44, { id: 'deerCoin' }],
})
/**
 * This works as long as `pictures` keeps the literal keys in its return type. Were they widened to
 * string, the interface would accept any skin name and a misspelt one would pass unnoticed.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof layeredChasePictures, unknown> {}
}
