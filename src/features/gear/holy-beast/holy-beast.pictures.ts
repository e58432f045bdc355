import { disc, pictures } from '#framework/pictures'

export const beastPictures = pictures({
  'holyBeast/bg/holyBeast_bg*.jpg': (n) => ['gorge', 960, 1560, { seed: `beast${n}`, mood: n === '2' ? 'dusk' : 'dawn' }],
  'holyBeast/*.png': (scales) => ['beast', 600, 600, { scales }],
  'holyBeast_json.scene': ['vista', 620, 400, { seed: 'beast', of: 'valley', mood: 'spring' }],
  'holyBeast_json.holyBeast_egg*': (grade) => ['smallEgg', 140, 180, { q: Number(grade) }],
  'holyBeast_json.nest': ['pedestal', 240, 560, { of: 'nest' }],
  'holyBeast_json.skin': disc('robe', 'feast'),
  'holyBeast_json.elixir': disc('gourd', 'wealth'),
  'holyBeast_json.talent': disc('flame', 'war'),
  'holyBeast_json.order': disc('formation', 'people'),
  'holyBeast_json.book': disc('book', 'people'),
  'holyBeast_json.card': disc('seal', 'wealth'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof beastPictures, unknown> {}
}
