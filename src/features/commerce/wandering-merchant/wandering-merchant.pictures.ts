import { painters, pictures } from '#framework/pictures'

painters({
  marketRoad: { ground: 'scene', cover: true },
  marketRug: { ground: 'scene' },
  silkMat: { ground: 'lacquer' },
})
export const wanderingMerchantPictures = pictures({
  'wander/bg/road.jpg': ['marketRoad', 960, 1600],
  'wander/bg/cart.png': ['marketCart', 500, 400],
  'wander/bg/merchant.png': ['shopKeeper', 380, 430, { who: 'road' }],
  'wander/bg/rug.png': ['marketRug', 712, 640],
  'wander_json.wheel': ['cartWheel', 128, 128],
  'wander_json.mat': ['silkMat', 206, 150],
  'shop_json.img_zhe3': ['bargain', 92, 92, { great: true }],
  'shop_json.img_zhe4': ['bargain', 92, 92],
  'shop_json.btn_shopRed': ['tongue', 110, 104, { states: [{}, { on: true }] }],
  'shop_json.soldOut': ['stamp', 96, 96, { text: '售罄', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof wanderingMerchantPictures, unknown> {}
}
