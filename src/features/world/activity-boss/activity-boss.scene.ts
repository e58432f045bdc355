import { BattleType } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import type { BattleRecord } from '#battle/events'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { heroes, items, player, sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import '#battle/battle.module'
import './activity-boss.module'
import * as views from './activity-boss.views'
import { ActBossSuccess as Result } from './result.views'

mvc.reg(Result, ...Object.values(views))
const row = (n: number) => ({ need: 99_999_999, award: items.slice(n, n + 3), sce: '单次伤害达到{0}' })
sampleRows({
  attrName,
  fighter,
  activityBoss: { 1: { mainId: 1, name: '飞将吕布', rid: 'lvbu', task: 1, rank: 1, add: 1 } },
  activityAdd: {
    1: {
      id: Object.fromEntries(heroes.slice(0, 11).map(({ tid }, i) => [i, { fighterId: tid }])),
      addAttr: [31, 33].map((id) => ({ id, num: 99_999 })),
    },
  },
  activityTask: { 1: { id: { 1: row(0), 2: row(3), 3: row(6), 4: row(9) } } },
  activityRank: {
    1: { id: { 1: { rank: [1, 1], rankingReward: items.slice(0, 4) }, 2: { rank: [99, 100], rankingReward: items.slice(4, 8) } } },
  },
})
const db = DB.ins.actBossDB
const list = [1, 2, 3, 4].map((rank) => ({ rank, playerId: rank, playerName: player, score: 99_999_999, level: 99 }))
server.answer = (sender) => (sender.endsWith('RankList') ? { list } : { ...db.info, ...db.taskInfo, list: db.taskInfo?.list })
const show =
  <N extends keyof Views & `ActBoss${string}`>(name: N, param?: Views[N]) =>
  () => {
    db.id = 1
    db.info = { endTime: 2591940, attrRound: 1, maxDamage: 99_999_999, topThreeList: [1, 3].map((rank) => ({ rank, name: player })) }
    db.taskInfo = {
      historyDamage: 0,
      list: [
        { key: 1, value: 1 },
        { key: 2, value: 2 },
      ],
    }
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
export const ActBossMainView = show('ActBossMainView')
export const ActBossAddWin = show('ActBossAddWin', BattleType.ACT_BOSS)
export const ActBossTaskWin = show('ActBossTaskWin')
export const ActBossRankWin = show('ActBossRankWin')
const record = { result: 0, extraInfo: { damage: 123_456_789 } as BattleRecord['extraInfo'] }
const fight = new BattleCacheData(1, sampleFight('boss').report, BattleType.ACT_BOSS, record)
export const ActBossSuccess = show('ActBossSuccess', set(fight, { best: 99_999_999 }))
