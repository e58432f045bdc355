import { defineTable, type Item } from '#state'

interface Season {
  /** Its number, as players count them. */
  id: number
  /** So many looks for other opponents are free each day; what each further one costs, if there are any. */
  refreshLimit: number
  refreshPrice?: Item[]
  /** How often a challenge may be bought, and what each costs; the last price stays. */
  buyTimes: number
  consumePice: Item[]
  /** What the score gains or loses against opponents of each difficulty. */
  challengeWin: number[]
  challengeLose: number[]
}
export const { getTeamsPvpSeason } = defineTable<Season>()('teamsPvpSeason')
export interface Grade {
  id: number
  rankLv: number
  name: string
  icon: string
  /** The score with which it begins. */
  need: number
  reward: Item[]
}
export const { getTeamsPvpRank, teamsPvpRankRows } = defineTable<Grade>()('teamsPvpRank')
export interface Tier {
  id: number
  page: string
  bg: string
  /** Its grades. */
  subId: Record<number, { rankLv: number }>
}
export const { teamsPvpRankTierRows } = defineTable<Tier>()('teamsPvpRankTier')
/** A chest for so many victories of the season. */
export interface WinBox {
  id: number
  need: number
  award: Item[]
}
export const { teamsPvpWinsRows } = defineTable<WinBox>()('teamsPvpWins')
/** What each grade brings at the season's end. */
export const { getTeamsPvpRankReward, getTeamsPvpRankRewardRankLv } = defineTable<{ rankLv: Record<number, { seasonReward: Item[] }> }>()(
  'teamsPvpRankReward',
  'rankLv',
)
