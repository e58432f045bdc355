import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { fund, fundBenefits, gloryFund } from '#realm/tables/commerce/funds'
import { functionOpen } from '#realm/tables/functionOpen'
import '#realm/tables/main/idle'
import { battlePassDraw } from '#realm/tables/commerce/passes'
import { cardForLife, lifetimeCard, monthlyCard, signIn, weekCards } from '#realm/tables/commerce/welfare'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import './welfare.module'
import '#features/commerce/battle-pass/battle-pass.module'
import './cards.page'
import './funds.page'
import './sign-in.page'
import { FightFundView } from './fight-fund.views'
import { FundDayShowWin, FundWelfareView } from './funds.views'
import { CardAloneView, FuliMainView, FundMainView, MonthCardMainView } from './welfare.views'

mvc.reg(CardAloneView, FightFundView, FuliMainView, FundDayShowWin, FundMainView, FundWelfareView, MonthCardMainView)
sampleRows({ activityControl, charge, functionOpen, itemNew, battlePassDraw })
sampleRows({ cardForLife, fund, fundBenefits, gloryFund, lifetimeCard, monthlyCard, signIn })

const db = DB.ins.fuliDB
const MONTH = 30 * 86_400 - 1
const card = { dailyReward: 0, firstReward: 0, intervalReward: 0 }
const fundInfo = { isBuy: 1, rewardList: [1, 2], groupBuyNum: 320, gbRewardList: [1, 2, 3].map((key) => ({ key, value: 3 - key })) }
const monthFund = {
  actived: 1,
  openDays: 12,
  receivedDays: [1, 2, 3, 4, 5, 6, 7, 8],
  redPoint: 0,
  rewardIndices: [{ key: 5, value: 1 }],
}
const weekCard = (type: 1 | 2, isBuy: number) => {
  const { chargeId, atOnce: reward1, daily: reward2, days: day } = weekCards[type]
  return { type, isBuy, todayIsGet: 0, chargeId, reward1, reward2, day, getDay: 1 }
}
const show =
  <
    N extends
      | 'CardAloneView'
      | 'FuliMainView'
      | 'FundMainView'
      | 'MonthCardMainView'
      | 'FundWelfareView'
      | 'FundDayShowWin'
      | 'FightFundView',
  >(
    name: N,
    param: Views[N],
    state: object = {},
  ) =>
  () => {
    server.answer = () => undefined
    for (const func of [PC.SUPER_FUND, PC.FOREVER_FUND]) {
      DB.ins.activityNewDB.actInfo.set(func, 1000 * func)
      db.monthFundInfo.set(func, { ...monthFund, type: func, actived: Number(func === PC.SUPER_FUND) })
    }
    DB.ins.rechargeDB.lifeCards = [
      { key: 2, value: 1 },
      { key: 3, value: 2 },
    ]
    DB.ins.battlePassDB.infoMap.set(8, {
      type: 8,
      round: 1,
      point: 64,
      isBuy: 1,
      isBuyList: [],
      groupBuyNum: 0,
      endTime: 0,
      rewardList: [{ key: 2, value: 2 }],
      rewardKeyList: [],
      gbRewardList: [],
    })
    set(db, {
      sinInInfo: { signed: 12, isToday: 1, charge: 0, chargeValue: 30 },
      monthCards: [
        { ...card, type: 1, endTime: MONTH, recharge: 30, dailyReward: 1 },
        { ...card, type: 2, endTime: -1, recharge: 64 },
      ],
      foreverCardInfo: { isBuy: 0, dailyReward: 0, intervalReward: 0 },
      weekInfo: weekCard(1, 1),
      superWeekInfo: weekCard(2, 0),
      funds: [
        { ...fundInfo, type: 1 },
        { ...fundInfo, type: 2, isBuy: 0, rewardList: [] },
      ],
      ...state,
    })
    mvc.open(name, ...([param] as never))
    return mvc.getView(name)!.container!
  }
export const SignIn = show('FuliMainView', 1)
export const MonthCards = show('FuliMainView', 2)
export const CardsHeld = show('FuliMainView', 2, {
  monthCards: [1, 2].map((type) => ({ ...card, type, endTime: MONTH, recharge: 0, firstReward: 1 })),
  foreverCardInfo: { isBuy: 1, dailyReward: 1, intervalReward: 1 },
})
export const MonthCardsAlone = show('MonthCardMainView', undefined)
export const MonthCard = show('CardAloneView', 0)
export const SupremeCard = show('CardAloneView', 1)
export const ForeverCard = show('CardAloneView', 2)
export const FundsAlone = show('FundMainView', 7)
export const WeekCards = show('FuliMainView', 3)
export const LifeCards = show('FuliMainView', 4)
export const GrowthFund = show('FuliMainView', 5)
export const SuperGrowthFund = show('FuliMainView', 6)
export const MonthFund = show('FuliMainView', 7)
export const GloryFund = show('FuliMainView', 8)
export const FundBenefits = show('FundWelfareView', 2)
export const FundChoices = show('FundDayShowWin', PC.SUPER_FUND)
export const FightFund = show('FightFundView', undefined)
