import { StringUtils } from '#base'
import type { Step } from '#cells/sale.layout'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { goal, offer, yuanOf } from '#play'
import { defineTable, type Item, rowsOf } from '#state'

/** By round: what it costs, and what its days bring. Day 0 is what its page shows before the purchase. */
export const { getWeekFund, getWeekFundDays } = defineTable<{ chargeId: number; days: Record<number, { reward: Item[] }> }>()(
  'weekFund',
  'days',
)
const dayName = (day: number) => `第${StringUtils.numToChn(day)}天`

/** A fund that is bought once and pays day by day, whenever the player comes. */
export class WeekFundDB {
  id = 0
  info?: Reply<'WEEK_FUND_INFO'>

  /** The day whose reward waits or was the last; 0 before the purchase. */
  get day() {
    const { isBuy = 0, getDay = 0 } = this.info ?? {}
    return isBuy ? getDay + Number(this.checkWeekFundRed()) : 0
  }
  get dayName() {
    return dayName(this.day)
  }
  getRow() {
    const { round = 0 } = this.info ?? {}
    const { chargeId = 0 } = getWeekFund(round) ?? {}
    const items = getWeekFundDays(round, this.day)?.reward ?? []
    if (!this.info?.isBuy) return offer({ items, price: chargeId, left: this.info ? 1 : 0, labels: { open: `¥${yuanOf(chargeId)}` } })
    const claim = () => ModuleMgr.weekFundModule.getWeekFundReward()
    const done = getWeekFundDays(round, this.day + 1) ? '今日已领取' : '奖励已全部领完'
    return goal({ items, value: 1, target: 1, claimed: !this.checkWeekFundRed(), claim, tips: { done } })
  }
  /** What each of its days brings. */
  getDays(): Step[] {
    const { isBuy = 0, isGet = 0, getDay = 0, round = 0 } = this.info ?? {}
    const last = getDay + (isBuy && !isGet ? 1 : 0)
    const rows = rowsOf(getWeekFund(round)?.days).filter(({ id }) => id > 0)
    return rows.map(({ id, reward }) => ({
      ...goal({
        items: reward,
        value: last,
        target: id,
        claimed: id <= getDay,
        claim: () => ModuleMgr.weekFundModule.getWeekFundReward(),
        labels: { shut: '未到期' },
        tips: { shut: isBuy ? '每日可领取一份' : '购买周基金后每日可领取' },
      }),
      dress: 'drum-green',
      level: dayName(id),
      reached: id <= last,
    }))
  }
  /** Today's reward waits. After the last day there is none, whatever the server says. */
  checkWeekFundRed = () => {
    const { round = 0, isBuy = 0, isGet = 0, getDay = 0 } = this.info ?? {}
    return !!isBuy && !isGet && !!getWeekFundDays(round, getDay + 1)
  }
}
