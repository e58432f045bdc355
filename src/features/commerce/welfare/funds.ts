import { CallBack } from '#base'
import type { Step } from '#cells/sale.layout'
import { ModuleMgr, mvc } from '#mvc'
import { level, offer, runningEvent, tellItem, yuanOf } from '#play'
import { ask, DB, rowsOf, tip } from '#state'
import type { FundDay } from './funds.layout'
import { getFund, getFundBenefits, getGloryFund } from './welfare.tables'

/** Funds that pay with the player's levels. The second is sold to buyers of the first. */
export const GROWTH = 1
export const SUPER = 2
const DRESS: Record<number, string> = { [GROWTH]: 'crown-gold', [SUPER]: 'crown-plum' }

type Line = Step & { id: number }
const buyFirst = () => tip('请先购买基金')
/** What the levels of a fund bring its buyers. */
export const fundLevels = (type: number): Line[] => {
  const fund = DB.ins.fuliDB.getFundInfo(type)
  const score = DB.ins.playerInfo.level
  return rowsOf(getFund(type)?.id).map(({ id, lv, reward }) => ({
    ...level({
      need: lv,
      score,
      parts: [[], reward],
      taken: fund?.rewardList.includes(id) ? 2 : 1,
      bought: fund?.isBuy ?? 0,
      claim: () => ModuleMgr.fuliModule.getFundReward(type, id),
      buy: buyFirst,
      labels: { open: '领 取' },
      tips: { shut: `${lv}级可领取奖励` },
    }),
    id,
    dress: DRESS[type]!,
    level: `${lv}级`,
    reached: score >= lv,
  }))
}
/** What everybody gets because so many have bought it, and its buyers besides. */
export const fundBenefits = (type: number): Line[] => {
  const { isBuy = 0, groupBuyNum = 0 } = DB.ins.fuliDB.getFundInfo(type) ?? {}
  return rowsOf(getFundBenefits(type)?.id).map(({ id, lv, reward, fundReward }) => ({
    ...level({
      need: lv,
      score: groupBuyNum,
      parts: [reward, fundReward],
      taken: DB.ins.fuliDB.getStatus(type, id),
      bought: isBuy,
      claim: () => ModuleMgr.fuliModule.getAllFundReward(type, id),
      buy: buyFirst,
      labels: { open: '解锁奖励' },
      tips: { shut: `全服购买达到${lv}次可领取(${groupBuyNum}/${lv})` },
    }),
    id,
    dress: DRESS[type]!,
    level: `${lv}次`,
    reached: groupBuyNum >= lv,
    free: reward.length,
  }))
}
/** `fund`: nothing until the server has told. By then he may have bought it. */
export const saleOf = (fund: { isBuy: number } | undefined, price: number, label: string) => {
  const words = { labels: { open: label, done: '已购买' }, tips: { done: '已购买' } }
  const sale = offer({ items: [], price, left: fund?.isBuy ? 0 : 1, ...words })
  return fund ? sale : { ...sale, tap: () => {} }
}
export const fundSale = (type: number) => {
  const { chargeID = 0 } = getFund(type) ?? {}
  return saleOf(DB.ins.fuliDB.getFundInfo(type), chargeID, `¥${yuanOf(chargeID)}购买`)
}

export const monthFund = (func: number) => getGloryFund(runningEvent(func)?.mainId ?? 0)
/** The days of a fund that runs for a month, those that its buyer has missed included. */
export const fundDays = (func: number): FundDay[] => {
  const { fuliDB } = DB.ins
  const info = fuliDB.monthFundInfo.get(func)
  if (!info) return []
  return rowsOf(monthFund(func)?.day).map(({ id: day, fixedReward = [], customizeReward = [] }) => {
    const [fixed] = fixedReward
    const choice = fixed ? -1 : fuliDB.getDayReward(func, day)
    const item = fixed ?? customizeReward[choice]
    const isOpen = info.openDays >= day
    const state = info.receivedDays.includes(day) ? ('done' as const) : isOpen && info.actived ? ('take' as const) : ('open' as const)
    const claim = (chosen?: number) => ModuleMgr.fuliModule.getFundDayReward(func, day, chosen)
    const choose = (chosen: number) => {
      fuliDB.setDayReward(func, day, chosen)
      mvc.send('FUND_INFO_UPDATE')
      if (state === 'take') ask('是否确认领取自选奖励?', { yes: () => claim(chosen) })
      else if (info.actived) tip('未到解锁天数!')
    }
    const tap = () => {
      if (state === 'done' || (fixed && state === 'open')) {
        if (item) tellItem(item)
        if (state === 'open' && info.actived) tip('未到解锁天数!')
      } else if (fixed) claim()
      else
        mvc.open('ItemSelectedView', {
          list: customizeReward.map((one) => ({ ...one, showDetail: false })),
          callBack: new CallBack(choose),
          useSelParm: true,
          selectIndex: choice + 1,
          okName: state === 'take' ? '领取' : '确认',
        })
    }
    return { day, item, chosen: !fixed && choice >= 0, isOpen, state, tap }
  })
}
/** Days on which the player chooses, and among what. */
export const choiceDays = (func: number) =>
  rowsOf(monthFund(func)?.day).flatMap(({ id, customizeReward: items = [] }) =>
    items.length ? { name: `第${id}天\n自选奖励`, items } : [],
  )
