/** Games of chance: wheels, cards to scratch, trees that shed coins. */
export const CHANCE = {}
