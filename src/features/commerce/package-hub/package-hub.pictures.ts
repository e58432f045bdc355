import { pictures } from '#framework/pictures'

export const packageHubPictures = pictures({
  'timepackage/bg/drill.jpg': ['site', 960, 1620, { of: 'camp', mood: 'autumn', horizon: 0.5 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof packageHubPictures, unknown> {}
}
