import { pictures } from '#framework/pictures'

export const buffPictures = pictures({
  // "element-character", as the table of buffs names them
  'buff/*.png': (name) => {
    const [element = '', glyph = ''] = name.split('-')
    return ['skill', 64, 64, { element, glyph, passive: true }]
  },
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof buffPictures, unknown> {}
}
