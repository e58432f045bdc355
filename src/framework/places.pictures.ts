import { pictures } from './pictures'

export const placePictures = pictures({
  'common/bg/ink.png': ['inkScene', 640, 420],
  'common/bg/place_*.jpg': (title) => ['site', 840, 1540, { seed: title }],
})
declare module './pictures' {
  interface Pictures extends Record<keyof typeof placePictures, unknown> {}
}
