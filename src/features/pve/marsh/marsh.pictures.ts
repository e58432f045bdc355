import { disc, painters, pictures } from '#framework/pictures'
import { FEET, posMap } from './map'

const tag = (text: string, color: string) => ['nameBoard', 124, 60, { text, color }] as const
const cloth = (color: string) => ['nameBoard', 176, 68, { color }] as const
const spots = Object.values(posMap).map(([x, y]) => [x + FEET[0], y + FEET[1]])

painters({
  marshMap: { ground: 'scene' },
})
export const marshPictures = pictures({
  'yunMeng/bg/map.jpg': ['marshMap', 1548, 1410, { spots }],
  'yunMeng_json.field': ['marshView', 628, 230],
  'yunMeng_json.altarView': ['marshView', 628, 330],
  'yunMeng_json.shopView': ['marshView', 628, 300],
  'yunMeng_json.soldOut': ['stamp', 96, 96, { text: '售罄', color: '#7d1f18' }],
  'yunMeng_json.boat': ['punt', 150, 70],
  'yunMeng_json.yunMeng_img15': tag('逃兵', '#3a4a3c'),
  'yunMeng_json.yunMeng_img14': tag('叛将', '#1f4a6a'),
  'yunMeng_json.yunMeng_img16': tag('困难', '#5a2f6a'),
  'yunMeng_json.yunMeng_img18': tag('精英', '#8a4a12'),
  'yunMeng_json.yunMeng_img17': tag('噩梦', '#7a1612'),
  'yunMeng_json.yunMeng_img31': cloth('#3a1f46'),
  'yunMeng_json.yunMeng_img30': cloth('#5a300c'),
  'yunMeng_json.yunMeng_img29': cloth('#4a0f0c'),
  'yunMeng_json.reset': ['func', 60, 60, { glyph: '换', tone: 'people' }],
  'yunMeng_json.first': ['stamp', 36, 36, { text: '首' }],
  'yunMeng_json.altar': disc('crystal', 'land'),
  'yunMeng_json.task': disc('scroll', 'people'),
  'yunMeng_json.shop': disc('cart', 'wealth'),
  'yunMeng_json.sweep': disc('duel', 'war'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof marshPictures, unknown> {}
}
