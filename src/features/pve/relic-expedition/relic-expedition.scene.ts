import '#features/commerce/battle-pass/battle-pass.module'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { vestige, vestigeSell } from '#realm/tables/pve/vestige'
import { heroes, items, player, sampleRows } from '#samples'
import { DB } from '#state'
import './relic-expedition.module'
import * as views from './relic-expedition.views'

mvc.reg(...Object.values(views))
sampleRows({ factors, fighter, vestige, vestigeSell })
const db = DB.ins.relicDB
const NEXT = 7
const lent = heroes.slice(0, 5).map(({ tid }, i) => ({
  playerId: i + 1,
  pid: i + 1,
  tableId: tid,
  star: 15,
  level: 999,
  fightValue: 99_999_999,
  playerName: player,
  type: [3, 0, 0, 2, 1][i]!,
  hire: Number(!i),
}))
const show = (name: keyof Views & `Relic${string}`, param?: unknown) => () => {
  server.answer = (sender) => (sender.endsWith('HirePartnerInfo') ? { hirePartnerInfo: lent } : { supportPartnerPid: [] })
  DB.ins.playerInfo.fightValue = 1_000_000
  DB.ins.battlePassDB.infoMap.set(PASS.relic, { point: 0, isBuy: 0, isBuyList: [], rewardList: [], rewardKeyList: [] } as never)
  db.hpList = heroes.slice(0, 5).map(({ tid }, i) => ({ key: tid, value: 100 - 20 * i, valueStr: `120_${12 - i}` }))
  db.relicInfo = {
    difficulty: 3,
    partnerHpInfo: [],
    rewards: items.slice(0, 7).map((item) => ({ ...item, type: 2, extra: 0 })),
    tier: NEXT - 1,
    thisTierId: NEXT,
    lastTier: ['4'],
    currentHirePartnerInfo: [],
    resetTime: DB.ins.serverTimeDB.nowServerSecond + 600_000,
  }
  mvc.open(name as 'RelicMainView', param as undefined)
  return mvc.getView(name)!.container!
}
export const RelicSelectView = show('RelicSelectView')
export const RelicMainView = show('RelicMainView')
export const RelicChallangeView = show('RelicChallangeView', NEXT)
export const RelicEventView = show('RelicEventView', ['1_0', '4_1', '7_0'])
export const RelicSupportView = show('RelicSupportView')
export const RelicGainView = show('RelicGainView')
