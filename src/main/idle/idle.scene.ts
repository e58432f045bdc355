/*
 * Shows the idle windows one at a time on sample data, without a real server. Each exported
 * function first puts the stores into a known state, then opens its view and returns the
 * container.
 */
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { vipAccess } from '#realm/tables/commerce/vipAccess'
import { levelTest } from '#realm/tables/main/idle'
import { mainIns } from '#realm/tables/main/mainIns'
import { items, sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import '#main/campaign/campaign.store'
import './idle.module'
import { MainHangUP as HangUp } from './hang-up.page'
import * as views from './idle.views'
import './pass-trial.module'
import { MainPassTrialView as Trial } from './pass-trial.views'
import { QuickChangeAlert as Quick } from './quick.views'

mvc.reg(...Object.values(views), Quick, Trial)
sampleRows({ levelTest, mainIns, vipAccess })
const { taskDB, incomeDB, serverTimeDB } = DB.ins
/**
 * One object answers every request, so it carries the fields of several replies at once. The time
 * of 27641 seconds is 7 hours, 40 minutes and 41 seconds of income.
 */
const info = {
  time: 27_641,
  rewards: items.slice(6, 11).map((one) => ({ ...one, type: 2, extra: 0 })),
  free: 1,
  bought: 1,
  id: 1,
  bonus: 500,
}
server.answer = () => info
/**
 * With the default, stage 30507 comes next, 30506 is the last one won and 30505 the one before it.
 * Task data must already be there, as it is spread into the new state.
 */
const begin = (at = 30507) => {
  set(serverTimeDB, { nowServerSecond: 1_800_000_000 })
  taskDB.setInfo({ ...taskDB.taskInfo.data!, id: 1, guideId: 0, chapter: at - 1, nextMainInsId: at })
  taskDB.oldChapter = at - 2
  incomeDB.setIncome(info)
  incomeDB.quickFightTimes = info
}
/**
 * The page isn't opened through mvc, so its steps are taken by hand: init before onTabOpen, which
 * adds listeners and a timer. Closing it with the container takes those listeners off again.
 */
export const MainHangUP = () => {
  begin()
  const part = new HangUp()
  part.init()
  part.onTabOpen()
  part.container!.once('destroyed', () => part.onTabClose())
  return part.container!
}
const show =
  (
    name:
      | 'IncomeAlert'
      | 'IncomeTipsView'
      | 'IncomeUpWin'
      | 'HookRewardTip'
      | 'MainHangUpProfitTip'
      | 'QuickChangeAlert'
      | 'MainPassTrialView',
  ) =>
  () => {
    // The stores are filled before the view opens, so that its first drawing finds them ready.
    begin()
    mvc.open(name)
    return mvc.getView(name)!.container!
  }
export const IncomeAlert = show('IncomeAlert')
export const IncomeTipsView = show('IncomeTipsView')
export const IncomeUpWin = show('IncomeUpWin')
export const HookRewardTip = show('HookRewardTip')
export const MainHangUpProfitTip = show('MainHangUpProfitTip')
export const QuickChangeAlert = show('QuickChangeAlert')
export const MainPassTrialView = show('MainPassTrialView')
