import { set } from '#set'
import { NewRechargeMainViewUI as Main, NewRechargeViewUI as Packs } from './recharge.layout'

const TABS = ['充值', 'VIP', '特权卡', '少年馈赠', '每日充值', '天命特权']
/** The window with one of its pages. */
export function rechargeWith(at: number) {
  const ui = new Main()
  ui.tabList.dataSource = TABS.map((name, i) => ({ name, red: i === 1 }))
  ui.tabList.selectedIndex = at
  return ui
}
export const NewRechargeView = () => {
  const ui = rechargeWith(0)
  const page = new Packs()
  ui.contentBox.ac(page)
  page.vipImg.value = 12
  page.numImg.text = '128000'
  page.vipImg2.text = '13'
  page.proLab.text = '1152000/1280000'
  set(page.proImg, { width: 470 })
  page.rechrgeList.dataSource = [6, 30, 68, 198, 328, 648].map((price, i) => ({
    ...{ picture: `newrecharge_json.S00${i + 1}`, amount: price * 10, price, tap: () => {} },
    tip: i % 2 ? undefined : '首充双倍',
  }))
  return ui
}
