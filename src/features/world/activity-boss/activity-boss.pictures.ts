import { disc, pictures } from '#framework/pictures'

export const activityBossPictures = pictures({
  'actBoss/bg/ground.jpg': ['site', 960, 1560, { of: 'gate', mood: 'dusk', horizon: 0.42, size: 1.05 }],
  'actBoss_json.title': ['upright', 84, 260, { text: '讨伐' }],
  'actBoss_json.heroes': disc('helmet', 'people'),
  'actBoss_json.rank': disc('medal', 'wealth'),
  'actBoss_json.reward': disc('chest', 'feast'),
  'actBoss_json.task': disc('scroll', 'feast'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof activityBossPictures, unknown> {}
}
