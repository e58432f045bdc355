import { pictures } from '#framework/pictures'

export const sevenDayTasksPictures = pictures({
  'sevenDayTask/bg/gate.jpg': ['site', 960, 1560, { of: 'gate', mood: 'dawn', horizon: 0.24 }],
  'sevenDayTask/bg/camp.jpg': ['site', 960, 1560, { of: 'camp', mood: 'dusk', horizon: 0.24 }],
  'sevenDayTask/bg/role_*.png': (hero) => ['heroBody', 760, 780, { hero }],
  'sevenDayTask_json.title': ['gameTitle', 450, 116, { text: '七日目标' }],
  'sevenDayTask_json.day': ['stageDrum', 88, 88],
  'sevenDayTask_json.dayLit': ['stageDrum', 88, 88, { lit: true }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof sevenDayTasksPictures, unknown> {}
}
