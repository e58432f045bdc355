import type * as client from '#features/events/themed-activity/themed-activity.tables'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { COUNT } from '../task'
import { BREAKSTONE, CHEST, COIN, HERO_EXP, JADE, ORE, PEACH, PILL, PLAQUE, SCROLL, SILK, SUMMONS, TALLY, things } from '../things'

type Things = [id: number, num: number][]
/** What opens the boxes of one feast, and buys the lucky bags of the other. */
const DUMPLING = 1171
const FORTUNE = 1172
extend(itemNew, {
  [DUMPLING]: item('香粽', 'zongzi', 5, '端午佳节的香粽，可在龙舟寻宝中开启宝箱。'),
  [FORTUNE]: item('福字', 'fortune', 5, '新春佳节的福字，可用来打开福袋。'),
})
/** How long a feast lasts. */
export const DAYS = 7
const HELP = 3_160_000
addEvent(PC.SUBJECT_ACT, {
  id: 3160,
  name: '佳节盛会',
  playerLv: 10,
  icon: [TOP, 4, 1, ['佳节', 'fortune-feast']],
  gives: ['subjectActivityFDLib', 'subjectActivityBoxLib', 'subjectActivityAssistC', 'subjectActivityTask', 'subjectActivityGift'],
  help: {
    [HELP]: '佳节期间，盛会各处皆有奖励可领。<br/>通过任务、推关与登录积攒节日信物，再用它换取大奖。',
    [HELP + 1]: '每种福袋各有八种奖品，消耗福字即可打开。<br/>每种福袋在标明的次数之内，必得一次大奖。',
    [HELP + 2]: '先选定一件自选大奖，它就藏在其中一个宝箱里。<br/>每个宝箱只能开启一次，奖品各不相同；大奖开出之前可随时更换。',
    [HELP + 3]: '以麾下武将逐关挑战，每关首次获胜即得奖励。<br/>通关一章的全部关卡后，可领取该章的通关奖励。',
    [HELP + 4]: '日常任务每天0点重置，活跃任务在活动期间累计进度。<br/>奖励须在活动结束前领取。',
    [HELP + 5]: '每日限购的礼包于次日0点重新上架，总限购的礼包在活动期间只能购买相应次数。',
    [HELP + 6]: '活动每进行一天，即可多领取一天的奖励；错过的日子仍可补领。',
  },
  runs: rounds(DAYS, 2 * DAYS, 2),
})

// ---- The two feasts. Rows of their tabs have the same numbers.
const BOATS = 1
const SNOW = 2
export const subjectActivity = table<typeof client.getSubjectActivity>()({
  [BOATS]: { type: 1, subId1: 0, subId2: BOATS, subId3: BOATS, subId4: BOATS, subId5: BOATS, subId6: BOATS },
  [SNOW]: { type: 2, subId1: SNOW, subId2: 0, subId3: SNOW, subId4: SNOW, subId5: SNOW, subId6: SNOW },
})

// ---- Boxes
export const subjectActivityBox = table<typeof client.getSubjectActivityBox>()({
  [BOATS]: { name: '龙舟寻宝', boxId: 1, cost: things([DUMPLING, 2]) },
})
const boxes: Things = [
  ...([
    [JADE, 288],
    [PLAQUE, 3],
    [CHEST, 1],
    [TALLY, 2],
    [BREAKSTONE, 150],
    [PEACH, 2],
    [SUMMONS, 3],
    [SILK, 10],
  ] satisfies Things),
  ...([
    [PLAQUE, 1],
    [JADE, 100],
    [PILL, 8],
    [SCROLL, 20],
    [ORE, 50],
    [BREAKSTONE, 60],
    [SUMMONS, 1],
    [PILL, 4],
  ] satisfies Things),
  ...([
    [COIN, 60_000],
    [HERO_EXP, 20_000],
    [COIN, 30_000],
  ] satisfies Things),
]
/** The great one is the last that anybody should count on. */
export const boxWeight = (type: number) => (type === 2 ? 1 : 3)
export const subjectActivityBoxLib = table<typeof client.getSubjectActivityBoxLib>()({
  1: {
    select: things([201, 1], [203, 1], [402, 1], [501, 1], [5001, 1], [5002, 1]).map((one, i) => ({ ...one, select: i + 1 })),
    subId: { 1: { type: 2, reward: [] }, ...Object.fromEntries(boxes.map((one, i) => [i + 2, { type: 1 as const, reward: things(one) }])) },
  },
})

// ---- Lucky bags, the better the dearer
const bag = (name: string, price: number, num: number, lib: number) => ({ name, cost: things([FORTUNE, price]), num, lib })
export const subjectActivityFD = table<typeof client.getSubjectActivityFD>()({
  [SNOW]: {
    name: '新春福袋',
    type: { 1: bag('吉祥福袋', 1, 20, 1), 2: bag('如意福袋', 3, 15, 2), 3: bag('富贵福袋', 6, 12, 3), 4: bag('鸿运福袋', 12, 10, 4) },
  },
})
/** By place in a bag's table: the first prize is rare. */
export const bagWeights = [2, 5, 8, 10, 15, 18, 20, 22]
const prizes = (...all: Things) => ({
  subId: numbered(all.map((one, i) => ({ label: i ? `${'一二三四五六七'[i - 1]}等奖` : '大奖', reward: things(one) }))),
})
export const subjectActivityFDLib = table<typeof client.getSubjectActivityFDLib>()({
  1: prizes([JADE, 388], [PLAQUE, 1], [JADE, 60], [SUMMONS, 1], [PILL, 3], [SCROLL, 6], [ORE, 15], [COIN, 15_000]),
  2: prizes([PLAQUE, 6], [JADE, 288], [TALLY, 1], [SUMMONS, 2], [BREAKSTONE, 60], [PILL, 8], [SCROLL, 20], [COIN, 50_000]),
  3: prizes([5001, 1], [PLAQUE, 4], [JADE, 388], [TALLY, 2], [SUMMONS, 4], [BREAKSTONE, 120], [PILL, 15], [SILK, 8]),
  4: prizes([203, 1], [CHEST, 2], [PLAQUE, 5], [JADE, 588], [TALLY, 4], [PEACH, 4], [BREAKSTONE, 200], [SILK, 16]),
})

// ---- A road of fights: three to a chapter, each harder than the last
const CHAPTERS = ['桃园结义', '虎牢关前', '官渡之战', '赤壁鏖兵', '定军山下', '雪夜访贤', '踏雪寻梅', '冰河铁马', '雪拥蓝关', '瑞雪兆丰']
const LEADERS = [401, 403, 102, 105, 103, 404, 303, 204, 302, 501]
const LONG = 5
const TIERS = 3
const FIRST_FIGHT = 3_160_000
const roadOf = (feast: number) => Array.from({ length: LONG }, (_, i) => LONG * (feast - 1) + i + 1)
/** What a feast pays with. */
const tokenOf = (chapter: number) => (chapter > LONG ? FORTUNE : DUMPLING)
const fightAt = (chapter: number, tier: number) => {
  const step = TIERS * ((chapter - 1) % LONG) + tier
  const battleId = FIRST_FIGHT + 10 * chapter + tier
  return {
    battleId,
    power: hold(battleId, 6 + 5 * step, LEADERS[(chapter + tier) % LEADERS.length]!),
    award: things([tokenOf(chapter), 1], [COIN, 8000 + 2000 * step], [SCROLL, 2 + step], [BREAKSTONE, 10 + 4 * step]),
  }
}
export const subjectActivityAssist = table<typeof client.getSubjectActivityAssist>()({
  [BOATS]: { name: '助战推关', chapter: roadOf(BOATS) },
  [SNOW]: { name: '踏雪推关', chapter: roadOf(SNOW) },
})
export const subjectActivityAssistC = table<typeof client.getSubjectActivityAssistC>()(
  Object.fromEntries(
    CHAPTERS.map((name, i) => {
      const [chapter, place] = [i + 1, 1 + (i % LONG)]
      return [
        chapter,
        {
          name,
          icon: chapter,
          chapterAward: things([tokenOf(chapter), 1 + place], [JADE, 40 * place], [PLAQUE, Math.ceil(place / 2)]),
          tier: numbered(Array.from({ length: TIERS }, (_, tier) => fightAt(chapter, tier + 1))),
        },
      ]
    }),
  ),
)

// ---- Tasks
const WHOLE = 1
const DAILY = 2
const tasks = (token: number) => {
  const task = (group: number, taskType: number, need: number, ...award: Things) => ({ group, taskType, need, award: things(...award) })
  return {
    1: task(DAILY, COUNT.login, 1, [token, 1], [COIN, 10_000]),
    2: task(DAILY, COUNT.quickBattles, 2, [token, 1], [SCROLL, 5]),
    3: task(DAILY, COUNT.recruits, 3, [token, 1], [PILL, 2]),
    4: task(DAILY, COUNT.spent, 200, [token, 2]),
    11: task(WHOLE, COUNT.login, 5, [token, 3], [SUMMONS, 2]),
    12: task(WHOLE, COUNT.stages, 15, [token, 2], [BREAKSTONE, 60]),
    13: task(WHOLE, COUNT.quickBattles, 10, [token, 2], [SCROLL, 20]),
    14: task(WHOLE, COUNT.recruits, 30, [token, 3], [PLAQUE, 1]),
    15: task(WHOLE, COUNT.chests, 30, [token, 2], [PILL, 10]),
    16: task(WHOLE, COUNT.spent, 3000, [token, 5], [PLAQUE, 2]),
  }
}
export const subjectActivityTask = table<typeof client.getSubjectActivityTask>()({
  [BOATS]: { name: '端午任务', subId: tasks(DUMPLING) },
  [SNOW]: { name: '新春任务', subId: tasks(FORTUNE) },
})

// ---- Packs. What is paid with money is found by its charge row, so each feast has its own.
const PACKS = 31_600
const YUAN = [6, 30, 98, 198]
const NAMES = ['端午礼包', '新春礼包']
extend(
  charge,
  Object.fromEntries(
    NAMES.flatMap((name, feast) => YUAN.map((yuan, i) => [PACKS + 10 * feast + i, pack(`${name}·${yuan}元`, 100 * yuan)])),
  ),
)
const ANY = 0
const IN_ALL = 1
const A_DAY = 2
const packs = (token: number, first: number) => {
  const sold = (type: 0 | 1 | 2, times: number, currency: Things, chargeId: number, ...reward: Things) => ({
    type,
    times,
    chargeId,
    currency: things(...currency),
    reward: things(...reward),
  })
  return {
    1: sold(A_DAY, 1, [], 0, [token, 1], [COIN, 10_000]),
    2: sold(A_DAY, 3, [[JADE, 60]], 0, [token, 1], [SCROLL, 5]),
    3: sold(IN_ALL, 2, [[JADE, 880]], 0, [token, 10], [PLAQUE, 3]),
    4: sold(A_DAY, 2, [], first, [token, 3], [JADE, 60], [SUMMONS, 1]),
    5: sold(IN_ALL, 3, [], first + 1, [token, 10], [JADE, 300], [PLAQUE, 2]),
    6: sold(IN_ALL, 3, [], first + 2, [token, 28], [JADE, 980], [PLAQUE, 6], [TALLY, 3]),
    7: sold(IN_ALL, 2, [], first + 3, [token, 50], [JADE, 1980], [PLAQUE, 14], [CHEST, 2]),
    8: sold(ANY, 0, [[JADE, 100]], 0, [token, 1]),
  }
}
export const subjectActivityGift = table<typeof client.getSubjectActivityGift>()({
  [BOATS]: { name: '端午礼包', subId: packs(DUMPLING, PACKS) },
  [SNOW]: { name: '新春礼包', subId: packs(FORTUNE, PACKS + 10) },
})

// ---- Seven days
const week = (...all: Things) => numbered(all.map((one) => ({ award: things(one) })))
export const subjectActivityLogin = table<typeof client.getSubjectActivityLogin>()({
  [BOATS]: {
    name: '登录有礼',
    days: week([DUMPLING, 3], [COIN, 80_000], [SUMMONS, 3], [DUMPLING, 5], [JADE, 188], [TALLY, 3], [PLAQUE, 10]),
  },
  [SNOW]: { name: '登录有礼', days: week([FORTUNE, 3], [SCROLL, 30], [SUMMONS, 3], [FORTUNE, 5], [JADE, 188], [PEACH, 4], [PLAQUE, 10]) },
})
