import { pictures } from '#framework/pictures'

/** A title's badge: an emblem and a family, see the docs on the look. */
const badge = (size: number) => (look: string) => {
  const [emblem, tone] = look.split('-')
  return ['func', size, size, { emblem, tone }] as const
}
export const roadPictures = pictures({
  'targetLoad_json.*': badge(112),
  'starRoad/bg/road.png': ['vista', 648, 214, { seed: 'road' }],
  'targetLoad/*.png': badge(60),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof roadPictures, unknown> {}
}
