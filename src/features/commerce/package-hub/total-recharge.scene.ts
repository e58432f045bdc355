import { activityControl } from '#realm/tables/activityControl'
import { tiringrebatelist } from '#realm/tables/commerce/tiringrebatelist'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import { hub } from './hub.fixture'
import './total-recharge.module'
import { CommonActivityView1 } from './total-recharge.page'

sampleRows({ activityControl, itemNew, tiringrebatelist })
const run = Object.values(activityControl).findLast(({ funcId }) => funcId === PC.LIMIT_TOTAL_RECHARGE)
export const TotalRecharge = () => {
  DB.ins.activityNewDB.actInfo.set(PC.LIMIT_TOTAL_RECHARGE, run!.id)
  Object.assign(DB.ins.totalRechargeDB, { id: 1, info: { id: 1, value: 99, list: [6] } })
  const ui = hub(2)
  const page = new CommonActivityView1()
  page.init()
  ui.mc.ac(page.ui)
  page.draw()
  return ui
}
