import { mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import '#realm/tables/commerce/valuePacks'
import '#realm/tables/events/beautyEvent'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { recruit } from '#realm/tables/recruit/recruit'
import { recruitLimit, recruitLimitGift } from '#realm/tables/recruit/recruitLimit'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import './time-limited.module'
import { TimeDrawPopView as AdvertView } from './advert.view'
import { TimeDrawCardsView as Page } from './time-limited.page'
import * as views from './time-limited.views'

mvc.reg(...Object.values(views))
sampleRows({ activityControl, charge, functionOpen, itemNew, recruit, recruitLimit, recruitLimitGift })
const info = {
  recruitId: 3,
  activityId: 12,
  position: 2,
  recruitNum: 65,
  rewardTimeId: 30,
  minimum: [{ key: 1, value: 40 }],
  endTime: 2591940,
}
server.answer = () => ({ functionId: 221, data: [{ key: 2, value: 1 }] })
set(DB.ins.timeDrawDB, { info: { infoList: [info] }, curId: 3 })
DB.ins.recruitDB.recruitInfo[3] = { recruitId: 3, freeTimes: 0, nextFreeTime: 0, score: 0, scoreRewards: [], tenRecruit: 0 }
export const TimeDrawCardsView = () => {
  const page = new Page()
  page.init()
  page.onTabOpen()
  return page.container!
}
const show = (name: 'TimeLimitedRecruitGiftView' | 'TimeLimitedRecruitTimesRewardView') => () => {
  mvc.open(name, 3)
  return mvc.getView(name)!.container!
}
export const TimeLimitedRecruitGiftView = show('TimeLimitedRecruitGiftView')
export const TimeLimitedRecruitTimesRewardView = show('TimeLimitedRecruitTimesRewardView')
mvc.reg(AdvertView)
const announce = (funcId: number, ad: string) => () => {
  mvc.open('TimeDrawPopView', { funcId, ad })
  return mvc.getView('TimeDrawPopView')!.container!
}
export const TimeDrawPopView = announce(PC.HONGYAN, 'diaochan')
export const PacksAdvert = announce(PC.GIFTBUY, 'xiaoqiao-egg-plum')
