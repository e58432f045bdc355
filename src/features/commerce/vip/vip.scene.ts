import { drawPack } from '#cells/sale.layout'
import { rechargeWith } from '#features/commerce/recharge/recharge.scene'
import { items } from '#samples'
import { set } from '#set'
import { KfViewUI, NewVipMainViewUI as Vip } from './vip.layout'

const RIGHTS = [
  '挂机收益最多累积24小时',
  '武将背包容量提升至999',
  '挂机铜钱收益提升25%',
  '竞技场每日可购买99次',
  '森林探险可复活9次',
  '神兽蛋孵化时间减少8小时',
]
export const NewVipMainView = () => {
  const ui = rechargeWith(1)
  const page = new Vip()
  ui.contentBox.ac(page)
  page.vipImg.value = 12
  page.numImg.text = '128000'
  page.vipImg2.text = '13'
  page.proLab.text = '1152000/1280000'
  set(page.proImg, { width: 470 })
  page.levelList.dataSource = [9, 10, 11, 12, 13].map((vipLevel, i) => ({ vipLevel, name: '至尊礼包', icon: items[i]!.id, red: i === 1 }))
  page.levelList.selectedIndex = 3
  page.rightLb.text = 'VIP12 尊享特权'
  page.rightList.dataSource = RIGHTS.map((des, i) => ({ des, isNew: i < 2 }))
  const tap = () => {}
  drawPack(page.gift, {
    ...{
      look: 'royalChest-plum',
      name: 'VIP12 至尊礼包',
      limit: '终身限购1次',
      items: items.slice(3, 8),
      state: 'open',
      label: '12880',
      tap,
    },
    coin: 'item/big/jadeCoin.png',
  })
  drawPack(page.daily, {
    ...{ look: 'calendar-red', name: '至尊月卡每日奖励', limit: '每日一次', items: items.slice(8, 11), state: 'take', label: '领 取', tap },
  })
  return ui
}
export const VipService = () => {
  const ui = new KfViewUI()
  ui.posterLb.text = '尊荣礼遇'
  ui.noteLb.text = 'VIP客服在此恭候'
  ui.erWeiMaImg.skin = 'item/big/seal.png'
  return ui
}
