/*
 * Runs two shops of the same kind, the merchant and the inn, each built by `dealer` from its own
 * goods, limits and refresh price. A player's stall keeps six offers until he refreshes it, with a
 * few free refreshes that come back over time and a number of paid ones per day. Time is settled
 * in `at`, which the other methods call before they use the stall. The merchant's first stall also
 * holds a fixed bargain that the guide leads to.
 */
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { answers, type Me, own, pick, refuse, today } from '../../server/play'
import { PLAQUES, shopDiscount, shopDiscountTrea } from '../../tables/commerce/shopDiscount'
import { factors, numbersOf } from '../../tables/factors'
import { leadOnce } from '../main/guides'

const OFFERS = 6
/** In seconds: after so long he can be asked for other goods once more. */
const RECOVERY = 8 * 3600
/** Tenths of the price, and how often they come. */
const DISCOUNTS: Readonly<Record<number, number>> = { 3: 2, 4: 4, 5: 8, 6: 14, 7: 18, 8: 22, 9: 18, 10: 14 }
/**
 * The weights add up to 100, so 8 tenths of the price comes up 22 times in 100, and 3 tenths just
 * twice.
 */
const discount = () => pick(Object.keys(DISCOUNTS).map(Number), (tenths) => DISCOUNTS[tenths]!)

interface Stall {
  free: number
  /** Since when the next free refresh has been on its way. */
  since: number
  /**
   * `shop` is the variant within the thing's table, `discount` is in tenths of the price, and
   * `sells` turns from 0 to 1 when it is bought.
   */
  goods: { id: number; shop: number; discount: number; sells: number }[]
}
const numberOf = (factor: number) => Number(factors[factor]!.value)
/** `price`: what a refresh costs that isn't free. */
const dealer = (
  name: string,
  wares: typeof shopDiscount,
  [free, paid]: [number, number],
  price: { id: number; num: number },
  first = (goods: Stall['goods']) => goods,
) => {
  const draw = () => {
    const left = Object.keys(wares).map(Number)
    return Array.from({ length: OFFERS }, () => {
      // What was drawn is taken out, so no id comes twice in a stall; `buy` finds an offer by its
      // id alone.
      const id = left.splice(left.indexOf(pick(left)), 1)[0]!
      // Higher variants are rarer: the second has half the weight of the first, the third a third.
      const shop = pick(Object.keys(wares[id]!.shop).map(Number), (one) => 1 / one)
      return { id, shop, discount: discount(), sells: 0 }
    })
  }
  // `first` shapes the opening goods alone; each refresh uses a plain draw.
  const stalls = own(name, (): Stall => ({ free, since: clock.second(), goods: first(draw()) }))
  const renewals = today(`${name}Paid`, () => ({ count: 0 }))
  const at = (me: Me) => {
    const stall = stalls(me)
    const come = Math.floor((clock.second() - stall.since) / RECOVERY)
    stall.free = Math.min(free, stall.free + come)
    // Time left over counts on: with 1 of 3 free and 9 hours gone, one comes back and `since`
    // moves by 8 hours, so the next is due in 7. A full stall sets it to now, and waiting can't be
    // saved up.
    stall.since = stall.free < free ? stall.since + come * RECOVERY : clock.second()
    return stall
  }
  return {
    at,
    info(me: Me) {
      const { free, since, goods } = at(me)
      return { remainNum: free, remainNumCost: paid - renewals(me).count, refreshTime: since + RECOVERY, goods }
    },
    refresh(me: Me) {
      const stall = at(me)
      // From a full stall the recovery starts at this moment, since `at` has just set `since`.
      if (stall.free) stall.free--
      else {
        if (renewals(me).count >= paid) refuse('soldOut')
        renewals(me).count++
        me.take([price])
      }
      stall.goods = draw()
      return {}
    },
    buy(me: Me, id: number, count: number) {
      const good = at(me).goods.find((one) => one.id === id) ?? refuse('unknown')
      if (count !== 1) refuse('badCount')
      if (good.sells) refuse('soldOut')
      const { item, price } = wares[id]!.shop[good.shop]!
      // The discount applies to each cost: 50 at 7 tenths takes 35.
      me.take(price.map((cost) => ({ ...cost, num: (cost.num * good.discount) / 10 })))
      good.sells = 1
      me.give(item)
      return { id }
    },
  }
}
/**
 * The first number of this factor is skipped; the other two are what an inn refresh takes and how
 * many of it.
 */
const [, soul = 0, souls = 0] = numbersOf(30_056)
/** Where the guide finds what he has at a bargain when he comes for the first time. */
const FOURTH = 3
const bargain = { id: PLAQUES, shop: 1, discount: 3, sells: 0 }
const withBargain = (goods: Stall['goods']) => {
  const others = goods.filter(({ id }) => id !== PLAQUES)
  // The drawn plaques are dropped so that the id isn't there twice, and the list is cut back to
  // six. The bargain is copied because `buy` marks the offer as sold, which would otherwise show
  // in other players' stalls.
  return others.toSpliced(FOURTH, 0, { ...bargain }).slice(0, OFFERS)
}
const merchant = dealer('merchant', shopDiscount, [numberOf(30_002), numberOf(30_004)], { id: 2, num: numberOf(30_005) }, withBargain)
/** By then he has seen what the city has without a price. */
const BUYS_FROM = 9
leadOnce(
  PC.WANDERID,
  (me) => {
    const { id, discount, sells } = merchant.at(me).goods[FOURTH]!
    const [cost] = shopDiscount[id]!.shop[bargain.shop]!.price
    // The guide leads there just while the bargain still stands unsold in its place and the player
    // can pay for it; a refresh or a purchase ends that.
    return id === PLAQUES && discount === bargain.discount && !sells && me.count(cost!.id) >= (cost!.num * discount) / 10
  },
  BUYS_FROM,
)
const inn = dealer('inn', shopDiscountTrea, [numberOf(30_053), numberOf(30_055)], { id: soul, num: souls })

export default answers({
  WANDER_INFO: merchant.info,
  WANDER_REFRESH: merchant.refresh,
  WANDER_BUY: merchant.buy,
  RARE_TREASURE_INFO: inn.info,
  RARE_TREASURE_REFRESH: inn.refresh,
  RARE_TREASURE_BUY: inn.buy,
})
