import { pictures } from '#framework/pictures'

export const resonancePictures = pictures({
  'crystal/bg/crystal_bg.jpg': ['gorge', 960, 1560, { mood: 'night', seed: 'crystal' }],
  'crystal_json.crystal': ['relic', 400, 400, { emblem: 'crystal' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof resonancePictures, unknown> {}
}
