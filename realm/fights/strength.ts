import { grow } from '#features/heroes/roster/grow'
import { attrName } from '../tables/attrName'
import { fighter } from '../tables/fighter'
import { generalBreach, generalStar } from '../tables/generals'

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
