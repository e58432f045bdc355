import { pictures } from '#framework/pictures'

export const packageHubPictures = pictures({
  'timepackage/bg/drill.jpg': ['battlefield', 640, 620, { seed: 'drill', horizon: 0.42 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof packageHubPictures, unknown> {}
}
