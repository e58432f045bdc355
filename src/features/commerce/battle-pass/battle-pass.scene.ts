import { mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { battlePassDraw, battlePassDrawF } from '#realm/tables/commerce/passes'
import { functionOpen } from '#realm/tables/functionOpen'
import { fighterTargetLoad } from '#realm/tables/heroes/fighterTargetLoad'
import { itemNew } from '#realm/tables/itemNew'
import { mainIns } from '#realm/tables/main/mainIns'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import '#features/events/activity-control/activity-control.module'
import './battle-pass.module'
import '#features/pve/tower/tower.module'
import { PASS } from './kinds'
import '#realm/tables/main/idle'
import './pass.page'
import * as views from './battle-pass.views'

mvc.reg(...Object.values(views))
const { 1: honour } = battlePassDraw
/** Passes of features that are still to come look like the others. */
const tiers = Object.fromEntries(Object.entries(honour!.id).map(([id, row]) => [id, { ...row, highReward2: row.highReward }]))
const tables = { ...battlePassDraw, 3: honour, 5: { chargeId: [11030, 11031], id: tiers }, 6: honour }
const more = (name: string) => ({ name })
sampleRows({
  activityControl,
  battlePassDraw: tables,
  battlePassDrawF,
  charge,
  fighterTargetLoad,
  itemNew,
  mainIns,
  functionOpen: { ...functionOpen, [PC.TOWER_BATTLE]: more('试炼战令'), [PC.TIGER_BATTLE]: more('虎牢战令') },
  passBenefits: {
    3: {
      id: Object.fromEntries(
        [100, 300, 500, 1000, 3000, 9999].map((lv, i) => [
          i + 1,
          { lv, reward: [{ id: 1010, num: 2 }], passReward: [{ id: 1011, num: 99 }] },
        ]),
      ),
    },
  },
})
DB.ins.activityNewDB.actInfo.set(PC.FIGHTER_TOKEN, 1000 * PC.FIGHTER_TOKEN)
const info = (type: number, isBuy: number) => ({
  type,
  round: 1,
  point: type === PASS.honour ? 210 : 4,
  isBuy,
  isBuyList: [11030],
  groupBuyNum: 520,
  endTime: type === PASS.honour || type === PASS.relic ? 2_591_999 : 0,
  rewardList: [1, 2, 3].map((i) => ({ key: i + 1, value: isBuy ? 3 - i : i < 3 ? 1 : 0 })),
  rewardKeyList: [],
  gbRewardList: [{ key: 1, value: 1 }],
})
server.answer = (_sender, [kind]) => ({ data: DB.ins.battlePassDB.infoMap.get(kind as number) })
const show =
  <N extends 'BattlePassView' | 'BattlePassBuyView' | 'TowerWarJointView' | 'ThreeKBattlePassView' | 'RelicBattlePassView'>(
    name: N,
    kind: number,
    isBuy = 0,
  ) =>
  () => {
    DB.ins.targetLoadDB ??= { getShowName: () => '[骠骑将军]' } as never
    DB.ins.ntowerDB.towerInfoMap.set(1, { towerType: 1, curLayers: 99, rewardeds: [], sweepTimes: 0, buyTimes: 0, remainPassTimes: 0 })
    for (const one of [1, 3, 4, 5, 6, 7, 10, 11, PC.FIGHTER_TOKEN]) DB.ins.battlePassDB.infoMap.set(one, info(one, isBuy))
    mvc.open(name as 'BattlePassView', kind)
    return mvc.getView(name)!.container!
  }
export const HonourPass = show('BattlePassView', PASS.honour)
export const HonourBought = show('BattlePassView', PASS.honour, 1)
export const TrialPass = show('BattlePassView', PASS.trial)
export const TigerPass = show('BattlePassView', PASS.tiger)
export const CampaignPass = show('BattlePassView', PASS.campaign)
export const CareerPass = show('BattlePassView', PASS.career, 1)
export const TokenPass = show('BattlePassView', PC.FIGHTER_TOKEN)
export const PassBuy = show('BattlePassBuyView', PASS.honour)
export const ThreeKingdomsPass = show('ThreeKBattlePassView', PASS.records)
export const ThreeKingdomsBought = show('ThreeKBattlePassView', PASS.records, 1)
export const Benefits = show('TowerWarJointView', PASS.trial)
export const RelicPass = show('RelicBattlePassView', PASS.relic)
