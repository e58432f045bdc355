import { pictures } from '#framework/pictures'

const seat = (kind: number, on = false) => ['starSeat', 152, 152, { kind, on }] as const

export const stargazingPictures = pictures({
  'starTower/bg/startower_1.jpg': ['journey', 960, 1700, { of: 'stars' }],
  'starTower/bg/startower_2.jpg': ['journey', 960, 1700, { of: 'stars', kind: 2 }],
  'starTower/bg/chart*.png': (kind) => ['starChart', 640, 640, { kind: Number(kind) }],
  'starTower/bg/hoop*.png': (kind) => ['hoop', 210, 210, { kind: Number(kind) }],
  'starTower/bg/foot*.png': (kind) => ['sphereFoot', 210, 250, { kind: Number(kind) }],
  'starTower_json.startower_img11': seat(1),
  'starTower_json.startower_img12': seat(1, true),
  'starTower_json.startower_img13': seat(2),
  'starTower_json.startower_img14': seat(2, true),
  'starTower_json.got': ['stamp', 62, 62, { text: '已得' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof stargazingPictures, unknown> {}
}
