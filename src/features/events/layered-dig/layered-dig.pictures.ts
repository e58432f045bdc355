import { disc, pictures } from '#framework/pictures'

/** Soils in the order of their depth. */
export const SOILS = 5
/** As large as a block of earth; how many lie side by side, and how far apart. */
export const SIDE = 148
export const ACROSS = 4
export const GAP = 6
export const layeredDigPictures = pictures({
  'secretTreasure/bg/ground.jpg': ['digGround', 720, 2400],
  'secretTreasure/pit.png': ['digPit', 670, 670],
  'secretTreasure_json.title': ['gameTitle', 330, 100, { text: '秘境寻宝', color: '#ffe0a0', edge: '#3a1a08', shine: '#ffd08a' }],
  // no larger, or they wouldn't lie in the sheet and come late
  'secretTreasure_json.soil*': (soil) => ['digBlock', 128, 128, { soil: Number(soil) }],
  'secretTreasure_json.cracks*': (cracks) => ['digCracks', 128, 128, { cracks: Number(cracks) }],
  'secretTreasure_json.clod*': (soil) => ['clod', 40, 40, { soil: Number(soil) }],
  'secretTreasure_json.lamp': ['lampLit', 110, 130],
  'secretTreasure/bg/secretT_bannerGift.png': ['digBanner', 620, 170, { emblem: 'gift' }],
  'secretTreasure/bg/secretT_bannerTreasure.png': ['digBanner', 620, 170, { soil: 2 }],
  'secretTreasure_json.change': ['func', 40, 40, { glyph: '换', tone: 'people' }],
  'secretTreasure_json.cart': ['content', 128, 128, { id: 'cart' }],
  'secretTreasure_json.ore': ['content', 96, 96, { id: 'ore' }],
  'secretTreasure_json.pick': ['content', 150, 150, { id: 'pickaxe' }],
  'secretTreasure_json.soft': ['softLight', 200, 200],
  'secretTreasure_json.fan': ['fan', 300, 300],
  'secretTreasure_json.gift': disc('gift', 'feast'),
  'secretTreasure_json.layers': disc('medal', 'wealth'),
  'secretTreasure_json.pool': disc('openChest', 'land'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof layeredDigPictures, unknown> {}
}
