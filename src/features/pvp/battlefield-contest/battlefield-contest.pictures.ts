import { pictures } from '#framework/pictures'

export const battlefieldContestPictures = pictures({
  'battleFight/bg/plain.jpg': ['contest', 960, 1500, { of: 'beacons' }],
  'battleFight_json.wanted': ['wanted', 640, 196],
  'share_json.legionrank_rank*': (n) => ['medal', 70, 70, { n: Number(n) || 1 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof battlefieldContestPictures, unknown> {}
}
