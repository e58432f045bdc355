import { disc, pictures } from '#framework/pictures'

const TITLES = ['', '神器寻宝', '坐骑寻宝', '幸运寻宝']
export const treasureHuntPictures = pictures({
  'treasure_json.title*': (type) => ['upright', 84, 330, { text: TITLES[Number(type)]! }],
  'treasure_json.luck': ['func', 92, 92, { glyph: '运', tone: 'feast' }],
  'treasure_json.cards': ['func', 92, 92, { glyph: '翻', tone: 'people' }],
  'treasure_json.gift': disc('gift', 'feast'),
  'treasure_json.single': disc('pouch', 'wealth'),
  'treasure_json.great': disc('royalChest', 'war'),
  'treasure_json.pool': disc('chest', 'land'),
  'treasure_json.achieve': disc('medal', 'wealth'),
  'treasure_json.right': ['func', 92, 92, { glyph: '特', tone: 'wealth' }],
  'treasure_json.ground': ['vista', 600, 280, { of: 'grotto' }],
  /** As wide as the mounts that stand in the same place. */
  'treasure/relic/*.png': (name) => ['relic', 520, 448, { emblem: name }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof treasureHuntPictures, unknown> {}
}
