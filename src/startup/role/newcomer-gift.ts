import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { DB } from '#state/db'
import { Velmarch } from '#state/login'
import { NewPlayerGiftUI } from './role.layout'

declare module '#names' {
  interface Views {
    NewPlayerGiftView: undefined
  }
}
/** Greets a newcomer with what lies in his bag already. Then he names his role. */
export class NewPlayerGiftView extends panel(NewPlayerGiftUI) {
  static NAME = 'NewPlayerGiftView'
  override layer = MvcConst.TOP_LAYER
  override isKept = true // the screen behind it is still opening
  override init() {
    super.init()
    this.ui.btnActive.setClickHandler(() => this.close())
  }
  override draw() {
    this.ui.list.dataSource = DB.ins.newGuideDB.rewardCache
    this.ui.saleBox.visible = DB.ins.isShowCharge()
  }
  override onClose() {
    super.onClose()
    DB.ins.newGuideDB.seeGift()
    const isBehind = DB.ins.playerInfo.createPlayerType === 1
    if (!Velmarch.getIns().registerStatus && !isBehind) mvc.open('CreateRoleView2')
  }
}
