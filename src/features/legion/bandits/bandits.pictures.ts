import { pictures } from '#framework/pictures'

export const banditPictures = pictures({
  'legionjf/bg/lair.jpg': ['banditLair', 960, 1700],
  'legionjf_json.ring': ['rankScene', 620, 230],
  'legionjf_json.beaten': ['stamp', 84, 84, { text: '已破', color: '#a5281d' }],
  'legionjf_json.rank': ['seat', 92, 88, { emblem: 'medal', tone: 'people', plaque: true }],
  'legionjf_json.buff': ['seat', 92, 88, { emblem: 'drum', tone: 'war', plaque: true }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof banditPictures, unknown> {}
}
