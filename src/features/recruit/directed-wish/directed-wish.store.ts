import { payDraw, priceTag, tokensOrJade } from '#features/recruit/card-table/draw-bar'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, offer, yuanOf } from '#play'
import { getFighter } from '#play/players'
import { BagConst, countUp, type Item, rowsOf, tip, valueAt } from '#state'
import { getFixedBonus, getFixedBonusF, getFixedBonusGift, getFixedBonusS } from './directed-wish.tables'

type Info = Reply<'FIXED_BONUS_GET_INFO'>
type Won = Reply<'FIXED_BONUS_START_WISH'>
/** What is sent for one source of wishes. */
export interface WishSender {
  requestInfo(): void
  requestStartWish(count: 1 | 10): void
  requestSelectWish(target: number): void
  /** All thresholds that have been reached. */
  requestReceiveTimesReward(): void
  requestReceiveFreeGift(gift: number): void
}
const UNLIMITED = 999
const WISHED = 2
const DAILY = 1
const NOTHING: Item = { id: 0, num: 0 }

/** The player wishes for one hero or thing, and recruits until it comes. Several events have wishes, each with a store of its own. */
export class FixedBonusDB {
  /** The running event's row. */
  id = 0
  info?: Info
  /** Marked in the window of targets, but not asked for. */
  selectedFighterId = 0
  constructor(readonly sender: () => WishSender) {}

  private get tab() {
    return getFixedBonus(this.id)
  }
  get target() {
    return this.info?.selectFighter ?? 0
  }
  /** What is marked, unless it was marked in an earlier event that had other targets, or has come since. */
  get marked() {
    const { selectedFighterId: wish } = this
    const isOpen = this.getShowFighterList().some(({ id }) => id === wish) && !this.info?.recruitFighters.includes(wish)
    return isOpen ? wish : this.target
  }
  get targetType() {
    return this.tab?.select.find(({ id }) => id === this.target)?.type
  }
  get isHero() {
    return this.targetType === BagConst.ItemType_Hero
  }
  getShowGoods = () => this.tab?.goods ?? []
  getResFreeTimes = () => Math.max(0, (this.tab?.free ?? 0) - (this.info?.useFreeTimes ?? 0))
  getCcyResTimes = () => Math.max(0, (this.tab?.jade ?? 0) - (this.info?.usePayTimes ?? 0))
  getCost1 = () => this.tab?.cost1
  getCost10 = () => this.tab?.cost10
  costOf(count: 1 | 10) {
    const [token, jade] = (count > 1 ? this.getCost10() : this.getCost1()) ?? [NOTHING, NOTHING]
    return tokensOrJade(token, jade, this.getCcyResTimes() >= count)
  }

  private isFree = (count: 1 | 10) => count === 1 && this.getResFreeTimes() > 0
  priceNow = (count: 1 | 10) => priceTag(this.costOf(count).cost, this.isFree(count))
  wish(count: 1 | 10) {
    const send = () => this.sender().requestStartWish(count)
    if (this.target <= 0) return tip('请先定向武将许愿招募')
    if (this.isFree(count)) return send()
    payDraw(this.costOf(count), send)
  }
  showWon(rewards: Won['rewards'], states: number[]) {
    const count = rewards.length > 1 ? 10 : 1
    const again = () => ({ price: this.priceNow(count), tap: () => this.wish(count) })
    mvc.open('RecruitTenAlert', { rewards, states, again })
  }

  canReceiveTimesReward = (times: number) => (this.info?.recruitTimes ?? 0) >= times
  isReceived = (times: number) => !!this.info?.recruitTimesRewards.includes(times)
  /** What the number of wishes brings, step by step. */
  getTimesList = () =>
    Object.entries(getFixedBonusS(this.target)?.times ?? {}).map(([need, item]) => ({
      need: Number(need),
      isBare: true,
      ...goal({
        items: [item],
        value: this.info?.recruitTimes ?? 0,
        target: Number(need),
        claimed: this.isReceived(Number(need)),
        claim: () => this.sender().requestReceiveTimesReward(),
      }),
    }))
  checkIsAllReceived = () => this.getTimesList().every(({ state }) => state === 'done')
  receiveTimes() {
    for (const { need, state } of this.getTimesList()) if (state === 'take') this.info?.recruitTimesRewards.push(need)
  }

  getBuyTimes = (gift: number) => valueAt(this.info?.buyTimes, gift)
  updateBuyTimes(gift: number) {
    if (this.info) this.info.buyTimes = countUp(this.info.buyTimes, gift)
  }
  getGiftList = () =>
    rowsOf(getFixedBonusGift(this.tab?.charge ?? 0)?.gifts).map(({ id, reward, times, type, chargeId }) => {
      const left = Math.max(0, times - this.getBuyTimes(id))
      const labels = { take: '¥0', open: `¥${yuanOf(chargeId)}`, done: '已购完' }
      const take = () => this.sender().requestReceiveFreeGift(id)
      return {
        limit: times >= UNLIMITED ? '不限购' : `${type === DAILY ? '每日' : '活动'}限购(${left}/${times})`,
        ...offer({ items: reward, left, price: chargeId, take, labels }),
      }
    })
  hasFreeGift = () => anyToTake(this.getGiftList())
  checkRed = () => !!this.info && (this.getResFreeTimes() > 0 || anyToTake(this.getTimesList()) || this.hasFreeGift())

  /** Of a camp, or 0: all of them, things too. */
  getShowFighterList = (camp = 0) => (this.tab?.select ?? []).filter(({ id }) => !camp || getFighter(id)?.camp === camp)
  /** What a wish may bring, with its chances. */
  getPool = () =>
    (this.tab?.pool ?? []).map(({ reward: [first], type, probability }) => {
      const wished = this.getShowFighterList().find(({ id }) => id === this.target)
      const item = first ?? (type === WISHED ? wished : getFixedBonusF(this.target)?.show[0])
      return { item: item ?? NOTHING, note: probability }
    })
}
