/*
 * Tells by which painter and in what size each picture of the star gift is made, and adds their
 * names to the Pictures type.
 */
import { painters, pictures } from '#framework/pictures'

painters({
  starField: { ground: 'scene' },
  starSlot: { ground: 'scene' },
})
/**
 * The row's 704 by 132 must match WIDE and HIGH in the layout.
 */
export const starGiftPictures = pictures({
  'timepackage/bg/starGift_bg.png': ['starField', 960, 540, { above: 100 }],
  'timepackage_json.starGift_roleBg': ['starSlot', 204, 236],
  'timepackage_json.starGift_starBg0': ['passBadge', 96, 96, { shape: 'star', color: '#4a3a8a', on: true }],
  'timepackage_json.starGift_starBg1': ['passBadge', 96, 96, { shape: 'star' }],
  'timepackage_json.starGift_row': ['passRow', 704, 132, { color: '#3a4a8a', free: 132, way: 104 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof starGiftPictures, unknown> {}
}
