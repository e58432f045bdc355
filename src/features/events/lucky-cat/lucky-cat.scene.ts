import { mvc } from '#mvc'
import { player, sampleRows } from '#samples'
import { DB } from '#state'
import './lucky-cat.module'
import * as views from './lucky-cat.views'

mvc.reg(...Object.values(views))
const tier = (charge: number) => ({ charge, cost: [{ id: 2, num: 99999 }], rewardInfo: [{ id: 2, max: 99999 }] })
sampleRows({ luckycat: { 1: { times: { 1: tier(6), 2: tier(99999) }, luckyReward: [{ id: 1011, num: 10 }] } } })
const db = DB.ins.luckyCatDB

const show = (info: Partial<NonNullable<typeof db.info>>) => () => {
  db.info = {
    id: 1,
    useTimes: 0,
    addTimes: 1,
    charge: 600,
    endTime: 2591940,
    luckyRewardState: 0,
    lastItemId: 0,
    lastItemNum: 0,
    records: [],
    ...info,
  }
  mvc.open('LuckyCatView')
  return mvc.getView('LuckyCatView')!.container!
}
export const LuckyCatView = show({
  useTimes: 1,
  lastItemId: 2,
  lastItemNum: 98765,
  records: Array.from({ length: 5 }, () => ({ playerName: player, id: 2, num: 99999 })),
})
export const LuckyCatFirst = show({})
export const LuckyCatThrough = show({ useTimes: 2, addTimes: 2, charge: 9999900, luckyRewardState: 1, lastItemId: 2, lastItemNum: 5 })
