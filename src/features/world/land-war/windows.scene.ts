import { ModuleMgr, mvc } from '#mvc'
import { sampleRows } from '#samples'
import './land-war.module'
import * as rewards from './merits.views'
import { LandWarBPMainView } from './pass.views'
import { ready, show, tables } from './war.fixture'

sampleRows(tables)
const { LandWarRankMainView, LandWarFightTaskView, LandWarShopLimitView, LandWarIntroduceView } = rewards
mvc.reg(LandWarBPMainView, LandWarRankMainView, LandWarFightTaskView, LandWarShopLimitView, LandWarIntroduceView)
const ranking = (kind: number, tab: number) => () => {
  const { ui } = show('LandWarRankMainView') as rewards.LandWarRankMainView
  ui.typeList.selectedIndex = kind
  ui.tabBtn.selectedIndex = tab
  return ui
}
export const LandWarRankCamps = ranking(0, 0)
export const LandWarRankPlayers = ranking(1, 0)
export const LandWarRankRewards = ranking(1, 1)
export const LandWarFightTasks = () => show('LandWarFightTaskView').container!
export const LandWarShopLimit = () => {
  ready()
  ModuleMgr.landWarModule.sendShopInfo()
  return show('LandWarShopLimitView').container!
}

const about = (page: number) => () => {
  const { ui } = show('LandWarIntroduceView') as rewards.LandWarIntroduceView
  ui.pageList.selectedIndex = page
  return ui
}
export const LandWarIntroduce1 = about(0)
export const LandWarIntroduce2 = about(1)
export const LandWarIntroduce3 = about(2)
export const LandWarIntroduce4 = about(3)
export const LandWarIntroduce5 = about(4)

const season = (tab: number) => () => {
  const { ui } = show('LandWarBPMainView') as LandWarBPMainView
  ui.tab.selectedIndex = tab
  return ui
}
export const LandWarPass = season(0)
export const LandWarPassTasks = season(1)
