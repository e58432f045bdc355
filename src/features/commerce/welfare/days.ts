/*
 * Turns the month's sign-in table into a list of days with their flags and taps. The server's
 * Beijing time picks the month, and fuliDB tells which day is today's and which were signed.
 */
import { ModuleMgr, mvc } from '#mvc'
import { ask, DB, rowsOf, tip } from '#state'
import type { SignDay } from './sign-in.layout'
import { getSignIn } from './welfare.tables'

const FEBRUARY = 1
const LEAP_DAY = 29
const goRecharge = () => {
  mvc.closeView('FuliMainView')
  ModuleMgr.rechargeModule.askChargeView()
}
/** The days of this month. Only today's can be signed, and once more by whoever has recharged today. */
export const signDays = (): SignDay[] => {
  const { fuliDB, serverTimeDB } = DB.ins
  const now = serverTimeDB.getNowBeiJingTime()
  const days = rowsOf(getSignIn(now.getMonth() + 1)?.days)
  // Day 0 of March is the last day of February, so this gives 29 only in a leap year. A table that
  // stops at 28 then gets a 29th with the award of the 28th.
  const isLeap = now.getMonth() === FEBRUARY && new Date(now.getFullYear(), FEBRUARY + 1, 0).getDate() === LEAP_DAY
  if (isLeap && days.length === LEAP_DAY - 1) days.push({ ...days.at(-1)!, id: LEAP_DAY })

  const { charge = 0, chargeValue = 0 } = fuliDB.sinInInfo ?? {}
  const today = fuliDB.todatSignId()
  return days.map(({ id: day, award: [item] }) => {
    const isToday = day === today
    const taken = fuliDB.signRewardHasGet(day)
    const again = isToday && taken && !charge && DB.ins.showActivity()
    // Signed today without a recharge: again holds but ready doesn't, so a tap offers the
    // recharge. Once chargeValue is above 0, a tap claims the second reward.
    const ready = !!fuliDB.sinInInfo && isToday && (!taken || (again && chargeValue > 0))
    const tap = () => {
      if (ready) ModuleMgr.fuliModule.getSignReward(day)
      else if (again) ask('当天充值任意金额可额外获得一次奖励', { yes: goRecharge })
      else if (!taken) tip('未达到签到天数')
      ModuleMgr.guideModule?.goNextStep('CLICK_SIGN')
    }
    return { day, item: item!, isToday, taken, again, ready, tap }
  })
}
