import { disc, pictures } from '#framework/pictures'

export const campPictures = pictures({
  'shogun_json.orb1': ['camp', 128, 128, { camp: 1 }],
  'shogun_json.orb2': ['camp', 128, 128, { camp: 2 }],
  'shogun_json.orb3': ['camp', 128, 128, { camp: 3 }],
  'shogun_json.orb5': ['camp', 128, 128, { camp: 5 }],
  'shogun_json.title': ['upright', 84, 330, { text: '将军府' }],
  'shogun_json.shop': ['func', 92, 92, { glyph: '商', tone: 'wealth' }],
  'shogun_json.heroes': disc('helmet', 'people'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof campPictures, unknown> {}
}
