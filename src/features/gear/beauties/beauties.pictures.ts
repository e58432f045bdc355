/*
 * Describes the pictures of the beauty windows by name, with kind, size and options, and adds the
 * same names to the framework's `Pictures` type.
 */
import { pictures } from '#framework/pictures'

export const beautyPictures = pictures({
  'beauty/bg/beauty_bg1.jpg': ['garden', 960, 1560, { horizon: 0.42 }],
  'beauty/card/*.png': (hero) => ['portrait', 328, 424, { hero, word: [0.84, 0.13, 0.2] }],
  'beauty_json.frame': ['cardFrame', 328, 424, { q: 5 }],
  'beauty_json.beauty_Img7': ['stamp', 40, 40, { text: '主' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof beautyPictures, unknown> {}
}
