import { pictures } from '#framework/pictures'

export const luckWheelPictures = pictures({
  'luckturn/bg/bg.png': ['luckGround', 720, 1440],
  'luckturn_json.luckturn_img1': ['luckHub', 120, 120],
  'luckturn_json.luckturn_img2': ['luckPointer', 70, 170],
  'luckturn_json.luckturn_img3': ['luckWheel', 700, 700],
  'luckturn_json.luckturn_img4': ['gameTitle', 470, 130, { text: '幸运转盘' }],
  'luckturn_json.fan': ['fan', 300, 300],
  'luckturn_json.coin': ['looseCoin', 48, 48],
  'luckturn_json.petal': ['lotusPetal', 30, 30],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof luckWheelPictures, unknown> {}
}
