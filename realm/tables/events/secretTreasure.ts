/*
 * Sets up a dig through twelve layers, paid for with picks, where ordinary finds and one treasure
 * lie in each layer. The pick, the event and the charges are added to shared tables first. A run
 * leads to one of two rows built by dig; the layer then selects a range there, and the range names
 * two pools of finds, whose entries are drawn by weight. Packs and layer rewards hand out new
 * picks, which feed back into the digging.
 */
import type { getSecretTreasure, getSecretTreasureExcavate } from '#features/events/layered-dig/layered-dig.tables'
import { TREASURE } from '#features/events/layered-dig/rules'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { CHEST, COIN, JADE, ORE, PEACH, PILL, PLAQUE, SCROLL, SILK, SUMMONS, TALLY, TONIC, things } from '../things'

type Things = [id: number, num: number][]
const PICK = 1197
extend(itemNew, { [PICK]: item('鹤嘴锄', 'pickaxe', 5, '开山破土的利器。可在秘境寻宝中挖掘一次。') })
// Runs last 7 days, come every 14 and start on day 8. The 2 matches the two rows of
// secretTreasure, which take turns.
addEvent(PC.SECRET_TREASURE, {
  id: 2200,
  name: '秘境寻宝',
  playerLv: 9,
  icon: [TOP, 5, 1, ['秘境', 'pickaxe-land']],
  gives: ['secretTreasure', 'secretTreasureExcavate'],
  sells: [PICK],
  runs: rounds(7, 14, 2, 8),
  help: {
    220001:
      '消耗一把鹤嘴锄，可挖开一处土石，必有所得。<br/>每层都埋有一件珍宝；整层挖尽后，方可前往下一层，层数越深，珍宝越为稀有。<br/>通过指定层数后，可领取层数奖励，多数可自选一件。<br/>活动结束后，层数重置。',
  },
})
const FIRST = 220_001
const SECOND = 220_002
const THIRD = 220_003
extend(charge, { [FIRST]: pack('秘境礼包·壹', 600), [SECOND]: pack('秘境礼包·贰', 3000), [THIRD]: pack('秘境礼包·叁', 9800) })

/**
 * Weights count in proportion within one pool and need not add up to 100: pool 11 has 108, so its
 * coins come up 30 times in 108. The fourth number may be left out and then bomb is 0.
 */
const find = (type: number, ...all: [weight: number, id: number, num: number, bomb?: number][]) => ({
  type,
  subId: numbered(all.map(([weight, id, num, bomb = 0]) => ({ weight, reward: things([id, num]), bomb }))),
})
/**
 * Pools 11 to 14 are the ordinary finds and 21 to 24 the treasures, the last digit being the step
 * of depth. In each ordinary pool the last and rarest entry carries the bomb. Picks lie there too,
 * so a dig can pay for the next.
 */
export const secretTreasureExcavate = table<typeof getSecretTreasureExcavate>()({
  11: find(1, [30, COIN, 8000], [20, ORE, 10], [20, TONIC, 1], [14, SCROLL, 2], [10, SILK, 1], [8, PICK, 1], [6, ORE, 30, 1]),
  12: find(1, [30, COIN, 15_000], [20, ORE, 20], [20, TONIC, 2], [14, SCROLL, 4], [10, SILK, 2], [8, PICK, 1], [6, ORE, 60, 1]),
  13: find(1, [30, COIN, 25_000], [18, PILL, 1], [20, TONIC, 4], [14, SCROLL, 6], [10, SILK, 4], [8, PICK, 1], [6, SUMMONS, 1, 1]),
  14: find(1, [30, COIN, 40_000], [18, PILL, 2], [20, TONIC, 6], [14, SCROLL, 9], [10, SILK, 6], [8, PICK, 2], [6, SUMMONS, 1, 1]),
  21: find(TREASURE, [40, SUMMONS, 2], [30, JADE, 100], [20, TALLY, 1], [10, PLAQUE, 1]),
  22: find(TREASURE, [40, SUMMONS, 4], [30, JADE, 200], [20, TALLY, 2], [10, PLAQUE, 1]),
  23: find(TREASURE, [40, TALLY, 3], [30, JADE, 300], [20, PLAQUE, 1], [10, CHEST, 1]),
  24: find(TREASURE, [40, TALLY, 5], [30, PLAQUE, 2], [20, CHEST, 1], [10, PEACH, 1]),
})

/**
 * Two ways to pay: a chargeId for money or a currency for items. With 0 and an empty list the pack
 * is free, as the first one below is.
 */
const gift = (name: string, only: number, chargeId: number, currency: Things, ...reward: Things) => ({
  name,
  only,
  chargeId,
  currency: things(...currency),
  reward: things(...reward),
})
/** `select`: the player takes one of them. */
const layer = (reward: Things, ...select: Things) => ({ reward: things(...reward), select: things(...select) })
/**
 * Both rows share everything but the bonus. Ranges include both ends and must follow on without a
 * gap: layer 5 falls into 4 to 6 and so draws from pools 12 and 22. Rewards skip some layers, such
 * as 5 and 7, and those without a `select` list give all they hold. Packs for jade come to 80 / 4
 * = 20 jade a pick.
 */
const dig = (bonus: number) => ({
  times: 16,
  cost: things([PICK, 1]),
  bonus,
  subId: {
    1: { range: [1, 3], treasureId: [11, 21] },
    2: { range: [4, 6], treasureId: [12, 22] },
    3: { range: [7, 9], treasureId: [13, 23] },
    4: { range: [10, 12], treasureId: [14, 24] },
  },
  gifts: {
    1: gift('每日行囊', 1, 0, [], [PICK, 5]),
    2: gift('备用锄头', 6, 0, [[JADE, 80]], [PICK, 4]),
    3: gift('秘境礼包·壹', 2, FIRST, [], [PICK, 8], [JADE, 60]),
    4: gift('秘境礼包·贰', 2, SECOND, [], [PICK, 36], [JADE, 300], [SUMMONS, 3]),
    5: gift('秘境礼包·叁', 3, THIRD, [], [PICK, 120], [JADE, 980], [TALLY, 5]),
  },
  rewards: {
    1: layer([
      [PICK, 4],
      [COIN, 30_000],
    ]),
    2: layer([[PICK, 6]], [SUMMONS, 3], [PILL, 5], [SCROLL, 15]),
    3: layer([
      [PICK, 6],
      [JADE, 100],
    ]),
    4: layer([[PICK, 6]], [SUMMONS, 5], [TALLY, 2], [PLAQUE, 1]),
    6: layer(
      [
        [PICK, 8],
        [JADE, 200],
      ],
      [TALLY, 4],
      [PLAQUE, 2],
    ),
    8: layer([[PICK, 10]], [TALLY, 6], [PLAQUE, 3], [CHEST, 1]),
    10: layer(
      [
        [PICK, 12],
        [JADE, 500],
      ],
      [CHEST, 2],
      [PEACH, 1],
    ),
    12: layer([[JADE, 1000]], [CHEST, 5], [PEACH, 3]),
  },
})
/** In every other run all that is dug up is worth a fifth more. */
export const secretTreasure = table<typeof getSecretTreasure>()({ 1: dig(0), 2: dig(0.2) })
