import { pictures } from '#framework/pictures'

/** Of warriors, and of strategists. */
const TYPES: Record<string, string> = { 1: '武传', 2: '文传' }
const typeName = (color: string, edge: string) => (type: string) =>
  ['word', 130, 44, { text: TYPES[type] ?? '列传', size: 24, color, edge }] as const
export const biographyPictures = pictures({
  'fighterBiog_json.fg_sel_*': typeName('#6b1f14', 'transparent'),
  'fighterBiog_json.fg_unsel_*': typeName('#e5c998', '#25110b'),
  'biography_json.won': ['stamp', 84, 84, { text: '通关', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof biographyPictures, unknown> {}
}
