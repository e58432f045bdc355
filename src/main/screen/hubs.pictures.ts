import { pictures } from '#framework/pictures'

export const hubPictures = pictures({
  'fief/bg/bg.jpg': ['battlefield', 720, 1560, { mood: 'dawn', seed: 'fief', horizon: 0.2 }],
  'mansion/bg/mansionbg1.jpg': ['battlefield', 720, 1560, { mood: 'dusk', seed: 'mansion', horizon: 0.2 }],
  'trialMain_json.veil': ['strip', 180, 40, { left: true }],
  'trialMain/bg/banner*.png': (seed) => ['vista', 660, 176, { seed: `trial${seed}`, mood: ['dawn', 'dusk', 'night'][Number(seed) % 3] }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof hubPictures, unknown> {}
}
