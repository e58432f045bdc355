import { pictures } from '#framework/pictures'

export const dailyPacksPictures = pictures({
  'dailyPrefer_json.dailyPrefer_shop': ['seat', 92, 88, { emblem: 'pouch', tone: 'wealth', plaque: true }],
  'dailyPack_json.free1': ['litThing', 98, 102, { emblem: 'gift', color: '#2f7055' }],
  'dailyPack_json.free2': ['litThing', 98, 102, { emblem: 'royalChest', color: '#a5661c' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof dailyPacksPictures, unknown> {}
}
