import { disc, pictures } from '#framework/pictures'

export const activityBossPictures = pictures({
  'actBoss_json.ground': ['gorge', 720, 1280, { mood: 'dusk', seed: 'boss' }],
  'actBoss_json.title': ['upright', 84, 260, { text: '讨伐' }],
  'actBoss_json.heroes': disc('helmet', 'people'),
  'actBoss_json.rank': disc('medal', 'wealth'),
  'actBoss_json.task': disc('scroll', 'feast'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof activityBossPictures, unknown> {}
}
