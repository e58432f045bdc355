/*
 * Maps the hall's picture names to a painter kind, a width, a height and options, and adds the
 * same names to the shared `Pictures` interface.
 */
import { painters, pictures } from '#framework/pictures'

/**
 * `as const` keeps a tuple with the literal painter name, where a plain array would widen to a mix
 * of strings, numbers and objects.
 */
const office = (text: string, color: string) => ['campOffice', 88, 34, { text, color }] as const
const tool = (emblem: string, tone: string) => ['seat', 92, 88, { emblem, tone, plaque: true }] as const
painters({
  campLetter: { ground: 'paper' },
})
export const legionHallPictures = pictures({
  'legionhall/bg/hall.jpg': ['campBanquet', 960, 560],
  'legionhall_json.legionhall_postion1': office('团长', '#a5281d'),
  'legionhall_json.legionhall_postion2': office('副团', '#74457f'),
  'legionhall_json.legionhall_postion3': office('成员', '#2f6a62'),
  'legionhall_json.pen': ['content', 48, 48, { id: 'brush' }],
  'legionhall/bg/letter.png': ['campLetter', 620, 380],
  'legionhall_json.apply': tool('letter', 'people'),
  'legionhall_json.setting': tool('key', 'land'),
  'legionhall_json.recruit': tool('gong', 'war'),
  'legionhall_json.mail': tool('scroll', 'wealth'),
  'legionhall_json.name': tool('brush', 'feast'),
  'legionhall_json.list': tool('banner', 'people'),
  'legionhall_json.exit': tool('horse', 'land'),
})
/**
 * Derived from the keys above, so a new picture is known to the type without a second list to
 * maintain.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof legionHallPictures, unknown> {}
}
