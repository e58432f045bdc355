import { pictures } from '#framework/pictures'

export const biographyPictures = pictures({
  'biography_json.won': ['stamp', 84, 84, { text: '通关', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof biographyPictures, unknown> {}
}
