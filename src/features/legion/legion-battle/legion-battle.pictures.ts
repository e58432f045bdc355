import { painters, pictures } from '#framework/pictures'

const tool = (emblem: string, tone: string) => ['seat', 92, 88, { emblem, tone, plaque: true }] as const
painters({
  warBanner: { ground: 'lacquer' },
  warPair: { ground: 'lacquer' },
})
export const legionBattlePictures = pictures({
  'legionBattle/bg/lgb_bg1.jpg': ['warLand', 960, 1280],
  'legionBattle_json.lgb_buildA': ['warKeep', 220, 160],
  'legionBattle_json.lgb_breakA': ['warKeep', 220, 160, { broken: true }],
  'legionBattle_json.lgb_buildB': ['warKeep', 220, 160, { own: true }],
  'legionBattle_json.lgb_breakB': ['warKeep', 220, 160, { own: true, broken: true }],
  'legionBattle_json.lgb_flagA': ['warPennon', 54, 92, { color: '#a93224' }],
  'legionBattle_json.lgb_flagB': ['warPennon', 54, 92, { color: '#2c6796' }],
  'legionBattle_json.lgb_star0': ['star', 36, 36, { on: false }],
  'legionBattle_json.lgb_star1': ['star', 36, 36, { on: true }],
  'legionBattle_json.lgb_flag1': ['warBanner', 170, 200, { n: 1 }],
  'legionBattle_json.lgb_flag2': ['warBanner', 170, 200, { n: 2 }],
  'legionBattle_json.lgb_flag3': ['warBanner', 170, 200, { n: 3 }],
  'legionBattle_json.road1': ['warTrail', 300, 181],
  'legionBattle_json.road2': ['warTrail', 300, 274, { flip: true }],
  'legionBattle_json.versus': ['warVersus', 960, 128],
  'legionBattle/bg/eve.png': ['warEve', 700, 400],
  'legionBattle/bg/pair.png': ['warPair', 620, 240],
  'legionBattle_json.btn_play': ['seal', 76, 76, { glyph: 'next', color: '#2c6796' }],
  'legionBattle_json.ruin': ['stamp', 76, 76, { text: '废墟', color: '#6a2a1c' }],
  'legionBattle_json.broken': ['stamp', 110, 110, { text: '攻破', color: '#a5281d' }],
  'legionBattle_json.pairs': tool('chess', 'people'),
  'legionBattle_json.log': tool('scroll', 'people'),
  'legionBattle_json.achieve': tool('medal', 'wealth'),
  'legionBattle_json.reward': tool('royalChest', 'feast'),
  'legionBattle_json.rank': tool('crown', 'people'),
  'legionBattle_json.shop': tool('cart', 'wealth'),
  'legionBattle_json.change': tool('mirror', 'land'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof legionBattlePictures, unknown> {}
}
