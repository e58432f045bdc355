/*
 * Sets up a ranked arena: its ticket, a paid card for skipping fights, rewards by rank, boxes for
 * reaching a target, and a shop. MEDALS run through all of it: victories, ranks and boxes bring
 * them, and the shop takes them as its coin. The card is linked across three tables by shared
 * constants, from the charge to the gift and the right it grants.
 */
import type { arenaActiveRows, getArena } from '#features/pvp/ranked-arena/ranked-arena.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { privilegeGift, privilegeNew } from '../commerce/privileges'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { addShop, sale, WEEKLY } from '../shopNew'
import { system } from '../system'
import { COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, things } from '../things'

/** Points of the arena, which its shop takes. */
export const MEDALS = 7
export const TICKET = 1095
const SHOP = 3123
const HINT = 30_938
const LEVEL = 21
extend(functionOpen, { [PC.AREA_ID]: { name: '竞技场', playerLv: LEVEL } })
extend(system, {
  [PC.AREA_ID]: { name: '竞技场', functionId: PC.AREA_ID, linkID: PC.AREA_ID, gives: ['arena', 'arenaActive'] },
})
// The item's usual fields are kept and a purchase price is added, 40 JADE, written as text inside
// a list.
extend(itemNew, {
  [TICKET]: { ...item('无双战帖', 'duel', 5, '下帖邀战，可在无双演武中多挑战一次。'), buyPrice_cli: [`[1,${JADE},40]`] },
})
/** The card that lets its holder skip fights in the arena, and that right. */
export const CARD = 8
/**
 * The same number as CARD but a different thing: CARD is the key of the rows below, RIGHT the type
 * of the right inside one, so they shouldn't be merged.
 */
export const RIGHT = 8
const CHARGE = 11_078
extend(charge, { [CHARGE]: pack('无双特权', 3000) })
// The gift is found under CARD, and chargeId ties it to the pack sold just above; the two must
// name the same charge.
extend(privilegeGift, {
  [CARD]: {
    chargeId: CHARGE,
    reward: [
      { id: JADE, num: 300 },
      { id: TICKET, num: 5 },
    ],
    describe: '激活无双特权，无双演武的战斗可直接跳过',
    day: 1,
    sort: 5,
    look: 'duel-red-月卡',
  },
})
extend(privilegeNew, { [CARD]: { function: [{ type: RIGHT, value: 1 }] } })
extend(factors, { [HINT]: { value: '胜负已定，不必久候，点此即可离开' } })

type Things = [id: number, num: number][]
/**
 * Both ends of the range count, so a single place has min equal to max. The daily and the season
 * lists are kept apart in the row.
 */
const section = (min: number, max: number, daily: Things, season: Things) => ({
  ranking: [{ min, max }],
  dailyReward: things(...daily),
  breakReward: things(...season),
})
/** What a victory brings. */
export const SPOILS = things([MEDALS, 30], [COIN, 3000])
/**
 * The ranges join without gap or overlap from 1 to 100, and a rank below that has no section.
 * PEACH is only in the season rewards of the first three, and from rank 21 on SUMMONS takes the
 * place of PLAQUE. When a boundary moves, the neighbouring section must move with it.
 */
export const arena = table<typeof getArena>()({
  1: {
    startTime: [{ weel: 1, num: 0 }],
    endTime: [{ weel: 7, num: 2359 }],
    freeArena: 5,
    consume: [{ id: TICKET, num: 1 }],
    consumePice: [{ id: JADE }],
    flunk: 101,
    rank: {
      1: section(
        1,
        1,
        [
          [MEDALS, 500],
          [JADE, 100],
          [PILL, 20],
        ],
        [
          [MEDALS, 3000],
          [JADE, 1000],
          [PEACH, 5],
          [PLAQUE, 10],
        ],
      ),
      2: section(
        2,
        2,
        [
          [MEDALS, 420],
          [JADE, 80],
          [PILL, 16],
        ],
        [
          [MEDALS, 2400],
          [JADE, 800],
          [PEACH, 3],
          [PLAQUE, 8],
        ],
      ),
      3: section(
        3,
        3,
        [
          [MEDALS, 360],
          [JADE, 70],
          [PILL, 14],
        ],
        [
          [MEDALS, 2000],
          [JADE, 700],
          [PEACH, 2],
          [PLAQUE, 6],
        ],
      ),
      4: section(
        4,
        10,
        [
          [MEDALS, 300],
          [JADE, 60],
          [PILL, 12],
        ],
        [
          [MEDALS, 1600],
          [JADE, 500],
          [PLAQUE, 4],
        ],
      ),
      5: section(
        11,
        20,
        [
          [MEDALS, 240],
          [JADE, 50],
          [PILL, 10],
        ],
        [
          [MEDALS, 1200],
          [JADE, 400],
          [PLAQUE, 2],
        ],
      ),
      6: section(
        21,
        50,
        [
          [MEDALS, 180],
          [JADE, 40],
          [SCROLL, 20],
        ],
        [
          [MEDALS, 800],
          [JADE, 300],
          [SUMMONS, 5],
        ],
      ),
      7: section(
        51,
        100,
        [
          [MEDALS, 120],
          [JADE, 30],
          [SCROLL, 10],
        ],
        [
          [MEDALS, 500],
          [JADE, 200],
          [SUMMONS, 3],
        ],
      ),
    },
  },
})
/**
 * Mind the capital in Reward, unlike the reward fields elsewhere in these tables.
 */
const box = (target: number, ...all: Things) => ({ target, Reward: things(...all) })
/**
 * Targets rise from 5 to 40, and together the boxes give 1150 MEDALS, just short of one PLAQUE in
 * the shop.
 */
export const arenaActive = table<() => ReturnType<typeof arenaActiveRows>[number]>()({
  1: box(5, [MEDALS, 100], [COIN, 20_000]),
  2: box(10, [MEDALS, 150], [SCROLL, 20]),
  3: box(20, [MEDALS, 200], [SUMMONS, 2]),
  4: box(30, [MEDALS, 300], [JADE, 100]),
  5: box(40, [MEDALS, 400], [PLAQUE, 1]),
})

const BEAST_ELIXIR = 4303
const RELIC_SHARD = 131_021
// Prices are in MEDALS, and a victory brings 30, so a PLAQUE at 1200 is worth 40 victories and a
// PEACH at 3000 a hundred, or the season reward of the first place. The four goods that spread
// WEEKLY are the dear ones and RELIC_SHARD.
addShop(SHOP, {
  name: '演武阁',
  group: 3,
  playerLv: LEVEL,
  coin: MEDALS,
  desc: '以武会友，以绩换宝。演武场中赢来的积分，可在此换取军中珍品。',
  goods: [
    sale(SUMMONS, 1, 200, { only: 3 }),
    sale(PLAQUE, 1, 1200, { only: 2, ...WEEKLY }),
    sale(PEACH, 1, 3000, { only: 1, ...WEEKLY }),
    sale(TICKET, 1, 150, { only: 2 }),
    sale(PILL, 10, 300, { only: 5 }),
    sale(SCROLL, 20, 150, { only: 5 }),
    sale(1006, 20, 150, { only: 5 }),
    sale(1021, 50, 100, { only: 5 }),
    sale(1015, 1, 1500, { only: 2, ...WEEKLY }),
    sale(BEAST_ELIXIR, 2, 200, { only: 3 }),
    sale(RELIC_SHARD, 5, 250, { only: 4, ...WEEKLY }),
  ],
})
