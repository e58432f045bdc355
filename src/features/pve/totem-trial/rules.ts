// What game and realm agree on.

/** "camp_layer" */
export const readLayer = (param: string) => {
  const [camp = 0, layer = 0] = param.split('_').map(Number)
  return [camp, layer] as const
}
/** The card that changes how often a day one can try for nothing, and how many further tries are sold. */
export const CARD = { id: 5, free: 9, buy: 10 }
/** By factor: the same without the card; the prices; how much harder each completion makes a camp. */
export const TRIES = 33_000
export const PRICES = 33_001
export const HARDER = 33_002
/** In ten-thousandths. */
const SHARE = 10_000
/** 1 at first; a completed camp comes back harder. */
export const degreeOf = (completions: number, harder: number) => 1 + (completions * harder) / SHARE
/** What such a degree makes of a reward's count, or of a power. */
export const grown = (num: number, growth: number, degree: number) => Math.ceil(num + ((degree - 1) * growth) / SHARE)
/** Of the next try. After the last price they begin anew. */
export const priceAt = (prices: readonly number[], bought: number) => prices[bought] || prices[0] || 0
