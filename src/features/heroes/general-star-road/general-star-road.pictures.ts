import { pictures } from '#framework/pictures'

export const roadPictures = pictures({
  'starRoad/bg/road.png': ['vista', 648, 214, { of: 'road', mood: 'autumn' }],
  // a title's badge: an emblem and a family, see the docs on the look
  'targetLoad/*.png': (look) => {
    const [emblem, tone] = look.split('-')
    return ['func', 112, 112, { emblem, tone }]
  },
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof roadPictures, unknown> {}
}
