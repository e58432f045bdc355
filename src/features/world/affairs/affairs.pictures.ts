/*
 * Ties each picture path used by the duties' screens to a painter, a size and, where needed,
 * settings for that painter. The first call registers painters, and the table then names them
 * beside painters registered elsewhere. A `*` in a path stands for a changing part, which is
 * handed to the entry's function as text.
 */
import { disc, painters, pictures } from '#framework/pictures'

/**
 * Duties are numbered from 1, so the first entry only fills index 0: `affair_w3` reads DUTIES[3],
 * which is 剿灭土匪.
 */
const DUTIES = ['', '修撰史册', '处理诉状', '剿灭土匪', '征收赋税']
painters({
  lordHall: { ground: 'scene', cover: true },
  handscroll: { ground: 'paper' },
  riot: { ground: 'scene' },
  dutyScroll: { ground: 'paper' },
  bambooSlip: { ground: 'paper' },
  typeBlock: { ground: 'paper' },
})
export const affairPictures = pictures({
  'affair/bg/hall.jpg': ['lordHall', 960, 1560],
  'affair/bg/duty*.png': (duty) => ['dutyScroll', 332, 452, { duty: Number(duty) }],
  'affair/bg/book.png': ['handscroll', 700, 360],
  'affair_json.affair_w*': (duty) => ['upright', 58, 216, { text: DUTIES[Number(duty)]! }],
  'affair_json.btn_affair_onekey': ['button', 250, 74, { color: 'red' }],
  'affair_json.btn_affair_buy': ['button', 250, 74, { color: 'gold' }],
  'affair/bg/bandits.png': ['legionEvent', 620, 270, { of: 'bandits' }],
  'affair/bg/riot.png': ['riot', 620, 270],
  'affairLevy/*.png': (village) => ['village', 288, 160, { n: Number(village) }],
  'affair_json.star': ['star', 74, 74, { on: true }],
  'affair_json.starDark': ['star', 74, 74, { on: false }],
  'affair_json.finish': ['stamp', 110, 110, { text: '办讫' }],
  'affair_json.fail': ['greatWord', 420, 420, { text: '败' }],
  'affair_json.block': ['typeBlock', 100, 104],
  'affair_json.blockOn': ['typeBlock', 100, 104, { on: true }],
  'affair_json.slip': ['bambooSlip', 340, 92],
  'affair_json.slipOn': ['bambooSlip', 340, 92, { on: true }],
  'affair_json.start': ['brushWord', 560, 170, { text: '击鼓鸣冤' }],
  'affair_json.drum': ['content', 330, 330, { id: 'drum' }],
  'affair_json.blank': ['blankWord', 50, 54],
  'affair_json.btnShop': disc('pouch', 'feast'),
  'affair_json.reward': ['func', 60, 60, { emblem: 'chest', tone: 'wealth' }],
})
/**
 * Merges the table's keys into the framework's own type, so a path added above is known there
 * without a second list to keep in step.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof affairPictures, unknown> {}
}
