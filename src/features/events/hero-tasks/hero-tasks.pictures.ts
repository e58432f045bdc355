import { pictures } from '#framework/pictures'

export const heroTasksPictures = pictures({
  'limitTask/bg/bg.jpg': ['feastGround', 960, 1560, { season: 'snow' }],
  'limitTask/bg/role_*.png': (hero) => ['heroBody', 760, 780, { hero }],
  'limitTask_json.title': ['gameTitle', 450, 116, { text: '限时名将' }],
  'limitTask_json.name_*': (text) => ['upright', 92, 92 * [...text].length, { text }],
  'limitTask_json.flag': ['stamp', 80, 80, { text: '免费' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof heroTasksPictures, unknown> {}
}
