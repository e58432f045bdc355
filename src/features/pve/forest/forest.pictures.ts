import { pictures } from '#framework/pictures'

const tool = (emblem: string, tone: string) => ['func', 92, 92, { emblem, tone }] as const
const SIGNS = ['兵', '将', '王', '妖']

export const forestPictures = pictures({
  'forest/bg/wood.jpg': ['journey', 960, 1700, { of: 'wood' }],
  /** How dangerous somebody is. */
  'forest_json.sign_*': (sign) => ['stamp', 50, 50, { text: SIGNS[Number(sign) - 1] ?? '兵' }],
  'forest_json.drug1': tool('herb', 'land'),
  'forest_json.drug2': tool('gourd', 'land'),
  'forest_json.drug3': tool('ginseng', 'land'),
  'forest_json.bow': tool('bow', 'war'),
  'forest_json.attr': tool('helmet', 'people'),
  'forest_json.reward': tool('gift', 'feast'),
  'forest_json.rank': tool('crown', 'people'),
  'forest_json.shop': tool('cart', 'wealth'),
  'forest_json.revive': ['stamp', 60, 60, { text: '复活', color: '#2f6a4a' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof forestPictures, unknown> {}
}
