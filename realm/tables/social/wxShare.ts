import { DAILY, FRIEND, type getWxShare, LEVEL } from '#hosts/share/share.tables'
import { table } from '../rows'

const row = (type: number, need: number, para: number, id: number, num: number) => ({ type, need, para, reward: [{ id, num }] })
export const wxShare = table<typeof getWxShare>()({
  1: row(DAILY, 1, 1, 1, 20_000),
  2: row(DAILY, 2, 1, 1021, 20),
  3: row(DAILY, 3, 1, 1011, 1),
  4: row(DAILY, 4, 1, 1012, 2),
  5: row(DAILY, 5, 1, 2, 50),
  11: row(LEVEL, 10, 5, 1011, 2),
  12: row(LEVEL, 30, 5, 2, 100),
  13: row(LEVEL, 50, 3, 1003, 1),
  21: { type: FRIEND, need: 1, para: 1, reward: [{ type: 4, id: 203, num: 1 }] },
})
