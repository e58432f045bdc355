import { pictures } from '#framework/pictures'

export const redPacketPictures = pictures({
  'legionredpack_json.redpack1': ['legionPacket', 160, 206, { n: 1 }],
  'legionredpack_json.redpack2': ['legionPacket', 196, 252, { n: 2 }],
  'legionredpack_json.redpack3': ['legionPacket', 160, 206, { n: 3 }],
  'legionredpack_json.packet': ['legionPacket', 200, 280, { empty: true }],
  'legionredpack_json.taken': ['stamp', 84, 84, { text: '已领', color: '#6a2a1c' }],
  'legionredpack_json.coin': ['content', 48, 48, { id: 'coin' }],
  'legionredpack/bg/feast.png': ['legionFeast', 628, 330],
  'legionredpack/bg/giver.png': ['legionFeast', 628, 250],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof redPacketPictures, unknown> {}
}
