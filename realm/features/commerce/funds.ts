import { PC } from '#state/function-ids'
import { heaped, type Item } from '#state/items'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, claim, keepTold, LEVEL, type Me, onChange, ours, own, pairs, refuse } from '../../server/play'
import { world } from '../../server/world'
import { charge } from '../../tables/charge'
import { FIRST_BUYERS, fund, fundBenefits, gloryFund, MONTH_DAYS } from '../../tables/commerce/funds'
import { SHOW } from '../../tables/factors'
import { eventOf, isRunning } from '../events/activity-control'
import { post } from '../social/mail'

/** Those whom nobody plays buy funds, too: one less than the first benefit asks for, and more with each day. */
const EACH_DAY = 8
const buyers = ours('fundBuyers', () => ({}) as Record<number, number>)
const boughtBy = (type: number) => FIRST_BUYERS - 1 + EACH_DAY * (clock.day() - clock.day(world.opened)) + (buyers()[type] ?? 0)
/** `benefits`: how many parts of each were had. */
const first = () => ({ isBuy: false, levels: [] as number[], benefits: {} as Record<number, number> })
const funds = own('funds', () => ({}) as Record<number, ReturnType<typeof first>>)
const fundOf = (me: Me, type: number) => {
  if (!fund[type]) refuse('unknown')
  funds(me)[type] ??= first()
  return funds(me)[type]!
}
sold.push((me, id) => {
  const [type] = Object.entries(fund).find(([, { chargeID }]) => chargeID === id) ?? []
  if (!type) return false
  const mine = fundOf(me, Number(type))
  if (mine.isBuy) refuse('soldOut')
  mine.isBuy = true
  buyers()[Number(type)] = (buyers()[Number(type)] ?? 0) + 1
  me.give(charge[id]!.buys, SHOW.window)
  return true
})

interface Run {
  event: number
  /** The row of the event's own table. */
  mainId: number
  isBuy: boolean
  /** Days claimed. */
  days: number[]
}
/** A fund that is bought for one run of its event. What its buyer hasn't claimed when that ends, comes by mail. */
export const eventFund = (func: number, title: string, left: (run: Run) => Item[]) => {
  const kept = own(`fund${func}`, (): Run => ({ event: 0, mainId: 0, isBuy: false, days: [] }))
  const settle = (me: Me) => {
    const run = kept(me)
    const { activityId: event, mainId } = isRunning(func) ? eventOf(func) : { activityId: 0, mainId: 0 }
    if (run.event === event) return run
    const rest = run.isBuy ? heaped(left(run)) : []
    if (rest.length) post(me, `${title}奖励`, `${title}已结束，主公尚未领取的奖励随信奉上。`, ...rest)
    return Object.assign(run, { event, mainId, isBuy: false, days: [] })
  }
  onChange.push((me) => void settle(me))
  return settle
}
/** Whoever pays for a fund that is over, or has it already, gets his money's worth otherwise. */
export const buy = (run: Run, mainId: number) => {
  if (run.mainId !== mainId) refuse('over')
  if (run.isBuy) refuse('soldOut')
  run.isBuy = true
}

const rewardOf = (mainId: number, day: number, choice: number) => {
  const { fixedReward, customizeReward } = gloryFund[mainId]!.day[day] ?? refuse('unknown')
  return fixedReward?.[0] ?? customizeReward?.[choice]
}
const allDays = Array.from({ length: MONTH_DAYS }, (_, i) => i + 1)
const unclaimed = ({ mainId, days }: Run) => allDays.flatMap((day) => (days.includes(day) ? [] : (rewardOf(mainId, day, 0) ?? [])))
const months: Record<number, ReturnType<typeof eventFund>> = {
  [PC.SUPER_FUND]: eventFund(PC.SUPER_FUND, '超级基金', unclaimed),
  [PC.FOREVER_FUND]: eventFund(PC.FOREVER_FUND, '永久基金', unclaimed),
}
/** What was chosen on days that are claimed, by event. */
const choices = own('fundChoices', () => ({}) as Record<number, Record<number, number>>)
const DAY = 86_400
const openDays = (func: number) => MONTH_DAYS + 1 - Math.ceil((eventOf(func).endTime - clock.second()) / DAY)
const told = (me: Me, func: number) => {
  const { event, isBuy, days } = (months[func] ?? refuse('unknown'))(me)
  return {
    type: func,
    actived: Number(isBuy),
    openDays: openDays(func),
    receivedDays: days,
    rewardIndices: pairs(choices(me)[event] ?? {}),
  }
}
sold.push((me, id) => {
  const [row] = Object.entries(gloryFund).find(([, { chargeId }]) => chargeId === id) ?? []
  if (!row) return false
  const func = [PC.SUPER_FUND, PC.FOREVER_FUND][Number(row) - 1]!
  buy(months[func]!(me), Number(row))
  me.push('MONTH_FUND_GET_INFO', told(me, func))
  return true
})

export default answers({
  FUND_INFO: keepTold('FUND_INFO', (me) => ({
    funds: Object.keys(fund).map((key) => {
      const type = Number(key)
      const { isBuy, levels, benefits } = fundOf(me, type)
      return { type, isBuy: Number(isBuy), rewardList: levels, groupBuyNum: boughtBy(type), gbRewardList: pairs(benefits) }
    }),
  })),
  FUND_REWARD(me, type, row) {
    const { isBuy, levels } = fundOf(me, type)
    const { lv, reward } = fund[type]!.id[row] ?? refuse('unknown')
    if (!isBuy || (me.player.values[LEVEL] ?? 0) < lv) refuse('early')
    claim(levels, row)
    me.give(reward, SHOW.window)
    return {}
  },
  FUND_BENEFIT(me, type, row) {
    const { isBuy, benefits } = fundOf(me, type)
    const { lv, reward, fundReward } = fundBenefits[type]!.id[row] ?? refuse('unknown')
    if (boughtBy(type) < lv) refuse('early')
    const parts = [reward, fundReward].slice(benefits[row] ?? 0, isBuy ? 2 : 1)
    if (!parts.length) refuse('taken')
    benefits[row] = (benefits[row] ?? 0) + parts.length
    me.give(heaped(parts.flat()), SHOW.window)
    return {}
  },
  MONTH_FUND_GET_INFO: told,
  MONTH_FUND_RECEIVE_REWARD(me, func, day, choice) {
    const { event, mainId, isBuy, days } = (months[func] ?? refuse('unknown'))(me)
    if (!isBuy || day > openDays(func)) refuse('early')
    const reward = rewardOf(mainId, day, choice) ?? refuse('unknown')
    claim(days, day)
    if (choice >= 0) choices(me)[event] = { ...choices(me)[event], [day]: choice }
    me.push('MONTH_FUND_GET_INFO', told(me, func))
    me.give([reward], SHOW.window)
    return { type: func, day, rewardIndex: choice }
  },
})
