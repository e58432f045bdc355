/** Kinds of packs: what costs nothing, what money buys, and what jade buys. */
export const PACK = { free: 1, money: 2, jade: 3 }
/** An exploration costs so many keys. */
export const COST = 1
