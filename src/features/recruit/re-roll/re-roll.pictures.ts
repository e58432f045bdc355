import { pictures } from '#framework/pictures'

export const reRollPictures = pictures({
  'crazyRecruit_json.title': ['upright', 84, 330, { text: '无悔招募' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof reRollPictures, unknown> {}
}
