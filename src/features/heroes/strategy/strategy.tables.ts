import { defineTable } from '#state'

/** Lineups that are worth having: five heroes each, and why. */
export const { getStrategyTeam, strategyTeamRows } = defineTable<{
  id: number
  title: string
  note: string
  heroes: number[]
  des: string
}>()('strategyTeam')
/** Things of which players never have enough, by item, and what they are for. */
export const { getStrategyAsset, strategyAssetRows } = defineTable<{ id: number; des: string }>()('strategyAsset')
/** What new players ask. */
export const { getStrategyAnswer, strategyAnswerRows } = defineTable<{ title: string; text: string }>()('strategyAnswer')
