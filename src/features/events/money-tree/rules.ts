/** Shakes a day that cost nothing; what each of the others costs in jade coins, and how many there may be: numbers of factors. */
export const FREE = 31_000
export const PRICE = 310_001
export const MOST = 310_002
