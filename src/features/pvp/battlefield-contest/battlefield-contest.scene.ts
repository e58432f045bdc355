import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { npcNew } from '#realm/tables/battle/npcNew'
import { preyaward } from '#realm/tables/pvp/preyaward'
import { heroes, player, sampleRows, standIn } from '#samples'
import { DB, PC } from '#state'
import '#battle/battle.module'
import '#battle/formation/arraying.store'
import './battlefield-contest.module'
import * as views from './battlefield-contest.views'
import * as records from './records.views'

mvc.reg(views.BattleFightMainView, views.BattleFightListView)
mvc.reg(records.BattleFightRankAwardView, records.BattleFightRecordView, records.BattleFightRecordInfoView)
sampleRows({ npcNew, preyaward })
const DAY = 86_400
const DONGZHUO = 9241
const NOW = 9 * DAY
const fighters = (first: number) => heroes.slice(first, first + 5).map(({ tid, stars }) => ({ refId: tid, star: stars, level: 999 }))
const rankList = Array.from({ length: 100 }, (_, i) => ({ rank: i + 1, playerName: player, score: 99_999_990_000 / (i + 1) }))
const targets = [1, 2, 3, 4, 5].map((i) => ({
  playerId: i,
  playerName: player,
  groupName: '桃园结义军团',
  fightValue: 128_650_000,
  totalScore: 999_999,
  fighters: fighters(i),
}))
const record = (i: number) => ({
  id: i,
  win: i % 2,
  read: Number(i > 2),
  targetName: player,
  targetHead: heroes[i]!.head,
  robTime: NOW - [NOW, 59, 3599, 90_000][i % 4]!,
  fighters: fighters(i),
  reportId: i,
})
const show =
  <N extends keyof Views & `BattleFight${string}`>(
    name: N,
    { param, rank = 0, ends = [DAY, 2 * DAY], none = false }: { param?: Views[N]; rank?: number; ends?: number[]; none?: boolean } = {},
  ) =>
  () => {
    standIn('serverTimeDB', { nowServerSecond: NOW, nowServerTime: 1000 * NOW })
    if (!DB.ins.functionIds.includes(PC.BATTLE_FIGHT)) DB.ins.functionIds.push(PC.BATTLE_FIGHT)
    const [challengeEndTime = 0, robEndTime = 0] = ends.map((left) => NOW + left)
    const info = { challengeEndTime, robEndTime, challengeTimes: 3, robTimes: 5, npcId: DONGZHUO }
    server.answer = (sender, [type]) => {
      if (sender.endsWith('RankList')) return { type, rankList, myRankData: { rank, name: player, score: 99_999_990_000 } }
      if (sender.endsWith('Targets')) return { targets: none ? [] : targets }
      if (sender.endsWith('Records')) return { records: none ? [] : [1, 2, 3, 4, 5, 6, 7, 8].map(record) }
      return sender.endsWith('ContestGetInfo') ? info : {}
    }
    DB.ins.battleFightDB.battleFightInfo = info
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const BattleFightMainView = show('BattleFightMainView')
export const BattleFightRobbery = show('BattleFightMainView', { rank: 3, ends: [-DAY, DAY] })
export const BattleFightOver = show('BattleFightMainView', { rank: 9999, ends: [-DAY, -1] })
export const BattleFightListView = show('BattleFightListView')
export const BattleFightListNone = show('BattleFightListView', { none: true })
export const BattleFightRankAwardView = show('BattleFightRankAwardView')
export const BattleFightRecordView = show('BattleFightRecordView')
export const BattleFightRecordNone = show('BattleFightRecordView', { none: true })
export const BattleFightRecordInfoView = show('BattleFightRecordInfoView', { param: record(1) })
export const BattleFightRecordLost = show('BattleFightRecordInfoView', { param: record(2) })
