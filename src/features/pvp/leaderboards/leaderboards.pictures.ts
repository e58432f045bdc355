import { pictures } from '#framework/pictures'

const honour = (emblem: string, color: string) => ['honour', 330, 330, { emblem, color }] as const
export const leaderboardPictures = pictures({
  'rank/bg/fame.jpg': ['contest', 960, 1500, { of: 'fame' }],
  'rank_json.banner1': honour('sword', '#8c2318'),
  'rank_json.banner2': honour('helmet', '#264a6c'),
  'rank_json.banner3': honour('banner', '#2a5a4a'),
  'rank_json.banner4': honour('tower', '#5a2f6c'),
  'rank_json.banner5': honour('duel', '#8a5a1c'),
  'rank_json.laurel': ['laurel', 180, 180],
  'rank_json.chest': ['content', 70, 70, { id: 'royalChest' }],
  'rank_json.like': ['button', 150, 54, { color: 'gold' }],
  'rank_json.getted': ['stamp', 84, 84, { text: '已领', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof leaderboardPictures, unknown> {}
}
