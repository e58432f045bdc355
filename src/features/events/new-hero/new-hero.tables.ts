import { defineTable, type Item } from '#state'

/** An event about one hero. Each page has a column: the row of its own table, or nothing if the event hasn't got it. */
export interface HeroEventRow {
  /** What the event is called, in large letters. */
  activityName: string
  fighterTry?: number
  fighterActivityR?: number
  fighterBattle?: number
  fighterShop?: number
  star?: number
  battlePass?: number
  login?: number
}
export const { getFighterActivity } = defineTable<HeroEventRow>()('fighterActivity')

/** A trial by fight against a hero, and the rows of what comes with it. */
interface TrialRow {
  /** What each opening of the board costs. The last price holds for all that follow. */
  presentCost: Item[]
  presentId: number
  dailyRewardId: number
  taskId: number
  giftId: number
  rankId: number
}
export const { getNewFighterActivity } = defineTable<TrialRow>()('newFighterActivity')
/** By damage: the level that it reaches, and what that brings each day. */
export const { getNewFighterActivityReward } = defineTable<{ harm: Record<number, { harmLv: number; reward: Item[] }> }>()(
  'newFighterActivityReward',
)
export const { getNewFighterActivityRank } = defineTable<{ subId: Record<number, { rank: [number, number]; rankingReward: Item[] }> }>()(
  'newFighterActivityRank',
)
/** What lies on the board; the last one is the hero. `pic`: its lettering. */
export const { getNewFighterActivityPresent, getNewFighterActivityPresentSubId } = defineTable<{
  pic: string
  subId: Record<number, { reward: Item[] }>
}>()('newFighterActivityPresent', 'subId')
/** `tag`: the mark of a pack that sells well; "0": none. */
export const { getNewFighterActivityGift } = defineTable<{
  subId: Record<number, { name: string; chargeId: number; reward: Item[]; tag?: string }>
}>()('newFighterActivityGift')
/** `sce`: "招募{1}次". */
export const { getNewFighterActivityTask, getNewFighterActivityTaskSubId } = defineTable<{
  subId: Record<number, { sce: string; num: number; reward: Item[] }>
}>()('newFighterActivityTask', 'subId')
