import type {
  getPostGift,
  getPostGiftLib,
  getPostGiftSelect,
  getPostGiftTriggerC,
} from '#features/commerce/pushed-offers/pushed-offers.tables'
import { charge, pack } from '../charge'
import { functionIcon, icon } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, HERO_EXP, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { JADE_A_YUAN, timesWorth } from '../worth'

const FUNC = 330
/** From this level on something is offered. */
export const OFFERED_FROM = 5
const ICON = 3301
const BATTLE_FIELD_TOP = [1, 20]
extend(functionOpen, { [FUNC]: { name: '限时礼包', playerLv: OFFERED_FROM } })
extend(functionIcon, { [ICON]: icon(FUNC, BATTLE_FIELD_TOP, 1, 1, ['礼包', 'gift-war']) })
extend(system, { [ICON]: { name: '限时礼包', functionId: FUNC, linkID: FUNC, gives: ['postGiftLib'] } })

/** What calls for an offer. */
export const OFFER = { defeat: 101, draws: 202, level: 301, potential: 302, great: 701 }
const MONEY = 1
const JADES = 2
const ARMY = 11_100
const SCOUTS = 11_110
const GREAT = 11_120
extend(charge, {
  [ARMY]: pack('破阵礼包·壹', 600),
  [ARMY + 1]: pack('破阵礼包·贰', 3000),
  [ARMY + 2]: pack('破阵礼包·叁', 6800),
  [ARMY + 9]: pack('破阵礼包·全', 9800),
  [SCOUTS]: pack('招贤礼包', 3000),
  [GREAT]: pack('5星贺礼', 6800),
})
const sold = (name: string, look: string, chargeId: number, yuan: number, reward: [id: number, num: number][], select: number[] = []) => ({
  name,
  look,
  type: MONEY,
  chargeId,
  price: yuan,
  Times: 1,
  reward: things(...reward),
  select,
})
const forJade = (name: string, look: string, price: number, Times: number, reward: [id: number, num: number][]) => ({
  name,
  look,
  type: JADE,
  chargeId: 0,
  price,
  Times,
  reward: things(...reward),
  select: [] as number[],
})
type Packs = typeof getPostGiftLib
const packs: Record<number, Omit<NonNullable<ReturnType<Packs>>, 'giftId'>> = {
  1: sold('破阵礼包·壹', 'sword-blue', ARMY, 6, [
    [HERO_EXP, 20_000],
    [COIN, 50_000],
    [JADES, 60],
  ]),
  2: sold('破阵礼包·贰', 'helmet-red', ARMY + 1, 30, [
    [PLAQUE, 3],
    [BREAKSTONE, 200],
    [HERO_EXP, 60_000],
    [JADES, 300],
  ]),
  3: sold('破阵礼包·叁', 'royalChest-gold', ARMY + 2, 68, [
    [PLAQUE, 8],
    [TALLY, 2],
    [BREAKSTONE, 400],
    [JADES, 680],
  ]),
  11: sold('招贤礼包', 'scroll-red', SCOUTS, 30, [
    [PLAQUE, 8],
    [SUMMONS, 10],
    [JADES, 300],
  ]),
  21: forJade('练兵礼包', 'slips-green', 60, 3, [
    [HERO_EXP, 50_000],
    [COIN, 80_000],
    [BREAKSTONE, 100],
  ]),
  22: forJade('潜能礼包', 'pill-plum', 100, 3, [
    [PILL, 20],
    [SCROLL, 30],
  ]),
  31: sold(
    '5星贺礼',
    'plaque-gold',
    GREAT,
    68,
    [
      [JADES, 680],
      [BREAKSTONE, 300],
    ],
    [1, 2],
  ),
}
export const postGiftLib = table<Packs>()(
  Object.fromEntries(Object.entries(packs).map(([id, one]) => [id, { giftId: Number(id), ...one }])),
)

const choices = (...all: [id: number, num: number][]) => ({
  subId: numbered(all.map((one) => ({ reward: things(one) }))),
})
export const postGiftSelect = table<typeof getPostGiftSelect>()({
  1: choices([PLAQUE, 10], [TALLY, 3], [PILL, 60]),
  2: choices([SCROLL, 80], [SUMMONS, 20], [HERO_EXP, 150_000]),
})
/** What a pack is worth with the best choices, in hundredths of its price: of several the least, so that nobody is promised more than he gets. */
const worthOf = (...ids: number[]) => {
  const rates = ids.map((id) => {
    const { type, price, reward, select } = packs[id]!
    const yuan = type === MONEY ? price : price / JADE_A_YUAN
    const best = select.map((slot) => Math.max(...Object.values(postGiftSelect[slot]!.subId).map((one) => timesWorth(one.reward, yuan))))
    return best.reduce((sum, one) => sum + one, timesWorth(reward, yuan))
  })
  return `${100 * Math.floor(Math.min(...rates))}`
}

/** `hours`: how long it runs; `pause`: days until the same comes again. */
export const postGift = table<typeof getPostGift, 'hours' | 'pause'>()({
  [OFFER.defeat]: {
    type: [1],
    name: '破阵礼包',
    giftId: [1, 2, 3],
    allBuy: [ARMY + 9, 1],
    hours: 24,
    pause: 3,
    bg: 'zhouyu-sword-red',
    roleBg: 'zhouyu',
    des: '主公莫急，胜败乃兵家常事！这份军资可助你重整旗鼓。',
    title: worthOf(1, 2, 3),
  },
  [OFFER.draws]: {
    type: [2],
    name: '招贤礼包',
    giftId: [11],
    allBuy: [] as number[],
    hours: 12,
    pause: 7,
    bg: 'diaochan-scroll-red',
    roleBg: 'diaochan',
    des: '主公求贤若渴，天下英雄皆有所闻。再添几道招贤令如何？',
    title: worthOf(11),
  },
  [OFFER.level]: {
    type: [2],
    name: '练兵礼包',
    giftId: [21],
    allBuy: [] as number[],
    hours: 6,
    pause: 2,
    bg: 'guanyu-slips-green',
    roleBg: 'guanyu',
    des: '粮草兵书皆已备齐，请主公加紧操练！',
    title: worthOf(21),
  },
  [OFFER.potential]: {
    type: [2],
    name: '潜能礼包',
    giftId: [22],
    allBuy: [] as number[],
    hours: 6,
    pause: 2,
    bg: 'zhuge-pill-plum',
    roleBg: 'zhuge',
    des: '丹药与残卷在此，武将潜能可再进一步。',
    title: worthOf(22),
  },
  [OFFER.great]: {
    type: [2],
    name: '5星贺礼',
    giftId: [31],
    allBuy: [] as number[],
    hours: 24,
    pause: 14,
    bg: 'sunshangxiang-plaque-gold',
    roleBg: 'sunshangxiang',
    des: '恭贺主公喜得名将！两份厚礼，任君挑选。',
    title: worthOf(31),
  },
})
const LEVEL = 1
const POTENTIAL = 3
export const postGiftTriggerC = table<typeof getPostGiftTriggerC>()({
  [LEVEL]: { item: [COIN, HERO_EXP, BREAKSTONE] },
  [POTENTIAL]: { item: [PILL, SCROLL] },
})
export const offerFor = (item: number) => {
  if (postGiftTriggerC[LEVEL]!.item.includes(item)) return OFFER.level
  return postGiftTriggerC[POTENTIAL]!.item.includes(item) ? OFFER.potential : undefined
}
