import { defineTable, type Item } from '#state'

export interface DigPack {
  name: string
  reward: Item[]
  /** So many a day; 0: no limit. */
  only: number
  /** 0: not sold for money. */
  chargeId: number
  /** Its price is the first of these things; nothing: free. */
  currency: Item[]
}
interface SecretTreasureRow {
  /** Cells of a layer. */
  times: number
  /** What a dig costs. */
  cost: Item[]
  /** By what share all that is dug up grows. */
  bonus: number
  /** From the first layer to the last, and what can be found there. */
  subId: Record<number, { range: readonly number[]; treasureId: readonly number[] }>
  gifts: Record<number, DigPack>
  /** What passing a layer brings; one thing of `select` besides, as the player likes. */
  rewards: Record<number, { reward: Item[]; select: Item[] }>
}
/** Something that a cell may hold. */
interface ExcavateRow {
  type: number
  /** The likelier the more it weighs. One with a `bomb` was laid bare by powder that others have left behind. */
  subId: Record<number, { reward: Item[]; bomb: number; weight: number }>
}
export const { getSecretTreasure } = defineTable<SecretTreasureRow>()('secretTreasure')
export const { getSecretTreasureExcavate, getSecretTreasureExcavateSubId } = defineTable<ExcavateRow>()('secretTreasureExcavate', 'subId')
