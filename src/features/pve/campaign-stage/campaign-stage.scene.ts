import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle'
import { zyChapter, zyMain, zyReward } from '#realm/tables/campaign'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { monsterNew } from '#realm/tables/monsterNew'
import { player, sampleRows } from '#samples'
import { DB } from '#state'
import './campaign-stage.module'
import * as views from './campaign-stage.views'

mvc.reg(...Object.values(views))
sampleRows({ battle, factors, fighter, monsterNew, zyChapter, zyMain, zyReward })
const nextWeek = () => DB.ins.serverTimeDB.nowServerSecond + 500_000
Object.assign(DB.ins.serverTimeDB, { getTimeSampByWeek: nextWeek })
const ranks = [1, 2, 3, 4].map((rank) => ({ rank, playerId: rank, playerName: player, score: 99_999, level: 99, extend: '1-1' }))
const show = (name: keyof Views & `BattleStorm${string}`) => () => {
  server.answer = (sender) => (sender.endsWith('RankList') ? { ranks, myRank: { rank: 1, score: 99_999 } } : { stage: 2 })
  DB.ins.battleStormDB.mainMsgInfo = { stage: 2 }
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const BattleStormMainView = show('BattleStormMainView')
export const BattleStormChapterView = show('BattleStormChapterView')
export const BattleStormRankWin = show('BattleStormRankWin')
