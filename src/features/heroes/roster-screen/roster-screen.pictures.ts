import { pictures } from '#framework/pictures'

export const rosterScreenPictures = pictures({
  'newrolebag_json.newrolebag_btnArraying': ['growth', 92, 88, { emblem: 'formation', tone: 'war' }],
  'newrolebag_json.place': ['cardPlace', 172, 254],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rosterScreenPictures, unknown> {}
}
