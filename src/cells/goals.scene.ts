import { column, layout, text } from '#layout'
import { goal } from '#play/rows'
import { items } from '#samples'
import { drawChests, drawRate } from './goals'
import { chests, rate } from './goals.layout'

const GoalsUI = layout([column({ w: 640, gap: 40 }, [text('累计招募武将九百九十九次'), rate(400), chests(600)])])
export const Goals = () => {
  const ui = new GoalsUI()
  drawRate(ui, 666, 999)
  const points = 70
  const all = [20, 40, 60, 80, 100].map((need, i) => ({
    need,
    tips: `活跃值达到${need}后，可领取奖励(${points}/${need})`,
    ...goal({ items: items.slice(i, i + 3), value: points, target: need, claimed: i < 2, claim: () => {} }),
  }))
  drawChests(ui, points, all)
  return ui
}
