/*
 * Tells how to paint the pictures of the hero's screen and of the skill and breakthrough windows.
 * Two helpers fix kind and size for discs and places, so that an entry names just its emblem and,
 * for a disc, its tone.
 */
import { pictures } from '#framework/pictures'

/**
 * `as const` keeps the tuple with its exact kind and sizes; otherwise it would widen to an array
 * of mixed values.
 */
const growth = (emblem: string, tone: string) => ['growth', 88, 88, { emblem, tone }] as const
/**
 * The size equals the 100 by 100 that `drawPlace` gives the frame.
 */
const place = (emblem: string) => ['place', 100, 100, { emblem }] as const
/**
 * The layout builds many of these keys from ids, such as `newrole_json.` with `soul`, or `place_`
 * with `flag`. A new disc or place therefore needs its entry here under the same id.
 */
export const heroPictures = pictures({
  'newrole_json.dais': ['dais', 720, 150],
  'newrole_json.potential': growth('lotus', 'land'),
  'newrole_json.soul': growth('flame', 'war'),
  'newrole_json.quenching': growth('furnace', 'wealth'),
  'newrole_json.stones': growth('star', 'people'),
  'newrole_json.wake': growth('bagua', 'feast'),
  'newrole_json.skin': growth('robe', 'feast'),
  'newrole_json.talent': growth('scroll', 'people'),
  'newrole_json.arts': growth('cloud', 'war'),
  'newrole_json.lock': growth('seal', 'wealth'),
  'newrole_json.rank': growth('medal', 'wealth'),
  'newrole_json.rebirth': growth('wheel', 'wealth'),
  'newrole_json.place_1': place('sword'),
  'newrole_json.place_2': place('helmet'),
  'newrole_json.place_3': place('armour'),
  'newrole_json.place_4': place('boots'),
  'newrole_json.place_5': place('jade'),
  'newrole_json.place_6': place('jade'),
  'newrole_json.place_mount': place('horse'),
  'newrole_json.place_flag': place('banner'),
  'newrole_json.place_deputy': place('tally'),
  'newroleskill_json.newroleskill_img1': ['frame', 118, 118, { q: 4 }],
  'newroleskill_json.newroleskill_img2': ['shade', 86, 86, { a: 0.5 }],
  'newroleskill_json.newroleskill_img7': ['frame', 118, 118, { q: 7 }],
  'newroleskill_json.newroleskill_img8': ['stamp', 34, 34, { text: '专' }],
  'newrolebreak_json.new': ['stamp', 40, 40, { text: '新' }],
  'newrolebreak_json.up': ['stamp', 40, 40, { text: '升' }],
})
declare module '#framework/pictures' {
  // Adds the keys above to the shared type, so the list of names follows the entries by itself.
  interface Pictures extends Record<keyof typeof heroPictures, unknown> {}
}
