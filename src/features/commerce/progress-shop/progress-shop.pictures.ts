/*
 * Defines the shop's pictures by kind, size and colours, and adds their keys to the known picture
 * names. Two are banners, one for each type of shop. Of the two niches, img3 is lit more brightly
 * and serves goods that can be bought; img4 serves the others.
 */
import { pictures } from '#framework/pictures'

export const progressShopPictures = pictures({
  /** By what opens its goods: the road of the story, or the tower. */
  'shopLimit/bg/shopLimit_bg1.png': [
    'herald',
    960,
    500,
    { hero: 'huangzhong', emblem: 'map', color: '#3f6d66', around: 'pines', above: 100, at: 0.69 },
  ],
  'shopLimit/bg/shopLimit_bg2.png': ['herald', 960, 500, { emblem: 'tower', color: '#6a3a6e', around: 'lanterns', above: 100, at: 0.69 }],
  'shopLimit_json.shopLimit_img3': ['coffer', 346, 236, { color: '#24504a', foot: 0, lit: 0.2 }],
  'shopLimit_json.shopLimit_img4': ['coffer', 346, 236, { color: '#332a27', foot: 0, lit: 0.12 }],
  'shopLimit_json.btn_shopLimit1': ['button', 170, 62, { color: 'gold' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof progressShopPictures, unknown> {}
}
