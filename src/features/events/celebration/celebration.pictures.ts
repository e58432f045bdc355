/*
 * Maps the picture names of the celebration to the painters that draw them, with measures and
 * options. The same keys are then added to the framework's `Pictures` type, so a new picture needs
 * its entry in just one place.
 */
import { disc, painters, pictures } from '#framework/pictures'

/** The lanterns of the six pages: days, tasks, a shop, stages, the beast, wishes. */
const PAGES = [
  ['calendar', '#d8402a'],
  ['scroll', '#c8862a'],
  ['coins', '#8a3a7a'],
  ['duel', '#2c7a8a'],
  ['skull', '#3f5a9a'],
  ['lotus', '#d06a8a'],
] as const
painters({
  feastLantern: { ground: 'paper' },
  wishTag: { ground: 'paper' },
})
/**
 * A key ending in `*` stands for a family of names, and its function receives the part that the
 * star covers: the text of a title, or the number of a page.
 */
export const celebrationPictures = pictures({
  'sevenDaysCele/bg/main.jpg': ['feastGround', 960, 1560, { season: 'fireworks' }],
  'sevenDaysCele/bg/stages.jpg': ['feastGround', 960, 1560, { season: 'harvest' }],
  'sevenDaysCele/bg/wish.jpg': ['feastGround', 960, 1560, { season: 'moon' }],
  'sevenDaysCele/bg/login.jpg': ['feastView', 710, 980, { season: 'fireworks', from: 0.02, of: 0.84 }],
  'zhaomu/nian.png': ['nian', 760, 700],
  'sevenDaysCele/bg/tree.png': ['wishTree', 1000, 900],
  'sevenDaysCele_json.title*': (text) => ['gameTitle', 450, 116, { text }],
  'sevenDaysCele_json.img_mainIcon_*': (page) => {
    // `img_mainIcon_3` gives page '3', hence the third entry, 'coins', and form 2. A number
    // outside 1 to 6 falls back to the calendar's look, while `form` still follows the number.
    const [id, color] = PAGES[Number(page) - 1] ?? PAGES[0]
    return ['feastLantern', 188, 418, { id, color, form: Number(page) - 1 }]
  },
  'sevenDaysCele_json.rope': ['feastRope', 960, 110],
  'sevenDaysCele_json.day': ['feastDay', 166, 280, { color: '#7a1c3a' }],
  'sevenDaysCele_json.dayLit': ['feastDay', 166, 280, { color: '#c8301f', lit: true }],
  'sevenDaysCele_json.drum': ['stageDrum', 150, 150, { lit: true }],
  'sevenDaysCele_json.smallDrum': ['stageDrum', 120, 120],
  'sevenDaysCele_json.steps': ['stageSteps', 720, 900],
  'sevenDaysCele_json.tag': ['wishTag', 120, 200],
  'sevenDaysCele_json.dais': ['feastDais', 660, 190],
  'sevenDaysCele_json.change': ['seal', 48, 48, { glyph: 'next', color: '#2c6796' }],
  'sevenDaysCele_json.task': disc('scroll', 'people'),
  'sevenDaysCele_json.add': disc('helmet', 'war'),
  'sevenDaysCele_json.rank': disc('medal', 'people'),
  'sevenDaysCele_json.reward': disc('chest', 'feast'),
})
/**
 * Taken from the keys above, so the type cannot drift from the map.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof celebrationPictures, unknown> {}
}
