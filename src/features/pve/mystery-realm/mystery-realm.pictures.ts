import { disc, pictures } from '#framework/pictures'

const thing = (id: string) => ['content', 84, 84, { id }] as const

export const mysteryRealmPictures = pictures({
  'mystery/bg/heaven.jpg': ['journey', 960, 1700, { of: 'yellow' }],
  'mystery/bg/gate.png': ['spellGate', 340, 320],
  'mystery_json.mystery_stage1': ['islet', 168, 130],
  'mystery_json.mystery_stage2': ['islet', 168, 130, { gold: true }],
  'mystery_json.mystery_stage0': ['islet', 168, 130, { far: true }],
  'mystery_json.rope': ['planks', 200, 30],
  'mystery_json.mystery_border2': ['sign', 120, 36],
  'mystery_json.mystery_powerIcon': ['content', 34, 34, { id: 'duel' }],
  'mystery_json.mystery_arrow': ['arrow', 48, 40],
  'mystery_json.mystery_yuan1': ['content', 74, 74, { id: 'openChest' }],
  'mystery_json.mystery_yuan2': ['content', 74, 74, { id: 'bronzeChest' }],
  'mystery_json.mystery_shop': thing('cart'),
  'mystery_json.hire': thing('cups'),
  'mystery_json.doll': thing('talisman'),
  'mystery_json.camp': thing('tent'),
  'mystery_json.buff': thing('slips'),
  'mystery_json.box': ['content', 96, 96, { id: 'royalChest' }],
  'mystery_json.med': disc('pill', 'land'),
  'mystery_json.gain': disc('slips', 'feast'),
  'mystery_json.fighter': disc('helmet', 'people'),
  'mystery_json.goods': disc('cart', 'wealth'),
  'mystery/bg/field.png': ['gateView', 628, 560, { n: 7, plain: true }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof mysteryRealmPictures, unknown> {}
}
