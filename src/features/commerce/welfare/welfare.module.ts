import '#features/commerce/recharge/recharge.module'
import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc, type Notice } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { anyToTake, keepFresh, spots } from '#play'
import { set } from '#set'
import { DB, PC } from '#state'
import './welfare.messages'
import './welfare.store'
import { checkWeekCardRed, lifeCards, monthCards } from './cards'
import { checkSignRed } from './days'
import { fundBenefits, fundDays, fundLevels, GROWTH, SUPER } from './funds'

declare module '#names' {
  interface Notices {
    SIGNIN_INFO_UPDATE: []
    MONTHCARD_INFO_UPDATE: []
    FOREVERCARD_INFO_UPDATE: []
    WEEK_INFO_UPDATE: []
    FUND_INFO_UPDATE: []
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
const isSold = () => DB.ins.showActivity()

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

// The first pages of the hall; other features bring theirs: `welfare/<page>`.
const cards = () => import('./cards.page')
const funds = () => import('./funds.page')
spots.add('welfare/0', { func: SIGN_IN, red: checkSignRed, page: async () => (await import('./sign-in.page')).SignInView })
spots.add('welfare/1', {
  func: CARDS,
  shown: isSold,
  red: () => anyToTake(monthCards()),
  page: async () => (await cards()).monthcardNewView,
})
/** Each of the month cards' page alone: a tap on it leads there. */
const single = [
  async () => (await cards()).GloryMonthCard,
  async () => (await cards()).SupermeMonthCard,
  async () => (await cards()).ForeverCardView,
]
for (const [i, page] of single.entries())
  spots.add(`month-card/${i}`, { func: CARDS, shown: isSold, red: () => anyToTake([monthCards()[i]!]), page })
spots.add('welfare/2', { func: PC.WEEKCARD, shown: isSold, red: checkWeekCardRed, page: async () => (await cards()).WeekCardView })
spots.add('welfare/3', { func: PC.DAILYLIFECARD, red: () => anyToTake(lifeCards()), page: async () => (await cards()).CardForLifeView })
for (const [i, type] of [GROWTH, SUPER].entries())
  spots.add(`welfare/${4 + i}`, {
    func: FUNDS,
    shown: () => isSold() && (type === GROWTH || !!db.getFundInfo(GROWTH)?.isBuy),
    red: () => anyToTake([...fundLevels(type), ...fundBenefits(type)]),
    page: async () => (await funds()).FundView,
  })
for (const [i, func] of MONTH_FUNDS.entries())
  spots.add(`welfare/${6 + i}`, {
    func,
    shown: () => isSold() && db.monthFundInfo.has(func),
    red: () => fundDays(func).some(({ state }) => state === 'take'),
    page: async () => (await funds()).MonthFundView,
  })
spots.add('icon/531', {
  func: HALL,
  shown: () => spots.row('welfare').length > 0,
  red: () => spots.red('welfare'),
  open: () => mvc.open('FuliMainView'),
})

/** Keeps each record as the server has it: it tells them anew whenever something has changed them. */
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
    Net.cmds.on(MsgConst.S_WEEK_CARD_INFO, ({ cards }: Reply<'WEEK_CARD_INFO'>) => take('WEEK_INFO_UPDATE', { weekCards: cards }))
    Net.cmds.on(MsgConst.S_FUND_INFO, ({ funds }: Reply<'FUND_INFO'>) => take('FUND_INFO_UPDATE', { funds }))
    Net.cmds.on(MsgConst.S_MONTH_FUND_GET_INFO, (info: Reply<'MONTH_FUND_GET_INFO'>) => {
      db.monthFundInfo.set(info.type, info)
      mvc.send('FUND_INFO_UPDATE')
    })
  }
  override takeServer = keepFresh(
    { func: SIGN_IN, ask: () => this.getSignMsg(), on: ['RECHARGE'] },
    { func: CARDS, owner: isSold, ask: () => this.requestMonthCardInfo(), on: ['RECHARGE'], due: () => this.lastEnd() },
    { func: CARDS, owner: isSold, ask: () => this.requestForeverCard(), on: ['RECHARGE'] },
    { func: PC.WEEKCARD, owner: isSold, ask: () => this.getWeekInfo(), on: ['RECHARGE'] },
    { func: FUNDS, owner: isSold, ask: () => this.requestFundInfo(), on: ['RECHARGE'] },
    ...MONTH_FUNDS.map((func) => ({
      func,
      owner: () => isSold() && DB.ins.activityNewDB.actInfo.get(func),
      ask: () => MsgFun.monthFund_MonthFundGetInfo(func),
      drop: () => db.dropMonthFund(func),
      on: ['RECHARGE' as const],
    })),
  )
  /** When the last month card ran out: it may have gone on at once. */
  private lastEnd() {
    const ends = db.monthCards.map(({ endTime }) => endTime + 1)
    return Math.max(0, ...ends.filter((end) => end <= DB.ins.serverTimeDB.nowServerSecond))
  }
  getSignMsg = () => MsgFun.signIn_SignInInfo()
  getSignReward = (day: number) => MsgFun.signIn_SignInReward(day)

  requestMonthCardInfo = () => MsgFun.welfare_MonthCardInfo()
  getMonthCardReward = (type: number) => MsgFun.welfare_MonthCardReward(type)
  requestForeverCard = () => MsgFun.welfare_LifetimeCardInfo()
  getLifeReward = () => MsgFun.welfare_LifetimeCardReward()
  getWeekInfo = () => MsgFun.welfare_WeekCardInfo()
  getWeekReward = (type: number) => MsgFun.welfare_WeekCardReward(type)

  requestFundInfo = () => MsgFun.fund_FundInfo()
  /** What a level of a fund brings. */
  getFundReward = (type: number, row: number) => MsgFun.fund_FundReward(type, row)
  /** All that a benefit has for the player by now. */
  getAllFundReward = (type: number, row: number) => MsgFun.fund_FundBenefit(type, row)
  /** Of a month fund. `choice`: from 0 on, where there is one. */
  getFundDayReward = (func: number, day: number, choice = -1) => MsgFun.monthFund_MonthFundReceiveReward(func, day, choice)
}
ModuleMgr.fuliModule = new FuliModule()
