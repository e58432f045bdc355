import { mvc } from '#mvc'
import { itemNew } from '#realm/tables/itemNew'
import { vipAccess, vipAccessDesc } from '#realm/tables/vipAccess'
import { sampleRows } from '#samples'
import * as views from './level-up.views'
import { KfViewUI } from './vip.layout'

mvc.reg(...Object.values(views))
sampleRows({ itemNew, vipAccess, vipAccessDesc })
export const VipLevelUp = () => {
  mvc.open('VipLevelUpView', { oldLevel: 9, newLevel: 12 })
  return mvc.getView('VipLevelUpView')!.container!
}
export const VipService = () => {
  const ui = new KfViewUI()
  ui.posterLb.text = '尊荣礼遇'
  ui.noteLb.text = 'VIP客服在此恭候'
  ui.erWeiMaImg.skin = 'item/big/seal.png'
  return ui
}
