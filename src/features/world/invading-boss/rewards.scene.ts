/*
 * Shows the three reward sheets without store or server, by writing fixed samples straight into
 * their layouts. What the views would work out is given by hand here, so these scenes test looks
 * and not rules.
 */
import { headOf } from '#cells/head-cell'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { InvadeTargetViewUI, invadeLuckViewUI, invadeRewardViewUI } from './rewards.layout'

sampleRows({ itemNew })
const REWARD = [
  { id: 1011, num: 100 },
  { id: 1013, num: 50 },
  { id: 1, num: 99_999 },
]
export const InvadeLuck = () => {
  const ui = new invadeLuckViewUI()
  ui.list.dataSource = REWARD
  // The three heads are filled one by one, not through `headList`, so the cell's own filling is
  // bypassed.
  for (const [i, one] of [ui.h1, ui.h2, ui.h3].entries()) {
    one.nameLb.text = ['欧阳玉珠儿', '司马长风', '诸葛小明'][i]!
    headOf(one.head).setDateByHead(['caocao', 'zhaoyun', 'sunquan'][i], 1)
  }
  return ui
}
export const InvadeReward = () => {
  const ui = new invadeRewardViewUI()
  // For `i` = 0 this gives grade 1 with 0亿~10亿; the first six count as reached, in step with the
  // 6档 below.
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
  const ui = new InvadeTargetViewUI()
  ui.list.dataSource = (['take', 'take', 'shut', 'shut', 'done', 'done'] as const).map((state, i) => ({
    ...{ words: `本期累计伤害达到${i + 1}00亿`, progress: `98.65亿/${i + 1}00亿`, items: REWARD, state, take: () => {} },
  }))
  return ui
}
