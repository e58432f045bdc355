import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { goal, offer, type Row, recharge, yuanOf } from '#play'
import { DB } from '#state'
import { SUPREME } from './welfare.store'
import { cardForLifeRows, getLifetimeCard, getMonthlyCard } from './welfare.tables'

/** What a card that is held brings today. */
const share = (of: Pick<Parameters<typeof goal>[0], 'items' | 'claim' | 'labels' | 'tips'> & { claimed: boolean }) =>
  goal({ value: 1, target: 1, ...of, labels: { take: '领取', ...of.labels } })

/** A month card, which runs for a while once enough has been recharged. */
export const monthCard = (type: number) => {
  const card = DB.ins.fuliDB.getMonthCardData(type)
  return goal({
    items: getMonthlyCard(type)?.dailyReward ?? [],
    value: Number(DB.ins.fuliDB.checkMonthCard(type)),
    target: 1,
    claimed: !!card?.dailyReward,
    claim: () => ModuleMgr.fuliModule.getMonthCardReward(type),
    lead: () => ModuleMgr.vipModule.askVipView(),
    labels: { take: '领取', open: '前往激活' },
    tips: { done: '今日已领取' },
  })
}
/** The card for good, which is sold to those who hold the supreme one. */
export const foreverCard = () => {
  const { chargeId = 0, dailyReward: items = [] } = getLifetimeCard(1) ?? {}
  const { foreverCardInfo: info, checkMonthCard } = DB.ins.fuliDB
  if (info?.isBuy)
    return share({ items, claimed: !!info.dailyReward, claim: () => ModuleMgr.fuliModule.getLifeReward(), tips: { done: '今日已领取' } })
  const price = `¥${yuanOf(chargeId)}元购买`
  const refuse = info && checkMonthCard(SUPREME) ? undefined : '请先激活至尊月卡'
  return offer({ items, price: chargeId, refuse, labels: { open: price, shut: price } })
}
/** One that pays for some days, whenever the player comes. */
export const weekCard = ({ type, isBuy, todayIsGet, chargeId, reward2: items, day, getDay }: Reply<'WEEK_CARD_INFO'>['cards'][number]) => {
  if (!isBuy) return offer({ items, price: chargeId, labels: { open: `￥${yuanOf(chargeId)}` } })
  const isOver = getDay >= day
  return share({
    items,
    claimed: isOver || !!todayIsGet,
    claim: () => ModuleMgr.fuliModule.getWeekReward(type),
    labels: { done: isOver ? '已领完' : '领取' },
    tips: { done: '该奖励已领取' },
  })
}
/** Four for good. The first is earned anew each day, the others are sold. */
export const lifeCards = (): Row[] =>
  cardForLifeRows().map(({ id, reward, need, chargeId }) => {
    const { rechargeDB } = DB.ins
    const canClaim = rechargeDB.checkCardForLifeReward(id)
    const short = `${need}活跃度可领取`
    return goal({
      items: reward,
      value: Number(canClaim),
      target: 1,
      claimed: !!rechargeDB.getDailyLifeCardInfo(id) && !canClaim,
      claim: () => ModuleMgr.rechargeModule.dailyLifeCardReward(id),
      lead: chargeId ? () => recharge(chargeId) : undefined,
      labels: { take: '领取', open: `${yuanOf(chargeId)}元`, shut: short },
      tips: { shut: short, done: '今日已领奖' },
    })
  })
