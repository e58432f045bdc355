import { disc, pictures } from '#framework/pictures'

export const templePictures = pictures({
  'templeGod_json.title': ['upright', 84, 330, { text: '仙魔神殿' }],
  'templeGod_json.achieve': disc('medal', 'wealth'),
  'templeGod_json.pool': disc('chest', 'feast'),
  'templeGod_json.change': ['func', 92, 92, { glyph: '换', tone: 'land' }],
  // who reigns there
  'templeGod/bg/*.png': (hero) => ['portrait', 270, 400, { hero, scale: 2.06, top: 0.24, word: [0.8, 0.14, 0.24] }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof templePictures, unknown> {}
}
