/*
 * Sells a weekly fund that pays out seven rewards, one per day and in order. The purchase arrives
 * through `sold` and sets up the fund for the round its charge belongs to. Two states work
 * together: the fund remembers the days taken, and a daily one stops a second claim on the same
 * day.
 */
import { PC } from '#state/function-ids'
import { sold } from '../../server/credit'
import { answers, keepTold, refuse, today } from '../../server/play'
import { weekFund } from '../../tables/commerce/weekFund'
import { SHOW } from '../../tables/factors'
import { eventOf, isRunning } from '../events/activity-control'
import { buy, eventFund } from './funds'

const DAYS = 7
const rewardOf = (round: number, day: number) => weekFund[round]!.days[day]!.reward
/**
 * Rewards of the days not yet taken: after 5 of them, those of days 6 and 7; after all 7, none.
 */
const left = (round: number, taken: number) => Array.from({ length: DAYS - taken }, (_, i) => rewardOf(round, taken + i + 1)).flat()
const fund = eventFund(PC.WEEK_FUND, '周基金', ({ mainId, days }) => left(mainId, days.length))
const claimed = today('weekFundToday', () => ({ day: 0 }))
sold.push((me, charge) => {
  const [round] = Object.entries(weekFund).find(([, { chargeId }]) => chargeId === charge) ?? []
  if (!round) return false
  buy(fund(me), Number(round))
  return true
})

const told = keepTold('WEEK_FUND_INFO', (me) => {
  const { mainId, isBuy, days } = fund(me)
  const isGet = claimed(me).day || days.length >= DAYS
  const endTime = isRunning(PC.WEEK_FUND) ? eventOf(PC.WEEK_FUND).endTime : 0
  return { round: mainId, isBuy: Number(isBuy), isGet: Number(isGet), getDay: days.length, endTime }
})

export default answers(PC.WEEK_FUND, {
  WEEK_FUND_INFO: told,
  WEEK_FUND_REWARD(me) {
    const { mainId, isBuy, days } = fund(me)
    if (!isBuy) refuse('early')
    // Days count by claims and not by the calendar, so a missed day delays the next reward instead
    // of skipping it.
    const day = days.length + 1
    if (claimed(me).day || day > DAYS) refuse('taken')
    // Both records are needed: this one ends with the day, while `days` moves the fund on to its
    // next reward.
    claimed(me).day = day
    days.push(day)
    me.give(rewardOf(mainId, day), SHOW.window)
    return told(me)
  },
})
