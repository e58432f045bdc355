import '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import { charge } from '#realm/tables/charge'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { recruit, recruitGift, recruitPoint } from '#realm/tables/recruit/recruit'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './recruit.module'
import * as views from './recruit.views'

mvc.reg(...Object.values(views))
sampleRows({ charge, functionOpen, itemNew, recruit, recruitGift, recruitPoint })
const pool = (recruitId: number) => ({ recruitId, freeTimes: 0, nextFreeTime: 86_000, score: 9999, scoreRewards: [1, 2], tenRecruit: 0 })
DB.ins.functionIds.push(223)
const gifts = { giftEndTime: 2_591_940, giftList: { 2: 3 } }
set(DB.ins.recruitDB, { recruitInfo: { 1: pool(1), 2: pool(2) }, gunaranteedTimes: 10, ...gifts })
export const ChoukaMianView = () => {
  mvc.open('ChoukaMianView')
  return mvc.getView('ChoukaMianView')!.container!
}
export const ChouKaGiftView = () => {
  mvc.open('ChouKaGiftView')
  return mvc.getView('ChouKaGiftView')!.container!
}
export const ChouKaRewardWin = () => {
  mvc.open('ChouKaRewardWin', { point: 9999, state: true, callBack: () => {} })
  return mvc.getView('ChouKaRewardWin')!.container!
}
