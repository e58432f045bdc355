import { pictures } from '#framework/pictures'
import { TREES, type Tree, wayOf, waysOf } from './tree'

/** "group_head00": the way of a player who has won. */
const won = (name: string) => {
  const [tree = '', who = 'head00'] = name.split('_')
  const { w, h, d } = wayOf(tree in TREES ? (tree as Tree) : 'group', who)
  return ['wire', w, h, { d, lit: true }] as const
}
export const tournamentPictures = pictures({
  'hegemony/bg/group.png': ['wire', 720, 900, { d: waysOf('group') }],
  'hegemony/bg/last.png': ['wire', 720, 900, { d: waysOf('last') }],
  'hegemony_json.line_*': won,
  'hegemony_json.hegemony_img9': ['vacant', 106, 106],
  'hegemony_json.hegemony_img8': ['stamp', 44, 44, { text: '败', color: '#4a5560' }],
  'hegemony_json.hegemony_img32': ['content', 60, 60, { id: 'goldenDice' }],
  'hegemony_json.hegemony_imgLike0': ['content', 36, 36, { id: 'goblet' }],
  'hegemony_json.hegemony_imgLike1': ['content', 36, 36, { id: 'heart' }],
  'hegemony_json.hegemony_array*': () => ['slot', 106, 106],
  'hegemony_json.btn_hegemony4': ['seat', 92, 88, { emblem: 'chat', tone: 'war', plaque: true }],
  'hegemony_json.btn_hegemony5': ['seat', 92, 88, { emblem: 'chat', tone: 'people', plaque: true }],
  'hegemony_json.look': ['seal', 52, 52, { glyph: 'next', color: '#2c6796' }],
  'hegemony_json.like': ['button', 150, 54, { color: 'gold' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof tournamentPictures, unknown> {}
}
