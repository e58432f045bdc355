/*
 * Describes the wheel's pictures by skin name, each with a kind, a size and its options, and adds
 * those names to the known picture keys.
 */
import { pictures } from '#framework/pictures'

export const rotaryTablePictures = pictures({
  'activeRoll/bg/ground.jpg': ['site', 960, 1560, { of: 'vault', mood: 'night', horizon: 0.3, size: 1.15 }],
  'activeRoll_json.title': ['gameTitle', 450, 116, { text: '聚宝盘' }],
  'activeRoll_json.board': ['panel', 704, 704, { corners: true }],
  'activeRoll_json.got': ['stamp', 70, 70, { text: '已得', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rotaryTablePictures, unknown> {}
}
