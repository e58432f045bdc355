import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, offer, shortOf, yuanOf } from '#play'
import { counted, DB, GD, type Item, placesText, rowsOf, valueAt } from '#state'
import { getGossip } from './divination.tables'
import { FOR_JADE, GRAND } from './rules'

type Info = Reply<'GOSSIP_INFO'>
type Pair = Info['giftBuy'][number]
/** The client's screen has room for so many chests. */
const CHESTS = 5
const withPair = (pairs: readonly Pair[] = [], pair: Pair) => [...pairs.filter(({ key }) => key !== pair.key), pair]

/** A compass whose light looks for a prize. The greatest of them the player chooses himself. */
export class GossipDB {
  /** The event's row. */
  id = 0
  info?: Info
  /** Who has won what, the oldest first. */
  reports: readonly Pair[] = []
  /** A hero won on the wheel, who waits for the end of its show. */
  cacheGetFighterObj?: { id: number; star: number }

  /** No show will follow: a hero who comes now can be seen at once. */
  get isJump() {
    return !ModuleMgr.gossipModule.drawn.isBusy
  }
  get tab() {
    return getGossip(this.id)
  }
  /** Takes what is new, and tells which part of it that is. */
  setInfo(
    change: Partial<Info>,
    notice: 'GOSSIP_INFO' | 'GOSSIP_MAX_REWARD' | 'GOSSIP_DRAW_BOX' | 'GOSSIP_GIFT_BUY' | 'GOSSIP_SCORE_SWAP' = 'GOSSIP_INFO',
  ) {
    this.info = { ...this.info, ...change } as Info
    mvc.send(notice)
  }
  countDraws(type: number) {
    const { num = 0, allNum = 0 } = this.info ?? {}
    const more = type === 1 ? 1 : 10
    this.setInfo({ num: num + more, allNum: allNum + more })
  }
  countBox(times: number) {
    const { boxRewards = [] } = this.info ?? {}
    this.setInfo({ boxRewards: boxRewards.includes(times) ? boxRewards : [...boxRewards, times] }, 'GOSSIP_DRAW_BOX')
  }
  countGift = (pair: Pair) => this.setInfo({ giftBuy: withPair(this.info?.giftBuy, pair) }, 'GOSSIP_GIFT_BUY')
  countExchange = (pair: Pair) => this.setInfo({ scoreConv: withPair(this.info?.scoreConv, pair) }, 'GOSSIP_SCORE_SWAP')

  // Of one draw, of ten: the wheel's coin, then jade.
  getCost1 = () => this.tab?.cost1 ?? []
  getCost10 = () => this.tab?.cost10 ?? []
  private costOf = (kind: 1 | 10) => (kind === 1 ? this.getCost1() : this.getCost10())
  /** Of the next one: coins, or jade once they have run out. */
  getPrice = (kind: 1 | 10) => {
    const [coin, jade] = this.costOf(kind)
    const isJade = !this.hasCoins(kind)
    return { cost: isJade ? jade : coin, isJade }
  }
  getShowRewardList = () => rowsOf(this.tab?.rewards)
  getMaxReward = () => this.tab?.maxReward.item ?? []
  /** The prize that the player has chosen. */
  get chosen(): Item | undefined {
    return this.getMaxReward()[(this.info?.primaryMaxReward ?? 0) - 1]
  }
  /** What places have brought, and what came with each draw. */
  getShowRewardInfo = (places: readonly number[]): Item[] => [
    ...places.flatMap((place) => (place === GRAND ? (this.chosen ?? []) : (this.tab?.rewards[place]?.item ?? []))),
    ...(this.tab?.bonus ?? []).map(({ id, num }) => ({ id, num: num * places.length })),
  ]
  /** Each thing that may come, and how likely it is. */
  getPool = () => {
    const { item = [], chance = 0 } = this.tab?.maxReward ?? {}
    const grand = this.chosen ?? item[0]
    const all = [...(grand ? [{ item: [grand], chance }] : []), ...this.getShowRewardList()]
    return all.map(({ item: [one], chance }) => ({ item: one!, note: `${chance / 10}%` }))
  }

  getBoxes = () => {
    const { allNum = 0, boxRewards = [] } = this.info ?? {}
    return (this.tab?.reward ?? []).slice(0, CHESTS).map(({ times, reward }) => ({
      need: times,
      tips: `今日推演${times}次可领取`,
      ...goal({
        items: reward,
        value: allNum,
        target: times,
        claimed: boxRewards.includes(times),
        claim: () => ModuleMgr.gossipModule.requestDrawBox(times),
      }),
    }))
  }
  /** How many of a pack were bought. */
  getGiftBuyInfo = (id: number) => this.info?.giftBuy.find(({ key }) => key === id)
  getGiftList = () => {
    const gifts = rowsOf(this.tab?.gifts).map(({ id, giftName, reward, times, type, chargeId }) => {
      const left = Math.max(0, times - (this.getGiftBuyInfo(id)?.value ?? 0))
      const isForJade = type === FOR_JADE && chargeId > 0
      return {
        name: giftName,
        coin: isForJade ? GD.Value_CCY : 0,
        limit: `限购${times}个（${left}/${times}）`,
        ...offer({
          items: reward,
          left,
          price: isForJade ? [{ id: GD.Value_CCY, num: chargeId }] : chargeId,
          take: () => ModuleMgr.gossipModule.requestBuyGift(id),
          labels: { take: '免费', done: '已购完', ...(!isForJade && { open: `¥${yuanOf(chargeId)}` }) },
        }),
      }
    })
    return inOrder(gifts)
  }
  /** How often the thing of that price was exchanged. */
  getScoreTimes = (cost: number) => valueAt(this.info?.scoreConv, cost)
  getShowIntegralList = () =>
    rowsOf(this.tab?.goods).map(({ id: cost, reward, times }) => {
      const left = Math.max(0, times - this.getScoreTimes(cost))
      const price = { id: GD.Value_Luopan, num: cost }
      return {
        price,
        limit: `剩余：${left}次`,
        ...offer({
          items: reward,
          left,
          price: [price],
          ask: `是否消耗${counted([price])}兑换${counted(reward)}？`,
          once: 'gossipScore',
          tips: { done: '次数不足' },
          take: () => ModuleMgr.gossipModule.requestScoreSwap(cost),
        }),
      }
    })

  /** What the places of the ranking bring. */
  getRankRewardList = () =>
    (this.tab?.ranks ?? []).map(({ ranking: [range], reward }) => ({ rank: placesText(range?.min ?? 0, range?.max ?? 0), items: reward }))

  canExchangeScore = (cost: number, { times }: { times: number }) =>
    this.getScoreTimes(cost) < times && !shortOf([{ id: GD.Value_Luopan, num: cost }])
  canExchange = () => rowsOf(this.tab?.goods).some((good) => this.canExchangeScore(good.id, good))
  hasGift = () => anyToTake(this.getGiftList())
  /** Whether there are coins for so many draws. */
  hasCoins = (kind: 1 | 10) => {
    const [coin] = this.costOf(kind)
    return !!coin && !shortOf([coin])
  }
  getShowRed = () => this.hasCoins(1) || this.hasGift() || this.canExchange() || anyToTake(this.getBoxes())
}
DB.ins.gossipDB = new GossipDB()
