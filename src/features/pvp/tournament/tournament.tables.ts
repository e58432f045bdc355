import { defineTable, type Item } from '#state'

/** A kind of tournament, called a season. */
interface Season {
  /** 2: among the best of several servers. */
  realm: number
  /** Rounds in which everybody fights, before the last 32 knock each other out. */
  selection: number
  /** How long each phase of a round lasts, in seconds. */
  times: Record<number, number>
  oddsLimit: { min: number; max: number }[]
  rank: Record<number, { ranking: { min: number; max: number }[]; breakReward: Item[] }>
}
export const { getArenaHegemony } = defineTable<Season>()('arenaHegemony')
