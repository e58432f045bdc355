import { pictures } from '#framework/pictures'

export const heroSoulRafflePictures = pictures({
  'fighterSoulRaffle_json.title': ['upright', 84, 330, { text: '武魂召唤' }],
  'activity/banner/spirit.png': ['apparition', 620, 760, { hero: 'guanyu' }],
  'fighterSoulRaffle_json.gift': ['func', 92, 92, { emblem: 'gift', tone: 'feast' }],
  'fighterSoulRaffle_json.shop': ['func', 92, 92, { emblem: 'crystal', tone: 'wealth' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof heroSoulRafflePictures, unknown> {}
}
