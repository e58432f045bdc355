import { pictures } from '#framework/pictures'

export const hubPictures = pictures({
  'fief/bg/bg.jpg': ['town', 946, 1284, { seed: 'fief' }],
  'mansion/bg/mansionbg1.jpg': ['town', 946, 1284, { seed: 'mansion' }],
  'trialMain_json.veil': ['strip', 180, 40, { left: true }],
  'trialMain/bg/banner*.png': (seed) => ['vista', 660, 176, { seed: `trial${seed}`, mood: ['dawn', 'dusk', 'night'][Number(seed) % 3] }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof hubPictures, unknown> {}
}
