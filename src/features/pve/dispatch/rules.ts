/** What a journey asks for: one hero with so many stars, then one of each camp named. */
export const condsMet = ([stars = 0, ...camps]: readonly number[], heroes: readonly { stars: number; camp: number }[]) => [
  heroes.some((hero) => hero.stars >= stars),
  ...camps.map(
    (camp, i) => heroes.filter((hero) => hero.camp === camp).length > camps.slice(0, i).filter((other) => other === camp).length,
  ),
]
/** Travel tokens after a discount in percent. */
export const costAt = (num: number, percent: number) => Math.ceil((num * (100 - percent)) / 100)
/** Seconds that so many minutes take whoever has better horses; `haste` in ten-thousandths. */
export const travelTime = (minutes: number, haste: number) => Math.ceil((minutes * 60 * (10_000 - haste)) / 10_000)

/** How many journeys there are at a time. */
export const PLACES = 6
/** The price of a journey in travel tokens, the percentage by which an event lowers it, and the jade that each further look for tasks of a day costs. */
export const PRICE = 30026
export const DISCOUNT = 41007
export const LOOKS = 41008
/** The VIP right that tells how many tokens a player can hold. */
export const HOLDS = 3
/** A card that brings more of everything, and one that brings everybody home sooner. */
export const SERVANTS = { id: 6, right: 23 }
export const HORSES = { id: 7, right: 22 }
/** Of the wealth contests, the one during which journeys are cheaper. */
export const CHEAPER = 3
