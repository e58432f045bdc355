import { pictures } from '#framework/pictures'

export const pushedOffersPictures = pictures({
  'giftPush_json.gp_font2': ['relicName', 340, 84, { text: '限时特惠' }],
  'giftPush_json.gp_font3': ['relicName', 340, 84, { text: '登峰贺礼' }],
  'giftPush_json.value': ['bargain', 176, 176, { great: true }],
  'giftPush_json.card': ['coffer', 168, 250, { color: '#5a1a14', foot: 58 }],
  'giftPush_json.single': ['crestCard', 660, 470, { emblem: 'gift', color: '#7d2318' }],
  'giftPush_json.rays': ['rays', 820, 820, { color: '#ffd97a' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof pushedOffersPictures, unknown> {}
}
