/*
 * Registers a betting tournament when the module loads: its opening level, menu entry, prompt,
 * quiz coin, rules text and coin shop go into tables that other modules own. The exported table
 * then describes two contests, each with phase lengths, odds limits and prizes by final place. The
 * quiz coin ties the parts together, since the prizes pay it out and the shop takes it. The small
 * row builders are constants, so they have to stand above the table that calls them.
 */
import { PHASE, QUIZ_COIN } from '#features/pvp/tournament/rules'
import type { getArenaHegemony } from '#features/pvp/tournament/tournament.tables'
import { PC } from '#state/function-ids'
import { PROMPT } from '#windows/prompt-kinds'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { addPrompt } from '../promptTop'
import { extend, table } from '../rows'
import { addShop, sale, WEEKLY } from '../shopNew'
import { system } from '../system'
import { HAY, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 22
const RULES = 1702
extend(functionOpen, { [PC.HEGEMONY_ID]: { name: '巅峰争霸', playerLv: LEVEL } })
extend(system, {
  [PC.HEGEMONY_ID]: { name: '巅峰争霸', functionId: PC.HEGEMONY_ID, linkID: PC.HEGEMONY_ID, gives: ['arenaHegemony'] },
})
addPrompt(PROMPT.bets, PC.HEGEMONY_ID, ['goblet', '巅峰争霸', '新一回合开始竞猜，请主公押注！'])
extend(itemNew, { [QUIZ_COIN]: item('竞猜币', 'goldenDice', 5, '巅峰争霸中竞猜胜负所用，也可在争霸商店换取珍品。') })
extend(tipsShow, {
  [RULES]: {
    text: [
      '无双演武的前128名主公自动参加，隔周由最强的32人决出跨服之巅。',
      '每回合分为准备、竞猜、战斗三个阶段，战斗按各人的争霸防守阵容自动进行。',
      '选拔赛每胜一场得10分，前32名分为四组，败者淘汰，直至决赛。',
      '竞猜阶段可为一场对决押上竞猜币，押中者按赔率分得全部赌注。',
      '为强者点赞可得竞猜币；争霸落幕后，按最终名次由邮件发放奖励。',
    ].join('<br/>'),
  },
})

const HOUR = 3600
/**
 * Both ends of the range count, so section(5, 8, ...) pays places 5, 6, 7 and 8 alike. Within a
 * contest the ranges must join without gaps or overlaps, as 1 to 128 and 1 to 32 do now.
 */
const section = (min: number, max: number, ...all: [id: number, num: number][]) => ({
  ranking: [{ min, max }],
  breakReward: all.map(([id, num]) => ({ id, num })),
})
/**
 * Takes hours and stores seconds under the phase keys. times(2, 8, 2) becomes 7200, 28800 and
 * 7200, a round of 12 hours; with 7 selection rounds and the 5 that halve 32 players to one, that
 * makes 12 rounds or six days. Changing a phase therefore moves the end of the contest.
 */
const times = (prepare: number, bet: number, battle: number) => ({
  [PHASE.prepare]: prepare * HOUR,
  [PHASE.bet]: bet * HOUR,
  [PHASE.battle]: battle * HOUR,
})
/**
 * Both contests point to this one array, so a change here reaches both.
 */
const ODDS = [{ min: 10, max: 100 }]
/** Both begin on Tuesdays; the first takes six days, the second five. */
export const arenaHegemony = table<typeof getArenaHegemony>()({
  1: {
    realm: 1,
    selection: 7,
    times: times(2, 8, 2),
    oddsLimit: ODDS,
    rank: {
      1: section(1, 1, [QUIZ_COIN, 2000], [JADE, 1500], [PEACH, 6], [PLAQUE, 10]),
      2: section(2, 2, [QUIZ_COIN, 1500], [JADE, 1200], [PEACH, 4], [PLAQUE, 8]),
      3: section(3, 3, [QUIZ_COIN, 1200], [JADE, 1000], [PEACH, 3], [PLAQUE, 6]),
      4: section(4, 4, [QUIZ_COIN, 1000], [JADE, 900], [PEACH, 3], [PLAQUE, 6]),
      5: section(5, 8, [QUIZ_COIN, 800], [JADE, 700], [PEACH, 2], [PLAQUE, 4]),
      6: section(9, 16, [QUIZ_COIN, 600], [JADE, 500], [PEACH, 1], [PLAQUE, 3]),
      7: section(17, 32, [QUIZ_COIN, 400], [JADE, 400], [PLAQUE, 2]),
      8: section(33, 64, [QUIZ_COIN, 250], [JADE, 250], [SUMMONS, 5]),
      9: section(65, 128, [QUIZ_COIN, 150], [JADE, 150], [SUMMONS, 3]),
    },
  },
  2: {
    realm: 2,
    selection: 0,
    times: times(4, 16, 4),
    oddsLimit: ODDS,
    rank: {
      1: section(1, 1, [QUIZ_COIN, 3000], [JADE, 2000], [PEACH, 8], [PLAQUE, 15]),
      2: section(2, 2, [QUIZ_COIN, 2400], [JADE, 1600], [PEACH, 6], [PLAQUE, 12]),
      3: section(3, 4, [QUIZ_COIN, 1800], [JADE, 1300], [PEACH, 5], [PLAQUE, 10]),
      4: section(5, 8, [QUIZ_COIN, 1300], [JADE, 1000], [PEACH, 4], [PLAQUE, 8]),
      5: section(9, 16, [QUIZ_COIN, 1000], [JADE, 800], [PEACH, 3], [PLAQUE, 6]),
      6: section(17, 32, [QUIZ_COIN, 700], [JADE, 600], [PEACH, 2], [PLAQUE, 4]),
    },
  },
})

// The shop opens at the same level as the contest and is paid in the coin its prizes hand out, so
// prices and prize sums have to be balanced together.
addShop(3127, {
  name: '争霸商店',
  group: 3,
  playerLv: LEVEL,
  coin: QUIZ_COIN,
  desc: '慧眼识英雄者，自有重赏。竞猜所得，可在此换取珍品。',
  goods: [
    sale(SUMMONS, 1, 60, { only: 3 }),
    sale(PLAQUE, 1, 300, { only: 3, ...WEEKLY }),
    sale(PEACH, 1, 800, { only: 2, ...WEEKLY }),
    sale(1015, 1, 400, { only: 2, ...WEEKLY }),
    sale(PILL, 10, 90, { only: 5 }),
    sale(SCROLL, 20, 50, { only: 5 }),
    sale(1006, 20, 50, { only: 5 }),
    sale(1021, 50, 40, { only: 5 }),
    sale(HAY, 1000, 50, { only: 3 }),
  ],
})
