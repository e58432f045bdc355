import { pictures } from '#framework/pictures'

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
export const mountPictures = pictures({
  'horse/head/*.png': (name) => ['steedHead', 94, 94, coat(name)],
  'horse/card/*.png': (name) => ['steed', 150, 130, coat(name)],
  'horse/big/*.png': (name) => ['steed', 520, 448, coat(name)],
  'horse_json.ridden': ['stamp', 34, 34, { text: '骑' }],
  'stable/bg/stable_bg.jpg': ['gorge', 960, 1560, { mood: 'dawn', seed: 'stable' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof mountPictures, unknown> {}
}
