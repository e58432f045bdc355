import type { Item } from '#state/items'
import { fighter } from './fighter'
import { BREAKSTONE, COIN, HERO_EXP, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC } from './things'

/** In jade, as shops sell it. */
const PRICES: Record<number, number> = {
  [COIN]: 0.001,
  [JADE]: 1,
  [HERO_EXP]: 0.001,
  [TONIC]: 5.5,
  [SUMMONS]: 80,
  [PLAQUE]: 280,
  [SCROLL]: 3.75,
  [PILL]: 9.5,
  [TALLY]: 250,
  [BREAKSTONE]: 0.6,
}
/** So many great recruits it takes to win a hero who comes with five stars, as all do who are sold. */
const HERO = 8 * PRICES[PLAQUE]!
export const JADE_A_YUAN = 10
/** How many times what the same money buys in jade. */
export const timesWorth = (items: readonly Item[], yuan: number) =>
  items.reduce((sum, { id, num }) => sum + num * (PRICES[id] ?? (fighter[id] ? HERO : 0)), 0) / (JADE_A_YUAN * yuan)
