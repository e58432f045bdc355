import { mvc } from '#mvc'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import '#realm/tables/main/idle'
import { weekFund } from '#realm/tables/commerce/weekFund'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import { hub } from './hub.fixture'
import './week-fund.module'
import { WeekFundPage } from './week-fund.page'
import { WeekFundPreview } from './week-fund.views'

mvc.reg(WeekFundPreview)
sampleRows({ activityControl, charge, itemNew, weekFund })
const tell = (isBuy: number, round: number) => {
  DB.ins.activityNewDB.actInfo.set(PC.WEEK_FUND, 1000 * PC.WEEK_FUND)
  DB.ins.weekFundDB.info = { round, isBuy, isGet: 0, getDay: 2 * isBuy, endTime: 14 * 86_400 - 1 }
}
const show = (isBuy: number, round: number) => () => {
  tell(isBuy, round)
  const ui = hub(4)
  const page = new WeekFundPage()
  page.init()
  ui.mc.ac(page.container!)
  page.onTabOpen()
  return ui
}
export const WeekFundSale = show(0, 1)
export const WeekFundDay = show(1, 2)
export const WeekFundDays = () => {
  tell(1, 1)
  mvc.open('WeekFundPreview')
  return mvc.getView('WeekFundPreview')!.container!
}
