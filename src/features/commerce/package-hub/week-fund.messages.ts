import { num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

// round: which of the funds runs; isGet: 0 while today's share waits; getDay: days claimed
const fund = { round: num, isBuy: num, isGet: num, getDay: num, endTime: num }
export const weekFund = messages({
  WEEK_FUND_INFO: { id: 10322151, send: 'weekFund_WeekFundInfo', reply: fund },
  WEEK_FUND_REWARD: { id: 10322451, send: 'weekFund_WeekFundReward', reply: fund },
})

declare module '#net/messages' {
  interface Table extends Part<typeof weekFund> {}
}
