import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { npcNew } from '#realm/tables/battle/npcNew'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { mystery, mysteryLib } from '#realm/tables/pve/mystery'
import { heroes, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import * as events from './events.views'
import { CELLS, layerOf } from './islets'
import './mystery-realm.module'
import type { Node } from './mystery-realm.store'
import * as views from './mystery-realm.views'
import { EVENT } from './rules'

mvc.reg(...Object.values(views), ...Object.values(events))
sampleRows({ battle, factors, fighter, itemNew, monsterNew, mystery, mysteryLib, npcNew })
const db = DB.ins.mysteryDB
const pair = (key: number, value: number) => ({ key, value, valueStr: '' })
const KINDS = [EVENT.fight, EVENT.shop, EVENT.hire, EVENT.doll, EVENT.camp, EVENT.advice]
const nodeOf = (node: number, kind: number): Node => ({
  layerId: layerOf(node),
  cellId: node,
  keyValue: [1, 2, 3]
    .slice(0, kind === EVENT.shop ? 3 : kind === EVENT.hire ? 2 : 1)
    .map((value) => ({ ...pair(kind, value), valueStr: '99999999' })),
})
const WAY = [1, 4, 6]
const show =
  (name: keyof Views & `Mystery${string}`, param?: unknown, more: Partial<NonNullable<typeof db.info>> = {}) =>
  () => {
    server.answer = (sender) => {
      if (sender.endsWith('MonsterValue')) return { reviseStar: 15, reviseLevel: 999, libId: EVENT.lord, subId: 3 }
      return sender.endsWith('MysteryInfo') ? db.info! : { fightValue: [pair(105_001, 99_999_999), pair(204_001, 99_999_999)] }
    }
    standIn('battleDB', { getMonsterTabById: () => [0, 9_101_001, 0, 105_001, 9_141_001, 303_001, 0, 204_001, 9_102_001] })
    standIn('newRoleDB', { getSortCards: () => [], getNormalQua: () => 60 })
    standIn('bagDB', { getItemNumById: () => 1 })
    db.getWounded = () =>
      heroes.slice(0, 8).map(({ tid }, i) => ({
        hero: { vo: { tid, level: 999, stars: 15, wearSkin: 0 } } as never,
        hpRate: [70, 0, 35, 90, 12, 55, 3, 99][i]!,
        isGuest: i > 5,
      }))
    db.info = {
      partneredHpMap: [],
      hireFighter: [],
      location: 6,
      layerId: 3,
      id: 2,
      boxReward: [1],
      checkPointNum: 3,
      tasLayer: WAY.map((node) => pair(layerOf(node), node)),
      buff: [1, 3, 5, 8].map((value) => pair(EVENT.advice, value)),
      mysteryData: CELLS.flat().map((node, i) => nodeOf(node, node === CELLS.flat().length ? EVENT.lord : KINDS[i % KINDS.length]!)),
      WaitCheckBuff: [],
      nextResetTime: DB.ins.serverTimeDB.nowServerSecond + 100_000,
      ...more,
    }
    db.chosen = db.getMysteryDataByLocation(8)
    mvc.open(name as 'MysteryMainView', param as undefined)
    return mvc.getView(name)!.container!
  }
export const MysteryMainView = show('MysteryMainView')
export const MysteryGate = show('MysteryMainView', undefined, { location: CELLS.flat().length, layerId: 10 })
export const MysteryFightView = show('MysteryFightView', nodeOf(8, EVENT.fight))
export const MysteryBuffView = show('MysteryBuffView', undefined, { WaitCheckBuff: [2, 4, 10].map((value) => pair(EVENT.advice, value)) })
export const MysteryBuyView = show('MysteryBuyView', nodeOf(8, EVENT.shop))
export const MysteryHelpView = show('MysteryHelpView', nodeOf(8, EVENT.hire))
export const MysteryRecoverView = show('MysteryRecoverView', nodeOf(8, EVENT.doll))
export const MysteryUseMedView = show('MysteryUseMedView')
export const MysteryGainView = show('MysteryGainView')
export const MysteryFighterView = show('MysteryFighterView')
export const MysteryRewardView = show('MysteryRewardView', 2)
