/*
 * Gives each skin name of the wood a recipe for its picture, and adds the names to the shared
 * Pictures type.
 */
import { disc, pictures } from '#framework/pictures'

/**
 * Found by sign minus one: sign_3 shows '王', and a number outside 1 to 4 falls back to '兵'.
 */
const SIGNS = ['兵', '将', '王', '妖']

export const forestPictures = pictures({
  'forest/bg/wood.jpg': ['journey', 960, 1700, { of: 'wood' }],
  /** How dangerous somebody is. */
  'forest_json.sign_*': (sign) => ['stamp', 50, 50, { text: SIGNS[Number(sign) - 1] ?? '兵' }],
  'forest_json.drug1': disc('tea', 'land'),
  'forest_json.drug2': disc('gourd', 'land'),
  'forest_json.drug3': disc('ginseng', 'land'),
  'forest_json.bow': disc('bow', 'war'),
  'forest_json.attr': disc('helmet', 'people'),
  'forest_json.reward': disc('gift', 'feast'),
  'forest_json.rank': disc('crown', 'people'),
  'forest_json.shop': disc('cart', 'wealth'),
  'forest_json.revive': ['stamp', 60, 60, { text: '复活', color: '#2f6a4a' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof forestPictures, unknown> {}
}
