import { disc, pictures } from '#framework/pictures'

export const vipPictures = pictures({
  'newvip_json.newvip_img17': ['coffer', 174, 91, { color: '#4a2a56', foot: 0 }],
  'newvip_json.newvip_img12': ['halo', 174, 91, { square: true }],
  'newvip_json.vip': ['litThing', 120, 132, { color: '#6a3a6e' }],
  'newvip_json.daily': ['litThing', 96, 100, { emblem: 'calendar', color: '#a5661c' }],
  'newvip_json.service': disc('letter', 'people'),
  'newvip_json.new': ['stamp', 34, 34, { text: '新' }],
  'newvip_json.right': ['star', 28, 28],
  // each publisher has one of his own
  'kf/bg/contact.png': ['squareCode', 208, 208],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof vipPictures, unknown> {}
}
