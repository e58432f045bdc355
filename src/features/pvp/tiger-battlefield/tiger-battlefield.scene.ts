import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { npcNew } from '#realm/tables/battle/npcNew'
import { charge } from '#realm/tables/charge'
import { privilegeGift } from '#realm/tables/commerce/privileges'
import { fighter } from '#realm/tables/fighter'
import { tigerBattle, tigerRank } from '#realm/tables/pvp/tigerBattle'
import { heroes, player, sampleRows } from '#samples'
import { DB } from '#state'
import './tiger-battlefield.module'
import * as season from './season.views'
import * as views from './tiger-battlefield.views'

mvc.reg(...Object.values(views), ...Object.values(season))
sampleRows({ charge, fighter, npcNew, privilegeGift, tigerBattle, tigerRank })
const db = DB.ins.tigerBattleDB
const place = (_: unknown, i: number) => ({
  playerId: i + 1,
  playerName: player,
  serverName: '一百零八服',
  head: heroes[i % heroes.length]!.head,
  damage: 9_999_999_000_000,
  rank: i + 1,
  gradeState: i < 6 ? 1 : i < 9 ? 0 : -1,
})
const show = (name: keyof Views & `TigerBattle${string}`, param?: unknown) => () => {
  const info = {
    rank: 9999,
    grade: 5,
    lastGrade: 4,
    damage: 9_999_999_000_000,
    battlefieldId: 3,
    receivedGrades: [1, 2, 3],
    gradeRewardState: 1,
    topGrade: 5,
    endTime: DB.ins.serverTimeDB.nowServerSecond + 600_000,
    lastGradeState: 0,
    challengeRewardProgress: 0,
  }
  const list = Array.from({ length: 17 }, place)
  const records = Array.from({ length: 5 }, (_, i) => ({
    damage: 9_999_999_000_000,
    choosed: Number(i < 2),
    fighters: heroes.slice(i, i + 5).map(({ tid, stars }) => ({ fighterRefId: tid, star: stars })),
  }))
  server.answer = (sender) => {
    if (sender.endsWith('SelfInfo')) return info
    if (sender.endsWith('Records')) return { records }
    return sender.endsWith('DailyChallengeInfo') ? { times: 1, challengeRewardProgress: 0 } : { rank: 17, list }
  }
  Object.assign(db, { info, hasPass: () => true })
  mvc.open(name as 'TigerBattleView', param as undefined)
  return mvc.getView(name)!.container!
}
export const TigerBattleView = show('TigerBattleView')
export const TigerBattleCommonRankView = show('TigerBattleCommonRankView')
export const TigerBattleRankRewards = show('TigerBattleCommonRankView', 1)
export const TigerBattleRankRangeView = show('TigerBattleRankRangeView')
export const TigerBattleRankResultView = show('TigerBattleRankResultView', 1)
export const TigerBattlePrivilegeView = show('TigerBattlePrivilegeView')
export const TigerBattleRecordView = show('TigerBattleRecordView')
