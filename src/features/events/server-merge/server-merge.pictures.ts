import { pictures } from '#framework/pictures'

export const serverMergePictures = pictures({
  'mergeServer/bg/bg.jpg': ['feastGround', 960, 1560, { season: 'union' }],
  'mergeServer_json.title*': (text) => ['gameTitle', 450, 116, { text }],
  'mergeServer_json.good': ['feastDay', 216, 290, { color: '#2c6796' }],
  'mergeServer_json.mergeServer_reward': ['func', 96, 96, { emblem: 'chest', tone: 'feast' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof serverMergePictures, unknown> {}
}
