/*
 * Names the roster page's two pictures with size and look, and adds their keys to the shared
 * Pictures type.
 */
import { pictures } from '#framework/pictures'

export const rosterScreenPictures = pictures({
  'newrolebag_json.newrolebag_btnArraying': ['growth', 92, 88, { emblem: 'formation', tone: 'war' }],
  'newrolebag_json.place': ['place', 172, 254, { emblem: 'helmet', faint: true }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rosterScreenPictures, unknown> {}
}
