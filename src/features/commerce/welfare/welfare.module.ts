import '#features/commerce/recharge/recharge.module'
import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc, type Notice } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { anyToTake, isSold, keepFresh, lastPassed, type Spot, spots } from '#play'
import { set } from '#set'
import { DB, PC } from '#state'
import './welfare.messages'
import './welfare.store'
import { lifeCards } from './cards'
import { GROWTH } from './funds'
import { FuliRedPoint } from './red-points'

declare module '#names' {
  interface Notices {
    SIGNIN_INFO_UPDATE: []
    MONTHCARD_INFO_UPDATE: []
    FOREVERCARD_INFO_UPDATE: []
    WEEK_INFO_UPDATE: []
    FUND_INFO_UPDATE: []
    /** The open hall turns to that page. */
    FULI_SWITCH_PAGE: [type: number]
  }
  interface Modules {
    fuliModule: FuliModule
  }
  interface Views {
    /** The kind of fund. */
    FundWelfareView: number
    /** A month fund's function. */
    FundDayShowWin: number
    FightFundView: undefined
  }
}
const HALL = 630
const SIGN_IN = 139
const CARDS = 581
const FUNDS = 6201
const MONTH_FUNDS = [PC.SUPER_FUND, PC.FOREVER_FUND]
const db = DB.ins.fuliDB

mvc.later(
  () => import('./welfare.views'),
  HALL,
  'FuliMainView',
  PC.MONTHCARD,
  'MonthCardMainView',
  'CardAloneView',
  PC.FUNDID,
  'FundMainView',
)
mvc.later(() => import('./funds.views'), 'FundWelfareView', 'FundDayShowWin')
mvc.later(() => import('./fight-fund.views'), 'FightFundView', PC.FIGHT_FUND)

/** The pages of the hall, in their order. Other features bring the last ones: `welfare/<page>`. */
export const ActivityType = {
  SIGN_IN: 1,
  MONTH_CARD: 2,
  WEEK_CARD: 3,
  CARDFORLIFE: 4,
  GROW_FUND: 5,
  SUPER_GROW: 6,
  SUPER_FUND: 7,
  FOREVER_FUND: 8,
  WEEKEND_REWARD: 9,
  THOUSAND_WISH: 10,
  ONLINE_REWARD: 11,
}
const cards = () => import('./cards.page')
const funds = () => import('./funds.page')
const hall = (type: number, spot: Spot) => spots.add(`welfare/${type}`, spot)
hall(ActivityType.SIGN_IN, {
  func: SIGN_IN,
  red: FuliRedPoint.checkSignRedPoint,
  page: async () => (await import('./sign-in.page')).SignInView,
})
hall(ActivityType.MONTH_CARD, {
  func: CARDS,
  shown: isSold,
  red: FuliRedPoint.checkMonThCardRedPoint,
  page: async () => (await cards()).monthcardNewView,
})
hall(ActivityType.WEEK_CARD, {
  func: PC.WEEKCARD,
  shown: isSold,
  red: FuliRedPoint.checkWeekCardRedPoint,
  page: async () => (await cards()).WeekCardView,
})
hall(ActivityType.CARDFORLIFE, {
  func: PC.DAILYLIFECARD,
  red: () => anyToTake(lifeCards()),
  page: async () => (await cards()).CardForLifeView,
})
hall(ActivityType.GROW_FUND, {
  func: FUNDS,
  shown: isSold,
  red: FuliRedPoint.checkFundRedPoint,
  page: async () => (await funds()).FundView,
})
hall(ActivityType.SUPER_GROW, {
  func: FUNDS,
  shown: () => isSold() && !!db.getFundInfo(GROWTH)?.isBuy,
  red: FuliRedPoint.checkFundSupermeRedPoint,
  page: async () => (await funds()).FundMainSuperMeView,
})
const monthFund = (func: number, page: Spot['page']) => ({
  func,
  shown: () => isSold() && db.monthFundInfo.has(func) && DB.ins.activityConfigDB.checkActivityOpen(func), // some servers list it longer
  red: () => FuliRedPoint.checkFundPoint(func),
  page,
})
hall(
  ActivityType.SUPER_FUND,
  monthFund(PC.SUPER_FUND, async () => (await funds()).FundSuperWin),
)
hall(
  ActivityType.FOREVER_FUND,
  monthFund(PC.FOREVER_FUND, async () => (await funds()).FundForeverWin),
)
// Each of the month cards' page alone: a tap on it leads there.
const single = { func: CARDS, shown: isSold }
spots.add('month-card/0', { ...single, red: FuliRedPoint.checkGloryRedPoint, page: async () => (await cards()).GloryMonthCard })
spots.add('month-card/1', { ...single, red: FuliRedPoint.checkSupermeRedPoint, page: async () => (await cards()).SupermeMonthCard })
spots.add('month-card/2', { ...single, red: FuliRedPoint.checkForverRedPoint, page: async () => (await cards()).ForeverCardView })
spots.add('icon/531', {
  shown: () => spots.row('welfare').length > 0,
  red: FuliRedPoint.checkFuliRedPoint,
  open: () => mvc.open('FuliMainView'),
})

/** Keeps each record as the server has it: not every server tells it anew by itself when something was taken. */
export class FuliModule extends Module {
  override init() {
    const take = (notice: Notice, state: object) => {
      set(db, state)
      mvc.send(notice)
    }
    Net.cmds.on(MsgConst.S_SIGN_IN_INFO, (sinInInfo: Reply<'SIGN_IN_INFO'>) => take('SIGNIN_INFO_UPDATE', { sinInInfo }))
    Net.cmds.on(MsgConst.S_MONTH_CARD_INFO, ({ cards }: Reply<'MONTH_CARD_INFO'>) => take('MONTHCARD_INFO_UPDATE', { monthCards: cards }))
    Net.cmds.on(MsgConst.S_LIFETIME_CARD_INFO, (info: Reply<'LIFETIME_CARD_INFO'>) =>
      take('FOREVERCARD_INFO_UPDATE', { foreverCardInfo: info }),
    )
    Net.cmds.on(MsgConst.S_WEEK_CARD_INFO, ({ cards }: Reply<'WEEK_CARD_INFO'>) =>
      take('WEEK_INFO_UPDATE', { weekInfo: cards[0], superWeekInfo: cards[1] }),
    )
    Net.cmds.on(MsgConst.S_FUND_INFO, ({ funds }: Reply<'FUND_INFO'>) => take('FUND_INFO_UPDATE', { funds }))
    Net.cmds.on(MsgConst.S_MONTH_FUND_GET_INFO, (info: Reply<'MONTH_FUND_GET_INFO'>) => {
      db.monthFundInfo.set(info.type, info)
      mvc.send('FUND_INFO_UPDATE')
    })
  }
  override takeServer = keepFresh(
    { func: SIGN_IN, ask: () => this.getSignMsg(), on: ['RECHARGE'] },
    {
      func: CARDS,
      owner: isSold,
      ask: () => this.requestMonthCardInfo(),
      on: ['RECHARGE'],
      due: () => lastPassed(db.monthCards.map(({ endTime }) => endTime + 1)),
    },
    { func: CARDS, owner: isSold, ask: () => this.requestForeverCard(), on: ['RECHARGE'] },
    { func: PC.WEEKCARD, owner: isSold, ask: () => this.getWeekInfo(), on: ['RECHARGE'] },
    { func: FUNDS, owner: isSold, ask: () => this.requestFundInfo(), on: ['RECHARGE'] },
    ...MONTH_FUNDS.map((func) => ({
      func,
      owner: () => isSold() && DB.ins.activityNewDB.actInfo.get(func),
      ask: () => this.getMonthFundInfo(func),
      drop: () => db.dropMonthFund(func),
      on: ['RECHARGE' as const],
    })),
  )
  getSignMsg = () => MsgFun.signIn_SignInInfo()
  getSignReward = (day: number) => MsgFun.signIn_SignInReward(day, this.getSignMsg)

  requestMonthCardInfo = () => MsgFun.welfare_MonthCardInfo()
  getMonthCardReward = (type: number) => MsgFun.welfare_MonthCardReward(type, this.requestMonthCardInfo)
  requestForeverCard = () => MsgFun.welfare_LifetimeCardInfo()
  getLifeReward = () => MsgFun.welfare_LifetimeCardReward(this.requestForeverCard)
  getWeekInfo = () => MsgFun.welfare_WeekCardInfo()
  getWeekReward = (type: number) => MsgFun.welfare_WeekCardReward(type, this.getWeekInfo)

  requestFundInfo = () => MsgFun.fund_FundInfo()
  /** What a level of a fund brings. */
  getFundReward = (type: number, row: number) => MsgFun.fund_FundReward(type, row, this.requestFundInfo)
  /** All that a benefit has for the player by now. */
  getAllFundReward = (type: number, row: number) => MsgFun.fund_FundBenefit(type, row, this.requestFundInfo)
  // Of acts in which players gather points, by their function.
  getWealthyActInfo = (func: number) => ModuleMgr.wealthModule.getWealthyActInfo(func)
  getWealthyActReward = (func: number, goal: number) => ModuleMgr.wealthModule.getWealthyActReward(func, goal)
  getWealthyActRank = (func: number) => mvc.open('WealthyActRankWin', func)

  getMonthFundInfo = (func: number) => MsgFun.monthFund_MonthFundGetInfo(func)
  /** Of a month fund. `choice`: from 0 on, where there is one. */
  getFundDayReward = (func: number, day: number, choice = -1) =>
    MsgFun.monthFund_MonthFundReceiveReward(func, day, choice, () => this.getMonthFundInfo(func))
}
ModuleMgr.fuliModule = new FuliModule()
