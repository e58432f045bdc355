import { disc, pictures } from '#framework/pictures'

export const timeLimitedPictures = pictures({
  'drawcards_json.title': ['upright', 84, 330, { text: '限时招募' }],
  'drawcards_json.gift': disc('gift', 'feast'),
  // of an event around somebody it shows her
  'activity/banner/*.png': (ad) =>
    Number(ad) ? ['vista', 620, 760, { seed: ad, of: 'palace' }] : ['garden', 620, 760, { hero: ad, horizon: 0.62 }],
  'drawcards_json.look': ['seal', 44, 44, { glyph: 'help', color: '#2c6796' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof timeLimitedPictures, unknown> {}
}
