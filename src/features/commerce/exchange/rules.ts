/** The function; what its first purchase of a day costs, and by how much each further one costs more: numbers of factors. */
export const TAXES = 601
export const FIRST = 601
export const MORE = 602
/** What so many cost after so many others. */
export const priceOf = (count: number, bought: number, first: number, more: number) =>
  count * first + more * (count * bought + (count * (count - 1)) / 2)
/** The kind of reward as which they come, one entry for each. */
export const PAID = 144
/** With one tap. */
export const AT_ONCE = 10
