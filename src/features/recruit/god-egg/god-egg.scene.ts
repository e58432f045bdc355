import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { godEggDraw, godEggRank, godEggReward, godEggShop } from '#realm/tables/recruit/godEgg'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import { EggTable, eggOf } from './capsule'
import './god-egg.module'
import * as views from './god-egg.views'

mvc.reg(...Object.values(views))
sampleRows({ activityControl, charge, factors, godEggDraw, godEggRank, godEggReward, godEggShop, itemNew })
const { playerInfo, godEggDB: db, activityNewDB } = DB.ins
activityNewDB.actInfo.set(PC.GODEGG, 3_020_001)
const info = {
  id: 1,
  endTime: 2_591_940,
  integral: 99_999,
  freeTimes: 0,
  taskIds: [1, 3],
  giftBuyTimes: [{ key: 1, value: 1 }],
}
const place = (rank: number, playerId = rank) => ({
  rank,
  playerId,
  playerName: '诸葛村夫卧龙先生',
  serverName: '卧龙出山',
  level: 120,
  head: '101',
  titleWear: 0,
  wearHeadFrame: 0,
  integral: 99_999,
})
const ranks = [place(1), place(2, playerInfo.playerId), place(4), place(5)]
const pool = Object.values(godEggDraw[1]!.subId).map(({ item }) => item[0]!)
const recordDatas = [10, 1, 10, 3, 10].map((count, i) => ({
  time: 1_700_000_000 - 5000 * i,
  playerName: '诸葛村夫卧龙先生',
  rewards: pool.slice(0, count),
}))
server.answer = (sender) => (sender.endsWith('RankList') ? { ranks } : sender.endsWith('Record') ? { recordDatas } : info)

const show =
  (name: keyof Views & `GodEgg${string}`, param?: unknown, more: Partial<typeof info> = {}) =>
  () => {
    db.setInfo({ ...info, ...more })
    db.isRunning = db.isJump = true
    mvc.open(name as 'GodEggMainView', param as undefined)
    return mvc.getView(name)!.container!
  }
export const GodEgg = show('GodEggMainView', 0)
export const GodEggFree = show('GodEggMainView', 0, { freeTimes: 1 })
export const GodEggRank = show('GodEggMainView', 1)
export const GodEggReward = show('GodEggMainView', 2)
export const GodEggShop = show('GodEggMainView', 3)
export const GodEggRecord = show('GodEggRecordView')
export const GodEggPool = show('GodEggRewardPreView')
export const GodEggRankReward = show('GodEggRankRewardView')
export const GodEggTen = show('GodEggOpenView', { totalRewards: pool.slice(0, 10) })
export const GodEggOne = show('GodEggOpenView', { totalRewards: pool.slice(3, 4) })
const way = { rest: () => {} }
export const GodEggShow = () => new EggTable(pool.slice(2, 12).map(eggOf), way) as never
export const GodEggShowOne = () => new EggTable([eggOf(pool[0]!)], way) as never
