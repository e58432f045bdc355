import { disc, pictures } from '#framework/pictures'

export const godEggPictures = pictures({
  'godEgg_json.machine': ['eggMachine', 460, 660],
  'godEgg_json.lattice': ['eggLattice', 312, 312],
  'godEgg_json.crank': ['eggCrank', 140, 140],
  'godEgg_json.small*': (q) => ['smallEgg', 64, 82, { q: Number(q) }],
  'godEgg_json.upper': ['eggShell', 170, 218, { upper: true }],
  'godEgg_json.lower': ['eggShell', 170, 218],
  'godEgg_json.through1': ['throughShell', 170, 218, { part: 1 }],
  'godEgg_json.through2': ['throughShell', 170, 218, { part: 2 }],
  'godEgg_json.through3': ['throughShell', 170, 218, { part: 3 }],
  'godEgg_json.through4': ['throughShell', 170, 218, { part: 4 }],
  'godEgg_json.halo': ['eggHalo', 290, 338],
  'godEgg_json.title': ['upright', 84, 260, { text: '神蛋机' }],
  'godEgg_json.btn_godEgg_draw': disc('egg', 'war'),
  'godEgg_json.btn_godEgg_rank': disc('medal', 'people'),
  'godEgg_json.btn_godEgg_reward': disc('royalChest', 'wealth'),
  'godEgg_json.btn_godEgg_shop': disc('gift', 'land'),
  'godEgg_json.record': disc('scroll', 'people'),
  'godEgg_json.pool': disc('crystal', 'wealth'),
  'activity/activityTab/3020*.png': (event) => disc('egg', event === '1' ? 'feast' : 'wealth'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof godEggPictures, unknown> {}
}
