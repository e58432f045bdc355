/** Counts and states as replies list them. */
export interface Pair {
  key: number
  value: number
}
type Pairs = readonly Pair[] | undefined

/** 0 for a key that isn't listed. */
export const valueAt = (pairs: Pairs, key: number) => pairs?.find((pair) => pair.key === key)?.value ?? 0
/** A copy of the list in which one key counts more. */
export const countUp = (pairs: Pairs = [], key: number, by = 1): Pair[] => [
  ...pairs.filter((pair) => pair.key !== key),
  { key, value: valueAt(pairs, key) + by },
]
