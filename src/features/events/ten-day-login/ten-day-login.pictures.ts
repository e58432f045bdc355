import { pictures } from '#framework/pictures'

export const tenDayLoginPictures = pictures({
  'tenday/bg/sign_bg01.png': ['feastView', 710, 990, { season: 'spring', from: 0.02, of: 0.8 }],
  'tenday/bg/sign_bg02.png': ['feastView', 710, 990, { season: 'moon', from: 0.02, of: 0.8 }],
  'tenday_json.title': ['gameTitle', 430, 112, { text: '七日登录' }],
  'tenday_json.title2': ['gameTitle', 430, 112, { text: '限时追加', color: '#e8f0ff', shine: '#8ab4ff' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof tenDayLoginPictures, unknown> {}
}
