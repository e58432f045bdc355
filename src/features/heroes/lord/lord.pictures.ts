/*
 * Describes how the hall and the two stamps are drawn, under the names by which the layouts ask
 * for them, and adds those names to the Pictures type.
 */
import { pictures } from '#framework/pictures'

export const lordPictures = pictures({
  'lead/bg/hall.jpg': ['site', 960, 1560, { of: 'palace', mood: 'dawn', horizon: 0.3 }],
  'leadskin_json.leadskin_img1': ['stamp', 56, 56, { text: '解锁', color: '#3f8468' }],
  'leadskin_json.leadskin_img2': ['stamp', 56, 56, { text: '已穿', color: '#b92b20' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof lordPictures, unknown> {}
}
