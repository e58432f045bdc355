/** A soul goes to a hero, or leaves him. */
export const SoulPutType = { ON: 1, OFF: 2 }
export const ACTIVATE = 1
export const RISE = 2
/** From how many stars on a hero has each of his places for souls. */
export const PLACES = [3, 4, 5, 6, 7, 8, 9, 10] as const
export const placesOf = (stars: number) => PLACES.flatMap((star, i) => (stars >= star ? i + 1 : []))
