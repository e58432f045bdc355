import type { AllViews } from '#names'
import { PC } from '#state'

export const [CITY, HEROES, MANSION, TRIALS, LEGION, FIEF, FIELD] = [0, 1, 2, 3, 4, 5, 6]

interface TabRow {
  name: string
  icon: 'gate' | 'helmet' | 'tally' | 'drum' | 'tower' | 'banner' | 'rice'
  /** The function that must be open. */
  func?: number
  view?: keyof AllViews
  /** Places whose red dots count. */
  red: string[]
}
/** The tabs by the numbers that other screens use for them. */
export const TABS: TabRow[] = [
  { name: '主城', icon: 'gate', view: 'MainCityView', red: ['tab/0', 'city'] },
  { name: '武将', icon: 'helmet', func: PC.HEROES_ID, view: 'NewRoleMainView', red: ['tab/1'] },
  { name: '府邸', icon: 'tally', func: PC.MANSION_ID, view: 'MansionMainView', red: ['tab/2', 'mansion'] },
  { name: '试炼', icon: 'tower', func: PC.TRIAL_ID, view: 'TrialMainView', red: ['tab/3', 'trial'] },
  { name: '军团', icon: 'banner', func: PC.ARMY_ID, red: ['tab/4', 'legion'] },
  { name: '封地', icon: 'rice', func: PC.FIEF_ID, view: 'FiefMainView', red: ['tab/5', 'fief'] },
  { name: '战场', icon: 'drum', red: ['tab/6', 'stage-rewards', 'menu'] },
]
