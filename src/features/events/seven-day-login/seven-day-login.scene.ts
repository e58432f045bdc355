import { mvc } from '#mvc'
import { charge } from '#realm/tables/charge'
import { activityLoginZero } from '#realm/tables/events/activityLogin'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './seven-day-login.module'
import * as views from './seven-day-login.views'

mvc.reg(...Object.values(views))
sampleRows({ activityLoginZero, charge, itemNew })
const days = [1, 1, 0].map((value, i) => ({ key: i + 1, value }))
const show = (line: number) => () => {
  DB.ins.activityLoginZeroDB.responseZeroInfo({ info: days, chargeInfo: days })
  mvc.open('ActivityLoginZeroView', line)
  return mvc.getView('ActivityLoginZeroView')!.container!
}
export const SevenDayLogin = show(0)
export const SevenDayForSale = show(1)
