/*
 * Generates the 24 tiers of the rebel hunt, each with its battle, leader, rewards and the
 * condition that unlocks it, and adds the card rewards turned after a win. One function computes a
 * tier from its number and registers its battle on the way. The opening level, help text and
 * prices of further tries go into shared tables when the module is imported.
 */
import type { getCultTier } from '#features/pve/cult-battle/cult-battle.tables'
import { DOUBLE, PRICES } from '#features/pve/cult-battle/rules'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { KIND } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TONIC, things } from '../things'
import { tipsShow } from '../tipsShow'
import { STARS, SUN } from './stargazing'

/** The first of the contests: their hub opens with it. */
const LEVEL = 15
extend(functionOpen, { [PC.EPIC_ID]: { name: '史诗战场', playerLv: LEVEL }, [PC.CULTBATTLE_ID]: { name: '乱党征讨', playerLv: LEVEL } })
extend(system, {
  [PC.CULTBATTLE_ID]: { name: '乱党征讨', functionId: PC.CULTBATTLE_ID, linkID: PC.CULTBATTLE_ID, gives: ['cultTier', 'cultCards'] },
})
extend(tipsShow, {
  111001: {
    text: '逐关征讨乱党，获胜所用回合越少，评价越高。<br/>评价达到要求即可解锁下一关；评价为甲的关卡可以扫荡。<br/>挑战与扫荡都消耗一次挑战次数。每次获胜可翻一张牌，周六、周日翻牌奖励双倍。<br/>全服首位通关者另得赏赐，全服玩家也可领取一份。',
  },
})
/** How often a day one can fight for nothing, and what further tries cost. */
export const TRIES = { free: 5, prices: [50, 50, 100, 100, 150] }
// The prices are joined with commas into one bracket per further try, in the order in which the
// tries are bought; the length of the list is therefore the number of prices on offer.
extend(factors, {
  [PRICES]: { value: TRIES.prices.map((num) => `[${KIND.coin},2,${num}]`).join() },
  [DOUBLE]: { value: '6-7' },
})

const TOP = 24
const FIRST_BATTLE = 1_110_000
const rebels = [403, 105, 303, 404, 401, 402, 103, 204]
/**
 * Leaders repeat after eight tiers, so tier 9 meets 403 again, while the battle's strength keeps
 * climbing by 4 a tier, from 12 at the first to 104 at the last.
 */
const tierOf = (tier: number) => {
  // The leader must exist in the fighter table: his model is read below, and a missing hero would
  // throw while the module loads.
  const leader = rebels[(tier - 1) % rebels.length]!
  const battleId = FIRST_BATTLE + tier
  hold(battleId, 8 + 4 * tier, leader)
  // Every fourth tier differs twice: its first reward includes a PLAQUE, and it asks for grade 3
  // instead of 5 on the tier before. Tier 4 has unLock [3, 3] and tier 5 has [4, 5]. Tier 1 names
  // tier 0, which has no row.
  return {
    battleId,
    hero: fighter[leader]!.modelId,
    showReward: things([COIN, 10_000 + 2000 * tier], [TONIC, 2 + Math.floor(tier / 2)], [ORE, 10 + 2 * tier]),
    firstReward: things([JADE, 50 + 10 * tier], [STARS, 2], ...(tier % 4 ? [] : [[PLAQUE, 1] as [number, number]])),
    serverReward: things([JADE, 100 + 20 * tier], [SUN, 1]),
    allReward: things([JADE, 20], [SCROLL, 5]),
    // Now and then only a good grade leads on.
    unLock: [tier - 1, tier % 4 ? 5 : 3] as const,
  }
}
/**
 * Raising TOP is enough to add tiers, as nothing in tierOf depends on a list that runs out.
 */
export const cultTier = table<typeof getCultTier>()(numbered(Array.from({ length: TOP }, (_, i) => tierOf(i + 1))))
/** What lies beneath the cards, and how likely it is to be turned. */
export const cultCards = table()({
  1: { item: things([STARS, 1]), weight: 20 },
  2: { item: things([SCROLL, 5]), weight: 20 },
  3: { item: things([PILL, 3]), weight: 20 },
  4: { item: things([JADE, 30]), weight: 20 },
  5: { item: things([SUMMONS, 1]), weight: 12 },
  6: { item: things([SUN, 1]), weight: 8 },
})
