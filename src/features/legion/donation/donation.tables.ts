import { defineTable, factorText, type Item, Str2Object } from '#state'
import { ACTIVITY, COSTS, FUNDS, GAINS } from './rules'

/** Chests along the bar of the day: what they ask for and hold. */
export const { getLegionConsecrate, legionConsecrateRows } = defineTable<{ id: number; num: number; award: Item[] }>()('legionConsecrate')

/** Entries hold a kind, an id and a count, or a bare amount. */
const entries = (factor: number) => Object.entries(Str2Object.getObjByMapStr<number[][]>(factorText(factor)) ?? {})
const thing = ([first = 0, id, num = 0]: number[], i: number): Item => (id ? { id, num } : { id: i === 1 ? ACTIVITY : FUNDS, num: first })

/** What can be donated once a day, in the order of the bits that say so. */
export const donations = () => {
  const gains = new Map(entries(GAINS))
  return entries(COSTS).flatMap(([kind, costs]) => {
    const [cost] = costs.map(thing)
    return cost ? { kind: Number(kind), cost, gains: (gains.get(kind) ?? []).map(thing) } : []
  })
}
