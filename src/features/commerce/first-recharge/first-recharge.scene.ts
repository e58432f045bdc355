import { goal } from '#play'
import { items } from '#samples'
import { FirstRechargeUI as First } from './first-recharge.layout'
import { turn } from './light'

export const FirstRecharge = () => {
  const ui = new First()
  ui.typeList.selectedIndex = 1
  ui.rechargeTxt.text = '已累充：128元'
  ui.rewardList.dataSource = [1, 2, 3].map((day) => ({
    ...goal({ items: items.slice(day * 2, day * 2 + 2), value: 2, target: day, claimed: day === 1, claim: () => {} }),
    day,
  }))
  turn(ui.effBox)
  return ui
}
