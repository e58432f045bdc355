/*
 * Names the pictures used around the crystal with their sizes and adds the same keys to the shared
 * Pictures type.
 */
import { pictures } from '#framework/pictures'

export const resonancePictures = pictures({
  'crystal/bg/crystal_bg.jpg': ['sanctum', 960, 1560, { of: 'cave' }],
  'crystal_json.crystal': ['relic', 400, 400, { emblem: 'crystal' }],
  'crystal_json.rock': ['pedestal', 620, 420, { of: 'rock' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof resonancePictures, unknown> {}
}
