import { pictures } from '#framework/pictures'

export const legionActivityPictures = pictures({
  'legionactive/bg/site.jpg': ['campSite', 960, 620],
  'legionactive/bg/builders.png': ['campBuilders', 1440, 450],
  'legionactive_json.legionactive_img*': (type) => {
    const emblems = ['tower', 'duel', 'chest', 'cart', 'drum', 'horse', 'banner', 'ore']
    return ['func', 76, 76, { emblem: emblems[Number(type) % emblems.length] ?? 'tower', tone: 'land' }]
  },
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof legionActivityPictures, unknown> {}
}
