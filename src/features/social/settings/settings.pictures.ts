import { painters, pictures } from '#framework/pictures'

painters({
  wardrobe: { ground: 'scene', cover: true },
})
export const settingPictures = pictures({
  'setting_json.effect': ['lampDisc', 170, 170, { emblem: 'drum', states: [{}, { on: true }] }],
  'setting_json.music': ['lampDisc', 170, 170, { emblem: 'lute', states: [{}, { on: true }] }],
  'setting_json.dress': ['litThing', 110, 120, { emblem: 'robe', color: '#6a3a6e' }],
  'setting_json.code': ['litThing', 110, 120, { emblem: 'tally', color: '#2f7055' }],
  'setting_json.name': ['litThing', 110, 120, { emblem: 'brush', color: '#8a5a1e' }],
  'setting_json.news': ['litThing', 110, 120, { emblem: 'banner', color: '#27608f' }],
  'settingMain/bg/wardrobe.jpg': ['wardrobe', 960, 1600, { above: 100, foot: 0.48 }],
  'settingMain/bg/mirror.png': ['bronzeMirror', 330, 400],
  'setting_json.setting_headBg': ['slot', 124, 124],
  'settingMain_json.settingMain_imgSelected': ['halo', 140, 140, { square: true }],
  'settingMain_json.settingMain_img11': ['stamp', 34, 34, { text: '时' }],
  'settingMain_json.settingMain_img3': ['field', 120, 64],
  'settingMain_json.titleBg': ['coffer', 216, 116, { color: '#4a2a4e', foot: 0 }],
  'setting_json.tally1': ['tallyHalf', 210, 250],
  'setting_json.tally2': ['tallyHalf', 210, 250, { right: true }],
  'setting_json.tallyBed': ['coffer', 620, 300, { color: '#2f5f52', foot: 0 }],
  'setting_json.tallyLight': ['softLight', 420, 420],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof settingPictures, unknown> {}
}
