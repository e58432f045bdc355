import { pictures } from '#framework/pictures'

/** A way to raise heroes: its emblem on a disc. */
const way = (emblem: string, tone: string) => ['func', 84, 84, { emblem, tone }] as const
export const strategyPictures = pictures({
  'strategy_json.level': way('slips', 'people'),
  'strategy_json.equip': way('armour', 'war'),
  'strategy_json.break': way('tally', 'wealth'),
  'strategy_json.star': way('star', 'feast'),
  'strategy_json.pendant': way('jade', 'land'),
  'strategy_json.legion': way('banner', 'people'),
  'strategy_json.artifact': way('tripod', 'war'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof strategyPictures, unknown> {}
}
