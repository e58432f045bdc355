import { pictures } from '#framework/pictures'

export const firstRechargePictures = pictures({
  'firstRecharge/bg/stage.png': ['herald', 960, 1260, { color: '#8a2418', above: 280, at: 0.58 }],
  'firstRecharge/bg/img_wordart1.png': ['upright', 120, 470, { text: '首充豪礼', color: '#ffe08a' }],
  'firstRecharge/bg/img_wordart2.png': ['upright', 120, 470, { text: '首充献礼', color: '#ffe08a' }],
  'firstRecharge/bg/rays.png': ['rays', 900, 900, { color: '#ffd97a' }],
  'firstRecharge_json.day': ['coffer', 219, 214, { color: '#5a1a14', foot: 0 }],
  'firstRecharge_json.tip': ['saleTag', 200, 44],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof firstRechargePictures, unknown> {}
}
