import { turn } from '#cells/lively'
import { goal } from '#play'
import { items } from '#samples'
import { FirstRechargeUI as First, FirstPayViewUI as Gifts } from './first-recharge.layout'

export const FirstRecharge = () => {
  const ui = new First()
  ui.typeList.dataSource = ['充值6元', '充值68元', '充值198元'].map((name, i) => ({ name, red: !i }))
  ui.typeList.selectedIndex = 1
  ui.rechargeTxt.text = '已累充：128元'
  ui.tipLb.text = '超值800%'
  ui.rewardList.dataSource = [1, 2, 3].map((day) => ({
    ...goal({ items: items.slice(day * 2, day * 2 + 2), value: 2, target: day, claimed: day === 1, claim: () => {} }),
    day,
  }))
  turn(ui.effBox)
  return ui
}
export const FirstPayView = () => {
  const ui = new Gifts()
  ui.list.dataSource = [
    ['第一礼', '已领取', 'done'],
    ['第二礼', '¥6', 'open'],
    ['第三礼', '¥30', 'shut'],
  ].map(([level, label, state], i) => ({
    dress: 'drum-red',
    level: level!,
    label: label!,
    reached: i < 2,
    items: items.slice(i * 3, i * 3 + 4),
    tap: () => {},
    state: state as 'open',
  }))
  turn(ui.effBox)
  return ui
}
