import { MvcConst } from '#mvc'
import { PC } from '#state'
import { BuyWin } from '#windows/buy-win'
import { tabWin } from '#windows/tab-win'
import { WuLinTreasureMainViewUI } from './wulin-treasure.layout'

export class WuLinTreasureMainView extends tabWin(WuLinTreasureMainViewUI, 'wulin-treasure') {
  static NAME = 'WuLinTreasureMainView'
  static ID = PC.WULIN_TREASURE_ID
  override lv = MvcConst.VIEW_LV
  override isBare = true
}
/** How many of a good? */
export class WuLinTreasureBuyWin extends BuyWin {
  static override NAME = 'WuLinTreasureBuyWin'
}
