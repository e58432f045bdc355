/*
 * Holds as plain data what the seven tabs show, need and lead to. A row's index is the number sent
 * with `CHANGE_MAIN_VIEW`, so moving a row changes where that number leads.
 */
import type { Views } from '#names'
import { PC } from '#state'

interface TabRow {
  name: string
  /** What the guide calls it. */
  guide: string
  /**
   * Each of these has a picture of the same name under `mainMenuBtn_json`.
   */
  icon: 'gate' | 'helmet' | 'tally' | 'drum' | 'tower' | 'banner' | 'rice'
  /** The function that must be open. */
  func?: number
  /**
   * The rows of 军团 and 战场 have none, so a reader must expect undefined.
   */
  view?: keyof Views
  /** Places whose red dots count. */
  red: string[]
}
/** In the order of `MainTab`. */
export const TABS: TabRow[] = [
  { name: '主城', guide: '主城按钮', icon: 'gate', view: 'MainCityView', red: ['tab/0', 'city', 'epic'] },
  { name: '武将', guide: '阵容按钮', icon: 'helmet', func: PC.HEROES_ID, view: 'NewRoleMainView', red: ['tab/1'] },
  { name: '府邸', guide: '府邸按钮', icon: 'tally', func: PC.MANSION_ID, view: 'MansionMainView', red: ['tab/2', 'mansion'] },
  { name: '试炼', guide: '试炼按钮', icon: 'tower', func: PC.TRIAL_ID, view: 'TrialMainView', red: ['tab/3', 'trial'] },
  { name: '军团', guide: '军团按钮', icon: 'banner', func: PC.ARMY_ID, red: ['tab/4'] },
  { name: '封地', guide: '封地按钮', icon: 'rice', func: PC.FIEF_ID, view: 'FiefMainView', red: ['tab/5', 'fief'] },
  { name: '战场', guide: '探索按钮', icon: 'drum', red: ['tab/6', 'stage-rewards', 'menu', 'field', 'quick-battle'] },
]
