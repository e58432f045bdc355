/*
 * Registers the chest pictures by path; number 3 is absent because CHESTS in hang-up.page gives
 * the second and third chest the same picture, 2.
 */
import { pictures } from '#framework/pictures'

const chest = (id: string) => ['content', 84, 84, { id }] as const
export const idlePictures = pictures({
  // The fuller the chest, the grander it is.
  'mainRewardBox/1.png': chest('pouch'),
  'mainRewardBox/2.png': chest('chest'),
  'mainRewardBox/4.png': chest('bronzeChest'),
  'mainRewardBox/5.png': chest('royalChest'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof idlePictures, unknown> {}
}
