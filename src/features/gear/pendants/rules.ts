// What the client shows and the server reckons with.
import type { PendantRow } from '#state/gear'

export interface Entry {
  /** Its number on this pendant; locks and choices name it. */
  key: number
  attrId: number
  /** Where its value lies in the range, in ten-thousandths. */
  m: number
  /** Its place, which says what it can be made into. */
  build: number
}
export const WHOLE = 10_000
export const rangeOf = (row: Pick<PendantRow, 'range'> | undefined, attribute: number) =>
  row?.range.find(({ id }) => id === attribute) ?? { min: 0, max: 1 }
export const getAttrVal = (max: number, min: number, place: number) => min + Math.ceil(((max - min) * place) / WHOLE)
/** The range is that of the item as which the pendant came; each refinement adds its share to what there is. */
export const worthOf = (first: Pick<PendantRow, 'range'> | undefined, { attrId, m }: Entry, refined: readonly number[] = []) => {
  const { max, min } = rangeOf(first, attrId)
  return refined.reduce((value, share) => value + Math.ceil((value * share) / WHOLE), getAttrVal(max, min, m))
}

/** While it is refined this far, it can't be recast. */
export const isFixed = (refine = 0) => refine === 1 || refine === 2

/** "50:10,60:20": from which grade on luck counts, and how much of it each grade takes. */
export const luckLimits = (text: string) =>
  text
    .split(',')
    .filter(Boolean)
    .map((pair) => pair.split(':').map(Number) as [quality: number, limit: number])
/** 0: luck doesn't count. */
export const luckLimit = (text: string, quality: number) => {
  const limits = luckLimits(text)
  if (!limits[0] || quality < limits[0][0]) return 0
  return limits.find(([of]) => of === quality)?.[1] ?? 1
}
