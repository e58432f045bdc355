import { pictures } from '#framework/pictures'

const honour = (emblem: string, color: string) => ['honour', 330, 330, { emblem, color }] as const
const BANNERS: Record<string, [emblem: string, color: string]> = {
  '1_1': ['sword', '#8c2318'],
  '1_2': ['scroll', '#264a6c'],
  '1_3': ['banner', '#2a5a4a'],
  '1_4': ['tower', '#5a2f6c'],
  '1_5': ['duel', '#8a5a1c'],
  '1_6': ['brush', '#37503a'],
  '2_1': ['plaqueWei', '#264a6c'],
  '2_2': ['plaqueShu', '#2a5a4a'],
  '2_3': ['plaqueWu', '#8c2318'],
  '2_5': ['crown', '#8a5a1c'],
  '2_6': ['savageMask', '#5a2f6c'],
}
export const leaderboardPictures = pictures({
  'rank/bg/fame.jpg': ['contest', 960, 1500, { of: 'fame' }],
  /** By kind of board and its number. */
  'rank_json.banner*': (board) => honour(...(BANNERS[board] ?? ['medal', '#5a2f6c'])),
  'rank_json.laurel': ['laurel', 180, 180],
  'rank_json.chest': ['content', 70, 70, { id: 'royalChest' }],
  'rank_json.like': ['button', 150, 54, { color: 'gold' }],
  'rank_json.getted': ['stamp', 84, 84, { text: '已领', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof leaderboardPictures, unknown> {}
}
