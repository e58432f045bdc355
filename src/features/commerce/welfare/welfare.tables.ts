import { defineTable, type Item } from '#state'

/** By month: what each of its days brings. */
export const { getSignIn } = defineTable<{ days: Record<number, { award: Item[] }> }>()('signIn')

/** By kind: what has to be recharged for a month card, in yuan, and what it brings each day. The supreme one brings more at once and on its second day. */
export const { getMonthlyCard } = defineTable<{
  rmb: number
  dailyReward: Item[]
  firstReward1?: Item[]
  firstReward2?: Item[]
}>()('monthlyCard')
/** The card for good: at once, on the second day, and every day. */
export const { getLifetimeCard } = defineTable<{ chargeId: number; firstReward1: Item[]; getTime1: Item[]; dailyReward: Item[] }>()(
  'lifetimeCard',
)
/** Cards for good of which the first is earned anew each day, with so many points of the daily tasks. */
export const { cardForLifeRows } = defineTable<{ id: number; need: number; chargeId: number; reward: Item[] }>()('cardForLife')

/** By kind of fund: what each of the player's levels brings. */
export const { getFund } = defineTable<{ chargeID: number; id: Record<number, { lv: number; reward: Item[] }> }>()('fund')
/** What everybody gets once so many have bought it, and what its buyers get besides. */
export const { getFundBenefits } = defineTable<{ id: Record<number, { lv: number; reward: Item[]; fundReward: Item[] }> }>()('fundBenefits')
/** Funds that run for a month, by the event's own row. On some days the player chooses among several rewards. */
export const { getGloryFund } = defineTable<{
  chargeId: number
  /** What it would cost otherwise, in yuan. */
  oldPrice: number
  day: Record<number, { fixedReward?: Item[]; customizeReward?: Item[] }>
}>()('gloryFund')
