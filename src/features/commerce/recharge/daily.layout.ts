import { rate } from '#cells/goals.layout'
import { ABOVE_TABS, BILL, bill, PackLine } from '#cells/sale.layout'
import { hint, layout, list, whole } from '#layout'

/** What is recharged in a day, step by step. */
export const DailyRechargeViewUI = layout(
  whole([
    bill('sale/bill/xiaoqiao-calendar-blue.png', '每日充值', [hint('今日累计充值达标，即可领取奖励'), rate(270), hint('每日零点重置')]),
    { list: list(PackLine, { y: BILL + 6, w: 700, bottom: ABOVE_TABS, gap: 8 }) },
  ]),
)
