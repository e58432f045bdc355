import { pictures } from '#framework/pictures'

export const wulinTreasurePictures = pictures({
  'wulinTreasure/bg/wulinT_imgBg2.jpg': ['groveGround', 720, 1440],
  'wulinTreasure_json.title': ['gameTitle', 330, 100, { text: '武林秘宝', color: '#f2ffd8', edge: '#123a2a', shine: '#d8ffb0' }],
  'wulinTreasure_json.post': ['grovePost', 130, 200],
  'wulinTreasure_json.leaf': ['bambooLeaf', 40, 40],
  'wulinTreasure_json.coin': ['looseCoin', 48, 48],
  'wulinTreasure_json.ring': ['ringLight', 256, 256],
  'wulinTreasure_json.hero': ['stand', 300, 285, { hero: 'zhaoyun' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof wulinTreasurePictures, unknown> {}
}
