import { defineTable, type Item } from '#state'

/** `up`: the three souls on show. `guaranteedTimes`: a thing of that quality or better comes within so many draws. */
export const { getFighterSoulRaffle, getFighterSoulRaffleSubId } = defineTable<{
  subId: Record<number, { type: number; itemId: Item[]; times2: number }>
  up: number[]
  guaranteedTimes: { quality: number; times: number }[]
}>()('fighterSoulRaffle', 'subId')
/** Packs: for money or free (`chargeId`), or for things. `type2` 1: so often a day, else while the event lasts. */
export const { getFighterSoulGift } = defineTable<{
  giftId: Record<
    number,
    { giftName: string; reward: Item[]; times: number; type1: number; type2: number; chargeId: number; currency: Item[] }
  >
}>()('fighterSoulGift')
/** `limitType` 0: as many as one likes, 1: so many a day, else while the event lasts. */
export const { getFighterSoulShop } = defineTable<{
  id: Record<number, { item: Item[]; cost: Item[]; limitType: number; sellTimes: number }>
}>()('fighterSoulShop')
