import { painters, pictures } from '#framework/pictures'

painters({
  countingRoom: { ground: 'scene' },
  hangingRoom: { ground: 'scene' },
  ledgerLine: { ground: 'paper' },
})
export const stewardPictures = pictures({
  'majordomo/bg/room.png': ['countingRoom', 960, 480, { above: 100 }],
  'majordomo/bg/hanging.png': ['hangingRoom', 620, 290],
  /** With several ways to do it, and with one. */
  'majordomo_json.majordomo_img1': ['ledgerLine', 704, 150],
  'majordomo_json.majordomo_img2': ['ledgerLine', 704, 150, { color: '#7a2a20' }],
  'majordomo_json.talk': ['speech', 140, 120],
  'majordomo_json.done': ['stamp', 84, 84, { text: '办妥', color: '#2f7055' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof stewardPictures, unknown> {}
}
