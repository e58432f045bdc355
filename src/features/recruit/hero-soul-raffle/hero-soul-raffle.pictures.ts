import { disc, painters, pictures } from '#framework/pictures'

painters({
  apparition: { ground: 'scene', cover: true },
})
export const heroSoulRafflePictures = pictures({
  'fighterSoulRaffle_json.title': ['upright', 84, 330, { text: '武魂召唤' }],
  'activity/banner/spirit.png': ['apparition', 620, 760, { hero: 'guanyu' }],
  'fighterSoulRaffle_json.gift': disc('gift', 'feast'),
  'fighterSoulRaffle_json.shop': disc('crystal', 'wealth'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof heroSoulRafflePictures, unknown> {}
}
