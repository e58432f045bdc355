/*
 * Sets up the windows of the wood with made-up data, so that each can be shown without a real
 * server. Sample rows and view classes are registered once at load; each exported function then
 * fills the shared store, opens its window and hands back the container. The answers are set
 * before the window opens, because windows ask the server as they open and draw from the store.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { ancientForest, ancientForestWares, forestTarget } from '#realm/tables/pve/ancientForest'
import { heroes, ownHeroes, player, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import './forest.module'
import * as views from './forest.views'
import { EVENT } from './rules'
import * as shops from './shops.views'

mvc.reg(...Object.values(views), ...Object.values(shops))
sampleRows({ factors, fighter, ancientForest, ancientForestWares, forestTarget })
const db = DB.ins.forestDB
const pair = (key: number, value: number) => ({ key, value, valueStr: '' })
/**
 * The third good has status 1, which the store's isOnSale counts as sold, so a list shows both
 * kinds.
 */
const goods = (kid: number, count: number) =>
  Array.from({ length: count }, (_, i) => ({ uid: i + 1, kid, subId: i + 1, status: Number(i === 2) }))
const roster = ownHeroes()
const show =
  (name: keyof Views & `Forest${string}`, param?: unknown, more: Partial<typeof db.info> = {}) =>
  () => {
    // Requests are told apart by how their name ends; what matches nothing here gets an empty
    // answer.
    server.answer = (sender, args) => {
      if (sender.endsWith('ShopInfo')) return { type: args[0], shops: goods(Number(args[0]), args[0] === 1 ? 8 : 4), checkedUids: [1, 2] }
      if (sender.endsWith('RankList'))
        return { list: Array.from({ length: 20 }, (_, i) => ({ rank: i + 1, playerId: i + 1, playerName: player, score: 100 - i })) }
      if (sender.endsWith('FightValueByBattleId')) return { fightValue: 99_999_999 }
      return sender.endsWith('AncientInfo') ? db.info! : {}
    }
    standIn('newvipDB', { getPrivilegeValue: () => 3 })
    standIn('newRoleDB', { getSortCards: () => roster })
    standIn('roleDB', { getFighterInfo: (pid: number) => roster[pid - 1] })
    // Two of the five have no life left, so the raise path shows as well. A buff of 1200 reads as
    // 12%, since the store divides by 100.
    db.info = {
      partnerInfo: heroes.slice(0, 5).map(({ tid }, i) => ({
        pid: i + 1,
        tid,
        level: 999,
        stars: 15,
        skin: 0,
        fightValue: 99_999_999,
        partnerHpInfo: pair(i + 1, [70, 100, 35, 0, 0][i]!),
      })),
      buff: [33, 34, 41].map((key) => pair(key, 1200)),
      difficulty: 4,
      layerId: 15,
      sceneStage: [1, 2, 3].map((key) => pair(key, 99)),
      kill: 1,
      monsterInfo: pair(303, 76),
      resetTime: DB.ins.serverTimeDB.nowServerSecond + 600_000,
      resurgenceNum: 0,
      lastType: EVENT.drug,
      lastId: 1,
      lastSubId: 2,
      ...more,
    }
    db.shopList = goods(1, 8)
    // Leaves out uid 3, the one goods() marks as sold.
    db.shopSelect = [1, 2, 4]
    mvc.open(name as 'ForestMainView', param as undefined)
    return mvc.getView(name)!.container!
  }
export const ForestMainView = show('ForestMainView')
export const ForestSelectWin = () => {
  // The party must be empty here: with partners in the store this window closes itself as it
  // draws.
  const ui = show('ForestSelectWin', undefined, { partnerInfo: [] })() as views.ForestSelectWin['ui']
  // Three taps fill three of the five places, so chosen and empty places are seen together.
  for (const cell of ui.roleList.cells.slice(0, 3)) cell.dataSource.tap()
  return ui
}
export const ForestEventWin = show('ForestEventWin', 4)
export const ForestGetEventWin = show('ForestGetEventWin', { type: EVENT.drug, subId: 2 })
export const ForestAttrWin = show('ForestAttrWin')
export const ForestShopWin = show('ForestShopWin')
export const ForestShopSetWin = show('ForestShopSetWin')
export const ForestShowWin = show('ForestShowWin')
export const ForestAwardShop = show('ForestAwardShop')
export const ForestRewardWin = show('ForestRewardWin')
export const ForestRankWin = show('ForestRankWin')
