import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { raffle, raffleGift, raffleLib, raffleLonon, raffleWeeklyCard } from '#realm/tables/events/raffle'
import { itemNew } from '#realm/tables/itemNew'
import { items, player, sampleRows } from '#samples'
import { DB, PC } from '#state'
import './raffle.module'
import * as views from './raffle.views'

mvc.reg(...Object.values(views))
sampleRows({ activityControl, charge, itemNew, raffle, raffleGift, raffleLib, raffleLonon, raffleWeeklyCard })
DB.ins.functionIds.push(PC.LUCK_REWARD)
const run = Object.values(activityControl).find(({ funcId }) => funcId === PC.LUCK_REWARD)!
const db = DB.ins.luckRewardDB
const record = (type: number) => ({ playerName: player, type, reward: [{ ...items[type]!, type: 2, extra: 0 }] })
const info = {
  activityId: run.id,
  endTime: 2_591_940,
  remainTimes: 50,
  loginDay: 4,
  loginRewards: [1, 2],
  openActivityDay: 4,
  giftBuyTimes: [{ key: 2, value: 3 }],
  weekRewardDay: [{ key: 1, value: 2 }],
  jackpot: 99_999_999,
  records: Array.from({ length: 20 }, (_, i) => record(i % 4)),
  serverRecords: [0, 1, 2, 3].map(record),
}
server.answer = () => info
const page = (type: number) => () => {
  DB.ins.activityNewDB.actInfo.set(PC.LUCK_REWARD, run.id)
  Object.assign(db, { id: 1, info })
  mvc.open('LuckRewardMainView', type)
  return mvc.getView('LuckRewardMainView')!.container!
}
export const Raffle = page(0)
export const RaffleLogin = page(1)
export const RaffleDaily = page(2)
export const RaffleWeek = page(3)
export const RaffleRecords = () => {
  Object.assign(db, { id: 1, info })
  mvc.open('LuckRewardRecordView')
  return mvc.getView('LuckRewardRecordView')!.container!
}
export const RaffleRuns = () => {
  const ui = page(0)()
  ModuleMgr.luckRewardModule.drawn.reply({ remainTimes: 9, rewards: [{ type: 2, id: 1012, num: 1, extra: 6 }] })
  return ui
}
