import { pictures } from '#framework/pictures'

/** Pages: the present, days, offers, goals, tasks, a shop. */
const PAGES = [
  ['gift', 'feast'],
  ['calendar', 'people'],
  ['coins', 'wealth'],
  ['medal', 'war'],
  ['scroll', 'people'],
  ['packet', 'wealth'],
] as const
export const serverMergePictures = pictures({
  'mergeServer/bg/bg.jpg': ['feastGround', 960, 1560, { season: 'union' }],
  'mergeServer_json.title*': (text) => ['gameTitle', 450, 116, { text }],
  'mergeServer_json.mergeServer_icon*': (page) => {
    const [emblem, tone] = PAGES[Number(page)] ?? PAGES[0]
    return ['func', 84, 84, { emblem, tone }]
  },
  'mergeServer_json.good': ['feastDay', 216, 290, { color: '#2c6796' }],
  'mergeServer_json.mergeServer_reward': ['func', 96, 96, { emblem: 'chest', tone: 'feast' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof serverMergePictures, unknown> {}
}
