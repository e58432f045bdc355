import { pictures } from '#framework/pictures'

const TITLES = ['', '神器寻宝', '坐骑寻宝', '幸运寻宝']
export const treasureHuntPictures = pictures({
  'treasure_json.title*': (type) => ['upright', 84, 330, { text: TITLES[Number(type)]! }],
  'treasure_json.luck': ['func', 92, 92, { glyph: '运', tone: 'feast' }],
  'treasure_json.cards': ['func', 92, 92, { glyph: '翻', tone: 'people' }],
  'treasure_json.gift': ['func', 92, 92, { emblem: 'gift', tone: 'feast' }],
  'treasure_json.single': ['func', 92, 92, { emblem: 'pouch', tone: 'wealth' }],
  'treasure_json.great': ['func', 92, 92, { emblem: 'royalChest', tone: 'war' }],
  'treasure_json.pool': ['func', 92, 92, { emblem: 'chest', tone: 'land' }],
  'treasure_json.achieve': ['func', 92, 92, { emblem: 'medal', tone: 'wealth' }],
  'treasure_json.right': ['func', 92, 92, { glyph: '特', tone: 'wealth' }],
  'treasure_json.ground': ['vista', 600, 280, { of: 'grotto' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof treasureHuntPictures, unknown> {}
}
