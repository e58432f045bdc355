/*
 * Lays out four ways of sixteen halts each, the traders' goods paid in OLD_COINS, and a battle
 * pass with two paid tiers. For every way and tier, halt decides between a chest and a fight; only
 * fights are registered with hold, and their power comes back into the row. Way and tier both
 * count from 1, and rewards, power and battle numbers are all worked out from these two.
 */
import { PASS } from '#features/commerce/battle-pass/kinds'
import type { getVestige, RelicDB } from '#features/pve/relic-expedition/relic-expedition.store'
import { BOX, POWERS, RELICS } from '#features/pve/relic-expedition/rules'
import { hold } from '../battle/holds'
import { charge, pack } from '../charge'
import { battlePassDraw, tieredPass } from '../commerce/passes'
import { currencyDisplay } from '../currencyDisplay'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, things } from '../things'
import { tipsShow } from '../tipsShow'

const PASS_FUNCTION = 1130
const LEVEL = 23
extend(functionOpen, { [RELICS]: { name: '前朝遗迹', playerLv: LEVEL }, [PASS_FUNCTION]: { name: '遗迹战令', playerLv: LEVEL } })
extend(system, { [RELICS]: { name: '前朝遗迹', functionId: RELICS, linkID: RELICS, gives: ['vestige', 'vestigeSell'] } })
extend(factors, { [POWERS]: { value: '1:0,2:300000,3:1200000,4:4000000' } })
extend(tipsShow, {
  904220: {
    text: '每周选定一条道路，沿途攻克关隘，途中不可更换。<br/>武将的伤势会带到下一关，每日零点痊愈；守将的伤势也会保留。<br/>神秘宝箱中藏着行商，每件货物只卖一次。<br/>每次征途可雇佣三名好友的武将助战，也可派遣一名武将支援好友。<br/>每攻克一关或开启一个宝箱，遗迹战令得1点。',
  },
})

const PIECES = 1021
/** Guards hold them. The traders on the way still take them, and one in the market. */
export const OLD_COINS = 36
extend(currencyDisplay, { [RELICS]: { judge: [OLD_COINS, JADE] } })
export const TIERS = 16
const NAMES = ['荒丘之路', '古关之路', '王陵之路', '天阙之路']
const LEADERS = [105, 303, 404, 204, 403, 104, 301, 401, 205, 402, 302, 102]
/**
 * Tiers 4, 8, 12 and 16 are chests, which leaves twelve fights on a way and makes the last halt a
 * chest.
 */
const isChest = (tier: number) => tier % 4 === 0
export const battleOf = (way: number, tier: number) => 422_000 + 100 * way + tier
/**
 * For way 2, tier 5, more is 2 * 9 = 18: power 8 + 32 + 10 = 50, then 90,000 COIN, 18 SCROLL, 18
 * PIECES and 26 OLD_COINS.
 */
const halt = (way: number, tier: number) => {
  const more = way * (4 + tier)
  // Returning early keeps chests out of hold, so no battle exists under their numbers. Tier 16
  // adds the PLAQUE.
  if (isChest(tier))
    return {
      para: BOX,
      hero: '',
      power: 0,
      rewards: things([JADE, 10 * way + 5 * tier], [SUMMONS, way], ...(tier === TIERS ? [[PLAQUE, way] as [number, number]] : [])),
    }
  // Each way starts three leaders further on. With twelve leaders, only tiers twelve apart on a
  // way meet the same one, such as 1 and 13.
  const leader = LEADERS[(tier + 3 * way) % LEADERS.length]!
  return {
    para: 0,
    hero: fighter[leader]!.modelId,
    power: hold(battleOf(way, tier), 8 + 16 * way + 2 * tier, leader),
    rewards: things(
      [COIN, 5000 * more],
      tier % 2 ? [SCROLL, more] : [PILL, Math.ceil(more / 2)],
      tier % 3 ? [PIECES, more] : [BREAKSTONE, 10 * more],
      [OLD_COINS, 8 * way + 2 * tier],
    ),
  }
}
export const vestige = table<typeof getVestige>()(
  Object.fromEntries(
    NAMES.map((name, i) => [
      i + 1,
      { name, tier: numbered(Array.from({ length: TIERS }, (_, n) => ({ id: n + 1, ...halt(i + 1, n + 1) }))) },
    ]),
  ),
)
/**
 * All twelve fights of way 1 bring 288 OLD_COINS and those of way 4 bring 576, while one of each
 * good costs 785, so a single journey can't buy everything.
 */
const good = (id: number, num: number, price: number) => ({ sell: [{ id, num }], cost: [{ id: OLD_COINS, num: price }] })
export const vestigeSell = table<RelicDB['getBoxTabById']>()({
  1: good(SUMMONS, 1, 70),
  2: good(PLAQUE, 1, 220),
  3: good(PILL, 10, 45),
  4: good(SCROLL, 20, 55),
  5: good(BREAKSTONE, 100, 35),
  6: good(PIECES, 30, 60),
  7: good(1015, 1, 260),
  8: good(1006, 10, 40),
})

/** A point for each halt. Who goes all the way in each of a season's weeks has some to spare. */
export const WEEKS = 4
const FIRST = 34_000
const SECOND = 34_001
extend(charge, { [FIRST]: pack('探秘战令', 3000), [SECOND]: pack('寻宝战令', 6800) })
// Twenty levels at 3 points take 60, and four weeks of sixteen halts give 64, so 4 are to spare.
// Raising levels or each past that would put the end out of reach.
extend(battlePassDraw, {
  [PASS.relic]: tieredPass({
    charges: [FIRST, SECOND],
    levels: 20,
    each: 3,
    atOnce: [things([JADE, 300], [PIECES, 50]), things([JADE, 680], [PLAQUE, 3])],
    free: things([PIECES, 10], [COIN, 30_000], [SCROLL, 5], [BREAKSTONE, 30], [SUMMONS, 1]),
    better: [
      things([JADE, 40], [PIECES, 20]),
      things([SCROLL, 20], [COIN, 50_000]),
      things([BREAKSTONE, 60], [PILL, 5]),
      things([JADE, 50], [SUMMONS, 1]),
    ],
    best: [
      things([JADE, 80], [PIECES, 30]),
      things([PILL, 10], [SCROLL, 20]),
      things([SUMMONS, 2], [BREAKSTONE, 80]),
      things([JADE, 80], [COIN, 100_000]),
      things([PLAQUE, 1], [JADE, 100]),
    ],
  }),
})
