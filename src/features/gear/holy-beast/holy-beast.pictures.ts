import { pictures } from '#framework/pictures'

const SCALES: Record<string, string> = { azure: '#2c6796', red: '#b3382a', dark: '#3d4a4c', gold: '#c9962f' }
export const beastPictures = pictures({
  'holyBeast/bg/holyBeast_bg*.jpg': (n) => ['vista', 648, 540, { seed: `beast${n}`, mood: n === '2' ? 'dusk' : 'dawn' }],
  'holyBeast/*.png': (bone) => ['beast', 460, 460, { color: SCALES[bone] ?? SCALES.azure }],
  'holyBeast_json.holyBeast_egg': ['content', 170, 170, { id: 'egg' }],
  'holyBeast_json.holyBeast_nest': ['halo', 190, 190],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof beastPictures, unknown> {}
}
