import { pictures } from '#framework/pictures'

export const teamsLadderPictures = pictures({
  'topBattle/bg/topBattle_*.jpg': (tier) => ['contest', 960, 1500, { tier: Number(tier) || 1 }],
  'topBattle/bg/img_painting.png': ['mystery', 300, 340],
  /** The token of a tier, and of a grade within it: "5_3". */
  'topBattleIcon_json.*': (grade) => {
    const [n, step] = grade.split('_').map(Number)
    return ['grade', 200, 200, { n: n || 1, step }]
  },
  'topBattle_json.chosen': ['halo', 104, 104],
  'topBattle_json.cloud': ['isle', 236, 84],
  'topBattle_json.refresh': ['seat', 92, 88, { emblem: 'wheel', tone: 'land', plaque: true }],
  'topBattle_json.img_fen0': ['word', 90, 110, { text: '0', size: 92 }],
  'topBattle_json.img_fen1': ['word', 90, 110, { text: '1', size: 92 }],
  'topBattle_json.img_fen2': ['word', 90, 110, { text: '2', size: 92 }],
  'topBattle_json.img_fen3': ['word', 90, 110, { text: '3', size: 92 }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof teamsLadderPictures, unknown> {}
}
