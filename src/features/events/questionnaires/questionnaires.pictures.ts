import { pictures } from '#framework/pictures'

export const questionnairesPictures = pictures({
  'question/bg/question_bg2.png': ['vista', 600, 300, { seed: 'question', of: 'study', mood: 'dawn' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof questionnairesPictures, unknown> {}
}
