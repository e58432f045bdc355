import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { zyChapter, zyMain, zyReward } from '#realm/tables/pve/campaign'
import { items, player, sampleRows } from '#samples'
import { DB } from '#state'
import './campaign-stage.module'
import * as views from './campaign-stage.views'

mvc.reg(...Object.values(views))
sampleRows({ battle, factors, fighter, monsterNew, zyChapter, zyMain, zyReward })
const nextWeek = () => DB.ins.serverTimeDB.nowServerSecond + 500_000
Object.assign(DB.ins.serverTimeDB, { getTimeSampByWeek: nextWeek })
const ranks = [1, 2, 3, 4].map((rank) => ({ rank, playerId: rank, playerName: player, score: 99_999, level: 99, extend: '1-1' }))
const passed = [201, 202, 203].map((key) => ({ key, value: key === 203 ? 2 : 1 }))
const info = { stage: 2, passed, paid: [201, 202, 203, 206], canRaffle: 1, hasRaffled: 0 }
const rewards = items.slice(0, 5).map((item) => ({ ...item, type: 2, extra: 0 }))
const show =
  <N extends keyof Views & `BattleStorm${string}`>(name: N, ...param: Views[N] extends undefined ? [] : [Views[N]]) =>
  () => {
    server.answer = (sender) => {
      if (sender.endsWith('RankList')) return { ranks, myRank: { rank: 1, score: 99_999 } }
      return sender.endsWith('Preview') ? { rewards } : info
    }
    DB.ins.battleStormDB.mainMsgInfo = info
    mvc.open(name as 'BattleStormFightView', param[0]!)
    return mvc.getView(name)!.container!
  }
export const BattleStormMainView = show('BattleStormMainView')
export const BattleStormChapterView = show('BattleStormChapterView')
export const BattleStormFightView = show('BattleStormFightView', { chapter: 206, branch: 2 })
export const BattleStormRaffleView = show('BattleStormRaffleView')
export const BattleStormRankWin = show('BattleStormRankWin')
