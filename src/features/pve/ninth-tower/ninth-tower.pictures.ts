/*
 * Maps the picture paths of the palace and its stone soldiers to entries of a kind, a width, a
 * height and, for some, options, then hands the table to `pictures`. Two small helpers build the
 * entries that repeat, for chests and for soldiers. The keys of the finished table also widen the
 * framework's `Pictures` interface, so the type checker knows these paths.
 */
import { type Entry, pictures } from '#framework/pictures'

const chest = (id: string) => ['content', 84, 84, { id }] as const
/**
 * The two digits at the end of a soldier's key follow these flags: 2 in front is the general, who
 * stands at the last stage, and 1 behind is the stage that is chosen.
 */
const soldier = (general: boolean, on: boolean) => ['stoneMark', 150, 160, { general, on }] as const
/** Each box of stars, closed and claimed. */
const boxes = {
  'immortalPalace_json.imp_box10': chest('bronzeChest'),
  'immortalPalace_json.imp_box11': chest('openChest'),
  'immortalPalace_json.imp_box20': chest('chest'),
  'immortalPalace_json.imp_box21': chest('openChest'),
  'immortalPalace_json.imp_box30': chest('royalChest'),
  'immortalPalace_json.imp_box31': chest('openChest'),
  'immortalPalace_json.imp_reward1': ['content', 96, 96, { id: 'crown' }],
  'immortalPalace_json.imp_reward2': ['content', 96, 96, { id: 'openChest' }],
  'immortalPalace_json.btn_imp_reward1': ['content', 92, 92, { id: 'royalChest' }],
  'immortalPalace_json.btn_imp_reward2': ['content', 92, 92, { id: 'openChest' }],
} as const satisfies Record<string, Entry>

/**
 * The chapter pictures share one pattern whose function keeps just the digits of what it is given:
 * "x12" would give 12, while a name without digits gives 0 and so falls back to 1.
 */
export const ninthTowerPictures = pictures({
  ...boxes,
  'immortalPalace/bg/imp_bg1.jpg': ['journey', 960, 1700, { of: 'stones' }],
  'immortalPalace/bg/imp_bg2.jpg': ['journey', 960, 1700, { of: 'stones', near: true }],
  'immortalPalace/bg/imp_type1.png': ['landScroll', 226, 900, { of: 'stones', text: '石兵八阵' }],
  'immortalPalace/bg/imp_type2.png': ['landScroll', 226, 900, { of: 'storm', text: '敬请期待', hero: 'lingguan', veiled: true }],
  'immortalPalace/bg/imp_type3.png': ['landScroll', 226, 900, { of: 'yellow', text: '敬请期待', hero: 'zuoci', veiled: true }],
  'immortalPalace/bg/*.png': (chapter) => ['gateView', 680, 190, { n: Number(chapter.replace(/\D/g, '')) || 1 }],
  'immortalPalace/bg/palace.jpg': ['journey', 960, 1700, { of: 'climb', camp: 6 }],
  'immortalPalace_json.imp_state10': soldier(false, false),
  'immortalPalace_json.imp_state11': soldier(false, true),
  'immortalPalace_json.imp_state20': soldier(true, false),
  'immortalPalace_json.imp_state21': soldier(true, true),
  'immortalPalace_json.imp_img8': ['star', 34, 34, { on: false }],
  'immortalPalace_json.imp_img9': ['star', 34, 34, { on: true }],
  'immortalPalace_json.imp_img25': ['steppingStones', 600, 116],
  'immortalPalace_json.imp_img26': ['steppingStones', 600, 116, { flip: true }],
  'immortalPalace_json.done': ['stamp', 76, 76, { text: '满星' }],
  'immortalPalace_json.got': ['stamp', 56, 56, { text: '已领' }],
})
declare module '#framework/pictures' {
  // Affects types alone; a key that is added to the table above is picked up here by itself.
  interface Pictures extends Record<keyof typeof ninthTowerPictures, unknown> {}
}
