import { weekendAward } from '#realm/tables/events/weekendAward'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './weekend-reward.module'
import { WeekendRewardView } from './weekend-reward.page'

sampleRows({ itemNew, weekendAward })
export const WeekendReward = () => {
  DB.ins.weekendRewardDB.setInfo({ keyValue: [2, 0].map((value, i) => ({ key: i + 1, value, valueStr: '' })) })
  const page = new WeekendRewardView()
  page.init()
  page.draw()
  return page.ui
}
