import { pictures } from './pictures'

export const placePictures = pictures({
  'common/bg/ink.png': ['inkScene', 640, 420],
  'common/bg/exhibit*.png': (w) => ['exhibit', Number(w), 168],
  'common/bg/change*.png': (w) => ['change', Number(w), 210],
  'common/bg/place_*.jpg': (title) => ['site', 840, 1540, { seed: title, horizon: 0.31, size: 0.85 }],
})
declare module './pictures' {
  interface Pictures extends Record<keyof typeof placePictures, unknown> {}
}
