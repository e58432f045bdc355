import { painters, pictures } from '#framework/pictures'

painters({
  buyers: { ground: 'scene' },
})
export const groupBuyPictures = pictures({
  'teamShop/bg/teamShop_bg1.png': ['buyers', 960, 500, { above: 100 }],
  'teamShop_json.good': ['coffer', 346, 330, { color: '#26384e', foot: 0, lit: 0.25 }],
  'teamShop_json.off': ['bargain', 84, 84, { great: true }],
  /** Reached and not: of a good, and of the whole. */
  'teamShop_json.teamShop_Img12': ['bead', 34, 34, { color: '#f0a83a' }],
  'teamShop_json.teamShop_Img16': ['bead', 34, 34, { color: '#5c5048' }],
  'teamShop_json.teamShop_Img10': ['bead', 40, 40, { color: '#58a184' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof groupBuyPictures, unknown> {}
}
