/*
 * Prepares sample tables, a fake server and store contents, and exports functions that each put
 * one view on show and return its container. Views go through mvc.open, while the online rewards
 * are a tab window that is driven by hand. Both ways call begin first, so that the stores are
 * filled before anything draws.
 */
import { mvc, type TabWin, type Views } from '#mvc'
import { server } from '#net/fake'
import { onlineRewards } from '#realm/tables/commerce/onlineRewards'
import { functionOpen } from '#realm/tables/functionOpen'
import { functionManual } from '#realm/tables/main/functionManual'
import { journeyG, journeyT } from '#realm/tables/main/journey'
import { themeTaskD, themeTaskL } from '#realm/tables/main/themeTasks'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './journey.module'
import * as journey from './journey.views'
import './notebook.module'
import * as notebook from './notebook.views'
import './online-rewards.module'
import { OnlineRewardView } from './online-rewards.page'
import './theme-tasks.module'
import * as themes from './theme-tasks.views'

// The modules register some views for a later import; registering the classes here lets show read
// the container right after opening.
mvc.reg(journey.JourneyMainView, notebook.NotebookView, themes.ThemeLTaskMainView, themes.ThemeDTaskMainView)
sampleRows({ functionManual, functionOpen, journeyG, journeyT, onlineRewards, themeTaskD, themeTaskL })
const NOW = 1_800_000_000
/**
 * Only task 2 has state 1; progress runs from 3 to 15 in steps of 3.
 */
const taskLists = [1, 2, 3, 4, 5].map((id) => ({ id, state: Number(id === 2), progress: 3 * id }))
// The answer goes by the start of the sender's name; other requests, those of the journey among
// them, get an empty object.
server.answer = (sender) => {
  if (sender.startsWith('theme')) return { activityId: 1, show: 1, finalRewardState: 0, taskLists }
  return sender.startsWith('login') ? { time: 1730, rewardId: [1, 3] } : {}
}
const begin = () => {
  const { serverTimeDB, playerInfo, journeyDB, notebookDB } = DB.ins
  set(serverTimeDB, { nowServerSecond: NOW })
  playerInfo.level = 9
  journeyDB.info = { receivedFuncIds: [1], freeGiftState: 0 }
  Object.assign(notebookDB, { manualOpenReward: [1], manualTaskReward: [1] })
}
/**
 * The view names differ in the type of their parameter, so the plain number is cast to fit them
 * all.
 */
const show = (name: keyof Views & `${'Journey' | 'Notebook' | 'Theme'}${string}`, param?: number) => () => {
  begin()
  mvc.open(name, param as never)
  return mvc.getView(name)!.container!
}
/**
 * No tab host opens this window, so init and onTabOpen are called here in that order, and
 * onTabClose follows once the container is destroyed.
 */
const part = (Part: new () => TabWin) => () => {
  begin()
  const one = new Part()
  one.init()
  one.onTabOpen()
  one.container!.once('destroyed', () => one.onTabClose())
  return one.container!
}
/**
 * The numbers are the store's tab types: 3 gifts, 2 opened, 1 locked.
 */
export const JourneyGifts = show('JourneyMainView', 3)
export const JourneyOpened = show('JourneyMainView', 2)
export const JourneyLocked = show('JourneyMainView', 1)
export const Notebook = show('NotebookView')
export const ThemeSkin = show('ThemeLTaskMainView')
export const ThemeTitle = show('ThemeDTaskMainView')
export const OnlineRewards = part(OnlineRewardView)
