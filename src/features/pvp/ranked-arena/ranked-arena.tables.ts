import { defineTable, type Item } from '#state'
import type { WeekTime } from './rules'

/** Places that bring the same, each day and at the season's end. */
export interface ArenaSection {
  ranking: { min: number; max: number }[]
  dailyReward: Item[]
  breakReward: Item[]
}
interface ArenaRow {
  id: number
  startTime: WeekTime[]
  endTime: WeekTime[]
  /** Free fights of a day. What each further one costs, and what buys that. */
  freeArena: number
  consume: Item[]
  consumePice: { id: number }[]
  rank: Record<number, ArenaSection>
  /** From this place on a player is no longer on the list. */
  flunk: number
}
export const { getArena, getArenaRank } = defineTable<ArenaRow>()('arena', 'rank')
/** `appearance`: its heroes, of whom the first is its face. */
export const { getArenaRobot } = defineTable<{ appearance: number[] }>()('arenaRobot')
/** A chest for so many fights of the week. */
export interface ArenaBox {
  id: number
  target: number
  Reward: Item[]
}
export const { arenaActiveRows } = defineTable<ArenaBox>()('arenaActive')
