import type { Item } from '#state/items'

/** What is hunted for; the luck hunt is for a wish. */
export const ARTIFACTS = 1
export const MOUNTS = 2
export const LUCK = 3
/** Kinds of wishes. The luck hunt draws from a pool of the same number. */
export const WISHES = [31, 32] as const
/** Draws at once. */
export const COUNTS = [1, 5, 50] as const
export type Count = (typeof COUNTS)[number]
export const NUMBERS = { 1: '一', 5: '五', 50: '五十' }
/** How a hunt is paid: with tokens, jade coins or for nothing, or with luck. */
export const DRAW = 1
export const CALL = 2

/** By pool, the factors that hold the prices of one, five and fifty draws, then the tokens from which on fifty are offered. */
const FOR_ARTIFACTS = [30015, 30016, 30039, 30038]
const FOR_MOUNTS = [30040, 30041, 30045, 30044]
export const PRICES: Record<number, readonly number[]> = { 1: FOR_ARTIFACTS, 2: FOR_MOUNTS, 31: FOR_ARTIFACTS, 32: FOR_MOUNTS }
/** Factors: the luck that a call or a card takes, the price of another wish, draws a day that jade coins may pay. */
export const LUCK_NEEDED = 30019
export const WISH_PRICE = 30022
export const JADE_DRAWS = 30023
/** Rights: of a VIP level to call, of a card to pay less jade, in ten thousandths. */
export const MAY_CALL = 12
export const CARD = 3
export const LESS_JADE = 1

/** In tokens, of which jade coins take the place of those that are missing. */
export const mixedPrice = ([token, jade]: readonly Item[], held: number, less: number): Item[] => {
  if (!token || !jade || held >= token.num) return token ? [token] : []
  const price = ((token.num - held) * jade.num) / token.num
  const missing = { id: jade.id, num: Math.ceil(price - Math.floor((price * less) / 10_000)) }
  return held > 0 ? [{ id: token.id, num: held }, missing] : [missing]
}
