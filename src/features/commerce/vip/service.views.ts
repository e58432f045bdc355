import { panel } from '#framework/live'
import { KfViewUI } from './vip.layout'

/** Whoever has become a VIP is invited to a contact of his own. */
export class VipServiceView extends panel(KfViewUI) {
  static NAME = 'VipServiceView'
  override init() {
    super.init()
    this.ui.posterLb.text = '尊荣礼遇'
    this.ui.noteLb.text = 'VIP客服在此恭候'
  }
}
