/*
 * Shows which buffs each fighter bears at the current point of a fight, and on a tap the details
 * of one fighter. The counts come from the live entities of the battle module, while the round in
 * which a buff arrived is searched for in the fight's report. The first panel passes its counts on
 * to the second, which filters them by tab without asking the entities again.
 */
import { getBuffNew } from '#battle/battle.tables'
import type { BattleCacheData } from '#battle/entry'
import { type BattleAction, BuffEvent, eventsOfAction, type Fighter } from '#battle/events'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB } from '#state/db'
import { type BuffCount, BuffPreviewDetaiViewUI, BuffPreviewUI, type FighterBuffs } from './buff-preview.layout'

const HELPS = 2
const HARMS = 3
/**
 * Buffs whose typeShow is neither of the two kinds, or that have no table row, match nothing and
 * so appear in neither panel.
 */
const ofKind = (buffs: BuffCount[], kind: number) => buffs.filter(({ buffId }) => getBuffNew(buffId)?.typeShow === kind)
/** The round in which somebody got it: the last one, if it has come and gone before. */
const roundOf = ({ report, curRound, curIndex }: BattleCacheData, unitId: number, buffId: number) => {
  // Both the buff and its bearer must match, as one action can give the same buff to several
  // fighters.
  const brings = (action: BattleAction) =>
    [...eventsOfAction(action)].some(({ event }) => event.type === BuffEvent.ADDBUFF && event.value === buffId && event.unitId === unitId)
  const played = report.rounds.filter(({ round }) => round <= curRound)
  // Earlier rounds count in full, the current one only up to curIndex, which is itself left out.
  // At round 4 and index 9, a buff added in round 2 and again by action 12 of round 4 still gives
  // 2. If nothing is found, the answer is 0.
  return played.findLast(({ round, actions }) => (round < curRound ? actions : actions.slice(0, curIndex)).some(brings))?.round ?? 0
}

interface Preview {
  cacheData: BattleCacheData
  /** Of the player's side and of the other. */
  names: readonly [string, string]
}
interface Detail {
  cacheData: BattleCacheData
  buffIdList: BuffCount[]
  unitId: number
}
declare module '#names' {
  interface Views {
    BuffPreview: Preview
    BuffPreviewDetailView: Detail
  }
}

/** The buffs that everybody bears at the moment when it opens. */
export class BuffPreview extends panel(BuffPreviewUI)<Preview> {
  static NAME = 'BuffPreview'
  override layer = MvcConst.TIP_LAYER
  override onOpen(param: Preview) {
    super.onOpen(param)
    const { cacheData, names } = param
    const { txtName1, txtName2, list1, list2 } = this.ui
    txtName1.text = names[0]
    txtName2.text = names[1]
    for (const [list, isOwn] of [
      [list1, true],
      [list2, false],
    ] as const)
      list.dataSource = DB.ins.battleDB.getEntityList(cacheData, isOwn).map((fighter) => this.buffsOf(fighter))
  }
  private buffsOf(fighter: Fighter): FighterBuffs {
    const { unitId } = fighter
    // A fighter without an entity stays in the list, with both rows empty.
    const buffs = ModuleMgr.battleNewModule.getEntity(unitId)?.getBuffCountObj() ?? []
    const [harmful, helpful] = [ofKind(buffs, HARMS), ofKind(buffs, HELPS)]
    const { cacheData } = this.param
    return {
      fighter,
      harmful,
      helpful,
      // Harmful buffs go first, and the tab for all keeps that order. The list is put together
      // when the panel opens, not at the tap.
      tap: () => mvc.open('BuffPreviewDetailView', { cacheData, buffIdList: [...harmful, ...helpful], unitId }),
    }
  }
}

/** One fighter's buffs, by kind. */
export class BuffPreviewDetailView extends panel(BuffPreviewDetaiViewUI)<Detail> {
  static NAME = 'BuffPreviewDetailView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.tab.selectHandler = () => this.show()
  }
  override onOpen(param: Detail) {
    super.onOpen(param)
    this.ui.tab.selectedIndex = 0
    // Called directly, so the list is filled even if setting the tab to 0 changes nothing.
    this.show()
  }
  private show() {
    const { buffIdList, unitId, cacheData } = this.param
    // Follows the order of the tab labels: all, helpful, harmful. The undefined in first place
    // means no filter.
    const kind = [undefined, HELPS, HARMS][this.ui.tab.selectedIndex]
    const shown = kind ? ofKind(buffIdList, kind) : buffIdList
    this.ui.list.dataSource = shown.map((one) => ({ ...one, round: roundOf(cacheData, unitId, one.buffId) }))
    this.ui.emptyLb.visible = !shown.length
  }
}
