import { pictures } from '#framework/pictures'

const cart = (step: number) => ['campCart', 250, 150, { step }] as const
export const donationPictures = pictures({
  'legionmaterial/bg/depot.jpg': ['campDepot', 960, 900],
  'legionmaterial_json.legionmaterial_img2': ['campOffering', 190, 170, { n: 1 }],
  'legionmaterial_json.legionmaterial_img3': ['campOffering', 190, 170, { n: 2 }],
  'legionmaterial_json.legionmaterial_img4': ['campOffering', 190, 170, { n: 3 }],
  'legionmaterial_json.done': ['stamp', 96, 96, { text: '已供', color: '#a5281d' }],
  'legionmaterial_json.cart0': cart(0),
  'legionmaterial_json.cart1': cart(1),
  'legionmaterial_json.cart2': cart(2),
  'legionmaterial_json.cart3': cart(3),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof donationPictures, unknown> {}
}
