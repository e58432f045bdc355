import '#cells/head-cell'
import { ModuleMgr, mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { items, player, sampleRows } from '#samples'
import { DB } from '#state'
import './divination.module'
import * as views from './divination.views'

mvc.reg(...Object.values(views))
const rows = <R>(count: number, make: (i: number) => R) => Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, make(i)]))
const jade = (num: number) => ({ id: 2, num })
sampleRows({
  gossip: {
    1: {
      cost1: [items[4]!, jade(99_999)],
      cost10: [items[4]!, jade(99_999)],
      bonus: [{ id: 23, num: 10 }],
      rewards: rows(15, (i) => ({ item: [items[i]], chance: 125 })),
      maxReward: { item: [201, 401, 302].map((id) => ({ id, num: 1 })), chance: 10 },
      reward: [10, 30, 60, 100, 150].map((times) => ({ times, reward: items.slice(0, 3) })),
      gifts: rows(6, (i) => ({
        giftName: '推演礼包·至尊',
        times: 9,
        type: Number(i === 1),
        chargeId: i && (i === 1 ? 99_999 : 7),
        reward: items.slice(i, i + 4),
      })),
      goods: { 99999: { reward: [items[0]], times: 99 }, 10: { reward: [items[1]], times: 99 }, 5: { reward: [items[2]], times: 1 } },
      ranks: [1, 2, 3, 4, 10].map((place) => ({
        ranking: [{ min: place, max: place > 3 ? 99 : place }],
        need: 1,
        reward: items.slice(0, 4),
      })),
    },
  },
})
const db = DB.ins.gossipDB
server.answer = () => ({
  ranks: [1, 2, 3, 4, 5].map((place) => ({
    playerId: place,
    playerName: player,
    rank: 99_999,
    extend2: place,
    level: 99,
    sex: 1,
    fashionId: 1,
  })),
  myRank: { rank: 99_999 },
})
const show =
  (name: keyof Views & `Gossip${string}`, primaryMaxReward = 1) =>
  () => {
    db.id = 1
    db.info = {
      num: 35,
      allNum: 35,
      boxRewards: [10],
      amc: 0,
      primaryMaxReward,
      giftBuy: [],
      scoreConv: [{ key: 5, value: 1, valueStr: '' }],
    }
    db.reports = items.slice(0, 4).map(({ id }) => ({ key: id, value: 1, valueStr: player }))
    mvc.open(name)
    return mvc.getView(name)!.container!
  }
export const GossipMainView = show('GossipMainView')
export const GossipMainViewNew = show('GossipMainView', 0)
export const GossipSelView = show('GossipSelView')
export const GossipGiftView = show('GossipGiftView')
export const GossipScoreView = show('GossipScoreView')
export const GossipRewardView = show('GossipRewardView')
export const GossipRankWin = show('GossipRankWin')
export const GossipSpins = () => {
  const ui = GossipMainView()
  ModuleMgr.gossipModule.drawn.reply({ type: 1, rewards: [5] })
  return ui
}
