/*
 * Sets up a trial in which players fight a hero for damage rewards and open petals of a board with
 * seeds. Loading it first adds rows to the shared item, event, battle and charge tables, then
 * builds the tables it exports. Control runs by ids: a run's mainId leads to a row of
 * fighterActivity, that row names a hero, and the hero's id leads to his battle, his costs and his
 * board. The small ids in his trial row lead on to the damage rewards, tasks, packs and ranking,
 * so those keys must change together.
 */
import type * as client from '#features/events/new-hero/new-hero.tables'
import { PC } from '#state/function-ids'
import { battle } from '../battle/battle'
import { monsterOf } from '../battle/monsterNew'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { fighter } from '../fighter'
import { MORE } from '../functionIcon'
import type { Goal } from '../goals'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { BREAKSTONE, CHEST, COIN, JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

type Things = [id: number, num: number][]
/** Opens a petal of the lotus. */
export const SEED = 1111
extend(itemNew, { [SEED]: item('金莲子', 'lotus', 6, '武将试炼中用于开启莲台馈赠，花开见英雄。') })

/** Its rounds in the table of heroes' events, which other events share. */
const FIRST = 10
/**
 * Length of a run; twice this is the spacing between runs, and the first one starts on the day
 * after this many.
 */
const DAYS = 7
// The 3 must equal the length of NEW: mainId 1 to 3 becomes 11 to 13, the very keys that
// fighterActivity gets below. Without the shift by FIRST, runs would land on the numbers of other
// events.
addEvent(PC.NEWFIGHTER_ACT, {
  id: 1120,
  name: '新将降临',
  playerLv: 10,
  icon: [MORE, 2, 1, ['新将', 'lotus-feast']],
  gives: ['newFighterActivityPresent', 'newFighterActivityTask'],
  sells: [SEED],
  earns: [SEED],
  help: {
    1120001:
      '与活动武将切磋，次数不限，以单次最高伤害计算伤害等级。<br/>每天21点，伤害等级奖励通过邮件发放；活动结束后发放排名奖励。<br/>首次开启莲台馈赠免费，其后消耗金莲子，花心即是武将本人。',
  },
  runs: rounds(DAYS, 2 * DAYS, 3, 1 + DAYS).map((run) => ({ ...run, mainId: FIRST + run.mainId })),
})

/** Whom players fight, in the rounds of new heroes and in those of heroes' own events. */
const NEW = [501, 302, 301]
/**
 * These heroes get battles, trials and boards like the rest, but no column in fighterActivity
 * here.
 */
export const FEATURED = [201, 203, 402]
const LEVEL = 30
/**
 * A hero belongs in one list only: a tid in both would still give a single row, and its giftId
 * would be 1.
 */
const HEROES = [...NEW, ...FEATURED]
/**
 * Hero 501 fights in battle 1120501; the offset keeps these keys apart from plain hero ids.
 */
const battleOf = (tid: number) => 1_120_000 + tid
// One wave with a single monster, the hero at LEVEL. Each entry of monShow is text holding a pair,
// the cell first and then the monster's id.
extend(
  battle,
  Object.fromEntries(HEROES.map((tid) => [battleOf(tid), { para: 1, wave: { 1: { monShow: [`[2,${monsterOf(tid, LEVEL)}]`] } } }])),
)
/**
 * Ten such prices make up presentCost, one for each petal: the first is free, and the whole board
 * costs 27 seeds.
 */
const price = (num: number) => ({ id: SEED, num })
/** By hero: his trial. */
export const newFighterActivity = table<typeof client.getNewFighterActivity, 'battle'>()(
  Object.fromEntries(
    HEROES.map((tid) => [
      tid,
      {
        presentCost: [0, 1, 1, 2, 2, 3, 3, 4, 5, 6].map(price),
        presentId: tid,
        dailyRewardId: 1,
        taskId: 1,
        giftId: NEW.includes(tid) ? 1 : 2,
        rankId: 1,
        battle: battleOf(tid),
      },
    ]),
  ),
)
/** What lies on the board, and how easily each comes; in its heart lies the hero. */
const petals: Things = [
  [SUMMONS, 2],
  [COIN, 50_000],
  [PILL, 8],
  [SCROLL, 20],
  [JADE, 188],
  [ORE, 60],
  [BREAKSTONE, 150],
  [PLAQUE, 3],
  [TALLY, 3],
]
/**
 * Matched by position with petals, the hero last, so a petal added or moved needs its weight moved
 * too. The weights add up to 64: with the full board closed, the hero has 1 chance in 64.
 */
export const petalWeights = [10, 10, 8, 8, 6, 8, 6, 4, 3, 1]
export const newFighterActivityPresent = table<typeof client.getNewFighterActivityPresent>()(
  Object.fromEntries(
    HEROES.map((tid) => [
      tid,
      {
        pic: '莲台馈赠',
        subId: numbered([...petals, [tid, 1] as const].map((one) => ({ reward: things([one[0], one[1]]) }))),
      },
    ]),
  ),
)
const level = (harmLv: number, ...reward: Things) => ({ harmLv, reward: things(...reward) })
/**
 * Keys are the damage from which a level holds: 70000 lies between 60000 and 150000 and so makes
 * level 3. Below 5000 there is no level. Seeds come from level 4 on.
 */
export const newFighterActivityReward = table<typeof client.getNewFighterActivityReward>()({
  1: {
    harm: {
      5000: level(1, [COIN, 20_000], [SCROLL, 3]),
      20000: level(2, [COIN, 30_000], [SCROLL, 5]),
      60000: level(3, [COIN, 40_000], [PILL, 3]),
      150000: level(4, [SEED, 1], [PILL, 4]),
      300000: level(5, [SEED, 1], [SUMMONS, 1], [PILL, 5]),
      500000: level(6, [SEED, 2], [SUMMONS, 1], [BREAKSTONE, 40]),
      800000: level(7, [SEED, 2], [SUMMONS, 2], [BREAKSTONE, 60]),
      1200000: level(8, [SEED, 3], [SUMMONS, 2], [BREAKSTONE, 100]),
      1800000: level(9, [SEED, 3], [PLAQUE, 1], [BREAKSTONE, 150]),
      2500000: level(10, [SEED, 4], [PLAQUE, 2], [BREAKSTONE, 200]),
    },
  },
})
/**
 * Both ends count, so a single place is written twice. The cast keeps the pair a tuple, which
 * would otherwise widen to number[].
 */
const place = (first: number, last: number, ...rankingReward: Things) => ({
  rank: [first, last] as [number, number],
  rankingReward: things(...rankingReward),
})
/**
 * The bands meet without gap or overlap up to place 100; later places have no row.
 */
export const newFighterActivityRank = table<typeof client.getNewFighterActivityRank>()({
  1: {
    subId: {
      1: place(1, 1, [PLAQUE, 15], [CHEST, 3], [JADE, 1500]),
      2: place(2, 2, [PLAQUE, 12], [CHEST, 2], [JADE, 1200]),
      3: place(3, 3, [PLAQUE, 10], [CHEST, 2], [JADE, 1000]),
      4: place(4, 10, [PLAQUE, 6], [CHEST, 1], [JADE, 600]),
      5: place(11, 30, [PLAQUE, 4], [JADE, 300]),
      6: place(31, 100, [PLAQUE, 2], [JADE, 150]),
    },
  },
})

/**
 * First of six charge ids in a row: the first three serve the heroes of NEW, the next three those
 * of FEATURED.
 */
const PACKS = 30_700
extend(charge, {
  [PACKS]: pack('新将礼包·壹', 600),
  [PACKS + 1]: pack('新将礼包·贰', 3000),
  [PACKS + 2]: pack('新将礼包·叁', 12_800),
  [PACKS + 3]: pack('试炼礼包·壹', 600),
  [PACKS + 4]: pack('试炼礼包·贰', 3000),
  [PACKS + 5]: pack('试炼礼包·叁', 12_800),
})
/**
 * Three packs whose keys and charge ids climb together: packs(11, 30703) gives key 12 the charge
 * 30704. Their order must follow the prices in charge above, or a pack would be sold at another's
 * price.
 */
const packs = (first: number, chargeId: number) => ({
  subId: {
    [first]: { name: '莲子礼包', chargeId, reward: things([SEED, 2], [JADE, 60], [SUMMONS, 1]) },
    [first + 1]: { name: '莲台礼包', chargeId: chargeId + 1, tag: '热卖', reward: things([SEED, 6], [JADE, 300], [PLAQUE, 2]) },
    [first + 2]: { name: '名将礼包', chargeId: chargeId + 2, reward: things([SEED, 14], [JADE, 1280], [PLAQUE, 8], [CHEST, 1]) },
  },
})
/**
 * Keys 1 and 2 are the giftId of a trial. The second set starts at 11, so no pack number occurs in
 * both.
 */
export const newFighterActivityGift = table<typeof client.getNewFighterActivityGift>()({ 1: packs(1, PACKS), 2: packs(11, PACKS + 3) })

const task = (sce: string, num: number, ...reward: Things) => ({ sce, num, reward: things(...reward) })
/** What each of them counts, anew each day. */
export const trialGoals: Record<number, Goal> = { 1: 'login', 2: 'quickBattles', 3: 'recruits', 4: 'spent' }
/**
 * Keys 1 to 4 must be those of trialGoals, which says what is counted; the text here merely
 * describes it. The {1} in a text stands for num.
 */
export const newFighterActivityTask = table<typeof client.getNewFighterActivityTask>()({
  1: {
    subId: {
      1: task('每日登录{1}次', 1, [SEED, 1]),
      2: task('快速作战{1}次', 2, [SEED, 1], [COIN, 10_000]),
      3: task('招募武将{1}次', 5, [SEED, 1], [SCROLL, 5]),
      4: task('累计消耗{1}玉币', 300, [SEED, 1], [PILL, 3]),
    },
  },
})

/** A column for each page. Whoever has an event of his own adds it with the rest of that event. */
export const fighterActivity = table<typeof client.getFighterActivity>()(
  Object.fromEntries(NEW.map((tid, i) => [FIRST + 1 + i, { activityName: `${fighter[tid]!.name}降临`, fighterBattle: tid }])),
)
