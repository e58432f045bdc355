/*
 * Shows the event's windows with sample data, without a real server. Tables and views are
 * registered once on loading; each exported function then fills the store, opens its window and
 * returns the container. The fake server gives one and the same answer to whatever is asked.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { npcNew } from '#realm/tables/battle/npcNew'
import { charge } from '#realm/tables/charge'
import { hongyan, hongyanRich } from '#realm/tables/events/beautyEvent'
import { factors } from '#realm/tables/factors'
import { beautyBase } from '#realm/tables/gear/beauties'
import { itemNew } from '#realm/tables/itemNew'
import { player, sampleRows } from '#samples'
import { DB } from '#state'
import './beauty-event.module'
import * as views from './beauty-event.views'

// Registered directly, since `mvc.getView` must find the view right after `mvc.open`.
mvc.reg(...Object.values(views))
sampleRows({
  battle,
  beautyBase,
  charge,
  factors,
  hongyan,
  hongyanRich,
  itemNew,
  monsterNew,
  npcNew,
  roleInfo: { 1: { skinId: { 1: { model: 'liubei', unLockType: 1 } } } },
})
const db = DB.ins.hongYanDB
/**
 * Favour falls as the rank number rises: rank 4 gets 999,995.
 */
const place = (rank: number) => ({
  playerId: 1_000_000 + rank,
  playerName: player,
  serverName: '',
  head: 'liubei',
  titleWear: 0,
  wearHeadFrame: 0,
  loadStage: 0,
  level: 999,
  extend: '1-1',
  rank,
  love: 999_999 - rank,
})
/**
 * Run before each window, so none inherits changes from another. On login day 3 with day 1
 * received, days 2 and 3 are left to claim.
 */
const set = () => {
  db.setInfo({
    id: 1,
    activityDays: 3,
    goldenDiceNum: 99,
    normalDiceNum: 9,
    endTime: 604_799,
    receivedDays: [1],
    love: 1234,
  })
  // No fight is pending, so the figure simply stands on grid 9.
  db.setRich({
    nextRecoveryTime: 3599,
    goldenDiceNum: 99,
    normalDiceNum: 9,
    goldenBuyTimes: 1,
    normalBuyTimes: 1,
    grid: 9,
    needBattle: 0,
    passedGrids: [6],
  })
  db.setGifts([{ key: 2, value: 2 }])
  db.setGoods([{ key: 12, value: 5 }])
}
// Small numbers are ranks; the large one is a player id placed on rank 4, which thus comes after
// rank 5.
server.answer = () => ({ rank: [1, 2, 3, 5, 1_000_001].map((n) => (n > 9 ? { ...place(4), playerId: n } : place(n))), list: [] })

/**
 * `type` is the number of the tab to begin with: 0 favour, 1 login, 2 board, 3 packs.
 */
const page = (type: number) => () => {
  set()
  mvc.open('HongYanMainView', type as never)
  return mvc.getView('HongYanMainView')!.container!
}
export const HongYanView = page(0)
export const HongYanLoginView = page(1)
export const HongYanRichView = page(2)
export const HongYanGiftView = page(3)
const show = (name: keyof Views & `HongYan${string}`, param?: object) => () => {
  set()
  mvc.open(name, param as never)
  return mvc.getView(name)!.container!
}
export const HongYanGiveView = show('HongYanGiveView')
export const HongYanShopView = show('HongYanShopView')
export const HongYanRankView = show('HongYanRankView')
export const HongYanSelectPointView = show('HongYanSelectPointView')
export const HongYanDiceResultView = show('HongYanDiceResultView', { type: 1, num: 4 })
