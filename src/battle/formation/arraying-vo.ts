import { BattleType } from '#battle/battle-type'
import type { Hero } from '#play/heroes'
import type { Item } from '#state/items'
import type { Standing } from './lineups'

/** What the fight button hands to a feature that begins its fight itself. */
export interface FightOrder {
  type: number
  teamNum: number
  /** Artifacts, three for each team. */
  aIds: number[]
  param: string
  isNoNpc: boolean
}

/** What a fight asks of the team. */
export interface Ask {
  /** {0} stands for how many there are. */
  text: string
  /** So many heroes of a camp, or of a kind. Without any it is a limit, or only the end of the fight shows whether it was met. */
  of?: readonly { camp?: number; kind?: number; count: number }[]
}

/** How the formation editor opens. */
export class ArrayingViewVO {
  /** One lineup, all that the player keeps, or those of the escorts. */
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
  /** The team to begin with, in place of the one that is kept. */
  standing?: Standing
  asks?: readonly Ask[]
  /** Heroes who do better than others in this fight, by how much, and a window that tells so. */
  favoured?: { heroes: readonly number[]; addAttr: readonly Item[]; tell: () => void }
  /** Who can't fight now: below 0 he is on guard, above it he rests until that server second. */
  busy?: (pid: number) => number
  /** Ends the rest of a hero who is tapped. */
  wake?: (pid: number) => void
  /** Artifacts lent for the fight: the player chooses none. */
  artifacts?: readonly number[]
  /** Points out that there is room for more heroes. */
  newRoleTip = false
  isNoNpc = false
  /** The team to begin with, from 0. */
  selectIndex = 0
}
