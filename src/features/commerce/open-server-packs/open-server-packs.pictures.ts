import { pictures } from '#framework/pictures'

export const openServerPacksPictures = pictures({
  'giftCultivate_json.item_bg1': ['dayLeaf', 164, 172, { color: '#7d2318' }],
  'giftCultivate_json.item_bg2': ['halo', 168, 176, { square: true }],
  'giftCultivate_json.discount_img2': ['stamp', 58, 58, { text: '折扣' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof openServerPacksPictures, unknown> {}
}
