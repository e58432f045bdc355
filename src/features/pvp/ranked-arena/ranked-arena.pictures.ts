/*
 * Declares three pictures, each by kind, size and options, and adds their keys to the framework's
 * Pictures interface.
 */
import { pictures } from '#framework/pictures'

export const rankedArenaPictures = pictures({
  'newarena_json.like': ['button', 150, 54, { color: 'gold' }],
  'newarena_json.heart': ['content', 32, 32, { id: 'heart' }],
  'newarena_json.sign': ['stamp', 44, 44, { text: '跨服', color: '#2c6796' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rankedArenaPictures, unknown> {}
}
