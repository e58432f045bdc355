import { pictures } from '#framework/pictures'

export const beautyPictures = pictures({
  'beauty/bg/beauty_bg1.jpg': ['vista', 960, 1560, { seed: 'beauty' }],
  'beauty_json.beauty_Img7': ['stamp', 40, 40, { text: '主' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof beautyPictures, unknown> {}
}
