import { mvc } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import { serialCharge } from '#realm/tables/commerce/amassDays'
import '#realm/tables/main/idle'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './amass-days.module'
import { AmassDayView } from './amass-days.views'

mvc.reg(AmassDayView)
sampleRows({ charge, itemNew, serialCharge })
const show = (todayBuy: number) => () => {
  server.answer = () => undefined
  for (const { id, type } of Object.values(serialCharge))
    DB.ins.dailyDB.amassInfo.set(type, { id, type, needDay: 2, nextOpenTime: 30 * 86_400 - 1, todayBuy })
  mvc.open('AmassDayView')
  return mvc.getView('AmassDayView')!.container!
}
export const AmassDays = show(0)
export const AmassedToday = show(1)
