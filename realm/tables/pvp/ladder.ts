/*
 * Adds a weekly climbing contest to the shared tables on load and exports the numbers behind it.
 * Challenge prices and the worship gift are kept as data here and also written as text into the
 * factors, so both forms come from one source. Fights, worship and season prizes all pay the
 * goblet item, which the shop at the end takes as its coin.
 */
import type { ladderMatchRows, ladderRewardRows } from '#features/pvp/ladder/ladder.store'
import { HELP, OFFERING, PRICES, PURCHASES, SHOP, WORSHIPS } from '#features/pvp/ladder/rules'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { addShop, sale, WEEKLY } from '../shopNew'
import { system } from '../system'
import { COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 28
/**
 * This item id is both the contest's currency and the shop's coin, so the two must change
 * together.
 */
const GOBLET = 33
extend(functionOpen, { [PC.CRAZY_CHAMPION]: { name: '巅峰夺魁', playerLv: LEVEL } })
extend(system, {
  [PC.CRAZY_CHAMPION]: { name: '巅峰夺魁', functionId: PC.CRAZY_CHAMPION, linkID: PC.CRAZY_CHAMPION, gives: ['ladderReward'] },
})
extend(tipsShow, {
  [HELP]: {
    text: '每周一赛季重开，各路主公自山脚登峰。<br/>胜过名次更高的对手，便取代其位；败了名次不变。<br/>每日有5次挑战，用完可用玉币购买。<br/>进入奖励名次后，可一键扫荡剩余次数。<br/>赛季结束时，依最终名次通过邮件发放奖励，前三名受万人膜拜。',
  },
})

/**
 * Stands first in each triple of the offering text, before item id and number.
 */
const KIND = 1
/** What whoever worships a champion gets. */
export const GIFT = things([COIN, 20_000], [GOBLET, 20])
/** Of each further challenge of a day. */
export const prices = [20, 20, 40, 40, 60, 60, 80, 80, 100, 100]
export const MOST_WORSHIPS = 3
// Factor values are strings, so lists are written out: the prices become [20,20,40,...] and each
// gift a bracketed triple, joined by semicolons. The number of purchases is the length of the
// price list, now 10, so adding a price also allows one more purchase.
extend(factors, {
  [PRICES]: { value: `[${prices}]` },
  [PURCHASES]: { value: String(prices.length) },
  [OFFERING]: { value: GIFT.map(({ id, num }) => `[${KIND},${id},${num}]`).join(';') },
  [WORSHIPS]: { value: String(MOST_WORSHIPS) },
})

/** What a fight brings. */
export const SPOILS = { won: things([GOBLET, 60], [COIN, 10_000]), lost: things([GOBLET, 30], [COIN, 5000]) }
/**
 * The first two numbers are the player's own places, both included, and the remaining pairs belong
 * to the opponents. The four bands join up from 1 to 99,999.
 */
const match = (min: number, max: number, ...matchHigh: [number, number][]) => ({
  ranking: [{ min, max }],
  matchHigh: matchHigh.map(([min, max]) => ({ min, max })),
})
/** At the summit everybody may challenge everybody; below it the player meets those close by, and some from higher up. */
export const ladderMatch = table<() => ReturnType<typeof ladderMatchRows>[number]>()({
  1: match(1, 10, [1, 10]),
  2: match(11, 30, [4, 1], [8, 2]),
  3: match(31, 60, [6, 1], [12, 2]),
  4: match(61, 99_999, [8, 1], [16, 2]),
})
const prize = (min: number, max: number, ...breakReward: [id: number, num: number][]) => ({
  ranking: [{ min, max }],
  breakReward: things(...breakReward),
})
/**
 * The bands end at place 50, so lower places have no prize row. A place must fall into one band
 * only.
 */
export const ladderReward = table<() => ReturnType<typeof ladderRewardRows>[number]>()({
  1: prize(1, 1, [GOBLET, 3000], [JADE, 1000], [PLAQUE, 10], [PEACH, 5]),
  2: prize(2, 2, [GOBLET, 2400], [JADE, 800], [PLAQUE, 8], [PEACH, 3]),
  3: prize(3, 3, [GOBLET, 2000], [JADE, 700], [PLAQUE, 6], [PEACH, 2]),
  4: prize(4, 10, [GOBLET, 1500], [JADE, 500], [PLAQUE, 4]),
  5: prize(11, 20, [GOBLET, 1100], [JADE, 400], [PLAQUE, 2]),
  6: prize(21, 35, [GOBLET, 800], [JADE, 300], [SUMMONS, 5]),
  7: prize(36, 50, [GOBLET, 500], [JADE, 200], [SUMMONS, 3]),
})

/** Of old heroes. */
const SOULS = [870_003, 870_006, 870_009, 870_012]
// Opens at the contest's own level. Each soul in the list above becomes one weekly offer of the
// same size and price, so a new id there is enough to sell it.
addShop(SHOP, {
  name: '夺魁阁',
  group: 3,
  playerLv: LEVEL,
  coin: GOBLET,
  desc: '登峰者以争霸币论英雄。掌柜只认名次，不认门第。',
  goods: [
    sale(PLAQUE, 1, 600, { only: 3, ...WEEKLY }),
    sale(TALLY, 1, 800, { only: 2, ...WEEKLY }),
    sale(PEACH, 1, 1600, { only: 1, ...WEEKLY }),
    sale(SUMMONS, 1, 150, { only: 3 }),
    sale(PILL, 10, 160, { only: 5 }),
    sale(SCROLL, 20, 100, { only: 5 }),
    sale(1006, 20, 100, { only: 5 }),
    sale(1021, 50, 80, { only: 5 }),
    ...SOULS.map((soul) => sale(soul, 5, 200, { only: 2, ...WEEKLY })),
  ],
})
