import { mvc } from '#mvc'
import { charge } from '#realm/tables/charge'
import { activityLogin } from '#realm/tables/events/activityLogin'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './ten-day-login.module'
import * as views from './ten-day-login.views'

mvc.reg(...Object.values(views))
sampleRows({ activityLogin, charge, itemNew })
const days = [1, 1, 0].map((value, i) => ({ key: i + 1, value }))
const show = (line: number, activityIfCharge: number) => () => {
  DB.ins.tendayDB.setInfo({ info: days, chargeInfo: days, activityIfCharge, endActivityCharge: 604_799 })
  mvc.open('TendayMainView', line)
  return mvc.getView('TendayMainView')!.container!
}
export const TenDayLogin = show(0, 0)
export const TenDayForSale = show(1, 0)
export const TenDayPaid = show(1, 1)
