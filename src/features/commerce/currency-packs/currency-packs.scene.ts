import { ImgUrlUtil } from '#cells/img-url-util'
import { packs } from '#features/commerce/daily-packs/daily-packs.scene'
import { CcyGiftViewUI } from './currency-packs.layout'

export const CcyGift = () => {
  const ui = new CcyGiftViewUI()
  ui.tabList.dataSource = [{ name: '虎符特惠', red: true }, { name: '潜能特惠' }]
  ui.tabList.selectedIndex = 0
  ui.list.dataSource = packs().map((pack) => ({ ...pack, coin: ImgUrlUtil.getMiddleItemById(2), label: '12880' }))
  return ui
}
