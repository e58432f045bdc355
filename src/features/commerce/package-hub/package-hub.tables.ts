import { defineTable, type Item } from '#state'

/** What a day's training of the soldier brings besides aptitude, by event and number. */
export const { getTrainM } = defineTable<{ subId: Record<number, { rewardS: Item[]; des: string; charge: number }> }>()('trainM')
/** Heroes whom he can become, and the aptitude that each takes. */
export const { trainMFighterRows, getTrainMFighter } = defineTable<{ id: number; need: number; reward: Item[] }>()('trainMFighter')
/** Packs that make him more apt. */
export const { getTrainMGift, trainMGiftRows } = defineTable<{ id: number; charge: number; des: string; reward: Item[]; limit: number }>()(
  'trainMGift',
)
