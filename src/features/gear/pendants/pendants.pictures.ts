import { pictures } from '#framework/pictures'

const ELEMENTS = ['fire', 'water', 'wind', 'thunder', 'earth', 'steel', 'heal', 'blood']
export const pendantPictures = pictures({
  // The same kind has the same colour at every grade.
  'stoneSkill/*.png': (name) => [
    'skill',
    82,
    82,
    { glyph: [...name][0], passive: true, element: ELEMENTS[(name.codePointAt(0) ?? 0) % ELEMENTS.length] },
  ],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof pendantPictures, unknown> {}
}
