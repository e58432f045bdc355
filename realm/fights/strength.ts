import { MIXED, reached } from '#battle/formation/camps'
import { grow } from '#features/heroes/roster/grow'
import { attrName } from '../tables/attrName'
import { campAttr } from '../tables/battle/campAttr'
import { fighter } from '../tables/fighter'
import { generalBreach, generalStar } from '../tables/heroes/generals'

interface Raised {
  tid: number
  level: number
  star: number
  breach?: number
}
/** What level, breakthrough and stars make of a hero, by number of the attribute. */
export const attributesOf = ({ tid, level, star, breach = 0 }: Raised) => {
  const values: number[] = []
  for (const { id, num } of grow(fighter[tid]!, level, generalBreach[breach], generalStar[1]!.star[star])) values[id] = num
  return Array.from(values, (value) => value ?? 0)
}
export const powerOfAttributes = (attributes: readonly number[]) =>
  Math.round(attributes.reduce((sum, value, id) => sum + value * (attrName[id]?.power ?? 0), 0) / 10_000)
/** The same one with so many hundredths of a percent more of some attributes. */
export const strengthened = <W extends Raised & { attributes?: readonly number[] }>(
  one: W,
  shares: Readonly<Record<number, number>>,
): W => ({
  ...one,
  attributes: (one.attributes ?? attributesOf(one)).map((value, id) => {
    const more = shares[id] ?? 0
    return attrName[id]?.rate === 1 ? value + more : value * (1 + more / 10_000)
  }),
})
/** The shares that heroes gain by the camps of their team, as its window tells. */
export const bondOf = (camps: readonly (number | undefined)[]) => {
  const shares: Record<number, number> = {}
  for (const row of Object.values(campAttr))
    for (const { id, num } of row.condition[reached(row, camps, campAttr[MIXED])]?.attr ?? []) shares[id] = (shares[id] ?? 0) + num
  return shares
}
