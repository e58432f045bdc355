import { items } from '../samples'
import { AlertPanel3UI as A3, GetRewardUI as G, getRewardViewUI as G1, GetReward2UI as G2 } from './reward.layout'

export const GetRewardUI = () => {
  const ui = new G()
  ui.list.dataSource = items
  return ui
}
export const GetReward2UI = () => {
  const ui = new G2()
  ui.rewardList.dataSource = items
  ui.levelLab.text = 'Lv.999'
  ui.addLab.text = '+99999999'
  ui.proLab.text = '99999999/99999999'
  return ui
}
export const GetRewardView1 = () => {
  const ui = new G1()
  ui.tips.text = '活跃值达到999后，可领取奖励(999/999)'
  return ui
}
export const AlertPanel3UI = () => {
  const ui = new A3()
  ui.text.text = '活跃值达到999后，可领取奖励(999/999)活跃值达到999后，可领取奖励(999/999)'
  ui.rewarwdList.dataSource = items
  return ui
}
