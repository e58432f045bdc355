import { BattleType } from '#battle/battle-type'
import type { AllStores } from '#names'

/** A hero of the roster, or one whom a feature lends for its fights. */
export type Hero = NonNullable<ReturnType<AllStores['roleDB']['getFighterInfo']>>

/** What the fight button hands to a feature that begins its fight itself. */
export interface FightOrder {
  type: number
  teamNum: number
  /** Artifacts, three for each team. */
  aIds: number[]
  param: string
  isNoNpc: boolean
}

/** How the formation editor opens. */
export class ArrayingViewVO {
  /** One lineup; all that are kept for defence; the three of an escort. */
  static readonly TYPE1 = 1
  static readonly TYPE2 = 2
  static readonly TYPE4 = 4

  type: number = ArrayingViewVO.TYPE1
  /** The fight, and whose lineup is edited, if it is another's. */
  battleType: number = BattleType.MAIN_INS_FIGHT
  arrayingType = 0
  /** Which stage, opponent or place. Empty: what was asked for last. */
  battleParam = ''
  teamNum = 1
  /** Names, split by commas. */
  tabLabels = ''
  teamTabLabels = ''
  showBtnFight = true
  showBtnSave = false
  btnSaveLabel = ''
  /** 1: up and down; 2: up alone. */
  btnOneKeyType = 1
  btnFightFun?: (order: FightOrder) => void
  initCallBack?: () => void
  fighterMaxNum = 5
  /** Who may fight, in place of the player's own heroes. */
  fighterInfoList?: Hero[]
  /** The hero who can't be taken out. */
  fixedId = 0
  /** Mines: the least stars that a hero must have. */
  extralParam?: number | string
  /** Points out that there is room for more heroes. */
  newRoleTip = false
  isNoNpc = false
  /** The team to begin with, from 0. */
  selectIndex = 0
}
