/*
 * Lists this feature's pictures by resource name, each with a kind of drawing, two measures and
 * for some a hero.
 */
import { pictures } from '#framework/pictures'

export const hubPictures = pictures({
  'tongquetai/bg/bg.jpg': ['hubGround', 960, 1560],
  'tongquetai_json.altar': ['altar', 420, 110],
  'tongquetai_json.dais': ['altar', 260, 70],
  'tongquetai_json.nobody': ['awaited', 260, 260, { hero: 'zhaoyun' }],
  'tongquetai_json.tongquetai_nv': ['stand', 300, 285, { hero: 'zhenji' }],
  'tongquetai_json.light': ['rays', 620, 620],
})
/**
 * Taking the keys from the table keeps the type in step with it.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof hubPictures, unknown> {}
}
