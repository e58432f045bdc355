import { pictures } from '#framework/pictures'

export const drawHeroPictures = pictures({
  'drawGen_json.title': ['upright', 84, 330, { text: '聚宝点将' }],
  'drawGen_json.pool': ['func', 92, 92, { emblem: 'chest', tone: 'feast' }],
  'drawGen_json.records': ['func', 92, 92, { emblem: 'book', tone: 'land' }],
  'drawGen_json.stages': ['func', 92, 92, { emblem: 'gift', tone: 'wealth' }],
  'drawGen_json.tasks': ['func', 92, 92, { emblem: 'scroll', tone: 'people' }],
  'drawGen_json.basin': ['content', 420, 420, { id: 'tripod' }],
  'drawGen/bg/*.jpg': (pic) => ['vista', 648, 780, { seed: pic, of: 'grotto' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof drawHeroPictures, unknown> {}
}
