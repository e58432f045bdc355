/*
 * Sets up the dispatch feature as data: ten journeys that heroes can be sent on, and two paid
 * privileges that improve them. Most of the work happens on import, where the extend calls add
 * rows to tables owned by other modules. The ids of factors and privileges come from the feature's
 * rules, so the rows meet the code that looks them up. Each privilege ties together an item, a
 * charge, a card and a right, and these must keep naming the same ids.
 */
import type { getAdventure } from '#features/pve/dispatch/dispatch.store'
import { DISCOUNT, HOLDS, HORSES, LOOKS, PRICE, SERVANTS } from '#features/pve/dispatch/rules'
import { charge, pack } from '../charge'
import { privilegeGift, privilegeNew } from '../commerce/privileges'
import { vipAccessDesc } from '../commerce/vipAccess'
import { factors } from '../factors'
import { DAILY, functionIcon, icon } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS } from '../things'
import { tipsShow } from '../tipsShow'

const FUNC = 522
export const TOKEN = 6
extend(functionOpen, { [FUNC]: { name: '游历', playerLv: 20 } })
extend(functionIcon, { [FUNC]: icon(FUNC, DAILY, 4, 0, ['游历', 'horse-land']) })
extend(system, { [FUNC]: { name: '游历', functionId: FUNC, linkID: FUNC, gives: ['adventure'] } })
extend(vipAccessDesc, { [HOLDS]: { describe: '游历值上限{1}' } })
// TOKEN is written into the price text, which becomes "[1,6,100]".
extend(factors, {
  [PRICE]: { value: `[1,${TOKEN},100]` },
  [DISCOUNT]: { value: '30' },
  [LOOKS]: { value: '0,50,80,120,160,200' },
})
extend(tipsShow, {
  900522: {
    text: '武将挂机时积累游历值，每次派遣消耗一定游历值，达到上限后不再增长。<br/>派遣的武将须满足任务的星级与阵营条件，途中不可再接其他任务，但仍可出战。<br/>队伍归来后即可领取奖励。每日零点更换尚未派遣的任务，也可手动刷新。',
  },
})

const SERVANTS_ITEM = 200_601
const HORSES_ITEM = 200_602
const SERVANTS_CARD = 11_040
const HORSES_CARD = 11_041
/** In ten-thousandths: so much more comes home, and so much sooner. */
const MORE = 5000
/**
 * Divided by 100 for the item texts: 3000 reads as 30%, and MORE's 5000 as 50%. The card
 * descriptions spell the same shares out in words, so they have to be changed by hand along with
 * these numbers.
 */
const SOONER = 3000
extend(itemNew, {
  [SERVANTS_ITEM]: item('云游仆从', 'pouch', 6, `持有云游仆从特权期间，游历所得增加${MORE / 100}%。`),
  [HORSES_ITEM]: item('千里良驹', 'horse', 6, `持有千里良驹特权期间，游历所需时间缩短${SOONER / 100}%。`),
})
extend(charge, { [SERVANTS_CARD]: pack('云游仆从', 3000), [HORSES_CARD]: pack('千里良驹', 3000) })
const card = (name: string, thing: number, chargeId: number, sort: number, look: string, describe: string) => ({
  name,
  chargeId,
  describe,
  look,
  sort,
  day: 1,
  reward: [
    { id: thing, num: 1 },
    { id: JADE, num: 300 },
  ],
})
// The keys are the card ids, while the table of rights below is keyed by `right`; the two must not
// be mixed up.
extend(privilegeGift, {
  [SERVANTS.id]: card('云游仆从', SERVANTS_ITEM, SERVANTS_CARD, 6, 'gift-green-月卡', '云游特权：游历所得的全部奖励增加五成'),
  [HORSES.id]: card('千里良驹', HORSES_ITEM, HORSES_CARD, 7, 'horse-blue-月卡', '良驹特权：武将游历所需的时间缩短三成'),
})
extend(privilegeNew, {
  [SERVANTS.right]: { function: [{ type: SERVANTS.right, value: MORE }] },
  [HORSES.right]: { function: [{ type: HORSES.right, value: SOONER }] },
})

/**
 * Journey times are kept in minutes, so 8 hours become 480.
 */
const HOUR = 60
/** `needFighter`: the stars of one hero, then the camps. Whoever goes farther and with better heroes brings more. */
const journey = (name: string, land: number, hours: number, needFighter: number[], ...reward: [id: number, num: number][]) => ({
  name,
  land,
  needFighter,
  time: hours * HOUR,
  locations: Math.max(2, needFighter.length),
  reward: reward.map(([id, num]) => ({ id, num })),
})
/**
 * A journey has as many locations as needFighter has entries, but at least two: number 1 asks only
 * for [3] and still gets 2, number 9 asks for [5, 1, 2, 3] and gets 4.
 */
export const adventure = table<typeof getAdventure>()({
  1: journey('蜀道送信', 6, 1, [3], [COIN, 60_000], [SCROLL, 5]),
  2: journey('五丈原收粮', 2, 2, [3, 2], [COIN, 120_000], [PILL, 3]),
  3: journey('洛阳旧宫拾遗', 4, 2, [4, 1], [BREAKSTONE, 120], [SCROLL, 10]),
  4: journey('江东访茶', 3, 3, [4, 3], [BREAKSTONE, 160], [PILL, 5]),
  5: journey('夜探黄巾大营', 5, 4, [4, 1, 2], [SUMMONS, 2], [COIN, 150_000]),
  6: journey('寻访隐居高士', 7, 4, [5, 2], [SCROLL, 30], [JADE, 40]),
  7: journey('护送大乔省亲', 1, 6, [5, 3, 2], [SUMMONS, 3], [JADE, 60]),
  8: journey('西凉换马', 8, 6, [5, 1, 3], [BREAKSTONE, 400], [PILL, 12]),
  9: journey('三国使节会盟', 4, 8, [5, 1, 2, 3], [PLAQUE, 1], [JADE, 80]),
  10: journey('琅琊仙山采药', 7, 8, [6, 1, 2], [SUMMONS, 5], [PILL, 20]),
})
