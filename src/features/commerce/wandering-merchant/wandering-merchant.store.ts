import type { Reply } from '#net/messages'
import { factorNumbers, factorText, GD, type Item } from '#state'
import { getShopDiscountShop, getShopDiscountTreaShop } from './wandering-merchant.tables'

export type WanderInfo = Reply<'WANDER_INFO'>
export type Offered = WanderInfo['goods'][number]
export const MERCHANT = 0
export const INN = 1
export type Dealer = typeof MERCHANT | typeof INN

/** Two who sell at a discount what luck brings them. */
export class WanderDB {
  wanderInfo?: WanderInfo
  rareTreasureInfo?: WanderInfo
  /** The merchant has something new, and the player hasn't looked yet. */
  wanderRed = false

  infoOf = (dealer: Dealer) => (dealer === INN ? this.rareTreasureInfo : this.wanderInfo)
  setWanderInfo(info: WanderInfo) {
    if (!this.wanderInfo?.remainNum && info.remainNum) this.wanderRed = true
    this.wanderInfo = info
  }
  wareOf = (dealer: Dealer, { id, shop }: Offered) => (dealer === INN ? getShopDiscountTreaShop : getShopDiscountShop)(id, shop)
  costOf(dealer: Dealer, good: Offered): Item | undefined {
    const [price] = this.wareOf(dealer, good)?.price ?? []
    return price && { ...price, num: (price.num * good.discount) / 10 }
  }
  /** The most refreshes for nothing, the most that are paid for, and what one of those costs. */
  termsOf(dealer: Dealer) {
    const [free, paid] = (dealer === INN ? [30_053, 30_055] : [30_002, 30_004]).map((factor) => Number(factorText(factor)))
    const [, id = 0, num = 0] = dealer === INN ? factorNumbers(30_056) : [0, GD.Value_CCY, Number(factorText(30_005))]
    return { free: free!, paid: paid!, price: { id, num } }
  }
  coinsOf(dealer: Dealer) {
    const [, second = 0, , , first = 0] = factorNumbers(30_057)
    return dealer === INN ? ([first, second] as const) : ([GD.Value_coin, GD.Value_CCY] as const)
  }
  /** When a refresh for nothing comes on top of those that are left. */
  dueOf(dealer: Dealer) {
    const info = this.infoOf(dealer)
    return info && info.remainNum < this.termsOf(dealer).free ? info.refreshTime : Number.POSITIVE_INFINITY
  }
}
