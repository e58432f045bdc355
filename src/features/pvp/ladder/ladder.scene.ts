/*
 * Builds sample data for the ladder's windows and exports functions that each open one window in a
 * given state and return its container. Loading the module registers the views and sample tables.
 * A call then sets the fake server's answers, fills the store and opens the view, in that order,
 * so the data is there before anything is drawn.
 */
import { BattleType } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import type { BattleRecord } from '#battle/events'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { ladderMatch, ladderReward } from '#realm/tables/pvp/ladder'
import { heroes, items, player, sampleRows } from '#samples'
import { DB, PC } from '#state'
import '#battle/battle.module'
import './ladder.module'
import * as views from './ladder.views'
import { CrazyChampionResultView as Result } from './result.views'

mvc.reg(...Object.values(views), Result)
sampleRows({ ladderMatch, ladderReward, roleInfo })
const OWN = 8
const ids = heroes.map(({ tid }) => tid)
/**
 * Rank 8 carries the player's own id, by which the store finds him. Other ranks get 2,000,000 plus
 * the rank, so 2,000,002 in `worships` below is the second champion.
 */
const face = (rank: number) => ({
  playerId: rank === OWN ? DB.ins.playerInfo.playerId : 2_000_000 + rank,
  rank,
  playerName: player,
  figthValue: 99_999_990_000 / rank,
  fashionInfo: String(ids[rank % ids.length]),
  sex: 1 + (rank % 2),
})
/**
 * An end place no larger than the start counts as the player's success, and attackWin is 1 when
 * that agrees with his being the attacker. 9871 to 9999 at index 0 is an attack lost; 12 to 8 at
 * index 1 is a defence won, and both give 0.
 */
const report = (beginRankId: number, endRankId: number, i: number) => ({
  reportId: i + 1,
  attack: Number(i % 2 === 0),
  attackWin: Number(endRankId <= beginRankId === (i % 2 === 0)),
  attackPlayerName: player,
  defendPlayerName: player,
  attackHead: 'liubei',
  defendHead: heroes[i + 1]!.head,
  beginRankId,
  endRankId,
  time: 86_400_000 * (9 - i),
})
/**
 * The third champion has no server name, so his slot falls back to "S.3".
 */
const champions = [1, 2, 3].map((rank) => ({ ...face(rank), serverId: rank, serverName: rank < 3 ? '一百零八服' : '', worship: 9999 }))
const info = {
  startTime: 0,
  endTime: 7 * 86_400 - 1,
  remainTimes: 5,
  buyTimes: 2,
  join: 1,
  challengeData: [1, 2, 3, 5, 6, 7, OWN, 9, 10].map(face),
  record: [report(9871, 9999, 0), report(12, 8, 1), report(8, 8, 2), report(8, 0, 3), report(0, 40, 4)],
  worshipRank: champions,
  worships: [2_000_002],
}
const rank = Array.from({ length: 100 }, (_, i) => ({ ...face(i + 1), level: 999, head: heroes[i % heroes.length]!.head, loadstagt: 3 }))
const show =
  <N extends keyof Views & `CrazyChampion${string}`>(name: N, { param, of }: { param?: Views[N]; of?: object } = {}) =>
  () => {
    if (!DB.ins.functionIds.includes(PC.CRAZY_CHAMPION)) DB.ins.functionIds.push(PC.CRAZY_CHAMPION)
    Object.assign(DB.ins.playerInfo, { fightValue: 99_999_990_000 })
    const now = { ...info, ...of }
    // The worship and main windows ask for the main info again on opening; the same `now` keeps
    // the chosen state from being replaced.
    server.answer = (sender) => (sender === 'ladder_LadderGetRank' ? { rank } : sender === 'ladder_LadderGetInfo' ? now : {})
    DB.ins.crazyChampioDB.updateMainInfo(now)
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const CrazyChampionMainView = show('CrazyChampionMainView')
export const CrazyChampionWorshipView = show('CrazyChampionWorshipView')
export const CrazyChampionWorshipTwo = show('CrazyChampionWorshipView', { of: { worshipRank: champions.slice(0, 2) } })
export const CrazyChampionReportView = show('CrazyChampionReportView')
export const CrazyChampionReportNone = show('CrazyChampionReportView', { of: { record: [] } })
export const CrazyChampionRankWin = show('CrazyChampionRankWin')
export const CrazyChampionRankRewards = () => {
  const ui = show('CrazyChampionRankWin')()
  ;(mvc.getView('CrazyChampionRankWin') as views.CrazyChampionRankWin).ui.tabBtn.selectedIndex = 1
  return ui
}
const fought = (result: number, count: number, ...places: [number, number, number, number]) => {
  // In the order readSides expects: name, head, place before and after, twice. The first name
  // holds a comma.
  const param = `龙,吟,liubei,${places[0]},${places[1]},${player},caocao,${places[2]},${places[3]}`
  const record = { result, param, rewards: items.slice(0, count) as BattleRecord['rewards'] }
  return new BattleCacheData(1, sampleFight('ladder').report, BattleType.CRAZY_CHAMPION_ATK, record)
}
export const CrazyChampionResultView = show('CrazyChampionResultView', { param: fought(1, 7, 9999, 9871, 9871, 9999) })
export const CrazyChampionResultLost = show('CrazyChampionResultView', { param: fought(0, 0, 8, 8, 7, 7) })
