/*
 * Describes the pictures of the quenching windows as drawings made from a shape, a size and
 * colours. Names with a `*` are drawn by kind, and a kind that `KINDS` lacks is drawn as `OTHER`.
 */
import { pictures } from '#framework/pictures'

type Kind = [name: string, emblem: string, tone: string]
const OTHER: Kind = ['淬炼', 'furnace', 'feast']
const KINDS: Record<string, Kind> = {
  1: ['绝技', 'flame', 'war'],
  2: ['武艺', 'duel', 'wealth'],
  3: ['心法', 'lotus', 'land'],
  4: ['兵略', 'slips', 'people'],
}
/**
 * Takes the size first and the kind later, so one function serves several sizes: `disc(190)('1')`
 * gives a disc of 190 with the flame in the tone of war.
 */
const disc = (size: number) => (kind: string) => {
  const [, emblem, tone] = KINDS[kind] ?? OTHER
  return ['func', size, size, { emblem, tone }] as const
}
export const quenchingPictures = pictures({
  'quenching_json.img_listIcon*': disc(96),
  'quenching/bg/img_icon_*.png': disc(190),
  'quenching/bg/img_eff_*.png': disc(190),
  'quenching_json.img_name*': (kind) => ['word', 130, 44, { text: (KINDS[kind] ?? OTHER)[0], size: 34 }],
  'quenching_json.img_attrPoint0': ['bead', 46, 46, { color: '#5b4a42' }],
  'quenching_json.img_attrPoint1': ['bead', 46, 46, { color: '#f0a93a' }],
  'quenching_json.img_rateBg': ['track', 60, 16],
  'quenching_json.img_rate': ['fill', 60, 10],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof quenchingPictures, unknown> {}
}
