import { pictures } from '#framework/pictures'

const GRADES = [
  ['', ''],
  ['大奖', '#2c6796'],
  ['幸运大奖', '#8a3a9a'],
  ['超级大奖', '#c8301f'],
] as const
/** All as wide as the longest: they change places on the same prize. */
const mark = (grade: 1 | 2 | 3) => ['gradeMark', 114, 34, { text: GRADES[grade][0], color: GRADES[grade][1] }] as const
export const rafflePictures = pictures({
  'luckReward/bg/bg.jpg': ['raffleGround', 720, 1440],
  'luckReward_json.title': ['gameTitle', 330, 100, { text: '花灯夺宝', color: '#ffe6a0', edge: '#3a0a20', shine: '#ff8a4a' }],
  'luckReward_json.drum': ['raffleDrum', 316, 316],
  'luckReward_json.light': ['slotLight', 166, 156],
  'luckReward_json.spark': ['softLight', 100, 100],
  'luckReward_json.luckReward_Img18': ['raffleSlot', 130, 120],
  'luckReward_json.luckReward_Img19': ['raffleSlot', 130, 120, { great: true }],
  'luckReward_json.luckReward_Img6': mark(1),
  'luckReward_json.luckReward_Img13': mark(2),
  'luckReward_json.luckReward_Img5': mark(3),
  'luckReward_json.raffle*': (n) => ['content', 82, 82, { id: ['royalChest', 'gift', 'openChest'][Number(n) % 3]! }],
  'luckReward_json.luckReward_raffle*': () => ['word', 100, 30, { text: '奖池', size: 24 }],
  'luckReward_json.luckReward_Img24': ['dayLamp', 280, 260, { lit: false }],
  'luckReward_json.luckReward_Img25': ['dayLamp', 280, 260],
  'luckReward/bg/frame.png': ['lanternFrame', 720, 760, { beams: [36, 378] }],
  'luckReward_json.luckReward_Img29': ['stamp', 74, 74, { text: '已领' }],
  'luckReward_json.luckReward_Img23': ['gameTitle', 330, 100, { text: '登录有礼', color: '#ffe6a0', edge: '#3a0a20', shine: '#ff8a4a' }],
  'luckReward_json.luckReward_Img12': ['gameTitle', 330, 100, { text: '每日礼包', color: '#ffe6a0', edge: '#3a0a20', shine: '#ff8a4a' }],
  'luckReward_json.weekTitle': ['gameTitle', 330, 100, { text: '夺宝周卡', color: '#ffe6a0', edge: '#3a0a20', shine: '#ff8a4a' }],
  'luckReward_json.week1': ['rightsCard', 190, 270, { emblem: 'lantern', color: '#27608f', text: '周卡' }],
  'luckReward_json.week2': ['rightsCard', 190, 270, { emblem: 'royalChest', color: '#a5661c', text: '至尊' }],
  'luckReward_json.record': ['func', 76, 76, { emblem: 'scroll', tone: 'people' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rafflePictures, unknown> {}
}
