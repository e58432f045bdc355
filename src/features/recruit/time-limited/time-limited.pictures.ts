import { scene } from '#cells/sale.pictures'
import { disc, pictures } from '#framework/pictures'

export const timeLimitedPictures = pictures({
  'drawcards_json.title': ['upright', 84, 330, { text: '限时招募' }],
  'drawcards_json.gift': disc('gift', 'feast'),
  /** What is for sale is dressed as its page is; an event around somebody shows her. */
  'activity/banner/*.png': (ad) =>
    ad.includes('-') ? ['salePoster', 620, 760, { ...scene(ad), above: 330, at: 0.5 }] : ['garden', 620, 760, { hero: ad, horizon: 0.62 }],
  'drawcards_json.look': ['seal', 44, 44, { glyph: 'help', color: '#2c6796' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof timeLimitedPictures, unknown> {}
}
