import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, isSold, offer, spots } from '#play'
import { countUp, DB, factorPrice, GD, rowsOf } from '#state'
import { getGodEggDraw, getGodEggRank, getGodEggReward, getGodEggShop, getGodEggShopSubId } from './god-egg.tables'
import { DAILY, FOR_JADE } from './rules'

declare module '#names' {
  interface Stores {
    godEggDB: GodEggDB
  }
}
type Info = Reply<'GOD_EGG_GET_INFO'>
export type Place = Reply<'GOD_EGG_RANK_LIST'>['ranks'][number]
/** Of one capsule and of ten. */
const PRICES = { 1: 49011, 10: 49012 }

/** The capsule machine: each capsule earns a point, points bring rewards at once and a place at the end. */
export class GodEggDB {
  /** The last event that ran. Its window goes on showing it. */
  infoMsg?: Info
  isRunning = false
  /** Capsules are opening: the screen behind them stays. */
  isEffing = false
  /** They open without a show. */
  isJump = false
  /** Draws by whose they are: 1 the player's own, 2 the whole server's. */
  readonly records: Record<number, Reply<'GOD_EGG_RAFFLE_RECORD'>['recordDatas']> = {}
  ranks?: Place[]

  get templateId() {
    return this.infoMsg?.id ?? 0
  }
  get end() {
    return this.infoMsg?.endTime
  }
  setInfo(change: Partial<Info>) {
    this.infoMsg = { ...this.infoMsg, ...change } as Info
    mvc.send('GODEGG_INFO')
  }
  costOf = (count: 1 | 10) => factorPrice(PRICES[count])
  isFree = (count: 1 | 10) => count === 1 && (this.infoMsg?.freeTimes ?? 0) > 0

  countPurchase = (id: number) => this.setInfo({ giftBuyTimes: countUp(this.infoMsg?.giftBuyTimes, id) })
  checkIsReceived = (id: number) => !!this.infoMsg?.taskIds.includes(id)
  countClaim(id: number) {
    if (!this.checkIsReceived(id)) this.setInfo({ taskIds: [...(this.infoMsg?.taskIds ?? []), id] })
  }

  getPool = () => rowsOf(getGodEggDraw(this.templateId)?.subId)
  /** How often a good was bought; nothing: never. */
  getShopInfo = (id: number) => this.infoMsg?.giftBuyTimes.find(({ key }) => key === id)
  /** How often a good can still be had. */
  getShopResBuyTimes(id: number) {
    const { num = 0 } = getGodEggShopSubId(this.templateId, id) ?? {}
    return Math.max(0, num - (this.getShopInfo(id)?.value ?? 0))
  }
  getShopTabList = () => {
    const here = rowsOf(getGodEggShop(this.templateId)?.subId).filter(({ type }) => type === FOR_JADE || isSold())
    const goods = here.map(({ id, name, reward, type, parm, buyType, num }) => {
      const left = this.getShopResBuyTimes(id)
      const isForJade = type === FOR_JADE
      return {
        name,
        coin: isForJade ? GD.Value_CCY : 0,
        limit: `${buyType === DAILY ? '每日' : '总'}限购${left}/${num}次`,
        ...offer({
          items: reward,
          left,
          price: isForJade && parm ? [{ id: GD.Value_CCY, num: parm }] : parm,
          take: () => ModuleMgr.godEggModule.requestBuyShop(id),
          labels: isForJade ? { take: '0' } : {},
        }),
      }
    })
    return inOrder(goods)
  }
  getRewardList = () => {
    const { integral = 0 } = this.infoMsg ?? {}
    const rewards = rowsOf(getGodEggReward(this.templateId)?.subId).map(({ id, times, reward }) => ({
      id,
      des: `累计扭蛋${times}次`,
      value: integral,
      target: times,
      isTotal: true,
      ...goal({
        items: reward,
        value: integral,
        target: times,
        claimed: this.checkIsReceived(id),
        claim: () => ModuleMgr.godEggModule.requestReward(id),
      }),
    }))
    return inOrder(rewards)
  }
  checkCanReceiveBySubId = (prize: number) => this.getRewardList().some(({ id, state }) => id === prize && state === 'take')
  checkHaveFree = () => anyToTake(this.getShopTabList())
  checkCanReceive = () => anyToTake(this.getRewardList())
  checkRed = () => spots.red('godEgg')

  getRankData = (rank: number, ranks: readonly Place[]) => ranks.find((place) => place.rank === rank)
  getMaxRank = (ranks: readonly Place[]) => Math.max(0, ...ranks.map(({ rank }) => rank))
  getTiers = () => rowsOf(getGodEggRank(this.templateId)?.subId)
  getRankTabByRank = (rank: number) => this.getTiers().find(({ ranking: [range] }) => range && range.min <= rank && rank <= range.max)
}
DB.ins.godEggDB = new GodEggDB()
