import type { SpiritGain } from '#state/gear'
import { heaped, type Item, priceIn } from '#state/items'

/** Factors: what elixirs give, which one it is, how many eggs hatch at once, and what an hour of hatching costs. */
export const FACTOR = { gains: 45001, elixir: 45002, eggs: 45003, hour: 45004 }
/** Spirits from here on are passive. */
export const PASSIVE = 4
/** The card that opens all places for eggs, and its right. */
export const EGGS_CARD = 10
export const ALL_EGGS = 13
/** In a fight it uses a skill every so many rounds, one after the other. */
export const ACTS_EVERY = 3
/** How a skin is unlocked. */
export const BY = { stage: 1, things: 2 }
/** The kind of right that shortens hatching, by seconds. */
export const HASTE = 22
const HOUR = 3600

const numbersIn = (text: string) => (text.match(/\d+/g) ?? []).map(Number)
/** What so many uses of the elixir have given: the text lists attributes, each with its value for one use. */
export const elixirGains = (text: string, uses: number) => {
  const numbers = numbersIn(text)
  return heaped(numbers.flatMap((id, i) => (i % 2 ? [] : [{ id, num: (numbers[i + 1] ?? 0) * uses }])))
}
/** How often the elixir can be used at a level of the beast. */
export const usesAt = ({ danNum }: { danNum: number }, { num }: Item) => Math.floor(danNum / num)
export const itemsOf = (gains: readonly SpiritGain[]): Item[] => gains.map(({ type, num }) => ({ id: type, num }))
/** What a spirit gives all heroes in its place. */
export const spiritGains = (row: { baseAttr: SpiritGain[]; passivenessAttr: SpiritGain[] }, place: number) =>
  place ? itemsOf(place < PASSIVE ? row.baseAttr : row.passivenessAttr) : []
/** Of hatching an egg at once: each hour that has begun counts. */
export const hastePrice = (text: string, seconds: number): Item => {
  const { id, num } = priceIn(text)
  return { id, num: num * Math.max(1, Math.ceil(seconds / HOUR)) }
}
