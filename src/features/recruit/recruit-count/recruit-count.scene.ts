import { hub } from '#features/commerce/package-hub/hub.fixture'
import { mvc } from '#mvc'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { COUNTS, recruitActivity } from '#realm/tables/recruit/recruitActivity'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './recruit-count.module'
import { TimeLimitedRecruitView as Page } from './recruit-count.page'
import * as views from './recruit-count.views'

mvc.reg(...Object.values(views))
sampleRows({ activityControl, charge, recruitActivity })
DB.ins.tlRecruitDB.info = {
  activityId: 1000 * COUNTS,
  totalRecruitTimes: 123,
  rewardGotTimes: 12,
  receivedFiveStarRewards: [1],
  fiveStarNum: 6,
  activityEndTime: 2591940,
  haveBuy: 0,
}
export const TimeLimitedRecruitView = () => {
  const [ui, page] = [hub(5), new Page()]
  page.init()
  ui.mc.ac(page.container!)
  page.onTabOpen()
  return ui
}
export const TimeLimitedRecruitRewardView = () => {
  mvc.open('TimeLimitedRecruitRewardView')
  return mvc.getView('TimeLimitedRecruitRewardView')!.container!
}
