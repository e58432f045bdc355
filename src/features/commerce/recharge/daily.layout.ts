import { rate } from '#cells/goals.layout'
import { ABOVE_TABS, packs, stall } from '#cells/sale.layout'
import { hint, layout, whole } from '#layout'

/** What is recharged in a day, step by step. */
export const DailyRechargeViewUI = layout(
  whole([
    stall(
      'sale/bill/xiaoqiao-calendar-blue.png',
      '每日充值',
      [hint('今日累计充值达标，即可领取奖励'), rate(270), hint('每日零点重置')],
      packs(),
      ABOVE_TABS,
    ),
  ]),
)
