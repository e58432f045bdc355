import { BILL, SKY } from '#cells/sale.pictures'
import { pictures } from '#framework/pictures'

/** Each act has its merchant, his wares and his colour. */
const ACTS = [
  { hero: 'xiaoqiao', emblem: 'coins', color: '#a5661c', around: 'lanterns' },
  { hero: 'zhouyu', emblem: 'pearl', color: '#27608f', around: 'waves' },
  { hero: 'dongzhuo', emblem: 'royalChest', color: '#6a3a6e', around: 'blossoms' },
]
export const goalPictures = pictures({
  'wealthyAct/bg/wealthy_banner*.png': (act) => ['herald', 960, BILL + SKY, { ...ACTS[Number(act) - 1], above: SKY, at: 0.69 }],
  'wealthyAct_json.btn_wealthy_1': ['func', 84, 84, { emblem: 'medal', tone: 'wealth' }],
  'wealthyAct_json.btn_wealthy_2': ['func', 84, 84, { emblem: 'gift', tone: 'feast' }],
  'timepackage_json.taken': ['stamp', 92, 92, { text: '已领', color: '#8a5a2c' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof goalPictures, unknown> {}
}
