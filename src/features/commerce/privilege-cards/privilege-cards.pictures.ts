/*
 * Defines one picture by its kind, size and colours, and adds its key to the known picture names.
 */
import { pictures } from '#framework/pictures'

export const privilegeCardsPictures = pictures({
  'privilege_json.daily': ['litThing', 96, 100, { emblem: 'gift', color: '#a5661c' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof privilegeCardsPictures, unknown> {}
}
