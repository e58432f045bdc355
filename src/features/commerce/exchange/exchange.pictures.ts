import { pictures } from '#framework/pictures'

export const exchangePictures = pictures({
  'exchange/bg/question.png': ['vista', 600, 200, { seed: 'asked', of: 'study', mood: 'spring' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof exchangePictures, unknown> {}
}
