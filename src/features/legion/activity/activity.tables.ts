import { defineTable, type Item } from '#state'

/** A level of liveliness. `consume`: the points that it takes; `nature`: what it adds to all heroes. */
interface Level {
  id: number
  consume: number
  nature: Item[]
  award: Item[]
}
export const { getBianconeriactive, bianconeriactiveRows } = defineTable<Level>()('bianconeriactive')
/** What a member can do each day. `type` picks its picture; `jump` leads there, or to the legion's shop. */
export const { getBianconeritask, bianconeritaskRows } = defineTable<{
  id: number
  describe: string
  type: number
  upperLimit: number
  activeValue: number
  jump: number
}>()('bianconeritask')
