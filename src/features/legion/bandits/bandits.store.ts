import type { Reply } from '#net/messages'
import { nextPrice } from '#play'
import { DB, factorNumbers, percentText } from '#state'
import { FACTOR, MAY_BUY } from './rules'

type Rank = Reply<'GROUP_BANDIT_RANK'>
const numberOf = (factor: number) => factorNumbers(factor)[0] ?? 0

/** The bandits' lair, through which the whole legion fights its way together. */
export class LegionJiaoFeiDB {
  /** Nothing until the server has told it. */
  legionJfInfo?: Reply<'GROUP_BANDIT_INFO'>
  legionJfRank: Rank['list'] = []
  myRankData?: Rank['mine']

  getBuffMax = () => numberOf(FACTOR.mostBuffs)
  getBuffCost = () => numberOf(FACTOR.buffPrice)
  getMaxCount = () => numberOf(FACTOR.mostFights)
  getFreeCount = () => numberOf(FACTOR.freeFights)
  getBuyCountByVip = () => DB.ins.vipRight(MAY_BUY)
  getPriceByCount = () => this.priceOf(1)
  /** Of so many further challenges. */
  priceOf(count: number) {
    const { haveBuyTimes = 0 } = this.legionJfInfo ?? {}
    const prices = factorNumbers(FACTOR.prices)
    return Array.from({ length: count }, (_, i) => nextPrice(prices, haveBuyTimes + i) ?? 0).reduce((sum, price) => sum + price, 0)
  }
  /** What so many blessings add to everybody's damage. */
  getAttrAddition = (buffs = 1) => percentText((buffs * numberOf(FACTOR.buff)) / 100)
  getCurSelectIndex = () => Math.max(0, (this.legionJfInfo?.layer ?? 0) - 1)
  /** Challenges left today, and how many more the day allows at all. */
  getDailyCount() {
    const { haveBuyTimes = 0, haveChallengeTimes = 0 } = this.legionJfInfo ?? {}
    return this.getFreeCount() + haveBuyTimes - haveChallengeTimes
  }
  getDailyAllCount = () => this.getMaxCount() - (this.legionJfInfo?.haveChallengeTimes ?? 0)
  checkJFRed = () => !!this.legionJfInfo && this.getDailyCount() > 0

  /** How many more can be bought today: none beyond the day's limit, which would refuse them. */
  get toBuy() {
    const { haveBuyTimes = 0 } = this.legionJfInfo ?? {}
    return Math.max(0, Math.min(this.getBuyCountByVip() - haveBuyTimes, this.getDailyAllCount() - this.getDailyCount()))
  }
}
