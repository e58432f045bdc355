import { MvcConst } from '#mvc'
import { tabWin } from '#windows/tab-win'
import { SuperAffordableMainViewUI } from './value-packs.layout'
import { PACKS } from './value-packs.store'

export class SuperAffordableMainView extends tabWin(SuperAffordableMainViewUI, PACKS, [122, 117, 124, 990, 115, 116, 114]) {
  static NAME = 'SuperAffordableMainView'
  static ID = 546
  override lv = MvcConst.VIEW_LV_1
}
