import { items } from '../samples'
import { SeletItemPanelUI as C, PackageChooseViewUI as P, itemSelectedViewUI as S } from './choice.layout'
import { drawItem, writeName } from './item-cell.layout'
import { DefectBuyAlertUI as D, ItemShowAlertUI as I } from './item-use.layout'
import { PopItemUI as P0, PopItemTipsUI as T0, PromptTop1UI as T1, PromptTop2UI as T2 } from './pop.layout'
import { QuickItemAlertUI as Q } from './quick-use.layout'
import { MarqueeUI as M, TipsItemUI as T } from './tips.layout'
import { ItemWayWinUI as W } from './ways.layout'

export const ItemWayWinUI = () => {
  const ui = new W()
  drawItem(ui.item, items[2]!)
  writeName(ui.itemName, items[2]!.id)
  ui.hasNum.text = '拥有99999个'
  ui.des.text = '关羽佩戴时，首回合怒气加 50，并使全体前排武将的伤害减免提高 12.5%'
  ui.list.dataSource = ['主线关卡', '杂货商店', '军团远征', '活动获得'].map((name, id) => ({ id, name, go: id ? () => {} : undefined }))
  return ui
}
export const DefectBuyAlertUI = () => {
  const ui = new D()
  drawItem(ui.goodscell, items[2]!)
  writeName(ui.goodsname, items[2]!.id)
  ui.goodstext.text = '关羽佩戴时，首回合怒气加 50，并使全体前排武将的伤害减免提高 12.5%'
  ui.prize.text = '999'
  ui.stuffBox.visible = true
  ui.stuffList.dataSource = items.slice(0, 8)
  return ui
}
export const DefectBuyAlertUI2 = () => {
  const ui = DefectBuyAlertUI()
  ui.stuffBox.visible = false
  return ui
}
export const ItemShowAlertUI = () => {
  const ui = new I()
  drawItem(ui.cell, items[2]!)
  writeName(ui.tipname, items[2]!.id)
  ui.tipnums.text = '持有：99999'
  ui.nums.text = '999'
  ui.list.dataSource = ['主线关卡', '杂货商店', '军团远征', '活动获得'].map((name, id) => ({ id, name, go: id ? () => {} : undefined }))
  return ui
}
export const itemSelectedViewUI = () => {
  const ui = new S()
  ui.list.dataSource = items
  ui.list.selectedIndex = 1
  writeName(ui.nameLb, items[2]!.id)
  ui.descLb.text = '描述：关羽佩戴时，首回合怒气加 50，并使全体前排武将的伤害减免提高 12.5%'
  return ui
}
export const PackageChooseViewUI = () => {
  const ui = new P()
  ui.list.dataSource = items.slice(0, 6)
  ui.descLb.text = '箱中珍宝，只可取其一。'
  return ui
}
export const SeletItemPanelUI = () => {
  const ui = new C()
  ui.list.dataSource = items.slice(0, 9)
  ui.list.selectedIndex = 1
  ui.txtNum.text = '100'
  ui.arrow.visible = true
  return ui
}
export const QuickItemAlertUI = () => {
  const ui = new Q()
  drawItem(ui.cell, { ...items[2]!, num: 1 })
  ui.nums.text = 'x99999'
  return ui
}
export const PromptTop1UI = () => {
  const ui = new T1()
  ui.imgIcon.skin = 'promptTop/sword.png'
  ui.txtName.text = '史诗战场即将开启'
  ui.txtDesc.text = '诸侯已集结于虎牢关前，请主公速速前往！'
  return ui
}
export const PromptTop2UI = () => {
  const ui = new T2()
  ui.imgIcon.skin = 'promptTop/chest.png'
  ui.txtDesc.text = '诸侯已集结于虎牢关前，请主公速速前往！'
  return ui
}
export const PopItemUI = () => {
  const ui = new P0()
  ui.icon.skin = 'item/big/coin.png'
  ui.lbmul.value = '99999'
  ui.mulImg.visible = true
  return ui
}
export const PopItemTipsUI = () => {
  const ui = new T0()
  ui.imgNum.value = '99999'
  return ui
}
export const TipsItemUI = () => {
  const ui = new T()
  ui.txt.text = '网络恢复正常，已为您重连成功'
  return ui
}
export const MarqueeUI = () => new M()
