import type { getPrivilegeGod, getSuperPGift } from '#features/commerce/privilege-cards/privilege-cards.store'
import { PC } from '#state/function-ids'
import type { getPrivilegeGift } from '#state/functions.tables'
import { AttributeType } from '#state/texts'
import { charge, pack } from '../charge'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { COIN, JADE, SCROLL } from '../things'
import { IDLE } from './vipAccess'

/** The cards, and the kinds of rights that they give. */
export const CARD = { hunt: 3, battles: 4, eggs: 10 }
export const RIGHT = { hunt: 1, free: 3, buy: 4, eggs: 13 }
const HUNT_CARD = 11020
const EGGS_CARD = 11021
const BATTLES_CARD = 11023
extend(functionOpen, { [PC.SUPERCARD]: { name: '特权卡', playerLv: 4 } })
extend(functionIcon, { 548: icon(PC.SUPERCARD, MORE, 6, 0, ['特权', 'plaque-war']) })
extend(charge, {
  [HUNT_CARD]: pack('添宝特权', 3000),
  [EGGS_CARD]: pack('孵化特权', 3000),
  [BATTLES_CARD]: pack('作战特权', 3000),
})
export const privilegeGift = table<typeof getPrivilegeGift>()({
  [CARD.battles]: {
    chargeId: BATTLES_CARD,
    reward: [{ id: JADE, num: 300 }],
    describe: '快速作战特权：每日免费次数与可购买次数各增加两次',
    day: 1,
    sort: 1,
    look: 'drum-red-月卡',
  },
  [CARD.hunt]: {
    chargeId: HUNT_CARD,
    reward: [{ id: JADE, num: 300 }],
    describe: '激活添宝特权，使用玉币召唤消耗减少，免费召唤冷却天数减一天',
    day: 1,
    sort: 2,
    look: 'chest-gold-月卡',
  },
  [CARD.eggs]: {
    chargeId: EGGS_CARD,
    reward: [{ id: JADE, num: 300 }],
    describe: '激活孵化特权，三个孵化槽可同时孵化灵蛋',
    day: 1,
    sort: 3,
    look: 'egg-plum-月卡',
  },
})
export const privilegeNew = table()({
  /** A discount, in ten thousandths. */
  1: { function: [{ type: RIGHT.hunt, value: 1000 }] },
  2: { function: [{ type: RIGHT.eggs, value: 1 }] },
  /** Quick battles of a day: for nothing, and for jade. */
  3: {
    function: [
      { type: RIGHT.free, value: 3 },
      { type: RIGHT.buy, value: 5 },
    ],
  },
})
/** What the cards' page gives everybody each day. */
export const DAILY_GIFT = [
  { id: COIN, num: 20_000 },
  { id: JADE, num: 20 },
]

/** Bought once, they give the same again on each day after. */
const RECRUIT_PACK = 11022
const GROWTH_PACK = 11024
const TALLY_PACK = 11025
extend(functionOpen, { [PC.SUPERGIFT]: { name: '超值特权', playerLv: 8 } })
extend(charge, {
  [RECRUIT_PACK]: pack('招募特权', 9800),
  [GROWTH_PACK]: pack('突破特权', 3000),
  [TALLY_PACK]: pack('虎符特权', 6800),
})
const gift = (name: string, look: string, chargeId: number, lv: number, id: number, num: number) => ({
  name,
  look,
  chargeId,
  lv,
  reward: [{ id, num }],
  times: 1,
  limitNum: 1,
})
export const superPGift = table<typeof getSuperPGift>()({
  1001: gift('招募特权', 'scroll-red', RECRUIT_PACK, 8, 1011, 10),
  1002: gift('突破特权', 'gem-green', GROWTH_PACK, 10, 100001, 200),
  1003: gift('虎符特权', 'tally-blue', TALLY_PACK, 16, 1015, 2),
})

const DESTINY = 11026
extend(functionOpen, { [PC.TIANMING_TEQUAN]: { name: '天命特权', playerLv: 10 } })
extend(charge, { [DESTINY]: pack('天命特权', 12_800) })
export const privilegeGod = table<typeof getPrivilegeGod>()({
  1: {
    accessTimesDes: [IDLE.bonus[1]!, IDLE.bonus[3]!, IDLE.bonus[4]!, IDLE.bonus[100001]!].map((type) => ({ type, value: 1000 })),
    modelId: 'zhuge',
    reward: [
      { id: JADE, num: 1280 },
      { id: SCROLL, num: 10 },
    ],
    dailyReward: [
      { id: JADE, num: 60 },
      { id: COIN, num: 50_000 },
    ],
    rechargeId: DESTINY,
    attrShow: [
      { id: AttributeType.LIFE, num: 2000 },
      { id: AttributeType.ATTACK, num: 200 },
    ],
  },
})
