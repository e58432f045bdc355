import { pictures } from '#framework/pictures'

export const membershipPictures = pictures({
  'legion/bg/recruiting.jpg': ['campRecruits', 960, 420],
  'legion_json.legion_armyRank*': (n) => ['medal', 54, 54, { n: Number(n) || 1 }],
  'legion_json.applied': ['stamp', 76, 76, { text: '已申', color: '#a5281d' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof membershipPictures, unknown> {}
}
