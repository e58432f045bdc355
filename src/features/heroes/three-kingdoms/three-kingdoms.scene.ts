import { mvc } from '#mvc'
import type { Views } from '#names'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { threeKEquip, threeKLv, threeKShow, threeKTask, threeKUnlock } from '#realm/tables/heroes/threeK'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, ItemInfo, PC } from '#state'
import { ThreeKEquipView, ThreekEquipExtralRewardView } from './pieces.views'
import * as seal from './seal.views'
import './three-kingdoms.module'
import type { Piece } from './three-kingdoms.store'
import { ThreeKAutoView, ThreeKLevelView, ThreeKView } from './three-kingdoms.views'

mvc.reg(ThreeKAutoView, ThreeKLevelView, ThreeKView, ThreeKEquipView, ThreekEquipExtralRewardView, ...Object.values(seal))
sampleRows({ factors, itemNew, threeKEquip, threeKLv, threeKShow, threeKTask, threeKUnlock })
DB.ins.functionIds.push(PC.THREEK_BATTLE)
if (!DB.ins.battlePassDB)
  Object.assign(DB.ins, {
    battlePassDB: {
      infoMap: new Map([[7, {}]]),
      checkFuncIsOpen: () => false,
      checkAllIsReceived: () => false,
      checkBattlePassRed: () => true,
    },
  })
const { threeKDB: db } = DB.ins
const piece = (slot: number, quality: number): Piece => ({ id: slot, quality, type2: slot, fightValue: 99_000 + 10 * slot })
const tasks = (claimed: number, value: number) =>
  [1, 2, 3, 4, 5, 6, 7, 8].map((key) => ({ key, value: key <= claimed ? 60 : value, valueStr: key <= claimed ? '1' : '0' }))
const second = (change: Partial<NonNullable<typeof db.secondMsg>> = {}) => ({
  level: 12,
  nextLevelUpTime: 0,
  taskInfos: tasks(7, 42),
  equips: [] as Piece[],
  temporaryEquip: piece(0, 0),
  config: [60, 1, 0].map((value, i) => ({ key: i + 1, value, valueStr: '' })),
  ...change,
})
const show =
  <N extends keyof Views & `Three${string}`>(name: N, info?: ReturnType<typeof second>, param?: Views[N]) =>
  () => {
    const first = { taskInfos: tasks(3, 2).slice(0, 6) }
    server.answer = (sender) => (sender.endsWith('FirstInfo') ? first : (info ?? { level: 0 }))
    db.setFirst(first)
    db.secondMsg = info
    mvc.open(name as 'ThreekEquipExtralRewardView', param as ItemInfo)
    return mvc.getView(name)!.container!
  }
const worn = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11].map((slot) => piece(slot, slot === 7 ? 80 : 20 + 10 * (slot % 7)))
export const ClosedBook = show('ThreeKTaskView')
export const Seal = show('ThreeKUnlockView')
export const NewBook = show('ThreeKView', second({ level: 1, taskInfos: tasks(0, 0) }))
export const Collection = show('ThreeKView', second({ equips: worn, nextLevelUpTime: 7200, taskInfos: tasks(8, 60) }))
export const BookLevel = show('ThreeKLevelView', second())
export const BookRising = show('ThreeKLevelView', second({ nextLevelUpTime: 14_000 }))
export const AutoPages = show('ThreeKAutoView', second())
export const NewPiece = show('ThreeKEquipView', second({ equips: worn }), { piece: piece(3, 80), slot: 3 })
export const OldPiece = show('ThreeKEquipView', second({ equips: worn }), { slot: 1 })
export const BetweenPages = show('ThreekEquipExtralRewardView', second(), new ItemInfo(3002, 1))
