import { disc, pictures } from '#framework/pictures'

export const liveQuizPictures = pictures({
  'funAnswer/bg/bg.jpg': ['site', 960, 1560, { of: 'palace', mood: 'autumn', horizon: 0.28, size: 1.25 }],
  'funAnswer_json.stageL': ['quizStage', 360, 450, { color: '#2f7a5a', glyph: '对' }],
  'funAnswer_json.stageR': ['quizStage', 360, 450, { color: '#b9301f', glyph: '错', right: true }],
  'funAnswer_json.title': ['gameTitle', 450, 116, { text: '趣味问答' }],
  'funAnswer_json.clock': ['stageDrum', 130, 130, { lit: true }],
  'funAnswer_json.me': ['arrow', 48, 40],
  'funAnswer_json.task': disc('scroll', 'feast'),
  'funAnswer_json.answerR': ['button', 300, 116, { color: 'green' }],
  'funAnswer_json.answerF': ['button', 300, 116, { color: 'red' }],
  'funAnswer_json.selected': ['halo', 328, 150, { square: true }],
  'funAnswer_json.contest': ['feastView', 640, 420, { season: 'contest', from: 0.16, of: 0.9 }],
  'funAnswer_json.result': ['feastView', 640, 420, { season: 'fireworks', from: 0.02, of: 0.9 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof liveQuizPictures, unknown> {}
}
