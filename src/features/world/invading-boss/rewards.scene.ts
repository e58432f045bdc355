import { headOf } from '#cells/head-cell'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { invadeLuckViewUI, invadeRewardViewUI, invadeTargetItemUI } from './rewards.layout'

sampleRows({ itemNew })
const REWARD = [
  { id: 1011, num: 100 },
  { id: 1013, num: 50 },
  { id: 1, num: 99_999 },
]
export const InvadeLuck = () => {
  const ui = new invadeLuckViewUI()
  ui.list.dataSource = REWARD
  for (const [i, one] of [ui.h1, ui.h2, ui.h3].entries()) {
    one.nameLb.text = ['欧阳玉珠儿', '司马长风', '诸葛小明'][i]!
    headOf(one.head).setDateByHead(['caocao', 'zhaoyun', 'sunquan'][i], 1)
  }
  return ui
}
export const InvadeReward = () => {
  const ui = new invadeRewardViewUI()
  ui.list.dataSource = Array.from({ length: 10 }, (_, i) => ({
    level: i + 1,
    harm: `${i * 10}亿~${i * 10 + 10}亿`,
    reward: REWARD,
    isReached: i < 6,
  }))
  ui.rankLb.text = '6档'
  ui.rewardList.dataSource = REWARD
  return ui
}
export const InvadeTarget = () => {
  const ui = new invadeTargetItemUI()
  ui.list.dataSource = REWARD
  return ui
}
