import { defineTable, type Item } from '#state'

/** The prize at each place of the wheel, from the top clockwise, and how many of a thousand rolls end there. */
export const { getLuckyTurntableN } = defineTable<{ reward: Item[]; chance: number }>()('luckyTurntableN')
