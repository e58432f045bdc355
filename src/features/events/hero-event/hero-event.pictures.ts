import { pictures } from '#framework/pictures'

export const heroEventPictures = pictures({
  // The tables say whose event it is, and what it is called.
  'fighterActStar_json.title_*': (text) => ['gameTitle', 450, 116, { text }],
  'fighterActStar/bg/role_*.png': (hero) => ['heroBody', 760, 780, { hero }],
  'fighterActStar/bg/name_*.png': (text) => ['upright', 96, 96 * [...text].length, { text }],
  'fighterActStar/bg/login01.png': ['heroBody', 760, 780, { hero: 'diaochan' }],
  'fighterActStar/bg/fighterActStar_bg1.jpg': ['feastGround', 960, 1560, { season: 'moon' }],
  'fighterActStar/bg/fighterActStar_bg5.jpg': ['feastGround', 960, 1560, { season: 'spring' }],
  'fighterActStar/bg/fighterActStar_bg10.jpg': ['feastGround', 960, 1560, { season: 'harvest' }],
  'fighterActStar/bg/exchange.jpg': ['feastView', 616, 330, { season: 'fireworks', from: 0.36, of: 0.9 }],
  'fighterActStar/bg/try_*.png': (hero) => ['garden', 640, 800, { hero }],
  'fighterActStar_json.worth': ['stamp', 64, 64, { text: '倍' }],
  'fighterActStar_json.fighterActStar_img19': ['func', 96, 96, { emblem: 'scales', tone: 'people' }],
  'fighterActStar_json.fighterActStar_img20': ['func', 96, 96, { emblem: 'gift', tone: 'feast' }],
  'fighterActStar_json.fighterActStar_img11': ['stamp', 72, 72, { text: '未到', color: '#6f6a5e' }],
  'fighterActStar_json.fighterActStar_img12': ['stamp', 76, 76, { text: '已领', color: '#7d1f18' }],
  'fighterActStar_json.dais': ['feastDais', 250, 110, { color: '#2c5a86' }],
  'fighterActStar_json.daisRed': ['feastDais', 250, 110],
  'fighterActStar_json.swap': ['arrow', 80, 66, { turn: -90 }],
  'fighterActStar_json.altar': ['feastDais', 400, 150, { color: '#6c2a66' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof heroEventPictures, unknown> {}
}
