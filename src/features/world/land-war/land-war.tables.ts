import { defineTable, type Item } from '#state'

export interface CityRow {
  id: number
  name: string
  icon: string
  /** 1: a camp's home, which nobody can take. */
  identify: number
  location: { x: number; y: number }
  /** Who holds it when a season begins. */
  alliance: number
  /** How many can be stationed there. */
  garrison: number
  /** Roads lead to these. */
  link: number[]
  /** What its garrison gains, in hundredths of a percent; `low`: how much less while it is encircled, in ten-thousandths. */
  garrisonAttr: { id: number; add: number; low: number }[]
  /** What it pays, and every how many minutes. */
  rawer1: Item[]
  rawerTime1: number[]
  rawer2: Item[]
  rawerTime2: number
}
export const { getLandWarCity, landWarCityRows } = defineTable<CityRow>()('landWarCity')
/** The way from a city to another, as points on the map. */
export const { getLandWarCityPathLink } = defineTable<{ link: Record<number, { linkPath: number[] }> }>()('landWarCityPath', 'link')
/** `battleItem`, `itemRecover`: both orders with the most that a player holds, and the minutes in which one comes back. */
export const { getLandWarSeason } = defineTable<{
  /** Who holds so many cities has all others against him. */
  alliance: number
  /** What moving into a city at war costs the player himself, and for somebody whom he sends. */
  migrateItem: Item[]
  battleItem: Item[]
  itemRecover: number[]
  /** Its holders may buy from the peddler. */
  shopCityId: number
}>()('landWarSeason')

/** Something to do in the war; {1} stands for how often. `goal`: what counts. */
interface Task {
  goal: number
  need: number
  taskDesc: string
  reward: Item[]
}
/** What is to be done in the field, by season. The last task of a stage has its `stageReward`. */
export interface FieldTask extends Task {
  stage: number
  stageReward: Item[]
}
export const { getLandWarTask } = defineTable<{ taskId: Record<number, FieldTask> }>()('landWarTask')
/** Goals of the season's pass, by kind. */
export const { getLandWarBPTask, getLandWarBPTaskTaskId } = defineTable<{ taskId: Record<number, Task> }>()('landWarBPTask', 'taskId')
export const { getLandWarRank } = defineTable<{ subId: Record<number, { rank: number[]; rankingReward: Item[] }> }>()('landWarRank')
/** What the peddler sells: `need` cities of the buyer's camp unlock it, `only`: so often a day. */
export const { getLandWarStore, landWarStoreRows } = defineTable<{
  id: number
  item: Item[]
  consume: Item[]
  need: number
  only: number
}>()('landWarStore')
