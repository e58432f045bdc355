import type { escortRankRows, getEscort } from '#features/world/escort/escort.store'
import { CARD, FACTOR, INVITED } from '#features/world/escort/rules'
import { PC } from '#state/function-ids'
import { PROMPT } from '#windows/prompt-kinds'
import { charge, pack } from '../charge'
import { privilegeGift, privilegeNew } from '../commerce/privileges'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { SERVICE } from '../legion/legion'
import { addPrompt } from '../promptTop'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.ESCORT]: { name: '护送粮草', playerLv: 25 } })
extend(system, {
  [PC.ESCORT]: { name: '护送粮草', functionId: PC.ESCORT, linkID: PC.ESCORT, gives: ['escort', 'escortRank'] },
  [INVITED]: { name: '协助护送', functionId: PC.ESCORT, linkID: INVITED, gives: [] },
})
addPrompt(PROMPT.cart, PC.ESCORT, ['cart', '粮车遭劫', '途中有人劫粮，请主公前往查看！'])
/** A run is restored after so many minutes, while there are fewer than `most`. A cart can be robbed by so many. */
export const RUNS = { most: 5, restored: 120 }
export const ROBBERIES = { most: 5, perCart: 2 }
/** So many comrades a day one may help, of whom none is much stronger than whom he helps. */
export const HELPS = { most: 3, stronger: 30 }
/** From this hour on better carts cost less. */
export const EVENING = 18
extend(factors, {
  [FACTOR.discountHour]: { value: String(EVENING) },
  [FACTOR.runs]: { value: String(RUNS.most) },
  [FACTOR.robberies]: { value: String(ROBBERIES.most) },
  [FACTOR.stronger]: { value: String(HELPS.stronger) },
})
extend(tipsShow, {
  303001: {
    text: `派出粮车，抵达后即可领取粮草与军资；押运次数每两小时恢复一次，最多存${RUNS.most}次。<br/>每次接取的粮车，品质在已解锁的范围内随机；解锁长久有效，升级只管眼前这一趟。每日${EVENING}点后，两者都更便宜。<br/>途中粮车可能被劫，最多损失一份；可设防守阵容，也可请军团同袍助战。<br/>每日可劫粮${ROBBERIES.most}次，得手者分得对方部分货物。<br/>押运与劫粮都得积分，每周一按积分排名发奖。`,
  },
})

const CHARGE = 33_400
const FREE_UP_TO = 3
extend(charge, { [CHARGE]: pack('押运特权', 3000) })
extend(privilegeGift, {
  [CARD.id]: {
    chargeId: CHARGE,
    reward: things([JADE, 300], [SCROLL, 50], [PILL, 10]),
    describe: '激活押运特权，粮车可免费升至白银品质，收益增加一成',
    day: 1,
    sort: 8,
    look: 'cart-green-月卡',
  },
})
extend(privilegeNew, {
  [CARD.id]: {
    function: [
      { type: CARD.free, value: FREE_UP_TO },
      { type: CARD.more, value: 10 },
    ],
  },
})

/** What it brings, and how much of that a robber takes; what it costs. */
const cart = (Quality: number, name: string, time: number, jade: number, ...goods: [id: number, num: number, robbed?: number][]) => ({
  Quality,
  name,
  time,
  reward1: goods.map(([id, num]) => ({ id, num })),
  reward2: goods.flatMap(([id, , num]) => (num ? [{ id, num }] : [])),
  reward3: things([COIN, 5000 * (Quality + 1)], [SERVICE, 20 + 10 * Quality]),
  unlock: things([JADE, jade]),
  reduce: things([JADE, 0.8 * jade]),
})
export const escort = table<typeof getEscort>()({
  1: cart(1, '竹木粮车', 30, 20, [COIN, 20_000, 4000], [SCROLL, 5, 1]),
  2: cart(2, '铜皮粮车', 40, 30, [COIN, 35_000, 7000], [SCROLL, 8, 2], [PILL, 2]),
  3: cart(3, '白银粮车', 50, 50, [COIN, 50_000, 10_000], [SCROLL, 12, 3], [PILL, 4, 1]),
  4: cart(4, '黄金粮车', 60, 80, [COIN, 70_000, 14_000], [SCROLL, 16, 4], [PILL, 6, 1], [SUMMONS, 1]),
  5: cart(5, '御赐粮车', 80, 120, [COIN, 100_000, 20_000], [SCROLL, 20, 5], [PILL, 10, 2], [SUMMONS, 2]),
})

const band = (rankingRange: number[], jade: number, ...more: [id: number, num: number][]) => ({
  rankingRange,
  rankingReward: things([JADE, jade], ...more),
})
export const escortRank = table<() => ReturnType<typeof escortRankRows>[number]>()({
  1: band([1, 1], 600, [PLAQUE, 5], [TALLY, 2]),
  2: band([2, 2], 500, [PLAQUE, 4], [TALLY, 1]),
  3: band([3, 3], 400, [PLAQUE, 3], [TALLY, 1]),
  4: band([4, 10], 300, [PLAQUE, 2], [SUMMONS, 5]),
  5: band([11, 20], 200, [PLAQUE, 1], [SUMMONS, 4]),
  6: band([21, 50], 150, [SUMMONS, 3], [PILL, 10]),
  7: band([51, 100], 100, [SUMMONS, 2], [PILL, 5]),
})
