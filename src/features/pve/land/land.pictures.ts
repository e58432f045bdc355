import { pictures } from '#framework/pictures'

export const landPictures = pictures({
  'weather_json.life': ['fill', 160, 12, { color: '#c8402c' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof landPictures, unknown> {}
}
