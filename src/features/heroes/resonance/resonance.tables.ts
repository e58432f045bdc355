import { defineTable } from '#state'

/** From a level of the player on, so many places are open; there are as many places as rows. */
export const { getResonance, resonanceRows } = defineTable<{ level: number; location: number }>()('resonance')
