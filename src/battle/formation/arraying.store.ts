import { type CampAttrRow, type CampRank, campAttrRows } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import '#battle/main-story'
import { set } from '#set'
import { DB } from '#state/db'
import { ArrayingViewVO } from './arraying-vo'
import { isActiveCampAttr, stepOf } from './camp-bonus'
import { PlacementRules } from './rules'

declare module '#names' {
  interface Stores {
    arrayingDB: ArrayingDB
  }
  interface Notices {
    /** What is kept of the main lineup has changed. */
    ARRAYING_CHANGE: []
    /** Lineups have come from the server. */
    ARRAYING_UPDATE_INFO: []
    ARRAYING_UPDATE_CELL: [change: { oldPid: number; newPid: number }]
    ARRAYING_CHANGE_CELL_DATA: []
  }
}

/** The player's lineups, and what the formation editor needs to know. */
export class ArrayingDB extends PlacementRules {
  /** The tabs of all lineups that the player keeps, as far as he has come. */
  get arrayingBattleTypeList() {
    return fights.which(({ isListed, func }) => !!isListed && (!func || DB.ins.isOpenFunc(func)))
  }

  readonly arrayingEscortTypeList = [B.ESCORT_DEF, B.ESCORT_ASSIST, B.ESCORT_ROB]
  /** Those that may take several teams: how many, only the aim of each fight says. */
  readonly moreTeamType = [B.MINE_FIGHT, B.TOP_BATTLE, B.NINTH_TOWER]
  getCampRankTabList = (curUseingCampData?: CampRank) => this.getCampRankTab().map((tab) => ({ tab, curUseingCampData }))

  // ---- Bonuses for heroes of one camp, or of all

  getCampAttrTabIdList = () => campAttrRows().map(({ id }) => id)
  isActiveCampAttr = (threshold: number, camps: readonly number[], tids: readonly number[], pids?: readonly number[]) =>
    isActiveCampAttr(threshold, camps, { tids, pids })
  /** How many heroes have brought it so far. */
  getCampActivedNum(row: CampAttrRow, tids: readonly number[], pids?: readonly number[]) {
    const condition = stepOf(row, { tids, pids })
    return condition ? { camp: row.id, condition } : undefined
  }

  /** How the editor opens for a kind of battle. */
  getArrayingVo(type: number) {
    if (!Object.values<number>(B).includes(type)) return undefined
    const { title = '布阵', editor } = fights.of(type)
    const vo = set(new ArrayingViewVO(), { battleType: type, arrayingType: type, tabLabels: title, ...editor?.() })
    vo.showBtnFight = !vo.showBtnSave
    return vo
  }
}
DB.ins.arrayingDB = new ArrayingDB()
