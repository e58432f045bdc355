import type { Item } from '#state/items'
import type { Pair } from '#state/pairs'

/** What is trained is a percentage of one of the four basic attributes. */
const PERCENT = 21
export const basicOf = (trained: number) => trained - PERCENT
/** What a trained art adds to its hero. `own`: what he has of himself. */
export const artGains = (attrs: readonly Pair[], own: (id: number) => number): Item[] =>
  attrs.map(({ key, value }) => ({ id: basicOf(key), num: Math.ceil((own(basicOf(key)) * value) / 10_000) }))
