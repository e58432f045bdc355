/*
 * Ties each picture key of the invasion screens to a painter with its size and options, or to a
 * ready-made disc. The same keys then extend the framework's `Pictures` type, so the table is the
 * single place where a key is added or renamed.
 */
import { disc, painters, pictures } from '#framework/pictures'

painters({
  jungle: { ground: 'scene', cover: true },
})
export const invadePictures = pictures({
  'invade/bg/target.png': ['salePoster', 620, 200, { hero: 'juling', emblem: 'target', color: '#2f5a3a', around: 'pines', at: 0.74 }],
  'invade/bg/jungle.jpg': ['jungle', 960, 1560],
  'invade/bg/beast.png': ['warElephant', 720, 840],
  'invade/bg/head.png': ['elephantHead', 360, 540],
  'invade_json.ear': ['elephantEar', 190, 250],
  'invade_json.fire*': (n) => ['torchFire', 120, 150, { n: Number(n) }],
  'invade_json.btnTarget': disc('target', 'war'),
  'invade_json.btnRank': disc('medal', 'wealth'),
  'invade_json.btnReward': disc('chest', 'wealth'),
  'invade_json.btnLuck': disc('dice', 'feast'),
  'invade_json.fight': ['battleSeal', 150, 150],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof invadePictures, unknown> {}
}
