import { disc, pictures } from '#framework/pictures'

export const drawHeroPictures = pictures({
  'drawGen_json.title': ['upright', 84, 330, { text: '聚宝点将' }],
  'drawGen_json.pool': disc('chest', 'feast'),
  'drawGen_json.records': disc('book', 'land'),
  'drawGen_json.stages': disc('gift', 'wealth'),
  'drawGen_json.tasks': disc('scroll', 'people'),
  'drawGen_json.basin': ['content', 420, 420, { id: 'tripod' }],
  'drawGen/bg/*.jpg': (pic) => ['site', 960, 1620, { seed: pic, of: 'grotto', horizon: 0.56 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof drawHeroPictures, unknown> {}
}
