import { disc, pictures } from '#framework/pictures'

export const directedWishPictures = pictures({
  'fixedBonus_json.title': ['upright', 84, 330, { text: '定向许愿' }],
  'fixedBonus_json.pool': disc('chest', 'wealth'),
  'fixedBonus_json.look': disc('mirror', 'people'),
  'fixedBonus_json.shop': disc('gift', 'feast'),
  'fixedBonus_json.change': ['func', 92, 92, { glyph: '换', tone: 'land' }],
  'fixedBonus_json.vow': ['func', 220, 220, { glyph: '愿', tone: 'feast' }],
  'fixedBonus_json.come': ['stamp', 70, 70, { text: '已招', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof directedWishPictures, unknown> {}
}
