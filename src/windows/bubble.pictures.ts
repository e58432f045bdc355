import { pictures } from '#framework/pictures'

export const bubblePictures = pictures({ 'bubble_json.ground': ['bubble', 360, 96] })
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof bubblePictures, unknown> {}
}
