/*
 * Ties skin names of the recharge screens to picture recipes and merges the same keys into the
 * Pictures interface, so the type follows the table.
 */
import { disc, pictures } from '#framework/pictures'

export const rechargePictures = pictures({
  'newrecharge_json.S00*': (n) => ['jadeHoard', 210, 150, { n: Number(n) }],
  'newrecharge_json.voucher': disc('banknote', 'wealth'),
  'newrecharge_json.free': disc('gift', 'feast'),
  'newrecharge_json.pack': ['coffer', 232, 292, { foot: 64 }],
  'newrecharge_json.tips': ['saleTag', 152, 42],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rechargePictures, unknown> {}
}
