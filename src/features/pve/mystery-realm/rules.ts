import type { Item } from '#state/items'

/** From how many runs on the way forks after the second map. */
export const FORKS_FROM = 32_250
export const MEDICINE = 200_009
/** The shop that the map leads to. */
export const SHOP = 3128
/** What happens on a node, by its library. */
export const EVENT = { fight: 1, shop: 2, hire: 3, doll: 4, camp: 5, advice: 6, lord: 7 }
/** How a node is answered: going on without what it offers, or taking it. */
export const PASS = 1
export const TAKE = 2
/** The third map, and the harder one beside it, end a run. */
export const SECOND = 2
export const THIRD = 3
export const ULTIMATE = 4
export const isLast = (map: number) => map >= THIRD

export interface Prize extends Item {
  /** How much more of it there is with each level of the player's, in ten-thousandths. */
  paraL: number
}
export const prizeAt = ({ id, num, paraL }: Prize, level: number): Item => ({ id, num: Math.ceil(num + (paraL * level) / 10_000) })
