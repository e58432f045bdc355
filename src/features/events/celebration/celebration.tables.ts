import type { BossAdd } from '#features/world/activity-boss/activity-boss.tables'
import { defineTable, type Item } from '#state'

/** One row for each celebration: what its pages are called, and which row of their own tables holds. */
interface Celebration {
  page: Record<number, { name: string; roundId: number }>
  /** The hero who leads through its stages. */
  showRoleId: number
}
export const { getSevenCelebration } = defineTable<Celebration>()('sevenCelebration')
export const { getSevenCelebrationLogin } = defineTable<{ days: Record<number, { showAward: Item[] }> }>()('sevenCelebrationLogin')

interface Task {
  /** 1: to be done in the whole time, 2: anew each day. */
  type: number
  /** What counts, as for all tasks: that says what it is called and where it is done. */
  taskType: number
  need: number
  award: Item[]
  /** The task that takes its place once it is claimed. */
  condition?: number
}
export const { getSevenCelebrationTask } = defineTable<{ id: Record<number, Task> }>()('sevenCelebrationTask')
/** `only`: how often. */
export const { getSevenCelebrationExchange } = defineTable<{ id: Record<number, { price: Item[]; award: Item[]; only: number }> }>()(
  'sevenCelebrationExchange',
)

/** `reward`: for all its stages. */
export const { getSevenCelebrationChallenge } = defineTable<{ difficulty: number; fighterRound: number; reward: Item[] }>()(
  'sevenCelebrationChallenge',
)
export const { getSevenCelebrationChapter, getSevenCelebrationChapterTier } = defineTable<{
  tier: Record<number, { firstRewards: Item[]; battle: number }>
}>()('sevenCelebrationChapter', 'tier')
/** Heroes whom the celebration lends, and how strong they are. */
export const { getSevenCelebrationFighter, getSevenCelebrationFighterFighterId } = defineTable<{
  fighterId: Record<number, { fighterLv: number; fighterStar: number; fightValue: number }>
}>()('sevenCelebrationFighter', 'fighterId')

interface Boss {
  name: string
  /** Of his picture. */
  rid: string
  /** Rows of the two tables beneath. */
  rank: number
  add: number
  monsterId: number
}
export const { getSevenCelebrationBoss } = defineTable<Boss>()('sevenCelebrationBoss')
export const { getSevenCelebrationBossRank } = defineTable<{ id: Record<number, { rank: [number, number]; rankingReward: Item[] }> }>()(
  'sevenCelebrationBossRank',
)
export const { getSevenCelebrationBossAdd } = defineTable<BossAdd>()('sevenCelebrationBossAdd')
/** What may be wished for in each place; in some there may be nothing to choose. */
export const { getSevenCelebrationWish } = defineTable<{ id: Record<number, { select?: Item[] }> }>()('sevenCelebrationWish')
