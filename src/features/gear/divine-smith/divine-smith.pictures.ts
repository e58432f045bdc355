import { pictures } from '#framework/pictures'

/** Masters, and their skins, look like people whom everybody knows. */
const LOOKS: Record<string, string> = {
  1: 'zuoci',
  2: 'zhuge',
  3: 'zhenji',
  11: 'yuji',
  12: 'huangzhong',
  21: 'simayi',
  31: 'sunshangxiang',
}
export const smithPictures = pictures({
  'blacksmith/look_*.png': (look) => ['stand', 420, 400, { hero: LOOKS[look] ?? 'zuoci' }],
  'blacksmith_json.face_*': (look) => ['head', 94, 94, { hero: LOOKS[look] ?? 'zuoci' }],
  'blacksmith_json.hall': ['hearth', 648, 420],
  'blacksmith_json.niche': ['hearth', 620, 330],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof smithPictures, unknown> {}
}
