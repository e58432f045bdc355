/*
 * Sets up a timed draw for souls with its items, event, packs, gifts and exchange shop. One
 * weighted pool feeds both sides of the draw: the table receives its rows without the weights, and
 * weightOf finds the weight again by row id. BANNER pays for a draw and SHARD is left by it; the
 * shop then takes SHARD for chosen souls and for more banners. Importing the module is enough to
 * register the items, event, packs and price factors in the shared tables.
 */
import type {
  getFighterSoulGift,
  getFighterSoulRaffle,
  getFighterSoulShop,
} from '#features/recruit/hero-soul-raffle/hero-soul-raffle.tables'
import { CHOICE, DAILY, FOR_THINGS, GREAT } from '#features/recruit/hero-soul-raffle/rules'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { currencyDisplay } from '../currencyDisplay'
import { factors } from '../factors'
import '../gear/heroSouls' // its items are what is drawn
import { addEvent, rounds } from '../event'
import { MORE } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { JADE, things } from '../things'

const BANNER = 1121
const SHARD = 1122
extend(itemNew, {
  [BANNER]: item('招魂幡', 'banner', 6, '立幡招魂，可于武魂召唤中召唤一次。'),
  [SHARD]: item('魂晶', 'crystal', 5, '魂魄散去后凝成的晶石，可在武魂兑换中换取武魂。'),
})
extend(currencyDisplay, { 26: { judge: [BANNER, JADE] } })
addEvent(PC.FIGHTER_SOUL_RAFFLE, {
  name: '武魂召唤',
  id: 2090,
  playerLv: 18,
  icon: [MORE, 6, 0, ['召魂', 'wisp-people']],
  gives: ['fighterSoulRaffle', 'fighterSoulGift', 'fighterSoulShop'],
  sells: [BANNER],
  runs: rounds(14, 14).map((run) => ({ ...run, ad: 'spirit' })),
  help: {
    209001:
      '先选择一种武魂，再进行召唤。<br/>累计召唤达到指定次数，必定获得所选武魂；更换武魂不影响已累计的次数。<br/>每次召唤还可获得魂晶，用于兑换武魂。',
  },
})
extend(charge, { 491: pack('召魂礼包·壹', 600), 492: pack('召魂礼包·贰', 6800) })
// These are strings in the form "[kind,id,count]", for one draw and for ten. The single one must
// agree with the exported price, also one BANNER.
extend(factors, { 49001: { value: `[2,${BANNER},1]` }, 49002: { value: `[2,${BANNER},10]` } })

const soulOf = (soul: number) => 870_000 + soul
const TIGER = 1
const GENERAL = 2
const TORTOISE = 4
const ROCK = 5
const BIRD = 7
const HEALER = 8
const DRAGON = 10
const SAGE = 11
/**
 * A whole soul comes as 10 of its item, so whole(1, 100) gives 10 of 870001. The souls drawn
 * through other come 2 at a time and have times2 at 0.
 */
const whole = (soul: number, times2: number) => ({ type: CHOICE, times2, itemId: [{ id: soulOf(soul), num: 10 }] })
const other = (id: number, num: number) => ({ type: 2, times2: 0, itemId: [{ id, num }] })
/** What a draw may bring; the likelier the more it weighs. */
const pool = [
  ...[TIGER, TORTOISE, BIRD, DRAGON].map((soul) => ({ weight: 2, ...whole(soul, 100) })),
  ...[GENERAL, ROCK, HEALER, SAGE].map((soul) => ({ weight: 5, ...whole(soul, 50) })),
  ...[3, 6, 9, 12].map((soul) => ({ weight: 60, ...other(soulOf(soul), 2) })),
  { weight: 180, ...other(1006, 5) },
  { weight: 250, ...other(1013, 2) },
  { weight: 302, ...other(1012, 5) },
]
/**
 * Ids count from 1 and the array from 0: id 5 reads pool[4], GENERAL, with weight 5. The weights
 * add up to 1000 (8 + 20 + 240 + 732), so 2 means 0.2%. An id outside 1 to 15 finds no entry and
 * throws. Reordering the pool changes ids and weights together.
 */
export const weightOf = ({ id }: { id: number }) => pool[id - 1]!.weight
export const fighterSoulRaffle = table<typeof getFighterSoulRaffle>()({
  1: {
    up: [TIGER, DRAGON, BIRD].map(soulOf),
    guaranteedTimes: [{ quality: GREAT, times: 20 }],
    subId: numbered(pool.map(({ weight, ...row }) => row)),
  },
})
/** What a draw costs, and what it leaves besides. */
export const price = { id: BANNER, num: 1 }
export const leftOver = { id: SHARD, num: 1 }

/**
 * A price of 0 gives an empty currency list, as for the free gift and for the packs paid through
 * chargeId. With 200 the list holds one entry of 200 JADE. Ten banners together cost 1800, against
 * 2000 singly.
 */
const gift = (
  giftName: string,
  times: number,
  type1: number,
  type2: number,
  chargeId: number,
  price: number,
  reward: ReturnType<typeof things>,
) => ({
  giftName,
  times,
  type1,
  type2,
  chargeId,
  reward,
  currency: price ? [{ id: JADE, num: price }] : [],
})
export const fighterSoulGift = table<typeof getFighterSoulGift>()({
  1: {
    giftId: {
      1: gift('每日赠礼', 1, 1, DAILY, 0, 0, things([BANNER, 2])),
      2: gift('单幡', 10, FOR_THINGS, DAILY, 0, 200, things([BANNER, 1])),
      3: gift('十幡齐立', 3, FOR_THINGS, DAILY, 0, 1800, things([BANNER, 10])),
      4: gift('召魂礼包·壹', 3, 3, DAILY, 491, 0, things([BANNER, 5], [SHARD, 10])),
      5: gift('召魂礼包·贰', 5, 3, 2, 492, 0, things([BANNER, 60], [SHARD, 120], [JADE, 680])),
    },
  },
})
/**
 * The cost is in SHARD, one of which is left by a draw: 150 of them buy 10 of TIGER, as many as
 * one whole prize brings.
 */
const good = (id: number, num: number, price: number, limitType: number, sellTimes: number) => ({
  item: [{ id, num }],
  cost: [{ id: SHARD, num: price }],
  limitType,
  sellTimes,
})
/**
 * Kept apart from the shop table and keyed by number, so that a row can be looked up directly by
 * its goods id.
 */
export const soulGoods: Record<number, ReturnType<typeof good>> = {
  1: good(soulOf(TIGER), 10, 150, 2, 2),
  2: good(soulOf(TORTOISE), 10, 150, 2, 2),
  3: good(soulOf(GENERAL), 10, 80, 2, 5),
  4: good(soulOf(ROCK), 10, 80, 2, 5),
  5: good(BANNER, 1, 10, DAILY, 3),
  6: good(1015, 1, 6, 0, 0),
  7: good(1012, 5, 2, 0, 0),
}
export const fighterSoulShop = table<typeof getFighterSoulShop>()({ 1: { id: soulGoods } })
