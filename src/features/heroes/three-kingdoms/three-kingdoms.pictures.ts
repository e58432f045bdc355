import { pictures } from '#framework/pictures'

const SEAL = '天下三分归一'
export const recordsPictures = pictures({
  'records/bg/hall.png': ['vista', 648, 430, { of: 'chamber' }],
  'records/bg/shelf.png': ['vista', 648, 250, { of: 'gate', mood: 'autumn' }],
  // the six parts of its seal: found, and still missing
  'records/seal/*.png': (part) => ['stamp', 92, 92, { text: SEAL[Number(part[0]) - 1], color: part[1] === '1' ? '#b92b20' : '#8b8478' }],
  'records/book/close.png': ['content', 190, 190, { id: 'annals' }],
  'records/book/open.png': ['content', 190, 190, { id: 'slips' }],
  // what a piece stands on: a style that the tent sets, and its own grade
  'threeK/show/*.png': (look) => {
    const [style, grade] = look.split('_')
    return style === '1000'
      ? ['frame', 100, 100, { q: Number(grade) }]
      : ['cardGround', 100, 100, { q: Number(grade) + (style === '3000' ? 1 : 0) }]
  },
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof recordsPictures, unknown> {}
}
