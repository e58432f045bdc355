import { LevelPackageViewUI } from '#features/commerce/package-hub/aims.layout'
import { aimsPage } from '#features/commerce/package-hub/aims.page'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'
import { LEVEL_GIFTS } from './level-gifts.module'

export class LevelPackageView extends aimsPage(LevelPackageViewUI, { func: LEVEL_GIFTS, lines: () => DB.ins.levelGiftsDB.getGifts() }) {
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.levelGiftsModule.getInfo() // others have taken theirs meanwhile
  }
}
