import { pictures } from '#framework/pictures'

export const luckyCatPictures = pictures({
  'luckyCat_json.title': ['upright', 84, 260, { text: '招财猫' }],
  'luckyCat/bg/market.jpg': ['site', 960, 1560, { of: 'market', mood: 'night', horizon: 0.4 }],
  'luckyCat_json.dais': ['feastDais', 600, 190],
  'luckyCat_json.cat': ['content', 420, 420, { id: 'catBody' }],
  'luckyCat_json.paw': ['content', 250, 250, { id: 'catPaw' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof luckyCatPictures, unknown> {}
}
