import { pictures } from '#framework/pictures'

const way = (emblem: string, tone: string) => ['func', 92, 92, { emblem, tone }] as const
export const beastPictures = pictures({
  'holyBeast/bg/holyBeast_bg*.jpg': (n) => ['gorge', 960, 1560, { seed: `beast${n}`, mood: n === '2' ? 'dusk' : 'dawn' }],
  'holyBeast/*.png': (scales) => ['beast', 600, 600, { scales }],
  'holyBeast_json.scene': ['vista', 620, 400, { seed: 'beast', of: 'valley', mood: 'spring' }],
  'holyBeast_json.holyBeast_egg*': (grade) => ['smallEgg', 140, 180, { q: Number(grade) }],
  'holyBeast_json.nest': ['altar', 224, 92],
  'holyBeast_json.skin': way('robe', 'feast'),
  'holyBeast_json.elixir': way('gourd', 'wealth'),
  'holyBeast_json.talent': way('flame', 'war'),
  'holyBeast_json.order': way('formation', 'people'),
  'holyBeast_json.book': way('book', 'people'),
  'holyBeast_json.card': way('seal', 'wealth'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof beastPictures, unknown> {}
}
