import { painters, pictures } from '#framework/pictures'

painters({
  wishBoard: { ground: 'paper' },
})
export const pavilionPictures = pictures({
  'juxian/bg/wishes.jpg': ['wishGround', 960, 1700],
  'juxian_json.board': ['wishBoard', 224, 344],
  'juxian_json.rank': ['seat', 92, 88, { emblem: 'medal', tone: 'people', plaque: true }],
  'juxian_json.record': ['seat', 92, 88, { emblem: 'slips', tone: 'feast', plaque: true }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof pavilionPictures, unknown> {}
}
