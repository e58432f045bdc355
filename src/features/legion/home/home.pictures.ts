/*
 * Names the pictures of the camp and of the list of fights, each with its painter, width, height
 * and options. Layouts import it for its side effect, so that the names are known before they are
 * used. The sizes matter beyond drawing: home.layout.ts reads a building's width and height
 * through `lookOf` and places it by them.
 */
import { type Entry, painters, pictures } from '#framework/pictures'

/**
 * Thirty for each character and 36 for the margins: four characters give 156, which fits the 170
 * of the box in home.layout.ts, while five would give 186.
 */
const sign = (text: string) => ['campSign', 30 * text.length + 36, 54, { text }] as const
const fire = (n: number) => ['campFire', 100, 110, { n }] as const
/**
 * Both poses share one size, so `CampFire` can swap the skin on each beat without moving anybody.
 */
const friend = (n: number, up = false) => ['campFriend', 110, 116, { n, up }] as const
/** What somebody has in mind. */
const says = (of: string) => ['campSays', 60, 70, { of }] as const
/**
 * `CampFire` hands these to `flames`. The class in fires.ts builds the same names from a number
 * and has its own count of four, so another frame has to be added there too.
 */
export const CAMP_FIRE = ['legion_json.fire1', 'legion_json.fire2', 'legion_json.fire3', 'legion_json.fire4'] as const
/** By the number of their spots. The fifth has no building: its shop is a button. */
const houses = {
  'legion_json.legion_build1': ['campHouse', 390, 310, { of: 'hall' }],
  'legion_json.legion_build2': ['campHouse', 320, 284, { of: 'works' }],
  'legion_json.legion_build3': ['campHouse', 326, 250, { of: 'gate' }],
  'legion_json.legion_build4': ['campHouse', 250, 210, { of: 'store' }],
  'legion_json.legion_build6': ['campHouse', 250, 226, { of: 'site' }],
  'legion_json.legion_build7': ['campHouse', 296, 226, { of: 'wishes' }],
} as const satisfies Record<string, Entry>

painters({
  campGround: { ground: 'scene' },
  warFlag: { ground: 'paper' },
  nameCloth: { rim: [40, 14, 40, 18], ground: 'lacquer' },
})
/**
 * Some names are put together at run time, such as `friend1` to `friend4`, `cheer1` to `cheer4`
 * and the thoughts in camp.ts. A search for the full name won't find those uses, so check there
 * before renaming.
 */
export const legionHomePictures = pictures({
  ...houses,
  'legion/bg/camp.jpg': ['campGround', 960, 1700],
  'legion/bg/folk.png': ['campFolk', 384, 352],
  'legion_json.legion_img1': sign('军团大厅'),
  'legion_json.legion_img2': sign('军团科技'),
  'legion_json.legion_img3': sign('军团活动'),
  'legion_json.legion_img4': sign('军资库'),
  'legion_json.legion_img6': sign('军团建设'),
  'legion_json.legion_img7': sign('聚贤阁'),
  'legion_json.fire1': fire(1),
  'legion_json.fire2': fire(2),
  'legion_json.fire3': fire(3),
  'legion_json.fire4': fire(4),
  'legion_json.friend1': friend(1),
  'legion_json.friend2': friend(2),
  'legion_json.friend3': friend(3),
  'legion_json.friend4': friend(4),
  'legion_json.cheer1': friend(1, true),
  'legion_json.cheer2': friend(2, true),
  'legion_json.cheer3': friend(3, true),
  'legion_json.cheer4': friend(4, true),
  'legion_json.cups': says('cups'),
  'legion_json.heart': says('heart'),
  'legion_json.duel': says('duel'),
  'legion_json.peach': says('peach'),
  'legion_json.firelight': ['softLight', 128, 128],
  'legion_json.flag': ['warFlag', 84, 140],
  'legion/bg/bandits.png': ['legionEvent', 690, 300, { of: 'bandits' }],
  'legion/bg/practice.png': ['legionEvent', 690, 300, { of: 'practice' }],
  'legion/bg/war.png': ['legionEvent', 690, 300, { of: 'war' }],
  'legion/bg/vault.png': ['campVault', 520, 690],
  'legion_json.shelf': ['campShelf', 170, 18],
  'legion_json.chest': ['content', 100, 100, { id: 'royalChest' }],
  'legion_json.mast': ['flagMast', 30, 236],
  'legion_json.name': ['nameCloth', 400, 92],
  'legion_json.packet': ['seat', 92, 88, { emblem: 'packet', tone: 'war', plaque: true }],
  'legion_json.rank': ['seat', 92, 88, { emblem: 'crown', tone: 'people', plaque: true }],
  'legion_json.shop': ['seat', 92, 88, { emblem: 'cart', tone: 'wealth', plaque: true }],
})
declare module '#framework/pictures' {
  // Makes every key of the table a known picture name for the type checker, so a new entry needs
  // no second list. Only the keys count, hence `unknown`.
  interface Pictures extends Record<keyof typeof legionHomePictures, unknown> {}
}
