import { YoungKingViewUI } from '#features/commerce/package-hub/aims.layout'
import { aimsPage } from '#features/commerce/package-hub/aims.page'
import { ModuleMgr } from '#mvc'
import { PC } from '#state'
import { getTasks } from './young-king.store'

export const YoungKingView = aimsPage(YoungKingViewUI, {
  func: PC.YOUNGKING,
  lines: getTasks,
  ask: () => ModuleMgr.activityNewModule.getYoungKingInfo(),
  help: 55_601,
})
