import { pictures } from '#framework/pictures'

/** Where the figure of an art lies on its ground. */
export const FIGURE = { x: 310, y: 258, r: 150 }
const basic = (emblem: string, tone: string) => ['func', 60, 60, { emblem, tone }] as const
export const magicalArtsPictures = pictures({
  'stunt/bg/figure.jpg': ['web', 620, 470, FIGURE],
  'stunt_json.stunt_font*': (grade) => ['stamp', 84, 84, { text: `${'一二三四五六七八九十'[Number(grade) - 1]}阶` }],
  'stunt_json.stunt_img12': ['arrow', 26, 22, { turn: 180 }],
  'stunt_json.stunt_img14': ['arrow', 26, 22],
  'stunt_json.stunt_icon31': basic('heart', 'people'),
  'stunt_json.stunt_icon32': basic('feather', 'land'),
  'stunt_json.stunt_icon33': basic('sword', 'war'),
  'stunt_json.stunt_icon34': basic('shield', 'wealth'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof magicalArtsPictures, unknown> {}
}
