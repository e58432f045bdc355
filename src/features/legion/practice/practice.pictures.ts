import { pictures } from '#framework/pictures'

const fort = (n: number, w: number) => ['practiceFort', w, w * 1.38, { n }] as const
const tool = (emblem: string, tone: string) => ['seat', 92, 88, { emblem, tone, plaque: true }] as const
export const legionPracticePictures = pictures({
  'legionPractice/bg/ground.jpg': ['drillGround', 960, 1700],
  'legionPractice/bg/drill.png': ['campDrill', 1200, 348],
  'legionPractice_json.camp1': fort(1, 236),
  'legionPractice_json.camp2': fort(2, 236),
  'legionPractice_json.camp3': fort(3, 236),
  'legionPractice_json.camp5': fort(5, 340),
  'legionPractice_json.camp6': fort(6, 340),
  'legionPractice_json.got': ['stamp', 76, 76, { text: '已领', color: '#a5281d' }],
  'legionPractice_json.passed': ['stamp', 150, 150, { text: '攻破', color: '#a5281d' }],
  'legionPractice_json.order': tool('tally', 'war'),
  'legionPractice_json.record': tool('scroll', 'people'),
  'legionPractice_json.treasure': tool('chest', 'wealth'),
  'legionPractice_json.rank': tool('medal', 'people'),
  'legionPractice_json.prizes': tool('gift', 'wealth'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof legionPracticePictures, unknown> {}
}
