import { pictures } from '#framework/pictures'

const report = (text: string, color: string) => ['stamp', 84, 84, { text, color }] as const
const [RED, GREEN, GREY] = ['#a5281d', '#3f7d5c', '#4a5560']
export const ladderPictures = pictures({
  'crazyChampion/bg/summit.jpg': ['contest', 960, 1500, { of: 'summit' }],
  'crazyChampion/bg/altar.png': ['champions', 700, 800],
  'crazyChampion_json.mine': ['halo', 130, 130],
  'crazyChampion_json.censer': ['content', 130, 130, { id: 'tripod' }],
  'crazyChampion_json.dare': ['func', 60, 60, { emblem: 'duel', tone: 'war' }],
  'crazyChampion_json.like': ['button', 150, 54, { color: 'gold' }],
  'crazyChampion_json.crazy_iconFight': ['func', 72, 72, { emblem: 'duel', tone: 'war' }],
  'crazyChampion_json.crazy_img_win': ['stamp', 56, 56, { text: '胜', color: RED }],
  'crazyChampion_json.crazy_img_lose': ['stamp', 56, 56, { text: '负', color: GREY }],
  'crazyChampion_json.crazy_report_attack_succeed': report('攻胜', RED),
  'crazyChampion_json.crazy_report_attack_fail': report('攻败', GREY),
  'crazyChampion_json.crazy_report_defence_fail': report('守败', GREY),
  'crazyChampion_json.crazy_report_defence_succeed': report('守胜', GREEN),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof ladderPictures, unknown> {}
}
