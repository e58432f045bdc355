export const INVASION = 970
/** What a further fight costs, and how many can be bought. */
export const PRICE = 97_001
export const MOST_BOUGHT = 5
/** A time of day as the tables write it: 2130. */
export const minutesOf = (num: number) => 60 * Math.floor(num / 100) + (num % 100)
