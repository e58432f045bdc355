import { pictures } from '#framework/pictures'

export const technologyPictures = pictures({
  'legiontech/bg/dome.jpg': ['starDome', 960, 1700],
  'legiontech/bg/houses.png': ['moonHouses', 680, 680],
  'legiontech_json.legiontech_light_*': (id) => ['starStudy', 128, 128, { n: Number(id) || 1, lit: true }],
  'legiontech_json.legiontech_unlight_*': (id) => ['starStudy', 128, 128, { n: Number(id) || 1 }],
  'legiontech_json.aura': ['softLight', 180, 180],
  'legiontech_json.beam': ['softLight', 120, 24],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof technologyPictures, unknown> {}
}
