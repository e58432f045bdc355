/*
 * Describes how the pictures of the star page are drawn and adds their names to the known ones.
 */
import { pictures } from '#framework/pictures'

const bigStar = (color?: string) => ['star', 96, 96, { on: true, color }] as const
export const starPagePictures = pictures({
  'newrolestar_json.step': ['func', 92, 92, { emblem: 'lotus', tone: 'feast' }],
  'newrolestar/rays.png': ['rays', 900, 900],
  'newrolestar_json.bigStar1': bigStar(),
  'newrolestar_json.bigStar2': bigStar('#e2463a'),
  'newrolestar_json.bigStar3': bigStar('#a768d8'),
  'newrolestar_json.bigStar4': bigStar('#6fdcc4'),
})
/**
 * The keys are taken from the table above, so a picture added there is known to the types too.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof starPagePictures, unknown> {}
}
