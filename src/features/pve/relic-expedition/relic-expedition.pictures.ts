import { disc, painters, pictures } from '#framework/pictures'

/** A gate for each difficulty. */
const gate = (level: number) => ['passGate', 226, 900, { level }] as const

painters({
  passGate: { ground: 'scene' },
})
export const relicExpeditionPictures = pictures({
  'relic/bg/ruins.jpg': ['journey', 960, 1700, { of: 'ruins' }],
  'relic/bg/road.jpg': ['journey', 960, 1700, { of: 'ruins', near: true }],
  'relic_json.relic_phase1': gate(1),
  'relic_json.relic_phase2': gate(2),
  'relic_json.relic_phase3': gate(3),
  'relic_json.relic_phase4': gate(4),
  'relic_json.fort': ['fort', 190, 156],
  'relic_json.road': ['footprints', 200, 34],
  'relic_json.relic_box1': ['content', 110, 110, { id: 'royalChest' }],
  'relic_json.relic_box2': ['content', 110, 110, { id: 'openChest' }],
  'relic_json.support': disc('heart', 'people'),
  'relic_json.gain': disc('pouch', 'wealth'),
  'relic_json.pass': disc('tally', 'wealth'),
  'relic_json.arrow': ['arrow', 56, 46],
  'relic_json.field': ['gateView', 628, 250, { n: 5, plain: true }],
  'relic_json.merchant': ['building', 224, 224, { of: 'wander' }],
  'relic_json.says': ['bubble', 120, 64],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof relicExpeditionPictures, unknown> {}
}
