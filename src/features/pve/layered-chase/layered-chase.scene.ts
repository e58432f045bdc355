/*
 * Puts each window of the hunt on show with sample data. The views are registered and the tables
 * filled once at load; every exported function then sets the server's answers and the store anew,
 * opens its window through `mvc` and returns the container. The store has to be filled before the
 * window opens, because the views read it as they draw.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { fighter } from '#realm/tables/fighter'
import { lszl, lszlBuff, lszlRank } from '#realm/tables/pve/lszl'
import { heroes, player, sampleRows } from '#samples'
import { DB } from '#state'
import './layered-chase.module'
import * as views from './layered-chase.views'
import * as lists from './lists.views'

mvc.reg(...Object.values(views), ...Object.values(lists))
sampleRows({ fighter, lszl, lszlBuff, lszlRank })
const db = DB.ins.chaseDeerDB
const LAYER = 12
/**
 * Scores are a hundred times the layer plus the wave: 2010 reads as layer 20, wave 10, and each
 * further place is one layer lower.
 */
const list = heroes
  .slice(0, 5)
  .map((_, i) => ({ rank: i + 1, playerId: i + 1, playerName: player, score: 2010 - 100 * i, level: 999, extend: '1-1' }))
const buffList = [1, 2, 5].map((key) => ({ key, value: 3, valueStr: '' }))
const show = (name: keyof Views & `ChaseDeer${string}`, param?: unknown) => () => {
  server.answer = (sender) => (sender.endsWith('RankList') ? { list } : { buffList })
  DB.ins.newRoleDB = new NewRoleDB()
  // Layer 11 is cleared with its last prize untaken, and layer 12 stands at wave 4 with the prize
  // of wave 3 waiting, so both rows show something to take.
  const waiting = { layer: LAYER - 1, checkpoints: [10] }
  Object.assign(db, { camp: 1, layerNum: LAYER, end: DB.ins.serverTimeDB.nowServerSecond + 600_000 })
  db.info = {
    camp: 1,
    layer: LAYER,
    drawBox: 0,
    nextCamp: 2,
    remainSeconds: 600_000,
    firstList: [{ camp: 1, layer: LAYER, checkpoint: 4, layerList: [waiting, { layer: LAYER, checkpoints: [3] }] }],
  }
  mvc.open(name as 'ChaseDeerMainView', param as undefined)
  return mvc.getView(name)!.container!
}
export const ChaseDeerMainView = show('ChaseDeerMainView')
/**
 * The callback must be there even if it does nothing, since the window calls it on closing without
 * a check.
 */
export const ChaseDeerBuffView = show('ChaseDeerBuffView', { callBack: () => {} })
export const ChaseDeerGainView = show('ChaseDeerGainView')
export const ChaseDeerBoxRewardView = show('ChaseDeerBoxRewardView')
export const ChaseDeerFirstRewardView = show('ChaseDeerFirstRewardView')
export const ChaseDeerRankView = show('ChaseDeerRankView')
export const ChaseDeerRankRewardView = show('ChaseDeerRankRewardView', 1)
export const ChaseDeerNextPreView = show('ChaseDeerNextPreView')
