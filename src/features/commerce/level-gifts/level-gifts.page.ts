import { LevelPackageViewUI } from '#features/commerce/package-hub/aims.layout'
import { aimsPage } from '#features/commerce/package-hub/aims.page'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'
import { LEVEL_GIFTS } from './level-gifts.module'

export const LevelPackageView = aimsPage(LevelPackageViewUI, {
  func: LEVEL_GIFTS,
  lines: () => DB.ins.levelGiftsDB.getGifts(),
  ask: () => ModuleMgr.levelGiftsModule.getInfo(), // others have taken theirs meanwhile
})
