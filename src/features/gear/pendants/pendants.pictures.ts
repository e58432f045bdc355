/*
 * Tells how the pendants' pictures are drawn, by path or path pattern, and adds those paths to the
 * Pictures type.
 */
import { pictures } from '#framework/pictures'

/**
 * A skill's element is the code point of its name's first character modulo this list's length, so
 * reordering the list changes the skills' elements.
 */
const ELEMENTS = ['fire', 'water', 'wind', 'thunder', 'earth', 'steel', 'heal', 'blood']
const lock = (tone: string) => ['func', 44, 44, { emblem: 'padlock', tone }] as const
export const pendantPictures = pictures({
  // The same kind has the same colour at every grade.
  'stoneSkill/*.png': (name) => [
    'skill',
    82,
    82,
    { glyph: [...name][0], passive: true, element: ELEMENTS[(name.codePointAt(0) ?? 0) % ELEMENTS.length] },
  ],
  'precious_json.precious_lock1': lock('war'),
  'precious_json.precious_lock2': lock('land'),
  'precious_json.precious_altar': ['vista', 640, 420, { seed: 'jade', of: 'chamber' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof pendantPictures, unknown> {}
}
