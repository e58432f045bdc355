import { drawRate } from '#cells/goals'
import { items } from '#samples'
import { LegionHallActiveViewUI } from './activity.layout'
import { builders } from './builders'

const NAMES = ['生命', '攻击', '防御', '速度']
const DEEDS = ['参与军团争霸', '挑战试炼之地', '供奉军资', '在军团商店兑换', '挑战军团剿匪', '为战友助愿']
export const LegionHallActive = () => {
  const ui = new LegionHallActiveViewUI()
  ui.buildersBox.ac(builders())
  ui.levelLb.text = '活跃等级:99'
  drawRate(ui, 66_600, 99_900)
  ui.nowList.dataSource = NAMES.map((name) => ({ name, value: '99999' }))
  ui.nextList.dataSource = NAMES.map((name) => ({ name, value: '99999' }))
  ui.rewardList.dataSource = items.slice(0, 4)
  ui.pointLb.text = '今日已获活跃:<font color="#6dc9a4">999</font>   本周已活跃:<font color="#6dc9a4">9999</font>'
  ui.list.dataSource = DEEDS.map((describe, i) => ({
    icon: `legionactive_json.legionactive_img${i + 1}`,
    describe,
    count: `进度：${i}/3`,
    value: `活跃 +${(i + 1) * 10}`,
    isDone: i === 3,
    go: () => {},
  }))
  return ui
}
