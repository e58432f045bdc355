/*
 * Draws a 44 by 44 stamp for the potential pictures, lettered through SIGNS or with 潜 for other
 * names.
 */
import { pictures } from '#framework/pictures'

const SIGNS: Record<string, string> = { hp: '命', atk: '攻', def: '御', change: '换' }
export const potentialPictures = pictures({
  'potential_json.potential_*': (name) => ['stamp', 44, 44, { text: SIGNS[name] ?? '潜' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof potentialPictures, unknown> {}
}
