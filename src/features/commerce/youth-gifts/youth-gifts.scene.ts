import { packs } from '#features/commerce/daily-packs/daily-packs.scene'
import { ChargeOnlyGiftViewUI } from './youth-gifts.layout'

export const ChargeOnlyGift = () => {
  const ui = new ChargeOnlyGiftViewUI()
  ui.tabBtn1.selected = ui.tabBtn2.showPoint = true
  ui.list.dataSource = packs().map((pack) => ({ ...pack, tag: '', limit: '648元代金券', label: '前往激活' }))
  return ui
}
