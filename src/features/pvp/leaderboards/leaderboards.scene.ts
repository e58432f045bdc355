import '#features/legion/home/home.module'
import '#features/legion/membership/membership.module'
import '#features/social/settings/settings.module'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { mainIns } from '#realm/tables/main/mainIns'
import { rank, rankReward } from '#realm/tables/pvp/rank'
import { heroes, player, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import './leaderboards.module'
import * as views from './leaderboards.views'
import * as targets from './targets.views'

mvc.reg(...Object.values(views), ...Object.values(targets))
sampleRows({ factors, fighter, mainIns, rank, rankReward, roleInfo })
if (!DB.ins.targetLoadDB) Object.assign(DB.ins, { targetLoadDB: { getShowName: () => '[镇国大元帅]' } })
const LONG = 99_999_990_000
/** Every seventh place is held by nobody. Names have the colours of noble ranks. */
const entries = (kind: number, sort: number) =>
  Array.from({ length: 60 }, (_, i) => ({
    rank: i + 1,
    playerId: 1_000_100 + i,
    playerName: player,
    playerHead: heroes[i % heroes.length]!.head,
    level: 99,
    vip: 12 - 4 * (i % 3),
    score: sort === 2 && kind === 1 ? 30_510 : LONG / (i + 1),
    likeTimes: 9999,
    loadStage: 3,
    titleWear: 0,
    wearHeadFrame: 0,
    extend: kind === 1 ? (sort === 4 ? `50-1-${1 + (i % 2)}` : `1-${1 + (i % 2)}`) : `${heroes[i % 9]!.tid}-${20 - (i % 20)}`,
  })).filter((_, i) => i % 7 !== 6)
const legion = (_: unknown, i: number) => ({
  rank: i + 1,
  id: i + 1,
  name: '桃园结义军团',
  level: 20,
  size: 30,
  totalFight: LONG / (i + 1),
  likeTimes: 999,
  leaderId: 1_000_100 + i,
  leaderName: player,
  leaderHead: 'liubei',
  leaderFirstFighter: `1-${1 + (i % 2)}`,
})
const achiever = (_: unknown, i: number) => ({
  playerId: 1_000_100 + i,
  playerName: player,
  head: heroes[i]!.head,
  vip: 12,
  time: 86_400 * i,
})
const task = (taksId: number) => ({
  taksId,
  status: Number(taksId === 1),
  data: taksId < 5 ? Array.from({ length: 5 }, achiever) : [],
})
server.answer = () => ({})
const show =
  <N extends keyof Views & `Rank${string}`>(name: N, param: Views[N], hasPlace = true) =>
  () => {
    DB.ins.playerInfo.fightValue = LONG
    server.answer = (sender, [kind = 0, sort = 0]) => {
      const [mainType, type] = [Number(kind), Number(kind)]
      if (sender.endsWith('RankTaskInfo')) return { type, dataList: [1, 2, 3, 4, 5, 6, 7, 8].map(task) }
      const list = entries(mainType, Number(sort)).map((one, i) =>
        hasPlace && i === 1 ? { ...one, playerId: DB.ins.playerInfo.playerId } : one,
      )
      if (sender.endsWith('SpecificList')) return { mainType, sort, list, likeState: 2, remainLikeTimes: 2 }
      return { mainType, list: [1, 2, 3, 4, 5, 6].map((board) => ({ ...entries(mainType, board)[board]!, rank: board })) }
    }
    standIn('roleDB', { getCampBestRole: () => ({ getPower: () => LONG, tab: fighter[201] }) })
    standIn('legionMainDB', { rankData: Array.from({ length: 12 }, legion), likeState: 1 })
    DB.ins.rankDB.setTargets(1, [{ ...task(2), status: 0 }])
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const RankView = show('RankView', 0)
export const RankViewHeroes = show('RankView', 1)
export const RankWin = show('RankWin', { type: 1, id: 1 })
export const RankWinStory = show('RankWin', { type: 1, id: 2 }, false)
export const RankWinLegions = show('RankWin', { type: 1, id: 3 })
export const RankWinTower = show('RankWin', { type: 1, id: 4 })
export const RankWinHeroes = show('RankWin', { type: 2, id: 2 })
export const RankWinHero = show('RankWin', { type: 3, id: 12 }, false)
export const RankAwardWin = show('RankAwardWin', 1)
export const RankAwardFiveWin = show('RankAwardFiveWin', Array.from({ length: 5 }, achiever))
export const RankAwardFiveNone = show('RankAwardFiveWin', [])
