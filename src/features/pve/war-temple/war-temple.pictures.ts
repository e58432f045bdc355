import { pictures } from '#framework/pictures'

export const warTemplePictures = pictures({
  'warTemple/bg/bg.jpg': ['journey', 960, 1700, { of: 'shrine' }],
  'warTemple/bg/hall.png': ['vista', 628, 260, { of: 'arena', mood: 'dusk' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof warTemplePictures, unknown> {}
}
