import type { Walker } from './walker'

export interface Hit {
  attackValue: number
  isCrit: boolean
  isMiss: boolean
}
/** In ten-thousandths. */
export interface Rates {
  critRate: number
  missRate: number
}

/** What a blow does: a hero is hurt by a tenth of his own strength, whoever strikes. */
export const getDamage = (from: Walker, to: Walker, { critRate, missRate }: Rates, chance = Math.random()): Hit => {
  // Who has no strength of his own must not fight for ever.
  const base = to.isHero ? Math.floor(to.attack / 10) : from.attack || to.hp
  const isMiss = chance < missRate / 10_000
  const isCrit = !isMiss && chance < critRate / 10_000
  return { attackValue: isMiss ? 0 : isCrit ? Math.floor(1.5 * base) : base, isCrit, isMiss }
}
