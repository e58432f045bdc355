/*
 * Sets up a capsule machine that runs for two rounds, with prizes, goals, packs and a ranking. The
 * tables are keyed by round: draws and goals differ between the two in their best prizes, while
 * shop and ranks are the same for both. TOKEN ties the parts together, since it pays for a capsule
 * and comes back through goals and shop. Items, event, system entries, packs and price factors are
 * registered on import.
 */
import type { getGodEggDraw, getGodEggRank, getGodEggReward, getGodEggShop } from '#features/recruit/god-egg/god-egg.tables'
import { DAILY, FOR_JADE, FOR_MONEY } from '#features/recruit/god-egg/rules'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import './fixedBonus' // its tokens may be drawn
import { addEvent, rounds } from '../event'
import { factors } from '../factors'
import { TOP } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { CHEST, JADE, PEACH, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

const TOKEN = 1151
const ICON = 3020
const FUNC = PC.GODEGG
extend(itemNew, { [TOKEN]: item('神蛋币', 'eggCoin', 6, '铸有鸾鸟的铜币，投入神蛋机，可扭蛋一次。') })
/** A week each, one after the other, with other things inside. */
const runs = rounds(7, 7, 2).map((run) => ({ ...run, icon: `${ICON}${run.mainId}` }))
// The icon of a run is joined as text, not added: ICON followed by mainId 1 gives "30201". A
// picture is therefore needed under that name for each run.
addEvent(FUNC, { name: '神蛋机', id: ICON, playerLv: 15, icon: [TOP, 5, 1, ['神蛋', 'egg-feast']], gives: ['godEggDraw'], runs })
extend(system, {
  30202: { name: '扭蛋累计奖励', functionId: FUNC, linkID: 30202, gives: ['godEggReward'] },
  30203: { name: '神蛋礼包', functionId: FUNC, linkID: 30203, gives: ['godEggShop'] },
})
extend(charge, { 531: pack('神蛋礼包·壹', 600), 532: pack('神蛋礼包·贰', 3000), 533: pack('神蛋礼包·叁', 9800) })
/** What a capsule costs. */
export const price = { id: TOKEN, num: 1 }
extend(factors, { 49011: { value: `[2,${TOKEN},1]` }, 49012: { value: `[2,${TOKEN},10]` } })

/**
 * Rows go under subId with ids from 1, so the result is already a whole round's entry and must not
 * be wrapped again.
 */
const numbered = <R>(rows: readonly R[]) => ({ subId: Object.fromEntries(rows.map((row, i) => [i + 1, row])) })

/** What a capsule may hold, and how many of a thousand do. */
const capsules = (best: [id: number, num: number][]) =>
  numbered(
    [
      ...best.map(([id, num]) => [id, num, 5] as const),
      [1011, 1, 10] as const,
      [1015, 1, 20] as const,
      [JADE, 100, 30] as const,
      [1101, 1, 40] as const,
      [1010, 1, 95] as const,
      [1007, 1, 100] as const,
      [1012, 5, 150] as const,
      [1013, 2, 170] as const,
      [1006, 2, 170] as const,
      [1, 20_000, 200] as const,
    ].map(([id, num, chance]) => ({ item: [{ id, num }], chance })),
  )
/**
 * The three best prizes weigh 5 each and the common rows 985, which makes 1000. A fourth best
 * prize would bring 1005, so a round must name exactly three or the common rows must change too.
 */
export const godEggDraw = table<typeof getGodEggDraw>()({
  1: capsules([
    [PEACH, 1],
    [CHEST, 1],
    [5001, 1],
  ]),
  2: capsules([
    [PEACH, 1],
    [CHEST, 1],
    [3006, 1],
  ]),
})

const goal = (times: number, ...reward: [number, number][]) => ({ times, reward: things(...reward) })
/**
 * Rounds differ only in the prize at 500. Up to there the goals hand back 1 + 3 + 5 + 10 + 15 + 20
 * + 30 = 84 tokens.
 */
const goals = (last: [number, number]) =>
  numbered([
    goal(10, [TOKEN, 1], [SCROLL, 5]),
    goal(30, [TOKEN, 3], [SUMMONS, 2]),
    goal(60, [TOKEN, 5], [TALLY, 2]),
    goal(100, [TOKEN, 10], [PLAQUE, 2]),
    goal(200, [TOKEN, 15], [CHEST, 1]),
    goal(300, [TOKEN, 20], [CHEST, 2]),
    goal(500, [TOKEN, 30], last),
  ])
export const godEggReward = table<typeof getGodEggReward>()({ 1: goals([5001, 1]), 2: goals([PEACH, 2]) })

/**
 * How parm is read depends on type: with FOR_JADE it is the price in jade, 0 being free, and with
 * FOR_MONEY it is the id of a pack in charge. So 1350 is a price and 531 a pack.
 */
const good = (name: string, type: number, parm: number, buyType: number, num: number, ...reward: [number, number][]) => ({
  name,
  type,
  parm,
  buyType,
  num,
  reward: things(...reward),
})
const shop = [
  good('每日赠礼', FOR_JADE, 0, DAILY, 1, [TOKEN, 1], [1, 10_000]),
  good('单枚', FOR_JADE, 150, DAILY, 10, [TOKEN, 1]),
  good('十枚成串', FOR_JADE, 1350, DAILY, 3, [TOKEN, 10]),
  good('神蛋礼包·壹', FOR_MONEY, 531, DAILY, 2, [TOKEN, 6], [JADE, 60]),
  good('神蛋礼包·贰', FOR_MONEY, 532, 2, 5, [TOKEN, 30], [JADE, 300], [SUMMONS, 3]),
  good('神蛋礼包·叁', FOR_MONEY, 533, 2, 5, [TOKEN, 100], [JADE, 980], [PLAQUE, 2], [TALLY, 5]),
]
export const godEggShop = table<typeof getGodEggShop>()({ 1: numbered(shop), 2: numbered(shop) })

/**
 * Both ends of a tier count: 4 to 10 is followed by 11 to 20. The tiers must join without gap or
 * overlap; they end at 100, and a lower place finds no row.
 */
const tier = (min: number, max: number, need: number, ...reward: [number, number][]) => ({
  ranking: [{ min, max }],
  need,
  reward: things(...reward),
})
const tiers = numbered([
  tier(1, 1, 300, [PEACH, 5], [CHEST, 5], [JADE, 2000]),
  tier(2, 2, 200, [PEACH, 3], [CHEST, 3], [JADE, 1500]),
  tier(3, 3, 150, [PEACH, 2], [CHEST, 3], [JADE, 1000]),
  tier(4, 10, 100, [CHEST, 2], [PLAQUE, 5], [JADE, 600]),
  tier(11, 20, 50, [CHEST, 1], [PLAQUE, 3], [JADE, 400]),
  tier(21, 50, 20, [PLAQUE, 2], [TALLY, 5], [JADE, 200]),
  tier(51, 100, 1, [PLAQUE, 1], [TALLY, 2], [JADE, 100]),
])
/**
 * Both rounds are given the same object, so a change meant for one round needs a list of its own
 * first.
 */
export const godEggRank = table<typeof getGodEggRank>()({ 1: tiers, 2: tiers })
