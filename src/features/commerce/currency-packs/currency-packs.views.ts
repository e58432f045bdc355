import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { DB } from '#state'
import { CcyGiftViewUI } from './currency-packs.layout'

const db = DB.ins.ccyGiftDB
export class CcyGiftView extends panel(CcyGiftViewUI) {
  static NAME = 'CcyGiftView'
  static ID = 999
  override lv = MvcConst.VIEW_LV_1
  private kind = 0
  override init() {
    super.init()
    this.ui.tabList.selectHandler = (index) => {
      this.kind = db.getKinds()[index]?.id ?? 0
    }
  }
  override onOpen() {
    super.onOpen()
    this.ui.tabList.hReveal(this.ui.tabList.selectedIndex)
  }
  override draw() {
    const { ui } = this
    const kinds = db.getKinds()
    const shown = kinds.find(({ id }) => id === this.kind) ?? kinds.find(({ id }) => db.isOnOffer(id)) ?? kinds[0]
    if (!shown) return
    this.kind = shown.id
    ui.tabList.dataSource = kinds.map(({ id, name }) => ({ name, red: db.isOnOffer(id) }))
    ui.tabList.selectedIndex = kinds.indexOf(shown)
    ui.titleLabel.text = shown.name
    ui.bannerImg.skin = `sale/bill/${shown.scene}.png`
    ui.list.dataSource = db.getPacks(shown.id)
  }
}
