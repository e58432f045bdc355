import { pictures } from '#framework/pictures'

export const miniEventsPictures = pictures({
  'interact/bg/ques.jpg': ['site', 960, 1560, { of: 'valley', mood: 'spring', horizon: 0.3 }],
  'interact/bg/augru.jpg': ['site', 960, 1560, { of: 'shrine', mood: 'night', horizon: 0.3 }],
  'interact_json.type0': ['func', 80, 80, { emblem: 'scroll', tone: 'people' }],
  'interact_json.type1': ['func', 80, 80, { emblem: 'bagua', tone: 'feast' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof miniEventsPictures, unknown> {}
}
