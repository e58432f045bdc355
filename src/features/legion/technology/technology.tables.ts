import { defineTable, type Item } from '#state'

/** A round in which a kind of heroes lights each technology once more. */
interface Round {
  id: number
  /** The legion's level that it takes. */
  level: number
  /** The price of a reset, while this is the last round that has begun. */
  reset: Item[]
  /** What each technology takes. */
  consume: Item[]
  /** What each of them adds, in their order. */
  attr: Item[]
}
export const { getLegionTec, getLegionTecSubId } = defineTable<{ subId: Record<number, Round> }>()('legionTec', 'subId')
