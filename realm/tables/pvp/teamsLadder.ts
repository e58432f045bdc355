/*
 * Sets up a ladder fought with three teams a side: seasons, grades, boxes for wins and prizes at
 * the season's end. Nearly everything about grades is computed from the short list of tiers, five
 * grades to a tier and one single grade above them all. That top grade lies in a tier of its own
 * which the list does not contain, so code that looks up a tier has to deal with it first. Menu,
 * help and battle ground are added to shared tables on load.
 */
import { LOOK } from '#features/pvp/teams-ladder/rules'
import type * as tables from '#features/pvp/teams-ladder/teams-ladder.tables'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'
import { pvpInfoNew } from './pvpInfoNew'

const LEVEL = 27
const RULES = 71_001
extend(functionOpen, { [PC.TOP_BATTLE]: { name: '三军争锋', playerLv: LEVEL } })
extend(system, {
  [PC.TOP_BATTLE]: {
    name: '三军争锋',
    functionId: PC.TOP_BATTLE,
    linkID: PC.TOP_BATTLE,
    gives: ['teamsPvpRank', 'teamsPvpWins', 'teamsPvpRankReward'],
  },
})
extend(pvpInfoNew, { [PC.TOP_BATTLE]: { sonId: { 1: { sceneRid: 'BT105', round: 20 } } } })
extend(factors, { [LOOK]: { value: `[1,${JADE},20]` } })
extend(tipsShow, {
  [RULES]: {
    text: [
      '双方各遣三队，依次交锋，先胜两场者得胜。',
      '对手越强，得胜所获积分越多；神秘对手只在交锋时现身。',
      '每两小时恢复一次挑战次数，也可用玉币购买。',
      '每日可免费刷新十次对手，用尽后可用玉币刷新。',
      '积分决定段位，每个段位首次达成时皆有奖励；每赛季的胜场另有宝箱。',
      '其他主公会来挑战您的三支防守队伍，请及时调整布防。',
      '赛季为期两周，最后两小时结算。结算时按最终段位发放奖励，新赛季从较低的段位重新开始。',
    ].join('<br/>'),
  },
})

/** So many are numbered; then they are counted anew. */
export const SEASONS = 52
/**
 * All the seasons have equal terms and differ only in their number. A season with its own prices
 * would need a case of its own here.
 */
export const teamsPvpSeason = table<typeof tables.getTeamsPvpSeason>()(
  Object.fromEntries(
    Array.from({ length: SEASONS }, (_, i) => [
      i + 1,
      {
        refreshLimit: 10,
        refreshPrice: things([JADE, 20]),
        buyTimes: 5,
        consumePice: things([JADE, 50], [JADE, 50], [JADE, 100]),
        challengeWin: [15, 25, 40, 50],
        challengeLose: [12, 10, 8, 6],
      },
    ]),
  ),
)

/** The higher, the longer the way from one grade to the next. */
const TIERS = [
  { name: '初出茅庐', step: 40 },
  { name: '小有名气', step: 60 },
  { name: '名动一方', step: 80 },
  { name: '威震天下', step: 110 },
  { name: '绝世无双', step: 150 },
  { name: '一代宗师', step: 200 },
]
const HIGHEST = '独步天下'
const IN_TIER = 5
/**
 * Six tiers of five and the summit make 31 grades. A further tier adds five, and thresholds, names
 * and prizes follow.
 */
const COUNT = TIERS.length * IN_TIER + 1
/**
 * Rounds up, so grades 1 to 5 are tier 1, grade 6 begins tier 2 and grade 31 gives tier 7, one
 * more than the list has.
 */
const tierAt = (grade: number) => Math.ceil(grade / IN_TIER)
const grades = Array.from({ length: COUNT }, (_, i) => i + 1)
/**
 * Points needed in total: the steps of all lower grades added up. Grade 1 needs 0, grade 6 needs 5
 * × 40 = 200, grade 7 needs 260 and the summit 3200. The grade itself is left out of the sum, so
 * the summit never looks for a step that does not exist.
 */
const needs = grades.map((grade) => grades.slice(0, grade - 1).reduce((sum, one) => sum + TIERS[tierAt(one) - 1]!.step, 0))
/**
 * The summit is tested first because it has no entry among the tiers. The others add their numeral
 * within the tier, so grade 7 is the second of tier 2.
 */
const nameOf = (grade: number) => (grade === COUNT ? HIGHEST : `${TIERS[tierAt(grade) - 1]!.name}${'一二三四五'[(grade - 1) % IN_TIER]}`)
/**
 * Entering a tier pays more than moving within it: grade 6 brings 100 jade, 1 plaque and 20
 * scrolls, grade 7 only 20 jade and 40,000 coins. The summit also counts as a first grade, as 31
 * leaves 1 when divided by 5.
 */
const rewardOf = (grade: number) => {
  const tier = tierAt(grade)
  const isFirst = grade % IN_TIER === 1
  // Everybody starts here, so there is nothing to reward.
  if (grade === 1) return []
  return isFirst ? things([JADE, 50 * tier], [PLAQUE, tier - 1], [SCROLL, 10 * tier]) : things([JADE, 10 * tier], [COIN, 20_000 * tier])
}
export const teamsPvpRank = table<typeof tables.getTeamsPvpRank>()(
  Object.fromEntries(
    grades.map((grade, i) => [
      grade,
      {
        rankLv: grade,
        name: nameOf(grade),
        need: needs[i]!,
        reward: rewardOf(grade),
        icon: grade === COUNT ? `${tierAt(grade)}` : `${tierAt(grade)}_${1 + ((grade - 1) % IN_TIER)}`,
      },
    ]),
  ),
)
export const teamsPvpRankTier = table<() => tables.Tier>()(
  Object.fromEntries(
    Array.from({ length: TIERS.length + 1 }, (_, i) => {
      // Five grades for each listed tier; the seventh page holds grade 31 alone.
      const own = grades.filter((grade) => tierAt(grade) === i + 1)
      const subId = numbered(own.map((rankLv) => ({ rankLv })))
      return [i + 1, { page: `${i + 1}`, bg: `${i + 1}`, subId }]
    }),
  ),
)
export const teamsPvpWins = table<() => tables.WinBox>()({
  1: { need: 3, award: things([JADE, 50], [COIN, 50_000]) },
  2: { need: 10, award: things([SUMMONS, 3], [SCROLL, 20]) },
  3: { need: 25, award: things([JADE, 150], [PILL, 30]) },
  4: { need: 45, award: things([PLAQUE, 3], [PEACH, 1]) },
  5: { need: 70, award: things([JADE, 300], [PLAQUE, 5], [TALLY, 2]) },
})
/**
 * Jade rises with every grade, the rest only by tier. Grade 16, in tier 4, pays 530 jade, 5
 * summons, 2 plaques and 40 pills.
 */
const seasonReward = (grade: number) => {
  const tier = tierAt(grade)
  // Tiers 1 and 2 get nothing extra, 3 to 5 get pills, and from tier 6 peaches take their place.
  const more: [number, number][] = tier > 5 ? [[PEACH, tier - 4]] : tier > 2 ? [[PILL, 10 * tier]] : []
  return things(
    [JADE, 50 + 30 * grade],
    [SUMMONS, 1 + tier],
    ...(tier > 3 ? ([[PLAQUE, 2 * (tier - 3)]] as [number, number][]) : []),
    ...more,
  )
}
const byGrade = Object.fromEntries(grades.map((grade) => [grade, { seasonReward: seasonReward(grade) }]))
/** The kind of season that is played. */
export const KIND = 1
export const teamsPvpRankReward = table<typeof tables.getTeamsPvpRankReward>()({ [KIND]: { rankLv: byGrade } })
