/** Shakes a day that cost nothing; what each of the others costs in jade coins, and how many there may be: numbers of factors. */
export const [FREE, PRICE, MOST] = [31_000, 310_001, 310_002]
