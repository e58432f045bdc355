import { disc, type Entry, pictures } from '#framework/pictures'

/** Where a task leads. */
const LANDS = [1, 2, 3, 4, 5, 6, 7, 8] as const
const lands = Object.fromEntries<Entry>(
  LANDS.map((n) => [`adventure_json.land${n}`, ['gateView', 688, 228, { n, nameless: true }]]),
) as Record<`adventure_json.land${(typeof LANDS)[number]}`, Entry>

export const dispatchPictures = pictures({
  'adventure/bg/inn.jpg': ['journey', 960, 1700, { of: 'inn' }],
  ...lands,
  'adventure_json.traveller': ['traveller', 84, 74, { hero: 'liubei' }],
  'adventure_json.goal': ['content', 54, 54, { id: 'banner' }],
  'adventure_json.road': ['track', 200, 14],
  'adventure_json.gone': ['fill', 200, 10],
  'adventure_json.adventure_newimg8': ['star', 36, 36, { on: true }],
  'adventure_json.privilege1': disc('gift', 'feast'),
  'adventure_json.privilege2': disc('horse', 'wealth'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof dispatchPictures, unknown> {}
}
