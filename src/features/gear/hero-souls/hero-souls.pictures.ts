import { pictures } from '#framework/pictures'

export const soulPictures = pictures({
  'newrole_json.place_soul': ['place', 100, 100, { emblem: 'flame' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof soulPictures, unknown> {}
}
