import type { Item } from './items'

/** Counts and states as replies list them. */
export interface Pair {
  key: number
  value: number
}
type Pairs = readonly Pair[] | undefined

/** 0 for a key that isn't listed. */
export const valueAt = (pairs: Pairs, key: number) => pairs?.find((pair) => pair.key === key)?.value ?? 0
/** The same as things, or as attributes. */
export const asItems = (pairs: Pairs = []): Item[] => pairs.map(({ key: id, value: num }) => ({ id, num }))
/** A copy of the list in which one key counts more. */
export const countUp = (pairs: Pairs = [], key: number, by = 1): Pair[] => [
  ...pairs.filter((pair) => pair.key !== key),
  { key, value: valueAt(pairs, key) + by },
]
