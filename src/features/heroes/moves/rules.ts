import type { MovesItemVo } from '#cells/moves-cell'
import type { Item } from '#state/items'

/** Experience that one of each book teaches. */
export const MATERIALS: Record<number, number> = { 806002: 10, 806003: 50, 806004: 100, 806005: 500, 806006: 1000 }
/** So many stars awaken. */
export const AWAKENS = 5
/** So many stars has one that has awakened. */
export const AWAKENED = 6
/** So many moves of the same stars become one that has another. */
export const COMBINES = 3
/** Each time another so many levels are learnt, one of the lesser attributes grows. */
export const GROWS_EVERY = 3
/** Of a suit, that give something. */
export const TIERS = [2, 4] as const

export interface AttributeEntry {
  attr: readonly Item[]
  /** How much it grows at a time. */
  num: number
}
type Taught = Pick<MovesItemVo, 'mainArr' | 'arrList' | 'jueXingArr'>
export const grownTimes = ({ valueStr }: Taught['mainArr']) => (valueStr ? valueStr.split('_').length : 0)

type Levels = Readonly<Record<number, { exp: number }>>
/** The highest one that so much experience reaches; 0 takes none. */
export const levelOf = (levels: Levels, exp: number) =>
  Math.max(0, ...Object.entries(levels).map(([level, row]) => (row.exp <= exp ? Number(level) : 0)))
export const topOf = (levels: Levels) => Math.max(0, ...Object.keys(levels).map(Number))

/** One attribute after it has grown some times. */
export const grown = ({ attr: [first], num }: AttributeEntry, times: number): Item => ({ id: first!.id, num: first!.num + times * num })
/** All that a move gives at a level: the main attribute, the lesser ones, what awakening has brought. */
export const gainsOf = (
  { mainArr, arrList, jueXingArr }: Taught,
  level: number,
  find: (library: number, entry: number) => AttributeEntry | undefined,
) =>
  [{ ...mainArr, times: level }, ...arrList.map((one) => ({ ...one, times: grownTimes(one) })), { ...jueXingArr, times: 0 }].flatMap(
    ({ key, value, times }) => {
      const entry = find(key, value)
      return entry?.attr.length ? { ...grown(entry, times), more: times * entry.num } : []
    },
  )
/** Suits of which two or four are worn together. */
export const suitsOf = (suits: readonly number[]) =>
  [...new Set(suits)].flatMap((suit) => {
    const count = suits.filter((one) => one === suit).length
    return TIERS.filter((tier) => tier <= count).map((tier) => ({ suit, tier }))
  })
