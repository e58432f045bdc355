/*
 * Maps four sceneFight_json names to the recipes they are drawn by, and merges those names into
 * the keys of the shared Pictures type.
 */
import { pictures } from '#framework/pictures'

export const scenePictures = pictures({
  'sceneFight_json.IT1001': ['currency', 84, 84, { emblem: 'coin' }],
  'sceneFight_json.torchLight': ['torchLight', 260, 180],
  'sceneFight_json.footMark': ['puff', 64, 48],
  'sceneFight_json.IT1004': ['currency', 84, 84, { emblem: 'jadeCoin' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof scenePictures, unknown> {}
}
