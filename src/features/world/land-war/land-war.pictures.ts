import { pictures } from '#framework/pictures'

const city = (city: string) => ['warCity', 190, 134, { city }] as const
const disc = (emblem: string, tone: string) => ['func', 92, 92, { emblem, tone }] as const
export const landWarPictures = pictures({
  'landWar/bg/map*.jpg': (piece) => ['warLand', 1280, 1280, { piece: Number(piece) }],
  'landWar/bg/miniMap.png': ['warLand', 576, 576],
  'landWar/bg/lamp.png': ['lampEdge', 180, 320],
  'landWar/bg/camp.jpg': ['battlefield', 960, 1560, { mood: 'dusk', seed: 'army', horizon: 0.3 }],
  'landWarCity/bg/*.png': (city) => ['warCity', 495, 349, { city }],
  'landWar_json.army*': (camp) => ['armyTent', 200, 196, { camp: Number(camp) }],
  'landWar_json.logs': ['content', 76, 76, { id: 'wood' }],
  'landWar_json.fire*': (n) => ['torchFire', 100, 125, { n: Number(n) }],
  'landWar_json.base1': city('base1'),
  'landWar_json.base2': city('base2'),
  'landWar_json.base3': city('base3'),
  'landWar_json.city01': city('city01'),
  'landWar_json.city02': city('city02'),
  'landWar_json.city03': city('city03'),
  'landWar_json.city04': city('city04'),
  'landWar_json.city05': city('city05'),
  'landWar_json.camp*': (camp) => ['warFlag', 60, 84, { camp: Number(camp) }],
  'landWar_json.miniCamp*': (camp) => ['warDot', 26, 26, { camp: Number(camp) }],
  'landWar_json.tent*': (camp) => ['warTent', 40, 40, { camp: Number(camp) }],
  'landWar_json.arrow': ['warMarch', 32, 26],
  'landWar_json.pin': ['mapPin', 70, 90],
  'landWar_json.smallPin': ['mapPin', 31, 43],
  'landWar_json.among': ['warSiege', 220, 150],
  'landWar_json.war': ['content', 60, 60, { id: 'duel' }],
  'landWar_json.attack': ['content', 64, 64, { id: 'target' }],
  'landWar_json.shopIcon': ['content', 44, 44, { id: 'cart' }],
  'landWar_json.mist': ['puff', 260, 120],
  'landWar_json.plate': ['sign', 150, 34],
  'landWar_json.btnTask': disc('scroll', 'people'),
  'landWar_json.btnPass': disc('tally', 'wealth'),
  'landWar_json.btnBuff': disc('coins', 'wealth'),
  'landWar_json.btnLimit': disc('cart', 'feast'),
  'landWar_json.btnMap': disc('map', 'land'),
  'landWar_json.btnLocate': disc('target', 'war'),
  'landWar_json.btnRank': disc('medal', 'wealth'),
  'landWar_json.btnShop': disc('pouch', 'feast'),
  'landWar_json.btnArray': disc('formation', 'war'),
  'landWar_json.btnAbout': disc('book', 'people'),
  'landWar_json.log': ['tongue', 60, 150],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof landWarPictures, unknown> {}
}
