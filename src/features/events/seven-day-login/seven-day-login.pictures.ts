import { pictures } from '#framework/pictures'

export const sevenDayLoginPictures = pictures({
  'activityLoginZero/bg/bg.png': ['feastView', 710, 990, { season: 'harvest', from: 0.02, of: 0.8 }],
  'activityLoginZero/bg/bg2.png': ['feastView', 710, 990, { season: 'stars', from: 0.02, of: 0.8 }],
  'activityLoginZero_json.banner': ['gameTitle', 430, 112, { text: '零元礼包' }],
  'activityLoginZero_json.banner2': ['gameTitle', 430, 112, { text: '限时追加', color: '#ffe0f4', shine: '#c080ff' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof sevenDayLoginPictures, unknown> {}
}
