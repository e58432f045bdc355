import { acts } from '#features/commerce/wealth/wealth.store'
import type { Reply } from '#net/messages'
import { DB, valueAt } from '#state'

declare module '#names' {
  interface Stores {
    fuliDB: FuliDB
  }
}
/** Cards that what has been recharged activates. */
export const MONTH = 1
export const SUPREME = 2

/** What the server gives every day, and to whoever has bought a card or a fund. Each record is there once the server has told of it. */
export class FuliDB {
  sinInInfo?: Reply<'SIGN_IN_INFO'>
  monthCards: Reply<'MONTH_CARD_INFO'>['cards'] = []
  foreverCardInfo?: Reply<'LIFETIME_CARD_INFO'>
  weekInfo?: Reply<'WEEK_CARD_INFO'>['cards'][number]
  /** The super week card. */
  superWeekInfo?: Reply<'WEEK_CARD_INFO'>['cards'][number]
  funds: Reply<'FUND_INFO'>['funds'] = []
  /** By function. */
  readonly monthFundInfo = new Map<number, Reply<'MONTH_FUND_GET_INFO'>>()
  /** What the player has chosen for days of a month fund that he hasn't claimed yet. */
  private readonly choices = new Map<number, Record<number, number>>()

  /** Days are signed in turn, whichever the player missed: the one that is today's, signed or not. */
  todatSignId() {
    const { signed = 0, isToday = 0 } = this.sinInInfo ?? {}
    return signed + (isToday ? 0 : 1)
  }
  signRewardHasGet = (day: number) => day <= (this.sinInInfo?.signed ?? 0)

  getMonthCardData = (type: number) => this.monthCards.find((card) => card.type === type)
  checkMonthCard = (type: number) => (this.getMonthCardData(type)?.endTime ?? 0) >= DB.ins.serverTimeDB.nowServerSecond

  getFundInfo = (type: number) => this.funds.find((fund) => fund.type === type)
  /** How many parts of a benefit the player has had. */
  getStatus = (type: number, row: number) => valueAt(this.getFundInfo(type)?.gbRewardList, row)

  /** Which of a day's rewards was chosen, from 0 on; −1: none yet. */
  getDayReward(func: number, day: number) {
    const { receivedDays = [], rewardIndices = [] } = this.monthFundInfo.get(func) ?? {}
    const told = rewardIndices.find(({ key }) => key === day)?.value ?? -1
    return receivedDays.includes(day) ? told : (this.choices.get(func)?.[day] ?? told)
  }
  setDayReward = (func: number, day: number, choice: number) => void this.choices.set(func, { ...this.choices.get(func), [day]: choice })
  dropMonthFund(func: number) {
    this.monthFundInfo.delete(func)
    this.choices.delete(func)
  }

  /** Something waits in one of the acts in which players gather points. */
  checkWealthyActRed = () => acts.some((act) => act.checkWealthyActPoint())
}
DB.ins.fuliDB = new FuliDB()
