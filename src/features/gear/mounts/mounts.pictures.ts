import { painters, pictures } from '#framework/pictures'

const COATS: Record<string, { color: string; cloth: string }> = {
  huangbiao: { color: '#c08a3e', cloth: '#3f6f52' },
  dawan: { color: '#8a5a36', cloth: '#8c2f24' },
  feidian: { color: '#d8cdb8', cloth: '#b07a1e' },
  jueying: { color: '#4a4a55', cloth: '#2c5f86' },
  dilu: { color: '#9a8f86', cloth: '#a33a2a' },
  wuzhui: { color: '#35302f', cloth: '#8a6a22' },
  yushizi: { color: '#e9e4d6', cloth: '#2f6f8f' },
  chitu: { color: '#b5341f', cloth: '#2b4f7c' },
}
const coat = (name: string) => COATS[name] ?? {}
painters({
  pasture: { ground: 'scene', cover: true },
})
export const mountPictures = pictures({
  'horse/head/*.png': (name) => ['steedHead', 94, 94, coat(name)],
  'horse/card/*.png': (name) => ['steed', 150, 130, coat(name)],
  'horse/big/*.png': (name) => ['steed', 520, 448, coat(name)],
  'horse_json.ridden': ['stamp', 34, 34, { text: '骑' }],
  'horse_json.star': ['stamp', 46, 46, { text: '升星' }],
  'horse_json.level': ['stamp', 46, 46, { text: '升级', color: '#3f8468' }],
  'stable/bg/meadow.jpg': ['pasture', 560, 300, { horizon: 0.62 }],
  'stable/bg/stable_bg.jpg': ['pasture', 960, 1560, { horizon: 0.42 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof mountPictures, unknown> {}
}
