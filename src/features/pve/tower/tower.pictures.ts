import { disc, type Entry, painters, pictures } from '#framework/pictures'

/** By the number of a tower less one: the main one, then those of the camps. */
export const TOWERS = [
  ['通天试炼塔', '#9a3020'],
  ['魏营试炼塔', '#2f6da6'],
  ['蜀营试炼塔', '#3f8f62'],
  ['吴营试炼塔', '#c23a2a'],
  ['群营试炼塔', '#6f6a5e'],
  ['神营试炼塔', '#d79a2e'],
  ['魔营试炼塔', '#8550a0'],
] as const
const tower = (of: number) => ['trialTower', 210, 262, { of }] as const
const floor = (state: number, first = false) => ['towerFloor', 720, 220, { state, first }] as const
const floors = {
  'tower2/bg/tower2_first1.png': floor(1, true),
  'tower2/bg/tower2_first2.png': floor(2, true),
  'tower2/bg/tower2_first3.png': floor(3, true),
  'tower2/bg/tower2_body1.png': floor(1),
  'tower2/bg/tower2_body2.png': floor(2),
  'tower2/bg/tower2_body3.png': floor(3),
} as const satisfies Record<string, Entry>

painters({
  towerHall: { ground: 'scene' },
})
export const towerPictures = pictures({
  ...floors,
  'tower2/bg/peaks.jpg': ['journey', 960, 1700, { of: 'peaks' }],
  /** Around the stairs, by the tower's number. */
  'tower2/bg/sky*.jpg': (type) => ['journey', 960, 1700, { of: 'climb', camp: Number(type) }],
  'tower2/bg/main.png': ['trialTower', 272, 500, { of: 'main' }],
  'tower2_json.hall': ['towerHall', 628, 300],
  'tower2_json.camp1': tower(1),
  'tower2_json.camp2': tower(2),
  'tower2_json.camp3': tower(3),
  'tower2_json.camp5': tower(5),
  'tower2_json.camp6': tower(6),
  'tower2_json.fight': ['func', 72, 72, { emblem: 'duel', tone: 'war' }],
  'tower2_json.prizes': disc('chest', 'wealth'),
  'tower2_json.ranks': disc('medal', 'war'),
  'tower2_json.goods': disc('pouch', 'people'),
  'tower2_json.pass': disc('tally', 'wealth'),
  'tower2_json.sign': ['sign', 120, 60],
  'tower2_json.banner*': (type) => ['hanging', 88, 134, { foot: '层', color: TOWERS[Number(type) - 1]?.[1] }],
  'tower2_json.numberline_tower2_1': ['numbers', 18 * 26, 44, { style: 'power' }],
  'tower2_json.tower2_lock1': ['func', 76, 76, { emblem: 'padlock', tone: 'wealth' }],
  'tower2_json.tower2_img3': ['stamp', 84, 84, { text: '通关' }],
  'tower2_json.tower2_img10': ['field', 120, 60],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof towerPictures, unknown> {}
}
