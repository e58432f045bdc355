import { pictures } from '#framework/pictures'

export const weekendRewardPictures = pictures({
  'weekendReward/bg/bg.jpg': ['feastGround', 960, 1560, { season: 'boats' }],
  'weekendReward_json.title': ['gameTitle', 450, 116, { text: '周末豪礼' }],
  'weekendReward_json.weekendReward_item': ['feastDay', 214, 440, { color: '#2f7a8a' }],
  'weekendReward_json.weekendReward_today': ['feastDay', 214, 440, { color: '#c8301f', lit: true }],
  'weekendReward_json.weekendReward_overdue': ['stamp', 90, 90, { text: '过期', color: '#6f6a5e' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof weekendRewardPictures, unknown> {}
}
