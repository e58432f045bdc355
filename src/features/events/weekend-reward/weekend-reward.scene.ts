import { iconOf } from '#cells/draw-item'
import { celebrate, float } from '#cells/feast'
import { items } from '#samples'
import { WeekendRewardViewUI } from './weekend-reward.layout'

export const WeekendReward = () => {
  const ui = new WeekendRewardViewUI()
  celebrate(ui, 'petal')
  ui.grandImg.skin = iconOf(items[0]!.id)
  float(ui.grandImg)
  ui.list.dataSource = [
    { day: '周一', item: items[2]!, state: 'done' },
    { day: '周六', item: items[0]!, state: 'take' },
    { day: '周日', item: items[4]!, state: 'later' },
  ]
  return ui
}
