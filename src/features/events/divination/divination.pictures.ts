import { disc, pictures } from '#framework/pictures'

export const divinationPictures = pictures({
  'gossip/bg/bg.jpg': ['divineGround', 720, 1440],
  'gossip/plate.png': ['divinePlate', 720, 720],
  'gossip_json.title': ['gameTitle', 374, 108, { text: '八卦推演', color: '#cfe8ff', edge: '#0a1a30', shine: '#6ab0e0' }],
  'gossip_json.hours': ['divineRing', 272, 272],
  'gossip_json.taiji': ['taiji', 196, 196],
  'gossip_json.light': ['socketLight', 150, 150],
  'gossip_json.soft': ['softLight', 200, 200],
  'gossip_json.add': ['seal', 76, 76, { glyph: 'plus', color: '#2c6796' }],
  'gossip_json.change': ['func', 48, 48, { glyph: '换', tone: 'people' }],
  'gossip_json.gift': disc('gift', 'feast'),
  'gossip_json.score': disc('compass', 'wealth'),
  'gossip_json.rank': disc('medal', 'people'),
  'gossip_json.pool': disc('scroll', 'land'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof divinationPictures, unknown> {}
}
