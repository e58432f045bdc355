import { pictures } from '#framework/pictures'

export const recruitPictures = pictures({
  'recruit/rays.png': ['rays', 900, 900],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof recruitPictures, unknown> {}
}
