import { pictures } from '#framework/pictures'

export const journeyPictures = pictures({
  'journey/bg/journey_bannner1.png': ['vista', 640, 176, { of: 'road', mood: 'dusk' }],
  'journey_json.journey_*': (seed) => ['vista', 150, 150, { seed }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof journeyPictures, unknown> {}
}
