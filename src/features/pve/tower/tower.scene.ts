import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { tower, towerReward } from '#realm/tables/pve/tower'
import { player, sampleRows } from '#samples'
import { DB } from '#state'
import './tower.module'
import * as views from './tower.views'
import '#features/commerce/battle-pass/battle-pass.store'

mvc.reg(...Object.values(views))
sampleRows({ factors, fighter, itemNew, tower, towerReward })
const db = DB.ins.ntowerDB
db.hasPass = () => true
db.quickPasses = () => [1, 2, 3, 4, 6, 7].map((type) => ({ type, from: 58, to: type === 1 ? 112 : 60 }))
const list = [1, 2, 3, 4, 5].map((rank) => ({
  rank,
  playerId: rank,
  playerName: player,
  score: 121 - rank,
  level: 99,
  extend: `${1_798_000_000 + rank * 4000}-1-1`,
}))
const show =
  <N extends keyof Views & `Tower${string}`>(name: N, param: Views[N], cleared = 57, day = 0) =>
  () => {
    const status = { curLayers: cleared, rewardeds: [5, 10], sweepTimes: 2, buyTimes: 3, remainPassTimes: 4 }
    server.answer = (sender) => (sender.endsWith('TowerInfo') ? {} : { list })
    for (const towerType of [1, 2, 3, 4, 6, 7]) db.towerInfoMap.set(towerType, { towerType, ...status })
    DB.ins.serverTimeDB.getNowDay = () => day
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
const floor = { type: 2, specLayer: 58, firstClearancePlayerName: player, lowFightPlayerName: player }
export const TowerSelectView = show('TowerSelectView', undefined, 57, 1)
export const TowerView2 = show('TowerView2', undefined, 2)
export const TowerSingleFirst = show('TowerSingleView', 6, 0)
export const TowerSingleTop = show('TowerSingleView', 1)
export const TowerChallengeView = show('TowerChallengeView', floor)
export const TowerSweepView = show('TowerSweepView', { ...floor, type: 1 })
export const TowerRewardView2 = show('TowerRewardView2', 1)
export const TowerQuickTipsView = show('TowerQuickTipsView', undefined)
export const TowerRankView2 = show('TowerRankView2', 1)
