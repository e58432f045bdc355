/*
 * Builds a road of eight ranks, each with a badge, a title, six missions, attributes and a reward.
 * The missions of STAGES are turned into rows by the shared mission helper, while what they count
 * is written to roadGoals under the same ids. That record is filled as a side effect of building
 * the table, so it is complete once this module has loaded. Ranks are linked by nextId.
 */
import type { getFighterTargetLoad } from '#features/heroes/general-star-road/general-star-road.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { type Goal, mission } from '../goals'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, HERO_EXP, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'
import { MERIT } from './roleOfficial'

const NAME = '将星路'
extend(functionOpen, { [PC.TARGETLOAD]: { name: NAME, playerLv: 2 } })
// The place and the function share one id, so a link to the road is checked and opened by the same
// number.
extend(system, { [PC.TARGETLOAD]: { name: NAME, functionId: PC.TARGETLOAD, linkID: PC.TARGETLOAD, gives: [] } })
/** The icon and the title of those who have no stage behind them. */
extend(factors, { 30924: { value: 'strawHat-land,布衣' } })

/**
 * Keys inside missions are goals from GOALS, each usable once per rank. Their order gives the
 * mission ids, so moving or inserting one renumbers those after it.
 */
const { LIFE, ATTACK, DEFENCE } = AttributeType
/** Titles with their badges, and what takes a player there. */
const STAGES: readonly { badge: string; title: string; missions: Partial<Record<Goal, [num: number, item: number, count: number]>> }[] = [
  {
    badge: 'sword-land',
    title: '伍长',
    missions: {
      stages: [2, COIN, 10_000],
      heroes: [3, HERO_EXP, 2000],
      heroLevel: [5, COIN, 10_000],
      level: [3, JADE, 20],
      recruits: [1, SUMMONS, 1],
      login: [1, JADE, 20],
    },
  },
  {
    badge: 'spear-land',
    title: '什长',
    missions: {
      stages: [5, COIN, 20_000],
      recruits: [3, SUMMONS, 1],
      heroLevel: [10, HERO_EXP, 5000],
      quickBattles: [1, JADE, 30],
      level: [6, COIN, 20_000],
      heroes: [5, PILL, 3],
    },
  },
  {
    badge: 'bow-people',
    title: '屯长',
    missions: {
      stages: [10, COIN, 40_000],
      heroes: [8, SUMMONS, 2],
      heroLevel: [20, PILL, 5],
      level: [10, JADE, 50],
      login: [2, JADE, 50],
      spent: [100, SCROLL, 5],
    },
  },
  {
    badge: 'banner-people',
    title: '军侯',
    missions: {
      stages: [15, SCROLL, 10],
      recruits: [15, SUMMONS, 3],
      heroStars: [5, PILL, 10],
      spent: [500, JADE, 80],
      quickBattles: [5, JADE, 60],
      level: [16, COIN, 60_000],
    },
  },
  {
    badge: 'drum-war',
    title: '校尉',
    missions: {
      stages: [20, SCROLL, 15],
      heroes: [12, PLAQUE, 1],
      heroLevel: [40, TALLY, 1],
      quickBattles: [10, JADE, 100],
      level: [24, COIN, 80_000],
      login: [5, JADE, 100],
    },
  },
  {
    badge: 'helmet-war',
    title: '中郎将',
    missions: {
      stages: [25, PILL, 20],
      recruits: [40, PLAQUE, 1],
      heroStars: [6, TALLY, 2],
      level: [32, JADE, 150],
      heroLevel: [60, TALLY, 1],
      spent: [3000, JADE, 150],
    },
  },
  {
    badge: 'armour-war',
    title: '将军',
    missions: {
      stages: [30, PILL, 30],
      heroes: [20, PLAQUE, 2],
      heroLevel: [80, TALLY, 3],
      spent: [5000, JADE, 200],
      level: [45, JADE, 200],
      quickBattles: [30, JADE, 200],
    },
  },
  {
    badge: 'crown-feast',
    title: '大将军',
    missions: {
      recruits: [100, PLAQUE, 3],
      heroStars: [9, TALLY, 5],
      level: [60, JADE, 500],
      login: [30, JADE, 500],
      heroes: [30, PLAQUE, 3],
      heroLevel: [100, TALLY, 5],
    },
  },
]

/** What the missions count, by their numbers. */
export const roadGoals: Record<number, { goal: Goal; num: number }> = {}
/**
 * Splits each mission in two: the row for the table, without its goal and with reward renamed to
 * taskReward, and the goal with its target number for roadGoals.
 */
const missionsOf = (stage: number, missions: (typeof STAGES)[number]['missions']) =>
  Object.fromEntries(
    Object.entries(missions).map(([name, [num, item, count]], i) => {
      // Object.entries widens the keys to string, hence the cast. The first mission of rank 1
      // becomes 101, with roadGoals[101] holding stages and 2; the third of rank 4 becomes 403. A
      // hundred ids are set aside for each rank.
      const goal = name as Goal
      const { reward: taskReward, goal: _, ...row } = mission(goal, num, [item, count])
      const id = 100 * stage + i + 1
      roadGoals[id] = { goal, num }
      return [id, { ...row, taskReward }]
    }),
  )
export const fighterTargetLoad = table<typeof getFighterTargetLoad>()(
  Object.fromEntries(
    STAGES.map(({ badge, title, missions }, i) => {
      // Attributes grow with the square of the rank, so rank 8 gives 150 × 64 = 9600 life against
      // 150 at rank 1. The last part of the reward changes at rank 5: rank 4 still gives 4
      // SUMMONS, rank 5 gives 1 PLAQUE and rank 8 gives 4. A nextId of 0 marks the end of the
      // road.
      const stage = i + 1
      return [
        stage,
        {
          title: [badge, title],
          titleShow: badge,
          attr: [
            { id: LIFE, num: 150 * stage * stage },
            { id: ATTACK, num: 20 * stage * stage },
            { id: DEFENCE, num: 8 * stage * stage },
          ],
          subId: missionsOf(stage, missions),
          nextId: stage < STAGES.length ? stage + 1 : 0,
          reward: [
            { id: JADE, num: 50 * stage },
            { id: MERIT, num: 2 * stage },
            { id: COIN, num: 20_000 * stage },
            stage < 5 ? { id: SUMMONS, num: stage } : { id: PLAQUE, num: stage - 4 },
          ],
        },
      ]
    }),
  ),
)
