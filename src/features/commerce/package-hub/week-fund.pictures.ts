import { pictures } from '#framework/pictures'

export const weekFundPictures = pictures({
  'timepackage_json.timepackage_img7': ['crestCard', 660, 560, { emblem: 'coins', color: '#22543f' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof weekFundPictures, unknown> {}
}
