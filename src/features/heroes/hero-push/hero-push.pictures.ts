/*
 * Tells how to paint the banners and heads of recommended heroes, one pattern for each kind of
 * picture.
 */
import { pictures } from '#framework/pictures'

export const heroPushPictures = pictures({
  'fighterPush/bg/banner_*.png': (hero) => ['portrait', 620, 420, { hero, scale: 2.2, top: 0.12, word: [0.82, 0.3, 0.2] }],
  'fighterPush/bg/head_*.png': (hero) => ['head', 100, 100, { hero }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof heroPushPictures, unknown> {}
}
