import { pictures } from '#framework/pictures'

const fort = (n: number, w: number) => ['practiceFort', w, w * 1.38, { n }] as const
const tool = (emblem: string, tone: string) => ['seat', 92, 88, { emblem, tone, plaque: true }] as const
export const legionPracticePictures = pictures({
  'legionpractice/bg/ground.jpg': ['drillGround', 960, 1700],
  'legionpractice/bg/drill.png': ['campDrill', 1200, 348],
  'legionpractice_json.camp1': fort(1, 236),
  'legionpractice_json.camp2': fort(2, 236),
  'legionpractice_json.camp3': fort(3, 236),
  'legionpractice_json.camp5': fort(5, 340),
  'legionpractice_json.camp6': fort(6, 340),
  'legionpractice_json.got': ['stamp', 76, 76, { text: '已领', color: '#a5281d' }],
  'legionpractice_json.passed': ['stamp', 150, 150, { text: '攻破', color: '#a5281d' }],
  'legionpractice_json.order': tool('tally', 'war'),
  'legionpractice_json.record': tool('scroll', 'people'),
  'legionpractice_json.treasure': tool('chest', 'wealth'),
  'legionpractice_json.rank': tool('medal', 'people'),
  'legionpractice_json.reward': tool('gift', 'feast'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof legionPracticePictures, unknown> {}
}
