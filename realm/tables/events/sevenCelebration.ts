/*
 * Sets up a week of celebration with six pages: login gifts, tasks, a shop, stages, a boss and
 * wishes. Two feasts take turns, and nearly all the tables are built by running over that one
 * list, so a row's number means the same feast everywhere. Lamps tie the pages together: most of
 * them hand lamps out, and the shop takes them in. The battles for stages and boss go into the
 * shared battle table under computed ids, which the tables of the pages compute again in the same
 * way.
 */
import type * as Tables from '#features/events/celebration/celebration.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { attributesOf, powerOfAttributes } from '../../fights/strength'
import { battle, holders } from '../battle/battle'
import { monsterOf } from '../battle/monsterNew'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { GOALS, type Goal } from '../goals'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { COUNT } from '../task'
import { CHEST, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC, things } from '../things'

const LAMP = 1090
/**
 * The order counts twice: it is the order of pages in sevenCelebration, and it pairs names with
 * `functions` below.
 */
const PAGES = ['签到豪礼', '庆典任务', '兑换商店', '闯关夺宝', '年兽来袭', '许愿神树']
// The 2 in rounds matches the number of feasts, so runs take them in turn.
addEvent(PC.SEVEN_DAYS_CELE, {
  name: '七日庆典',
  id: 900,
  playerLv: 3,
  icon: [TOP, 2, 1, ['庆典', 'lantern-feast']],
  runs: rounds(7, 14, 2),
  gives: ['sevenCelebrationLogin', 'sevenCelebrationTask', 'sevenCelebrationExchange', 'sevenCelebrationChapter'],
  help: {
    905001: '庆典为主公请来各路名将，以他们布阵，连闯六关。<br/>每关首次通关有奖，六关皆通，可领取山顶宝箱。',
    906001: '挑战次数不限，以单次最高伤害排名。<br/>加成武将上阵，伤害更高。<br/>庆典结束后，排名奖励通过邮件发放。',
  },
})
const { SEVEN_DAYS_CELE1, SEVEN_DAYS_CELE2, SEVEN_DAYS_CELE3, SEVEN_DAYS_CELE4, SEVEN_DAYS_CELE5, SEVEN_DAYS_CELE6 } = PC
/**
 * Not in numerical order, since it follows PAGES: the fourth page belongs to SEVEN_DAYS_CELE5, the
 * fifth to SEVEN_DAYS_CELE6 and the last to SEVEN_DAYS_CELE4. Sorting this list would give three
 * pages the wrong names.
 */
const functions = [SEVEN_DAYS_CELE1, SEVEN_DAYS_CELE2, SEVEN_DAYS_CELE3, SEVEN_DAYS_CELE5, SEVEN_DAYS_CELE6, SEVEN_DAYS_CELE4]
extend(functionOpen, Object.fromEntries(functions.map((func, i) => [func, { name: PAGES[i]! }])))
extend(itemNew, { [LAMP]: item('庆典花灯', 'lantern', 5, '七日庆典中所得的花灯，可在兑换商店换取珍宝。') })

type Things = readonly [id: number, num: number][]
/** The celebrations, which take turns. `powers`: of the armies on its stages; the guests of one can beat more than those of the other. */
const feasts = [
  {
    hero: 203,
    guests: [201, 202, 104, 105, 303, 404, 302],
    powers: [44, 50, 57, 57, 60, 62],
    boss: 404,
    name: '张角与年兽',
    favoured: [203, 205, 206],
  },
  {
    hero: 301,
    guests: [103, 102, 204, 205, 304, 402, 403],
    powers: [44, 50, 51, 57, 59, 62],
    boss: 501,
    name: '左慈与年兽',
    favoured: [301, 302, 304],
  },
]
/**
 * Every page of a feast carries the feast's number as roundId, counted from 1, and that is the row
 * to look up in the tables below.
 */
export const sevenCelebration = table<typeof Tables.getSevenCelebration>()(
  numbered(feasts.map(({ hero }, i) => ({ page: numbered(PAGES.map((name) => ({ name, roundId: i + 1 }))), showRoleId: hero }))),
)
/**
 * Makes one row for each feast, in the order of the list. `nth` counts from 0 while the rows count
 * from 1, hence the nth + 1 wherever a row points to another table.
 */
const each = <R>(row: (of: (typeof feasts)[number], nth: number) => R) => numbered(feasts.map(row))

/**
 * Seven entries for the seven days of a run; the feast's own hero comes on the last.
 */
export const sevenCelebrationLogin = table<typeof Tables.getSevenCelebrationLogin>()(
  each(({ hero }) => ({
    days: numbered(
      [
        [SUMMONS, 5],
        [JADE, 200],
        [TALLY, 5],
        [PLAQUE, 2],
        [CHEST, 1],
        [LAMP, 60],
        [hero, 1],
      ].map(([id = 0, num = 0]) => ({
        showAward: [{ id, num }],
      })),
    ),
  })),
)

const WHOLE = 1
const DAILY = 2
/**
 * `condition` is the number of the next task in a chain: 1 leads to 2 and 2 to 3, all counting
 * recruits. The last of a chain leaves it out.
 */
const task = (type: number, goal: Goal, num: number, award: Things, condition?: number) => {
  // Without a condition the spread adds nothing, so the key is absent rather than undefined.
  return { type, goal, taskType: GOALS[goal].kind, need: num, award: things(...award), ...(condition && { condition }) }
}
/**
 * Numbers up to 8 run for the whole event, those from 21 on for a day. The first eight bring 180
 * lamps together, just what the hero costs in the shop. Task 21 replaces its taskType after the
 * spread, so that it counts today's login and not the days, as task 8 does.
 */
const tasks: Record<number, ReturnType<typeof task>> = {
  1: task(
    WHOLE,
    'recruits',
    10,
    [
      [LAMP, 10],
      [SUMMONS, 2],
    ],
    2,
  ),
  2: task(
    WHOLE,
    'recruits',
    40,
    [
      [LAMP, 20],
      [SUMMONS, 5],
    ],
    3,
  ),
  3: task(WHOLE, 'recruits', 100, [
    [LAMP, 40],
    [PLAQUE, 2],
  ]),
  4: task(
    WHOLE,
    'spent',
    500,
    [
      [LAMP, 10],
      [JADE, 50],
    ],
    5,
  ),
  5: task(WHOLE, 'spent', 3000, [
    [LAMP, 40],
    [JADE, 300],
  ]),
  6: task(
    WHOLE,
    'quickBattles',
    5,
    [
      [LAMP, 10],
      [TONIC, 3],
    ],
    7,
  ),
  7: task(WHOLE, 'quickBattles', 15, [
    [LAMP, 20],
    [TONIC, 6],
  ]),
  8: task(WHOLE, 'login', 7, [
    [LAMP, 30],
    [CHEST, 1],
  ]),
  21: { ...task(DAILY, 'login', 1, [[LAMP, 5]]), taskType: COUNT.today },
  22: task(DAILY, 'recruits', 3, [
    [LAMP, 5],
    [COIN, 10_000],
  ]),
  23: task(DAILY, 'quickBattles', 1, [
    [LAMP, 5],
    [COIN, 10_000],
  ]),
  24: task(DAILY, 'spent', 100, [[LAMP, 10]]),
}
/**
 * Both feasts hand over the very same tasks object, so a change to it concerns both.
 */
export const sevenCelebrationTask = table<typeof Tables.getSevenCelebrationTask, 'goal'>()(each(() => ({ id: tasks })))

const good = (id: number, num: number, price: number, only: number) => ({
  price: things([LAMP, price]),
  award: things([id, num]),
  only,
})
/**
 * The feasts differ here in the first good alone, which is the hero of each.
 */
export const sevenCelebrationExchange = table<typeof Tables.getSevenCelebrationExchange>()(
  each(({ hero }) => ({
    id: numbered([
      good(hero, 1, 180, 2),
      good(1003, 1, 60, 3),
      good(1011, 1, 40, 5),
      good(1015, 2, 20, 10),
      good(1010, 1, 10, 20),
      good(1013, 2, 10, 20),
      good(1006, 2, 5, 30),
      good(COIN, 10_000, 2, 99),
    ]),
  })),
)

// Six stages, each stronger than the one before, and heroes who are lent to everybody alike.
const LEVEL = 60
/**
 * Stars of the lent guests; the feast's own hero gets two more.
 */
const STARS = 6
/**
 * The first feast has 905101 to 905106, the second 905201 to 905206. Filling and lookup both go
 * through here, so they cannot drift apart.
 */
const battleOf = (nth: number, stage: number) => 905_000 + 100 * (nth + 1) + stage
/**
 * Shared by both feasts. There must be as many as there are powers in a feast: the stages are made
 * from this list and their battles from that one, so a seventh prize would point to a battle that
 * is not added here.
 */
const prizes: Things[] = [
  [
    [LAMP, 10],
    [COIN, 20_000],
  ],
  [
    [LAMP, 15],
    [SUMMONS, 3],
  ],
  [
    [LAMP, 20],
    [JADE, 100],
  ],
  [
    [LAMP, 25],
    [TALLY, 3],
  ],
  [
    [LAMP, 30],
    [PLAQUE, 1],
  ],
  [
    [LAMP, 50],
    [CHEST, 1],
  ],
]
// Only the last stage gets the boss; for the others holders receives undefined. The text with
// feast and stage is different for each battle.
for (const [nth, { boss, powers }] of feasts.entries())
  extend(
    battle,
    Object.fromEntries(
      powers.map((power, i) => [
        battleOf(nth, i + 1),
        { para: 1, wave: { 1: { monShow: holders(`celebration${nth}/${i}`, power, i === powers.length - 1 ? boss : undefined) } } },
      ]),
    ),
  )
/**
 * Both numbers are those of the feast, under which its stages and its lent heroes stand in the two
 * tables that follow.
 */
export const sevenCelebrationChallenge = table<typeof Tables.getSevenCelebrationChallenge>()(
  each((_, nth) => ({
    difficulty: nth + 1,
    fighterRound: nth + 1,
    reward: things([LAMP, 100], [PLAQUE, 3], [JADE, 500]),
  })),
)
export const sevenCelebrationChapter = table<typeof Tables.getSevenCelebrationChapter>()(
  each((_, nth) => ({ tier: numbered(prizes.map((prize, i) => ({ firstRewards: things(...prize), battle: battleOf(nth, i + 1) }))) })),
)
/**
 * Hero and guests make eight fighters, keyed by hero id, so a guest who was also the hero would
 * appear once.
 */
export const sevenCelebrationFighter = table<typeof Tables.getSevenCelebrationFighter>()(
  each(({ hero, guests }) => ({
    fighterId: Object.fromEntries(
      [hero, ...guests].map((tid) => {
        const star = tid === hero ? STARS + 2 : STARS
        // Worked out from the same level and star that the row shows, so the power follows when
        // either constant changes.
        const fightValue = powerOfAttributes(attributesOf({ tid, level: LEVEL, star }))
        return [tid, { fighterLv: LEVEL, fighterStar: star, fightValue }]
      }),
    ),
  })),
)

/**
 * Level of the boss in his own battle, above the 60 of the lent heroes.
 */
const HIGH = 90
const CELL = 2
const bossBattle = (nth: number) => 906_001 + nth
// A single wave with the boss alone. The ids are 906001 and 906002, well clear of the stages.
extend(
  battle,
  Object.fromEntries(
    feasts.map(({ boss }, nth) => [bossBattle(nth), { para: 1, wave: { 1: { monShow: [`[${CELL},${monsterOf(boss, HIGH)}]`] } } }]),
  ),
)
/**
 * `rank` is 1 for both feasts, as they share one list of rewards, while `add` leads to the feast's
 * own favoured heroes.
 */
export const sevenCelebrationBoss = table<typeof Tables.getSevenCelebrationBoss>()(
  each(({ name }, nth) => ({ name, rid: 'nian', rank: 1, add: nth + 1, monsterId: bossBattle(nth) })),
)
/**
 * Lamps are a tenth of the jade, so 1500 jade brings 150 lamps; jade should stay a multiple of 10
 * to keep them whole.
 */
const place = (first: number, last: number, jade: number) => ({
  rank: [first, last] as [number, number],
  rankingReward: things([JADE, jade], [LAMP, jade / 10]),
})
/**
 * The bands join up to place 30, and there is no row for later places.
 */
export const sevenCelebrationBossRank = table<typeof Tables.getSevenCelebrationBossRank>()({
  1: { id: numbered([place(1, 1, 2000), place(2, 2, 1500), place(3, 3, 1000), place(4, 10, 500), place(11, 30, 200)]) },
})
/**
 * The favoured heroes differ by feast, the attributes they add do not.
 */
export const sevenCelebrationBossAdd = table<typeof Tables.getSevenCelebrationBossAdd>()(
  each(({ favoured }) => ({
    id: numbered(favoured.map((fighterId) => ({ fighterId }))),
    addAttr: [
      { id: AttributeType.ATTACK, num: 500 },
      { id: AttributeType.LIFE, num: 5000 },
    ],
  })),
)

/**
 * Six wishes with three things in each, and the hero stands in the first alone. The cast is needed
 * because the nested lists would otherwise be taken for number[][][] and not for pairs.
 */
export const sevenCelebrationWish = table<typeof Tables.getSevenCelebrationWish>()(
  each(({ hero }) => ({
    id: numbered(
      (
        [
          [
            [hero, 1],
            [CHEST, 2],
            [PLAQUE, 3],
          ],
          [
            [PLAQUE, 1],
            [TALLY, 5],
            [JADE, 300],
          ],
          [
            [SUMMONS, 5],
            [PILL, 10],
            [TONIC, 5],
          ],
          [
            [LAMP, 30],
            [SCROLL, 20],
            [TALLY, 3],
          ],
          [
            [JADE, 100],
            [SUMMONS, 3],
            [LAMP, 20],
          ],
          [
            [COIN, 50_000],
            [SCROLL, 10],
            [TONIC, 3],
          ],
        ] as Things[]
      ).map((select) => ({ select: things(...select) })),
    ),
  })),
)
