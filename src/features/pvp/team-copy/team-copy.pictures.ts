import { pictures } from '#framework/pictures'

export const teamCopyPictures = pictures({
  'newTeam/bg/cave.jpg': ['contest', 960, 1500, { of: 'cave' }],
  'newTeam_json.gate': ['niche', 220, 320],
  'newTeam_json.chosen': ['halo', 226, 330, { square: true }],
  'newTeam_json.wisp': ['ember', 26, 26, { color: '#8fe8c8' }],
  'newTeam_json.captain': ['content', 50, 50, { id: 'crown' }],
  'newTeam_json.getted': ['stamp', 84, 84, { text: '已领', color: '#7d1f18' }],
  'newTeam_json.p1': ['stamp', 44, 44, { text: '壹', color: '#d8452f' }],
  'newTeam_json.p2': ['stamp', 44, 44, { text: '贰', color: '#3f8fc4' }],
  'newTeam_json.p3': ['stamp', 44, 44, { text: '叁', color: '#58a184' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof teamCopyPictures, unknown> {}
}
