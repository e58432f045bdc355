/*
 * Maps the picture addresses of the mine screens to painters, each with a width, a height and,
 * where needed, options. In an address with a star, the part in its place goes to the entry's
 * function, which passes it to the painter as a number, so one entry serves a whole row of
 * pictures. `mine/area/3.png`, for example, is a `gemChamber` of 240 by 176 with gem 3.
 */
import { disc, painters, pictures } from '#framework/pictures'
import { RAILS } from './rails'

painters({
  noticeBoard: { ground: 'lacquer' },
  mountainInside: { ground: 'scene', cover: true },
  gemCave: { ground: 'scene', cover: true },
})
/**
 * The rails are painted along the same `RAILS` by which the views place their glints, so a change
 * there moves both together.
 */
export const minePictures = pictures({
  'mine/bg/line*.jpg': (line) => ['mountainInside', 1440, 1560, { line: Number(line) }],
  'mine/bg/area*.jpg': (gem) => ['gemCave', 1440, 1560, { gem: Number(gem) }],
  'mine/bg/rails.png': ['tunnels', 1480, 930, { way: RAILS }],
  'mine/area/*.png': (gem) => ['gemChamber', 240, 176, { gem: Number(gem) }],
  'mine/vein/*.png': (gem) => ['gemVein', 200, 150, { gem: Number(gem) }],
  'mine/bg/look*.png': (gem) => ['caveView', 620, 250, { gem: Number(gem) }],
  'mine_json.img_mine11': ['stamp', 54, 54, { text: '失' }],
  'mine_json.img_mine12': ['stamp', 54, 54, { text: '夺', color: '#2f7a52' }],
  'mine_json.cart': ['oreCart', 100, 84],
  'mine_json.glint': ['glint', 40, 40],
  'mine_json.barred': ['barred', 240, 176],
  'mine_json.plate': ['sign', 150, 36],
  'mine_json.me': ['stamp', 46, 46, { text: '我' }],
  'mine_json.addLegion': ['func', 50, 50, { emblem: 'banner', tone: 'people' }],
  'mine_json.addTime': ['func', 50, 50, { emblem: 'hourglass', tone: 'wealth' }],
  'mine_json.robber': ['func', 50, 50, { emblem: 'savageMask', tone: 'war' }],
  'mine_json.guard': ['func', 50, 50, { emblem: 'shield', tone: 'land' }],
  'mine_json.same': ['stamp', 34, 34, { text: '盟', color: '#2c6796' }],
  'mine_json.board': ['noticeBoard', 330, 200],
  'mine_json.tab': ['button', 200, 60, { color: 'dark' }],
  'mine_json.tabOn': ['button', 200, 60, { color: 'red' }],
  'mine_json.btnShop': disc('pouch', 'feast'),
  'mine_json.btnLog': disc('scroll', 'people'),
  'mine_json.btnRank': disc('medal', 'wealth'),
  'mine_json.btnLegion': disc('banner', 'war'),
  'mine_json.btnMine': disc('pickaxe', 'land'),
  'mine_json.out': disc('mountain', 'land'),
  'mine_json.in': disc('ore', 'land'),
})
/**
 * Declaration merging: it adds the keys of the table above to the framework's own `Pictures`, so a
 * key renamed here changes that type too.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof minePictures, unknown> {}
}
