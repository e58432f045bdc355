import { ModuleMgr } from '#mvc'
import { DB, PC } from '#state'
import { CommonActivityViewUI } from './aims.layout'
import { aimsPage } from './aims.page'
import './total-recharge.store'

export const CommonActivityView1 = aimsPage(CommonActivityViewUI, {
  func: PC.LIMIT_TOTAL_RECHARGE,
  lines: DB.ins.totalRechargeDB.getGoals,
  ask: () => ModuleMgr.totalRechargeModule.requestLimitRechargeInfo(),
})
