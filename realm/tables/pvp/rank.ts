/*
 * Describes the leaderboards and the goals that pay everybody once somebody reaches them. Boards
 * are grouped by kind, and a board's `reward` number names its row in the table of goals. Boards
 * for heroes, camps and towers are derived from the hero and tower tables, so new entries there
 * can bring new boards here. The module also registers the menu entry, icon, help texts and the
 * steward's task for likes.
 */
import { boardOf } from '#features/pve/tower/rules'
import type { getRank, getRankReward } from '#features/pvp/leaderboards/leaderboards.tables'
import { PC } from '#state/function-ids'
import { majordomo } from '../commerce/steward'
import { fighter } from '../fighter'
import { functionIcon, icon, PEOPLE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { tower } from '../pve/tower'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { JADE } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.RANK_ID]: { name: '排行榜', playerLv: 10 } })
extend(system, { [PC.RANK_ID]: { name: '排行榜', functionId: PC.RANK_ID, linkID: PC.RANK_ID, gives: ['rankReward'] } })
extend(functionIcon, { [PC.RANK_ID]: icon(PC.RANK_ID, PEOPLE, 4, 0, ['排行', 'medal-people']) })
extend(majordomo, {
  10009: { systemId: PC.RANK_ID, name: '排行榜点赞', sid: { 1: { name: '一键点赞', sce: '为各榜单前三名点赞', num: 1 } } },
})
const LIKES = '每日可为每个榜单的前三名各点赞一次，点赞可得铜钱。'
extend(tipsShow, {
  35001: { text: `各路主公的实力排行，点击榜单可查看详情。<br/>${LIKES}<br/>榜单目标一经有人达成，全服主公皆可领取奖励。` },
  35002: { text: `各阵营最强武将的排行，点击榜单可查看详情。<br/>${LIKES}` },
  35004: { text: `${LIKES}<br/>榜单目标一经有人达成，全服主公皆可领取奖励。` },
})

const LORDS = 1
const HEROES = 2
const MOST = 100
const OF_HEROES = 50
/**
 * Without options a board is one of players, with 100 places, likes allowed and no goals, as
 * `reward` stays 0. Kind and name together form the icon key, not a file path.
 */
const board = (name: string, { kind = LORDS, sId = 0, reward = 0, maxRank = MOST, praise = 1 } = {}) => ({
  sId,
  reward,
  icon: `${kind}:${name}`,
  maxRank,
  praise,
})
/**
 * The keys are camp numbers and serve twice, as sort ids of the camp boards and as the filter for
 * single heroes. Number 4 is absent, so a hero of that camp gets no board of his own.
 */
const camps = { 1: '魏国', 2: '蜀国', 3: '吴国', 5: '神将', 6: '魔将' }
const heroes = Object.values(fighter).filter(({ camp }) => camp in camps)
/**
 * Object keys are strings, so they are made numbers before `boardOf` sees them. It gives a pair of
 * board kind and sort id, and only towers of kind 7 are kept; the plain tower board stands under
 * kind 1.
 */
const towers = Object.keys(tower)
  .map(Number)
  .filter((type) => boardOf(type)[0] === 7)
/** Kinds of leaderboards: players, heroes by camp, single heroes, and the towers of the camps. */
export const rank = table<typeof getRank>()({
  1: {
    sort: {
      1: board('战力', { reward: 1 }),
      2: board('闯关', { reward: 2 }),
      3: board('军团', { reward: 3 }),
      4: board('试炼塔', { reward: 4 }),
      5: board('演武', { reward: 5 }),
      6: board('列传', { reward: 6 }),
    },
  },
  2: { sort: Object.fromEntries(Object.entries(camps).map(([camp, name]) => [camp, board(name, { kind: HEROES, maxRank: OF_HEROES })])) },
  3: { sort: numbered(heroes.map(({ id, name }) => board(name, { kind: HEROES, sId: id, maxRank: OF_HEROES }))) },
  7: { sort: Object.fromEntries(towers.map((type) => [boardOf(type)[1], board('阵营塔', { reward: type + 10, praise: 0 })])) },
})

/**
 * Later goals pay more: the jade grows by its base amount with each step. With base 10 and eight
 * goals the first pays 10 and the last 80. The numbers should be listed in rising order, since the
 * position sets the reward.
 */
const targets = (sce: string, nums: readonly number[], jade: number) => ({
  taskId: numbered(nums.map((num, i) => ({ sce, num, rankingReward: [{ id: JADE, num: jade * (i + 1) }] }))),
})
const STEPS = [10, 20, 30, 40, 50, 60, 80, 100]
/** Once somebody has reached one, it pays everybody. */
export const rankReward = table<typeof getRankReward>()({
  1: targets('全服首位战力达到{0}的主公', [20_000, 50_000, 80_000, 120_000, 200_000, 350_000, 600_000, 1_000_000], 10),
  2: targets('全服首位通关第{0}章的主公', [1, 2, 3, 4, 5], 15),
  3: targets('全服首个总战力达到{0}的军团', [100_000, 300_000, 500_000, 1_000_000, 2_000_000, 5_000_000], 10),
  4: targets('全服首位登上试炼塔第{0}层的主公', STEPS, 8),
  5: targets('全服首位演武积分达到{0}的主公', [1400, 1600, 1800, 2000, 2200], 15),
  6: targets('全服首位列传积分达到{0}的主公', [30, 60, 100, 150, 200], 10),
  ...Object.fromEntries(
    towers.map((type) => {
      // Keeps just the steps for which the tower has a floor, so no goal is out of reach. A tower
      // with floors up to 50 gets five goals, paying 5 to 25 jade.
      const floors = STEPS.filter((floor) => tower[type]!.num[floor])
      // The same shift by 10 is used for the tower boards above; it keeps these rows apart from 1
      // to 6. Change both or neither.
      return [type + 10, targets('全服首位登上该塔第{0}层的主公', floors, 5)]
    }),
  ),
})
