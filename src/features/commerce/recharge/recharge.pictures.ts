import { pictures } from '#framework/pictures'

const func = (emblem: string, tone: string) => ['func', 84, 84, { emblem, tone }] as const
export const rechargePictures = pictures({
  /** Currency, VIP, privilege cards, gifts for the young, daily recharge, destiny. */
  'newrecharge_json.newrecharge_img2': func('ingot', 'wealth'),
  'newrecharge_json.newrecharge_img1': func('crown', 'feast'),
  'newrecharge_json.newrecharge_img3': func('plaque', 'war'),
  'newrecharge_json.newrecharge_img4': func('gift', 'land'),
  'newrecharge_json.newrecharge_img7': func('calendar', 'people'),
  'newrecharge_json.newrecharge_img9': func('bagua', 'feast'),
  'newrecharge_json.S00*': (n) => ['jadeHoard', 210, 150, { n: Number(n) }],
  'newrecharge_json.pack': ['coffer', 232, 292, { foot: 64 }],
  'newrecharge_json.tips': ['saleTag', 120, 42],
  'newrecharge_json.vip': ['litThing', 120, 132, { color: '#6a3a6e' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rechargePictures, unknown> {}
}
